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
    private const float SlotHeight = 158f;

    /// <summary>More than there is room for: the heroes stand on its lower part.</summary>
    private const float PictureHeight = 760f;

    private readonly Image _picture = new() { Anchor = Anchor.BottomCenter, Width = PictureHeight * 2f, Height = PictureHeight };

    /// <param name="slots">By their numbers.</param>
    public FormationGround(IReadOnlyList<FormationSlot> slots) : base("Ground")
    {
        Ground = TextGround.Picture;
        var places = new Grid { Columns = RowCount, Anchor = Anchor.Bottom, Margin = new Edges(12f, 0f, 12f, 14f) };
        for (var place = 0; place < RowLength; place++)
        {
            for (var row = RowCount - 1; row >= 0; row--)
            {
                var slot = slots[row * RowLength + place];
                slot.Height = SlotHeight;
                places.Add(slot);
            }
        }
        Add(new Control { ClipsChildren = true, ClipCorner = 40f, Children = [_picture] });
        Add(places);
    }

    protected override void OnActiveChanged()
    {
        base.OnActiveChanged();
        if (IsActive) UIAssetHelper.LoadImageFromPath(_picture, TableManager.Instance.Get<TableMap>(DataManager.Instance.MapID)?.Image);
    }
}
