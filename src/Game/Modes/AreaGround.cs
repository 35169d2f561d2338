namespace Honeymoor.Game.Modes;

/// <summary>The painted ground of a map. It fills its place, whatever shape that has.</summary>
public sealed class AreaGround : Control
{
    private readonly Image _picture = new() { Anchor = Anchor.BottomCenter };

    public AreaGround() : base("Area")
    {
        (Ground, ClipsChildren, TakesInput) = (TextGround.Picture, true, false);
        Add(_picture);
    }

    public void SetData(TableMap? map)
    {
        if (map is { Image.Length: > 0 }) UIAssetHelper.LoadImageFromPath(_picture, PathOf(map));
    }

    /// <summary>The whole ground of a map as an asset.</summary>
    public static string PathOf(TableMap? map) => map is null ? "" : "grounds/" + System.IO.Path.GetFileName(map.Image);

    protected override void ArrangeChildren()
    {
        var scale = MathF.Max(Bounds.Width / Engine.Drawing.Grounds.Ground.Width, Bounds.Height / Engine.Drawing.Grounds.Ground.Height);
        (_picture.Width, _picture.Height) = (Engine.Drawing.Grounds.Ground.Width * scale, Engine.Drawing.Grounds.Ground.Height * scale);
        base.ArrangeChildren();
    }
}
