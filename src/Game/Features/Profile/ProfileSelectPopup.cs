/*
 * Lets the player try on a portrait and a frame and sends both to the server on confirming.
 * Opening copies what is worn into the selection; from then on the cells of the two grids report
 * taps to OnSelectThumbnail and OnSelectFrame, which update preview, texts and confirm button. The
 * cells read the selection back to mark themselves, so it has to be set before a grid is loaded.
 * Both grids share one place, and the tab decides which is shown.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;
using Network;

namespace Honeymoor.Game.Features.Profile;

/// <summary>The player chooses a portrait and a frame, and sees both before others do.</summary>
public sealed class ProfileSelectPopup : BasePopup
{
    private readonly TabBar _tab = new();
    private readonly ProfileSelectScroller _thumbnailScroller;
    private readonly ProfileSelectScroller _frameScroller;
    private readonly PlayerFace _preview = new(250f) { Anchor = Anchor.Center };
    private readonly Label _nameText = new() { Size = 38f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly Label _descText = new() { Kind = TextKind.Body, Size = 28f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly Button _confirmButton;

    public ProfileSelectPopup()
    {
        nameTID = "UI_Profile_Picture";
        _confirmButton = ConfirmButton();
        _thumbnailScroller = new ProfileSelectScroller(this, EProfileType.Profile);
        _frameScroller = new ProfileSelectScroller(this, EProfileType.ProfileFrame);
    }

    /// <summary>Chosen, but not yet worn.</summary>
    public long SelectedThumbnailID { get; private set; }

    public long SelectedFrameID { get; private set; }

    private static BrevansData Player => DataManager.Instance.BrevansData;

    private static TableManager Tables => TableManager.Instance;

    /// <summary>
    /// The tab's index is compared with the enum, so CreateLayout must add the tabs in the order of
    /// EProfileType.
    /// </summary>
    private bool ShowsFrames => _tab.Selected == (int)EProfileType.ProfileFrame;

    /// <summary>
    /// An Acquire of 0 needs no ownership. An ID without a row in the table counts as not usable.
    /// </summary>
    public static bool IsUsable(TableProfile? row) => row is not null && (row.Acquire == 0 || DataManager.Instance.OwnsLooks(eDefineItemType.Profile, row.ID));

    public static bool IsUsable(TableProfileFrame? row) =>
        row is not null && (row.Acquire == 0 || DataManager.Instance.OwnsLooks(eDefineItemType.ProfileFrame, row.ID));

    public override void OpenPopup()
    {
        base.OpenPopup();
        (SelectedThumbnailID, SelectedFrameID) = (Player.TID, Player.FrameTID);
        // Comes after the selection is set, because loading the grid makes its cells compare
        // themselves with it.
        ShowTab();
        Refresh();
    }

    public void OnSelectThumbnail(long profileID)
    {
        SelectedThumbnailID = profileID;
        Refresh();
        // Moves the mark without a reload. The frame cells also show the chosen portrait, but they
        // are hidden now and get it when ShowTab reloads their grid.
        _thumbnailScroller.RefreshActiveCellViews();
    }

    public void OnSelectFrame(long frameID)
    {
        SelectedFrameID = frameID;
        Refresh();
        _frameScroller.RefreshActiveCellViews();
    }

    public override void OnClickConfirm()
    {
        // Copied, because the request may run after the selection has changed, for instance when
        // the popup is opened again.
        var (profile, frame) = (SelectedThumbnailID, SelectedFrameID);
        NetworkManager.Instance.Client.Owe(() => NetworkManager.Instance.Client.ReqSaveBrevansProfile(profile, frame));
        base.OnClickConfirm();
    }

    public override void SetText()
    {
        base.SetText();
        RefreshText();
    }

    protected override Control CreateLayout()
    {
        _tab.Add(Tab("UI_Profile_Tab_Picture"));
        _tab.Add(Tab("UI_Profile_Tab_Frame"));
        // Another tab changes no selection, so preview and confirm button stay as they are. The
        // texts describe the open tab's choice and must follow.
        _tab.Changed += _ =>
        {
            ShowTab();
            RefreshText();
        };
        return Wire(new Dialog
        {
            SheetHeight = 1320f,
            Content = [_preview, _nameText, _descText, _tab, new Control { Grow = 1f, Children = [_thumbnailScroller.AsControl(), _frameScroller.AsControl()] }],
            Buttons = [CancelButton(), _confirmButton],
        });
    }

    private void ShowTab()
    {
        // The grid that comes into view is loaded anew, since the selection may have changed while
        // it was hidden. It keeps its position.
        _thumbnailScroller.Control.SetActive(!ShowsFrames);
        _frameScroller.Control.SetActive(ShowsFrames);
        (ShowsFrames ? _frameScroller : _thumbnailScroller).ReloadData(keepPosition: true);
    }

    private void Refresh()
    {
        _preview.Show(SelectedThumbnailID, SelectedFrameID);
        RefreshText();
        RefreshConfirmButton();
    }

    private void RefreshText()
    {
        // Names the choice of the open tab alone, though the preview shows both. An ID without a
        // row leaves both keys empty.
        var (name, text) = ShowsFrames
            ? Tables.Get<TableProfileFrame>(SelectedFrameID) is { } frame ? (frame.ProfileFrameName, frame.ProfileFrameDesc) : ("", "")
            : Tables.Get<TableProfile>(SelectedThumbnailID) is { } portrait ? (portrait.ProfileName, portrait.ProfileDesc) : ("", "");
        (_nameText.Text, _descText.Text) = (Texts.Find(name), Texts.Find(text));
    }

    /// <summary>Only what is new has to be the player's: what they wear already may be a hero, or come from earlier days.</summary>
    private void RefreshConfirmButton()
    {
        // Each half is checked if it differs from what is worn. A player whose portrait isn't in
        // their possession can thus still change to a frame they own; with nothing changed, the
        // button stays off.
        var (isOtherFace, isOtherFrame) = (SelectedThumbnailID != Player.TID, SelectedFrameID != Player.FrameTID);
        _confirmButton.IsEnabled = (isOtherFace || isOtherFrame)
            && (!isOtherFace || IsUsable(Tables.Get<TableProfile>(SelectedThumbnailID)))
            && (!isOtherFrame || IsUsable(Tables.Get<TableProfileFrame>(SelectedFrameID)));
    }
}
