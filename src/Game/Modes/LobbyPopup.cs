using Honeymoor.Game.Features.Heroes.Formation;
using Network;

namespace Honeymoor.Game.Modes;

/// <summary>
/// Base of the screens from which a mode is entered. One opens when the server has told how the player stands, and shows the
/// party that would go. It sleeps on the ground where the fight will be.
/// </summary>
public abstract partial class LobbyPopup : BasePopup
{
    private readonly FormationPopup _formationPopup;

    /// <summary>Whose party stands there, by <see cref="PresetNum"/>; none before it has come.</summary>
    private int? _shown;
    private long _shownSecond = -1;

    /// <param name="presetType">Whose formations fight there.</param>
    /// <param name="room">Where the party stands; none for the usual places.</param>
    protected LobbyPopup(eDefinePresetType presetType, FormationStage.Room? room = null)
    {
        _stage = new FormationStage(room);
        IsFullScreen = true;
        _formationPopup = new FormationPopup(presetType);
        _bar = new FormationBar
        {
            PresetType = () => PresetType, PresetNum = () => PresetNum, Choose = OnClickFormationChange, Edit = OnClickFormationEdit,
            HintsAtFreePlaces = presetType is eDefinePresetType.PresetRuin or eDefinePresetType.PresetSpecialDungeon,
        };
        RegistChildPopup(_formationPopup);
    }

    public override bool CanOpenDirectly => false;

    protected static DataManager Player => DataManager.Instance;

    protected static Client Client => NetworkManager.Instance.Client;

    /// <summary>The chosen formation, from 0; the player's settings keep it.</summary>
    protected abstract int PresetNum { get; set; }

    protected eDefinePresetType PresetType => _formationPopup.PresetType;

    /// <summary>Asks the server how the player stands. An answer brings the event on which the lobby reloads.</summary>
    /// <returns>Whether the request went out.</returns>
    protected abstract bool RequestDetails();

    /// <summary>The answer may have to wait for others; without a connection what is known must do.</summary>
    public override IEnumerator<Wait> WaitForOpenPopup()
    {
        if (WaitForOpen) yield break;
        WaitForOpen = true;
        var request = Client.Owe(RequestDetails);
        yield return Wait.Until(() => !request.IsOwed && Client.LastSendedPacketType is null);
        WaitForOpen = false;
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        _shown = null;
        ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        _bar.ReloadData();
        _stage.Show(Player.GetFormationData(PresetType, PresetNum), isNew: PresetNum != _shown);
        _shown = PresetNum;
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // Back after a lost connection, and with it perhaps the result of a fight.
        if (data.Type == EventType.BrevansSelect) Client.Owe(RequestDetails);
    }

    public void OnClickFormationChange(int num)
    {
        PresetNum = num;
        ReloadData();
    }

    public void OnClickFormationEdit()
    {
        _formationPopup.PresetNum = PresetNum;
        _formationPopup.OpenPopup();
    }

    public override void SetText()
    {
        base.SetText();
        _shownSecond = -1;
        ReloadData();
    }

    /// <summary>Shows how long the season still runs.</summary>
    protected void ShowSeasonTime(TimeSpan left)
    {
        if ((long)left.TotalSeconds == _shownSecond) return;
        _shownSecond = (long)left.TotalSeconds;
        _seasonText.Text = DescribeSeason(left);
        _clock.SetActive(true);
    }

    protected virtual string DescribeSeason(TimeSpan left) => Texts.Format("UI_Arena_Season_Info_1", left.Days, left.Hours, left.Minutes);

    /// <summary>Nobody can be here any longer. Closes all that is open, too.</summary>
    protected void CloseSeason(string reasonTID)
    {
        ToastMessage.Show(reasonTID);
        CloseAllChildPopup();
        ClosePopup();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        WaitForOpen = false;
    }
}
