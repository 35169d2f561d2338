using System.Numerics;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>The three judges of the arena sit where the last shelf has free places, and judge what is bought.</summary>
internal sealed class ShopJudges : Control
{
    private const float HopHeight = 34f;
    private const float SecondsApart = 0.1f;

    private readonly Painting[] _judges = [new("judge-nine"), new("judge-nine"), new("judge-two")];

    public ShopJudges() : base("Judges")
    {
        (Floats, Anchor, Width, Height) = (true, Anchor.BottomRight, 676f, 280f);
        foreach (var (i, judge) in _judges.Index())
        {
            (judge.Width, judge.Anchor, judge.Offset) = (220f, Anchor.BottomLeft, new Vector2(i * 210f + 24f, 20f));
            Add(judge);
        }
    }

    /// <summary>One is enough for the judge who shows a 2; all three want two.</summary>
    public int FreePlaces
    {
        set
        {
            foreach (var (i, judge) in _judges.Index()) judge.SetActive(value > (i < 2 ? 1 : 0));
        }
    }

    /// <summary>They lift their signs, one after the other.</summary>
    public void Hop()
    {
        foreach (var (i, judge) in _judges.Index())
        {
            judge.StopTweens(complete: true);
            var hop = judge.StartSequence();
            hop.Wait(i * SecondsApart);
            hop.Next(judge.MoveTo(new Vector3(0f, -HopHeight, 0f), 0.12f).With(Ease.Out));
            hop.Next(judge.MoveTo(Vector3.Zero, 0.3f).With(Ease.OutBounce));
        }
    }
}
