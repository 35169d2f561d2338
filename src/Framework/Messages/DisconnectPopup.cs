namespace Honeymoor.Framework;

/// <summary>Tells that the connection is lost. Without any network there is nothing to go back to, so closing it ends the game.</summary>
public sealed class DisconnectPopup : BasePopup
{
    private bool IsOnline => Runtime.Services.Find<Engine.Device>() is not { IsOnline: false };

    public override bool ClosePopup(string aniName = "")
    {
        if (IsActive && !Closing && !IsOnline) Runtime.Quit();
        return base.ClosePopup(aniName);
    }

    public override void SetText()
    {
        nameTID = "System_Popup_01";
        descTID = IsOnline ? "System_Popup_01" : "System_Popup_03";
        base.SetText();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [Description()], Buttons = [ConfirmButton()] });
}
