using Common;
using Honeymoor.Game.Player;
using Network;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Features.Heroes.Details;

/// <summary>The page of one hero, where the player lets it grow. It may be a hero whom the player doesn't have yet.</summary>
public sealed partial class HeroInformationPopup : BasePopup
{
    private const float TryLevelUpInterval = 0.5f;

    private HeroData? _heroData;
    private TableHeroGrade? _gradeTable;
    private TableHeroTier? _heroTierTable;
    private TableHeroTier? _heroNextTierTable;
    private int _maxHeroGrade;
    private int _panelID;
    private bool _isTryLevelUp;
    private bool _levelUpLock;
    private float _tryLevelUpTick;

    public HeroInformationPopup()
    {
        IsFullScreen = true;
    }

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    private static long HeroExp => Player.BrevansData.GetGoods(eDefineGoods.HeroExp);

    public void SetData(HeroData? heroData)
    {
        _levelUpEffect.Stop();
        _heroData = heroData;
        _skillTooltip.Object.SetActive(false);
        ReloadData();
    }

    public override void OpenPopup()
    {
        ShowPanel(Player.HeroInformationPanelView);
        base.OpenPopup();
    }

    public override bool ClosePopup(string aniName = "")
    {
        if (!base.ClosePopup(aniName)) return false;
        _skillTooltip.Object.SetActive(false);
        _levelUpEffect.Stop();
        Player.HeroInformationPanelView = _panelID;
        return true;
    }

    public override void ReloadData()
    {
        if (_heroData?.CharacterTable is not { } character) return;
        var tables = TableManager.Instance;
        var level = Math.Max(1, _heroData.Level);
        var levelTable = tables.Group<LevelDataGroup>()?.FindTable(character.LevelLink, level);
        _heroTierTable = tables.Group<HeroTierDataGroup>()?.FindTable(character.Tier, level);
        _heroNextTierTable = tables.Get<TableHeroTier>(_heroTierTable?.NextLevel ?? 0);
        _gradeTable = tables.Group<HeroGradeDataGroup>()?.FindTable(character.Tier, _heroData.Grade);
        _maxHeroGrade = tables.Group<HeroGradeDataGroup>()?.GetMaxGrade(character.Tier) ?? 0;

        ShowHero(_heroData, character);
        _statScroller.SetData(_heroData.TID, levelTable, _gradeTable, character.BasicSkillTable);
        _skillPanel.SetData(character);
        RefreshLinks(_heroData, character);
        RefreshLevelUpButton(_heroData);
        RefreshUpgradeButton(_heroData);
        _levelUpLock = false;
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        switch (data.Type)
        {
            case EventType.BrevansUpdate or EventType.HeroUpdate or EventType.QuestUpdate or EventType.UpdatePotential or EventType.AccessoryLevelUp:
                ReloadData();
                break;
            case EventType.ShowHeroInformation:
                SetData(data.ArgList.FirstOrDefault() as HeroData);
                break;
        }
    }

    public void OnClickLevelUp() => TryHeroLevelUp();

    /// <summary>The button is held: from now on the hero rises level by level until it is let go.</summary>
    public void OnPressedLevelUp() => (_isTryLevelUp, _tryLevelUpTick) = (true, TryLevelUpInterval);

    public void OnReleasedLevelUp() => _isTryLevelUp = false;

    public void OnClickUpgrade()
    {
        if (_heroData is null || _gradeTable is null) return;
        if (_heroData.Grade >= _maxHeroGrade) ToastMessage.Show("UI_HeroInfo_MaxGrade");
        else if (_heroData.Stack < _gradeTable.HeroCost) ToastMessage.Show("UI_HeroInfo_CardCaution");
        else Client.ReqHeroUpgrade([_heroData.TID]);
    }

    public void OnClickDecompose()
    {
        if (_heroData is not null) Client.ReqHeroConversion(_heroData.TID);
    }

    public void OnClickResetHeroLevel()
    {
        if (_heroData is not { Level: > 1 }) ToastMessage.Show("UI_HeroLevel_initialization_6");
        else EventManager.Instance.DispatchEvent(EventType.OpenHeroLevelResetPopup, _heroData.TID);
    }

    public void OnClickSwitchMode(int index)
    {
        if (index == _panelID) return;
        ShowPanel(index);
        _skillTooltip.Object.SetActive(false);
        _levelUpEffect.Stop();
        ReloadData();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _isTryLevelUp = false;
        UIManager.Instance.HeroListUpdateLock = true;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _isTryLevelUp = false;
        if (UIManager.InstanceOrNone is not { } ui) return;
        ui.HeroListUpdateLock = false;
        EventManager.InstanceOrNone?.DispatchEvent(EventType.HeroUpdate);
    }

    protected override void OnFrame()
    {
        if (_isTryLevelUp && !_levelUpButton.IsDown) OnReleasedLevelUp();
        if (!_isTryLevelUp || _heroData is null || _levelUpLock) return;
        _tryLevelUpTick += Clock.RealDelta;
        if (_tryLevelUpTick <= TryLevelUpInterval) return;
        _tryLevelUpTick = 0f;
        _isTryLevelUp = TryHeroLevelUp();
    }

    /// <returns>Whether the server was asked.</returns>
    private bool TryHeroLevelUp()
    {
        if (_heroData is null || _heroTierTable is null) return false;
        if (_heroNextTierTable is null || HeroExp < _heroTierTable.HeroExpCost)
        {
            ToastMessage.Show(_heroNextTierTable is null ? "UI_HeroInfo_MaxLevel" : "UI_HeroInfo_ExpCaution");
            return false;
        }
        _levelUpLock = true;
        _stage.Hero.Player?.Play("appear", loops: false);
        _levelUpEffect.Play();
        Client.ReqHeroLevelUp(_heroData.TID);
        return true;
    }

    private void ShowPanel(int index)
    {
        _panelID = Math.Clamp(index, 0, HeroPanels.Length - 1);
        for (var i = 0; i < HeroPanels.Length; i++) HeroPanels[i].Object.SetActive(i == _panelID);
        _panelTabs.SelectSilently(_panelID);
    }
}
