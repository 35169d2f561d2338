using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Features.Heroes.Traits;

/// <summary>The stems between the flowers: grown up to the next step, above it only the way that they will take.</summary>
public sealed class TraitStems : Control
{
    private const float GrowSeconds = 0.3f;
    private const float SecondsBetween = 0.08f;

    private readonly TraitMasteryScroller _garden;

    /// <summary>How many steps of each chain have their stem, with the part of the one that is growing.</summary>
    private readonly Dictionary<int, float> _grown = [];

    public TraitStems(TraitMasteryScroller garden) : base("Stems")
    {
        _garden = garden;
        TakesInput = false;
    }

    /// <summary>All stems are as high as the player has come.</summary>
    public void ShowAll()
    {
        this.StopTweens();
        foreach (var chain in TraitSteps.Chains?.GetGroupList() ?? []) _grown[chain] = TraitSteps.Learnt(chain);
    }

    /// <summary>Stems of steps that were just learnt grow up to the next bud.</summary>
    public void GrowUp()
    {
        foreach (var chain in TraitSteps.Chains?.GetGroupList() ?? [])
        {
            var (from, to) = (_grown.GetValueOrDefault(chain), TraitSteps.Learnt(chain));
            if (to > from) this.Animate(from, to, GrowSeconds + SecondsBetween * (to - from - 1f), grown => _grown[chain] = grown).InRealTime();
            else _grown[chain] = to;
        }
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var chains = TraitSteps.Chains?.GetGroupList() ?? [];
        var list = _garden.ListView;
        if (list.Count == 0) return;
        var saved = canvas.Save();
        canvas.ClipRect(Box);
        // The stem of a row reaches down to the one below it.
        for (var row = Math.Max(0, list.FirstVisible - 1); row <= list.LastVisible; row++)
        {
            var order = _garden.OrderAt(row);
            var y = list.Padding.Top + (row + 0.5f) * TraitMasteryScroller.RowHeight - (float)list.ScrollPosition;
            for (var i = 0; i < chains.Count; i++)
            {
                if (TraitSteps.Chains!.FindData(chains[i], order) is null) continue;
                var grown = order == 1 ? 1f : Math.Clamp(_grown.GetValueOrDefault(chains[i]) - (order - 2), 0f, 1f);
                var x = TraitMasteryScroller.PlaceOf(i, chains.Count).MinX * Bounds.Width;
                var bendsRight = (order + i) % 2 == 0;
                if (grown < 1f) Draw(canvas, "trait-way", x, y, bendsRight, opacity.AsTint());
                if (grown > 0f) Draw(canvas, "trait-stem", x, y, bendsRight, opacity.AsTint(), grown);
            }
        }
        canvas.RestoreToCount(saved);
    }

    private void Draw(SKCanvas canvas, string picture, float x, float y, bool bendsRight, SKColor tint, float grown = 1f)
    {
        var stem = Look.Pictures[picture];
        var saved = canvas.Save();
        canvas.Translate(x, y);
        if (bendsRight) canvas.Scale(-1f, 1f);
        // A stem grows from the row below up to its own.
        if (grown < 1f) canvas.ClipRect(new SKRect(stem.Area.Left, TraitMasteryScroller.RowHeight * (1f - grown), stem.Area.Right, stem.Area.Bottom));
        stem.Draw(canvas, Look.Images, stem.Area, tint);
        canvas.RestoreToCount(saved);
    }
}
