/*
 * Fills one grid of the portrait popup, with portraits or with frames depending on the type given
 * at construction. Cells keep no selection of their own: SetData reads it from the popup, and a
 * tap goes back to the popup, which then refreshes the visible cells.
 */
using Honeymoor.Game.Hud;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Profile;

/// <summary>
/// The values double as the indices of the popup's tabs, so they must change together.
/// </summary>
public enum EProfileType
{
    Profile = 0,
    ProfileFrame = 1,
}

/// <summary>The portraits that the player may wear, or all frames.</summary>
internal sealed class ProfileSelectScroller : GridScroller<StaticInfoBase, ProfileSelectThumnailCell>
{
    private readonly EProfileType _type;

    public ProfileSelectScroller(ProfileSelectPopup popup, EProfileType type) : base(() => new ProfileSelectThumnailCell(popup))
    {
        _type = type;
        (Columns, CellSize) = (6, ProfileSelectThumnailCell.Size);
        ListView.Gap = 16f;
    }

    /// <summary>
    /// Portraits that the player can't use are left out, while such frames are listed and get a
    /// lock.
    /// </summary>
    protected override IEnumerable<StaticInfoBase> Load() => _type == EProfileType.Profile
        ? TableManager.Instance.Rows<TableProfile>().Where(ProfileSelectPopup.IsUsable)
        : TableManager.Instance.Rows<TableProfileFrame>();
}

/// <summary>A portrait, or a frame around the player's own one.</summary>
internal sealed class ProfileSelectThumnailCell : Control, IDataCell<StaticInfoBase>
{
    public const float Size = 128f;

    private readonly ProfileSelectPopup _popup;
    private readonly Plate _select = new("selected") { BlocksPointer = false };
    private readonly PlayerFace _face = new(Size) { Anchor = Anchor.Center };
    private readonly Plate _equip = new("tick") { Width = 40f, Height = 40f, Anchor = Anchor.BottomRight, BlocksPointer = false };
    private readonly Image _lock = new("lock") { Width = 56f, Height = 56f, Anchor = Anchor.Center, TakesInput = false };
    private StaticInfoBase? _row;

    public ProfileSelectThumnailCell(ProfileSelectPopup popup) : base("Picture")
    {
        _popup = popup;
        Height = Size;
        Add(new Control { Width = Size, Height = Size, Anchor = Anchor.Center, Children = [_select, _face, _equip, _lock, new TapArea(OnClickSelect)] });
    }

    public void SetData(StaticInfoBase row)
    {
        // Kept for the tap, whose meaning depends on the type of the row.
        _row = row;
        var player = DataManager.Instance.BrevansData;
        var isFrame = row is TableProfileFrame;
        // A portrait appears in the default frame, a frame around the portrait chosen at the
        // moment, which need not be the one worn.
        _face.Show(isFrame ? _popup.SelectedThumbnailID : row.ID, isFrame ? row.ID : TableManager.Instance.Constants.DefaultProfileFrameID);
        // The tick marks what is worn and the plate what is chosen; the two part as soon as the
        // player taps another cell.
        _equip.SetActive(row.ID == (isFrame ? player.FrameTID : player.TID));
        _select.SetActive(row.ID == (isFrame ? _popup.SelectedFrameID : _popup.SelectedThumbnailID));
        // A lock doesn't stop the tap: the frame can be previewed, and the popup's confirm button
        // does the refusing.
        _lock.SetActive(row is TableProfileFrame frame && !ProfileSelectPopup.IsUsable(frame));
    }

    private void OnClickSelect()
    {
        if (_row is TableProfileFrame frame) _popup.OnSelectFrame(frame.ID);
        else if (_row is TableProfile portrait) _popup.OnSelectThumbnail(portrait.ID);
    }
}
