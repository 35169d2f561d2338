namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>The room of a dungeon. It fills its place, whatever shape that has.</summary>
public sealed class DungeonRoom : Control
{
    private const string Vault = "room-vault";
    private const float Ratio = 760f / 1080f;

    private readonly Painting _painting = new(Vault) { Anchor = Anchor.TopCenter };

    public DungeonRoom() : base("Room")
    {
        ClipsChildren = true;
        TakesInput = false;
        Add(_painting);
    }

    /// <summary>What is too high is cut: 0 keeps the ceiling, 1 the floor.</summary>
    public float Cut { get; init; } = 1f;

    public void SetData(TableDungeon? row)
    {
        if (row is { DungeonBannerImage.Length: > 0 }) _painting.Picture = GameAssets.PictureIn(row.DungeonBannerImage);
    }

    protected override void ArrangeChildren()
    {
        _painting.Width = MathF.Max(Bounds.Width, Bounds.Height / Ratio);
        _painting.Offset = new(0f, (Bounds.Height - _painting.Width.Value * Ratio) * Cut);
        base.ArrangeChildren();
    }
}
