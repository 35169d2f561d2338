namespace Honeymoor.Game.Features.Heroes.Traits;

/// <summary>The stems between the flowers: grown up to the next step, above it only the way that they will take.</summary>
public sealed class TraitStems(TraitMasteryScroller garden) : Control("Stems")
{
    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var chains = TraitSteps.Chains?.GetGroupList() ?? [];
        var list = garden.ListView;
        if (list.Count == 0) return;
        var saved = canvas.Save();
        canvas.ClipRect(Box);
        // The stem of a row reaches down to the one below it.
        for (var row = Math.Max(0, list.FirstVisible - 1); row <= list.LastVisible; row++)
        {
            var order = garden.OrderAt(row);
            var y = list.Padding.Top + (row + 0.5f) * TraitMasteryScroller.RowHeight - (float)list.ScrollPosition;
            for (var i = 0; i < chains.Count; i++)
            {
                if (TraitSteps.Chains!.FindData(chains[i], order) is null) continue;
                var isGrown = order == 1 || TraitSteps.Learnt(chains[i]) >= order - 1;
                var x = TraitMasteryScroller.PlaceOf(i, chains.Count).MinX * Bounds.Width;
                Draw(canvas, isGrown ? "trait-stem" : "trait-way", x, y, bendsRight: (order + i) % 2 == 0, opacity.AsTint());
            }
        }
        canvas.RestoreToCount(saved);
    }

    private void Draw(SKCanvas canvas, string picture, float x, float y, bool bendsRight, SKColor tint)
    {
        var stem = Look.Pictures[picture];
        var saved = canvas.Save();
        canvas.Translate(x, y);
        if (bendsRight) canvas.Scale(-1f, 1f);
        stem.Draw(canvas, Look.Images, stem.Area, tint);
        canvas.RestoreToCount(saved);
    }
}
