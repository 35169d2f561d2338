using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using Network;

namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>
/// Where the player arranges heroes into the formations of one mode. It works on copies: the field takes them all at once
/// when the player leaves and saves, the other modes take each formation as the player goes on to the next.
/// </summary>
public sealed partial class FormationPopup : BasePopup
{
    private readonly eDefinePresetType _presetType;
    private readonly FormationBoard _board;
    private List<FormationData> _presets = [];
    private int _startPresetNum;
    private bool _isFormationMode = true;

    public FormationPopup() : this(eDefinePresetType.PresetField) { }

    /// <param name="presetType">The arena stands for the kind of arena that the player has chosen last.</param>
    public FormationPopup(eDefinePresetType presetType)
    {
        nameTID = "UI_Hud_Formation";
        IsFullScreen = true;
        _presetType = presetType;
        _board = new FormationBoard(FormationGround.SlotCount, FormationGround.RowLength, CharacterManager.Instance.Random);
        _slots = [.. Enumerable.Range(0, _board.SlotCount).Select(num => new FormationSlot(this, num))];
        _list = new FormationScroller(this);
        _filter = new HeroListFilter { Lead = [new Image("heroes") { Width = 54f }, _ownedText] };
        RegistChildPopup(_namePopup);
    }

    public eDefinePresetType PresetType => _presetType != eDefinePresetType.PresetArena ? _presetType : Player.ArenaType switch
    {
        eDefineArenaType.Arena => eDefinePresetType.PresetArena,
        eDefineArenaType.ArenaOther => eDefinePresetType.PresetArenaOther,
        _ => eDefinePresetType.None,
    };

    /// <summary>The formation on the board, from 0. Lobbies set it before they open the editor; the field brings its own.</summary>
    public int PresetNum { get; set; }

    /// <summary>Heroes can be moved; else the player is choosing who leads.</summary>
    public bool FormationMode
    {
        get => _isFormationMode;
        private set
        {
            _isFormationMode = value;
            SelectSlot(null);
            RefreshMode();
        }
    }

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    private FormationKind Kind => FormationKind.Of(PresetType);

    private FormationData Preset => _presets[PresetNum];

    /// <summary>Formations of the field that were changed and left again count too: they are saved together.</summary>
    private bool IsDataChanged => Preset.Changed || _board.DiffersFrom(Preset)
        || (PresetType == eDefinePresetType.PresetField && (PresetNum != _startPresetNum || _presets.Exists(static preset => preset.Changed)));

    public override void OpenPopup()
    {
        if (IsActive) return;
        UIManager.Instance.HeroListUpdateLock = false;
        if (PresetType == eDefinePresetType.PresetField) PresetNum = Player.FormationNum;
        _startPresetNum = PresetNum;
        _presets = Player.GetFormationDatas(PresetType, Math.Max(Kind.PresetCount, PresetNum + 1));
        base.OpenPopup();
        _filter.SetData(0, eDefineKeyword.Keyword_All, isAscendingOrder: true);
        _list.SetSelectedData(null);
        ReloadData();
    }

    /// <summary>Asks first whether changes shall be kept. True when there was something to close.</summary>
    public override bool ClosePopup(string aniName = "")
    {
        if (!IsActive || Closing) return false;
        if (_namePopup.ClosePopup()) return true;
        if (!IsDataChanged) Leave();
        else if (SystemMessagePopup.Show(SystemMessagePopup.ButtonType.TwoButton, "UI_Formation_Save_Title", "UI_Formation_Save_Desc",
            "UI_Formation_Save", "UI_Formation_Discard") is { } question)
            question.AddOnConfirmClicked(SaveAndLeave).AddOnCloseClicked(Leave);
        else SaveAndLeave();
        return true;
    }

    /// <summary>Puts the formation on the board as it was last saved.</summary>
    public override void ReloadData()
    {
        if (!IsActive) return;
        HideDrag();
        _board.Load(Preset);
        RefreshPresets();
        FormationMode = true;
        RefreshBoard();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // What the player has changed stays, also when the server lists all formations anew after a lost connection.
        if (data.Type is EventType.HeroUpdate or EventType.FormationUpdate or EventType.MapRankUpdateComplete) RefreshBoard();
    }

    public bool IsSlotData(HeroData? hero) => _board.FindSlotNum(hero) >= 0;

    public bool IsLeaderData(HeroData? hero) => Kind.ShowsLeader && _board.IsLeader(hero);

    /// <summary>Places a hero of the list, or takes one out who is placed.</summary>
    public void OnClickFormation(HeroData hero)
    {
        Tell(IsSlotData(hero) ? _board.Remove(hero) : _board.Add(hero));
        SelectSlot(null);
        _list.SetSelectedData(null);
        RefreshBoard();
    }

    /// <summary>Selects the hero, or makes them lead while the player is choosing.</summary>
    public void OnClickSlot(HeroData hero)
    {
        if (FormationMode)
        {
            SelectSlot(hero);
            _list.SetSelectedData(null);
            return;
        }
        _board.SetLeader(hero);
        FormationMode = true;
        RefreshBoard();
    }

    public void OnClickPreset(int num)
    {
        if (IsDataChanged && num != PresetNum) SaveFormation();
        PresetNum = num;
        Kind.StoreNum?.Invoke(Player, num);
        ReloadData();
    }

    public void OnClickLeader() => FormationMode = !FormationMode;

    public void OnClickAutoFormation()
    {
        _board.Arrange(Player.HeroDataList.OrderByDescending(hero => CharacterStatTypeHelper.GetPower(hero, PresetType)));
        FormationMode = true;
        RefreshBoard();
    }

    public void OnClickReset() =>
        SystemMessagePopup.Show(SystemMessagePopup.ButtonType.TwoButton, "UI_Formation_Reset", "UI_Formation_Reset_Desc", "UI_Common_1",
            "UI_Common_2")?.AddOnConfirmClicked(() =>
        {
            _board.Clear();
            RefreshBoard();
        });

    private void SetPresetName(string name)
    {
        if (Preset.Name != name) (Preset.Name, Preset.Changed) = (name, true);
        RefreshPresets();
    }

    private void Tell(FormationRefusal refusal)
    {
        if (refusal == FormationRefusal.Full) _caution.ShowText("UI_Formation_Full", _board.Capacity);
        else if (refusal == FormationRefusal.LastHero) _caution.ShowText("UI_Formation_LastHero");
    }

    /// <summary>Formations of the field reach the server together, when the player leaves.</summary>
    private void SaveFormation()
    {
        var preset = Preset;
        _board.SaveTo(preset);
        if (PresetType == eDefinePresetType.PresetField)
        {
            foreach (var hero in preset.HeroDict.Keys) QuestManager.Instance.UpdateQuest(eDefineConditionType.FormationAddNew, hero, 1, 0);
            return;
        }
        preset.Changed = false;
        var (type, num) = (PresetType, PresetNum);
        Player.SetFormationData(type, num, preset);
        // Nobody leads in the arena, so there the places say the order.
        var slots = _presetType == eDefinePresetType.PresetArena ? preset.ToSlotOrder() : preset.ToSlotList();
        Client.Owe(() => Client.ReqSavePreset(type, num, preset.Name, slots));
    }

    private void SaveAndLeave()
    {
        SaveFormation();
        if (PresetType != eDefinePresetType.PresetField)
        {
            Leave();
            return;
        }
        var (num, presets) = (PresetNum, _presets);
        Player.SetFormationDatas(eDefinePresetType.PresetField, presets);
        Player.FormationNum = num;
        Client.Owe(() => Client.ReqSaveFieldPreset(num, presets));
        Leave();
        // The new party begins its rank in peace.
        WorldManager.Instance.ChangeAutoBossSummon(false, raiseEvent: false);
        EventManager.Instance.DispatchEvent(EventType.FormationUpdate);
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdate);
    }

    private void Leave()
    {
        base.ClosePopup();
        if (Kind.ClosedEvent is { } closed) EventManager.Instance.DispatchEvent(closed);
    }
}
