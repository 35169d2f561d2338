using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Traits;
using Network;

namespace Honeymoor.Game.Features.Heroes.Masteries;

/// <summary>
/// Five plans of masteries: of each level the player chooses one. The plan that is looked at last is the one that the field
/// uses; the arena has its own. What was chosen is saved when the screen closes.
/// </summary>
public sealed partial class MasteryPopup : BasePopup
{
    public MasteryPopup()
    {
        nameTID = "UI_Trait_Plans";
        IsFullScreen = true;
        _scroller = new MasteryScroller(this);
    }

    /// <summary>The plan that is shown is the arena's.</summary>
    public bool ArenaMastery { get; private set; }

    public int PresetNum { get; private set; } = -1;

    private static DataManager Player => DataManager.Instance;

    public override void OpenPopup() => OpenPopup(arena: false, Player.CurrentMasteryPreset);

    public void OpenPopup(bool arena, int presetNum)
    {
        if (IsActive) return;
        (ArenaMastery, PresetNum) = (arena, Math.Clamp(presetNum, 1, TableMastery.PlanCount));
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        ShowNames();
        _tabGroup.SelectSilently(PresetNum - 1);
        (_skillTitleText.Text, _skillDescText.Text) = (Texts.Find("UI_Mastery_Choose"), Texts.Find("UI_Mastery_ChooseDesc"));
        _scroller.ReloadData();
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.MasterySkillUnlockUpdate or EventType.BrevansUpdate) _scroller.RefreshActiveCellViews();
        else if (data.Type == EventType.MasteryTabNameChanged) ShowNames();
        else if (data.Type == EventType.MasterySettingChanged && !ArenaMastery && PresetNum != Player.CurrentMasteryPreset)
        {
            PresetNum = Player.CurrentMasteryPreset;
            ReloadData();
        }
    }

    public void SetSkillText(TableMastery row)
    {
        _skillTitleText.Text = Texts.Find(row.MasteryTitleTID ?? "");
        _skillDescText.Text = TraitSteps.Describe(row.Type, row.LinkID, row.Value, row.MasteryDescriptionTID);
    }

    internal void ShowUnlock(TableMastery row)
    {
        _unlockPopup.SetData(row);
        _unlockPopup.OpenPopup();
    }

    protected override void OnStart()
    {
        foreach (var child in (BasePopup[])[_unlockPopup, _renamePopup, _settingPopup]) RegistChildPopup(child);
        base.OnStart();
    }

    /// <summary>The plans are saved once for each visit, also when the screen goes with its scene.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (PresetNum < 0 || DataManager.InstanceOrNone is null) return;
        var client = NetworkManager.Instance.Client;
        client.SaveMasteries();
        if (!ArenaMastery) return;
        client.SelectMasteryPreset(eContentsType.Arena, PresetNum);
        EventManager.InstanceOrNone?.DispatchEvent(EventType.ArenaLobbyUpdate);
    }

    private void OnTabChanged(int index)
    {
        PresetNum = index + 1;
        if (ArenaMastery) Player.ArenaMasteryNum = PresetNum;
        else Player.CurrentMasteryPreset = PresetNum;
        ReloadData();
    }

    private void OnClickRename()
    {
        _renamePopup.OpenPopup();
        _renamePopup.SetSelectedTab(PresetNum);
    }

    private void ShowNames()
    {
        for (var i = 0; i < _tabs.Length; i++) _tabs[i].Text = NameOf(i + 1);
    }

    /// <summary>The name of a plan as the player wrote it, whatever signs it holds.</summary>
    internal static string NameOf(int preset) => Markup.Plain(Player.GetMastery(preset).MasteryName);
}
