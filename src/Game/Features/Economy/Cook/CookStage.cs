using System.Numerics;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Features.Economy.Cook;

/// <summary>The puppet theatre with the table before it: the show is on while there is something to eat, then the curtain closes on the toast.</summary>
internal sealed class CookStage : Control
{
    private const float Swing = 3f;

    private readonly Painting _scene = new("cook-stage");
    private readonly Painting _cook, _toast, _curtain;

    public CookStage(IReadOnlyList<DailyCookStep> courses) : base("Stage")
    {
        _cook = _scene.Lay("cook-puppet", new Vector2(392f, 448f));
        _toast = _scene.Lay("cook-toast", new Vector2(700f, 448f));
        _curtain = _scene.Lay("cook-curtain");
        _scene.Lay("cook-table");
        _scene.Put(new Row { Gather = 0.5f, Width = DailyCookStep.Wide * courses.Count, Height = DailyCookStep.High, Children = courses }, 540f, 1032f);
        Add(_scene);
    }

    public bool IsOver
    {
        get;
        set
        {
            field = value;
            _curtain.Picture = value ? "cook-curtain-closed" : "cook-curtain";
            _cook.SetActive(!value);
            _toast.SetActive(!value);
        }
    }

    /// <summary>Lets the puppets swing on their strings for as long as somebody looks.</summary>
    public void Play()
    {
        Hang(_cook, 1.3f);
        Hang(_toast, 1.1f);
    }

    private static void Hang(Painting puppet, float seconds)
    {
        puppet.StopTweens();
        puppet.LocalTurn = -Swing;
        puppet.TurnTo(Swing, seconds).With(Ease.InOut).Repeat(backAndForth: true).InRealTime();
    }
}
