using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes;

/// <summary>Base of the lobbies that the list of events leads to. The back key leads there again.</summary>
public abstract class EventLobbyPopup(eDefinePresetType presetType) : LobbyPopup(presetType), IEventLobby
{
    public bool OpenContentsEventPopup { get; set; }

    public override void OpenPopup()
    {
        OpenContentsEventPopup = false;
        base.OpenPopup();
    }

    public override bool EscapePopup()
    {
        OpenContentsEventPopup = true;
        return base.EscapePopup();
    }

    public override bool ClosePopup(string aniName = "") => this.AfterClosing(base.ClosePopup(aniName));
}
