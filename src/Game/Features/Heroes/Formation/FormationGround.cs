namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>
/// The places of a formation on the ground where the party fights. The party looks to the right, so its front row stands
/// there; lower places lie over those behind them.
/// </summary>
internal sealed class FormationGround : Control
{
    public const int RowLength = 3;
    public const int SlotCount = RowLength * RowCount;

    private const int RowCount = 5;
    private const float UsualSlotHeight = 196f;

    private readonly Image _picture = new() { Anchor = Anchor.Center, Width = 1090f };

    /// <param name="slots">By their numbers.</param>
    /// <param name="slotHeight">Lobbies show the places closer together than the editor does.</param>
    /// <param name="stagger">How far the middle line stands further back than the others, so that close lines don't hide each other's faces.</param>
    public FormationGround(
        IReadOnlyList<FormationSlot> slots, float slotHeight = UsualSlotHeight, float figureScale = FormationSlot.UsualScale, float stagger = 0f) : base("Ground")
    {
        Ground = TextGround.Picture;
        var (places, buttons) = (Places(stagger), Places(stagger));
        for (var place = 0; place < RowLength; place++)
        {
            for (var row = RowCount - 1; row >= 0; row--)
            {
                var slot = slots[row * RowLength + place];
                (slot.Height, slot.FigureScale) = (slotHeight, figureScale);
                slot.LocalPosition = new(place == 1 ? -stagger / 2f : stagger / 2f, 0f, 0f);
                places.Add(slot);
                buttons.Add(new Control { Height = slotHeight, Children = [slot.Buttons] });
            }
        }
        Add(new Control { ClipsChildren = true, ClipCorner = 40f, Children = [_picture] });
        Add(places);
        // Nobody who stands further in front hides what can be done with a hero.
        Add(buttons);
    }

    /// <summary>Whose ground it is; none for that of the map where the player is.</summary>
    public long? MapTID
    {
        get;
        set
        {
            field = value;
            ShowMap();
        }
    }

    protected override void OnActiveChanged()
    {
        base.OnActiveChanged();
        if (IsActive) ShowMap();
    }

    private static Grid Places(float stagger)
    {
        var side = 12f + stagger / 2f;
        return new Grid { Columns = RowCount, Anchor = Anchor.Bottom, Margin = new Edges(side, 0f, side, 14f) };
    }

    private void ShowMap()
    {
        var map = TableManager.Instance.Get<TableMap>(MapTID ?? DataManager.Instance.MapID);
        UIAssetHelper.LoadImageFromPath(_picture, map is null ? null : "floors/" + System.IO.Path.GetFileName(map.Image));
    }
}
