/*
 * Holds the hero of the page with its table rows, and turns clicks into requests to the server.
 * SetData and the update events lead to ReloadData, which looks up the rows for the hero's tier,
 * level and grade and then refreshes all parts of the page. The click methods test those same rows
 * and show a toast when something is missing. Upgrades and trades go through Ask, which lets only
 * one of them run at a time, while a level-up is sent directly.
 */
using Honeymoor.Game.Features.Heroes.Growth;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Details;

/// <summary>The page of one hero, where the player lets it grow. It may be a hero whom the player doesn't have yet.</summary>
public sealed partial class HeroInformationPopup : BasePopup
{
    private HeroData? _heroData;
    private TableHeroGrade? _gradeTable;
    private TableHeroTier? _heroTierTable;
    private TableHeroTier? _heroNextTierTable;
    private int _maxHeroGrade;
    private int _panelID;
    /// <summary>
    /// The last request made by Ask, kept so that Ask can see whether it is still under way.
    /// </summary>
    private OwedRequest? _request;

    public HeroInformationPopup()
    {
        IsFullScreen = true;
        _stage = new GrowthStage(step =>
        {
            if (_heroData is { } hero) (step > 0 ? GameEvents.HeroInformationSelectNextHero : GameEvents.HeroInformationSelectPrevHero).Raise(hero.TID);
        });
        ToastPlace = _stage.ToastPlace;
        // The grade button has two jobs: it trades spare cards once Decomposes allows it, and
        // upgrades otherwise.
        _growthButtons = new GrowthButtons("UI_HeroInfo_NotOwned", TryHeroLevelUp, () =>
        {
            if (Decomposes(_heroData)) OnClickDecompose();
            else OnClickUpgrade();
        });
    }

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    private static long HeroExp => Player.BrevansData.GetGoods(eDefineGoods.HeroExp);

    public void SetData(HeroData? heroData)
    {
        // Celebration and tooltip belong to the hero shown so far, so both end before the next one
        // is loaded.
        _stage.StopCelebrating();
        _heroData = heroData;
        _skillTooltip.Object.SetActive(false);
        ReloadData();
    }

    public override void OpenPopup()
    {
        // Brings back the tab that ClosePopup stored in the player's data.
        ShowPanel(Player.HeroInformationPanelView);
        base.OpenPopup();
    }

    public override bool ClosePopup(string aniName = "")
    {
        // If the base refuses to close, the page stays as it is and the tab isn't stored.
        if (!base.ClosePopup(aniName)) return false;
        _skillTooltip.Object.SetActive(false);
        _stage.StopCelebrating();
        Player.HeroInformationPanelView = _panelID;
        return true;
    }

    public override void ReloadData()
    {
        if (_heroData?.CharacterTable is not { } character) return;
        var tables = TableManager.Instance;
        // A hero not owned yet has level 0; its page shows the values of level 1 instead.
        var level = Math.Max(1, _heroData.Level);
        var levelTable = tables.Group<LevelDataGroup>()?.FindTable(character.LevelLink, level);
        _heroTierTable = tables.Group<HeroTierDataGroup>()?.FindTable(character.Tier, level);
        // NextLevel is the key of the following row. If there is none, _heroNextTierTable is null,
        // which the page takes as the highest level.
        _heroNextTierTable = tables.Get<TableHeroTier>(_heroTierTable?.NextLevel ?? 0);
        _gradeTable = tables.Group<HeroGradeDataGroup>()?.FindTable(character.Tier, _heroData.Grade);
        _maxHeroGrade = tables.Group<HeroGradeDataGroup>()?.GetMaxGrade(character.Tier) ?? 0;

        ShowHero(_heroData, character);
        // The row for comparing stats with the next level. It stays null at the top, and for level
        // 0, where the page shows level 1 already.
        var next = _heroNextTierTable is null || _heroData.Level == 0 ? null : tables.Group<LevelDataGroup>()?.FindTable(character.LevelLink, level + 1);
        _statScroller.SetData(_heroData.TID, levelTable, _gradeTable, character.BasicSkillTable, next);
        _skillPanel.SetData(character);
        RefreshLinks(_heroData, character);
        RefreshGrowth(_heroData);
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
            case EventType.BrevansUpdate or EventType.HeroUpdate or EventType.QuestUpdate or EventType.UpdatePotential or EventType.AccessoryLevelUp
                or EventType.CostumeEquip or EventType.CostumeUpdate:
                ReloadData();
                break;
            case EventType.ShowHeroInformation:
                SetData(GameEvents.ShowHeroInformation.Read(data));
                break;
        }
    }

    public void OnClickUpgrade()
    {
        if (_heroData is null || _gradeTable is null) return;
        // The highest grade is tested before the cards, so a fully graded hero gets the toast
        // about the grade, however few cards there are.
        if (_heroData.Grade >= _maxHeroGrade) ToastMessage.Show("UI_HeroInfo_MaxGrade");
        else if (_heroData.Stack < _gradeTable.HeroCost) ToastMessage.Show("UI_HeroInfo_CardCaution");
        else Ask(hero => hero.IsUpgradable() && Client.ReqHeroUpgrade([hero.TID]));
    }

    public void OnClickDecompose()
    {
        // The stack is tested inside the request, so it counts as it is when the request runs and
        // not only at the click.
        if (_heroData is not null) Ask(static hero => hero.Stack > 0 && Client.ReqHeroConversion(hero.TID));
    }

    public void OnClickResetHeroLevel()
    {
        // The pattern also fails for null, so a missing hero gets the toast and the other branch
        // has a hero.
        if (_heroData is not { Level: > 1 }) ToastMessage.Show("UI_HeroLevel_initialization_6");
        else GameEvents.OpenHeroLevelResetPopup.Raise(_heroData.TID);
    }

    public void OnClickSwitchMode(int index)
    {
        if (index == _panelID) return;
        ShowPanel(index);
        _skillTooltip.Object.SetActive(false);
        _stage.StopCelebrating();
        ReloadData();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Held as long as the page is enabled; OnDisabled lets go of it.
        UIManager.Instance.HeroListUpdateLock = true;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (UIManager.InstanceOrNone is not { } ui) return;
        // Released before HeroUpdate goes out, so that whoever reads the lock on that event finds
        // it open.
        ui.HeroListUpdateLock = false;
        EventManager.InstanceOrNone?.DispatchEvent(EventType.HeroUpdate);
    }

    /// <returns>Whether the server was asked.</returns>
    private bool TryHeroLevelUp()
    {
        if (_heroData is null || _heroTierTable is null) return false;
        // Either lack stops the level-up, and the toast names the maximum first if both apply.
        if (_heroNextTierTable is null || HeroExp < _heroTierTable.HeroExpCost)
        {
            ToastMessage.Show(_heroNextTierTable is null ? "UI_HeroInfo_MaxLevel" : "UI_HeroInfo_ExpCaution");
            return false;
        }
        _stage.CelebrateLevelUp();
        return Client.ReqHeroLevelUp(_heroData.TID);
    }

    private void Ask(Func<HeroData, bool> request)
    {
        // A null _request counts as free. Two quick taps give one request, as the second finds the
        // first under way. The hero is held in a local, so the request stays with it if the page
        // moves on to another.
        if (_request is not { IsUnderWay: true } && _heroData is { } hero) _request = Client.Owe(() => request(hero));
    }

    private void ShowPanel(int index)
    {
        // The index may come from the player's data, so it is brought into range: with two panels,
        // 5 becomes 1 and -1 becomes 0.
        _panelID = Math.Clamp(index, 0, HeroPanels.Length - 1);
        for (var i = 0; i < HeroPanels.Length; i++) HeroPanels[i].Object.SetActive(i == _panelID);
        _panelTabs.SelectSilently(_panelID);
    }
}
