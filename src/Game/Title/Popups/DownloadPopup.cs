/*
 * Holds the label and size of a pending download from SetPopupEnabled until the player decides.
 * Confirming compares the size with the free space, then either starts the download or opens a
 * message whose closing quits the game. Closing this popup instead marks the download as cancelled
 * in ResourceManager.
 */
using Honeymoor.Game.Service;

namespace Honeymoor.Game.Title.Popups;

/// <summary>Asks before a large download, and looks whether there is room for it.</summary>
public sealed class DownloadPopup : BasePopup
{
    private string _label = "";
    private long _size;

    public DownloadPopup()
    {
        nameTID = "UI_Download_Title";
        descTID = "UI_Download_Desc";
        confirmTID = "UI_Download_Confirm";
        cancelTID = "System_Popup_12";
    }

    /// <param name="label">What to download.</param>
    /// <param name="size">Its bytes.</param>
    public void SetPopupEnabled(bool enabled, string label, long size)
    {
        (_label, _size) = (label, size);
        // An empty label or a size of zero keeps the popup shut even when enabled is true. The
        // fields are set first, as SetText reads _size.
        SetPopupEnabled(enabled && label.Length > 0 && size > 0);
        SetText();
    }

    public override void SetText()
    {
        base.SetText();
        descText?.Text = Texts.Format(descTID, Core.GetResourceSizeText(_size));
    }

    public override void OnClickConfirm()
    {
        // A download that fits exactly goes ahead: with 500 bytes free, 500 pass and 501 don't.
        if (_size > FreeSpace)
        {
            TellFull();
            ClosePopup();
            return;
        }
        ZED5Manager.Instance.SendFunnelGameLog(4, (int)_size);
        ResourceManager.Instance.DownloadAsset(_label);
        base.OnClickConfirm();
    }

    public override void OnClickClose()
    {
        ResourceManager.Instance.SetDownloadCanceled(true);
        base.OnClickClose();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [Description()], Buttons = [CancelButton(), ConfirmButton()] });

    /// <summary>On the disk that holds the game's files.</summary>
    private long FreeSpace => Runtime.Services.Get<Device>().FreeSpace();

    private void TellFull()
    {
        var popup = SystemMessagePopup.Show(
            SystemMessagePopup.ButtonType.OneButton, "System_NoCapacity_Title_1", "System_NoCapacity_Desc_1", "System_Popup_11", "System_Popup_12");
        // The description needs the size put in, so it is replaced after Show and the texts are
        // set once more.
        popup?.SetDescTID("System_NoCapacity_Desc_1", Core.GetResourceSizeText(_size));
        popup?.SetText();
        popup?.AddOnClosed(Runtime.Quit);
    }
}
