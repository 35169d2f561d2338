namespace Honeymoor.Game.Modes.Dungeon.Common;

internal static class Figures
{
    /// <summary>Shows a character of the tables within some room, however large it is in the fight.</summary>
    public static void Show(this FigureView view, TableCharacter row, float height, float mostWidth = float.PositiveInfinity)
    {
        (view.Id, view.Skin) = (GameAssets.FigureIn(row.Template).Id, row.Skin);
        if (!Looks.Of(UIManager.Instance.Runtime).Figures.TryGet(view.Id, out var figure)) return;
        var bounds = figure!.BoundsOf(row.Skin);
        view.FigureScale = MathF.Min(height / bounds.Height, mostWidth / bounds.Width) / figure.ScaleOf(row.Skin);
    }
}
