/*
 * Runs the wanted poster: it finds the region's monster and its levels, lets the player step
 * through them, and sends the call or opens the quick clear. FindWanted sets _tableData, _levels
 * and _summonLevel together, and ReloadData draws from these after opening, a new level, a new
 * text or an event that matters. When the monster spawns, the poster closes with its child popups.
 * OnFrame keeps the call button and the timer up to date in between.
 */
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Field;
using Honeymoor.Game.Modes.Dungeon.Common;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.Suppression;

/// <summary>The wanted poster of the present region. The player chooses how strong the wanted one is, and calls him onto the field.</summary>
public sealed partial class SuppressionMissionPopup : BasePopup
{
    /// <summary>
    /// Null where the region has nobody wanted. Calling, quick clearing and ReloadData then return
    /// early.
    /// </summary>
    private TableEventSummon? _tableData;
    private List<TableEventSummonLevel> _levels = [];
    private const long HelpPage = 4071;

    private int _summonLevel = 1;
    /// <summary>
    /// ID of the monster whose figures and skills were last filled in; ShowPoster compares with it
    /// to save that work.
    /// </summary>
    private long _shownMonster;

    public SuppressionMissionPopup()
    {
        nameTID = "UI_Hud_Suppression";
        IsFullScreen = true;
        _steps = new StepRibbon(OnClickPrevLevel, OnClickNextLevel);
        RegistChildPopup(_monsterToolTipPopup);
        RegistChildPopup(_quickPopup);
    }

    private static DataManager Player => DataManager.Instance;

    private static WorldManager World => WorldManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    private static bool IsSummonRunning => Client.IsCallingMonster || World.EventSummonState != WorldManager.EEventSummonState.None;

    /// <summary>The party is where nobody can come, and only looks at the poster.</summary>
    private static bool IsOutside => !Player.IsInRegion;

    /// <summary>
    /// First and last row are taken as the bounds, which counts on the levels coming in rising
    /// order. Without levels both bounds are 1.
    /// </summary>
    private int LowestLevel => _levels.FirstOrDefault()?.EventSummonLevel ?? 1;

    private int HighestLevel => _levels.LastOrDefault()?.EventSummonLevel ?? 1;

    /// <summary>One more than was beaten anywhere, as far as there are levels.</summary>
    private int HighestOpenLevel => Math.Clamp(Player.EventSummonLevel, LowestLevel, HighestLevel);

    private TableCharacter? Monster =>
        TableManager.Instance.Get<TableCharacter>(_levels.Find(row => row.EventSummonLevel == _summonLevel)?.EventSummonMonster ?? 0);

    public override void OpenPopup()
    {
        // Has to come first, because ReloadData does nothing until the popup is active.
        base.OpenPopup();
        FindWanted();
        ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        // The party may have climbed into another region behind the poster.
        if (_tableData != Requests.OfRegion) FindWanted();
        // Without a row or a monster for the chosen level, what was drawn before stays.
        if (_tableData is not { } row || Monster is not { } monster) return;
        ShowPoster(row, monster);
        ShowLevel(monster);
        RefreshButtons(row);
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
            case EventType.EnterMap or EventType.MapRankUpdate or EventType.MapRankChange or EventType.BossMonsterSpawn or EventType.AdvRewared
                or EventType.GoodsUpdate:
                ReloadData();
                break;
            // Has to stand before the case below, which takes the same event without the
            // condition. If the fourth value is true the poster stays open and reloads, otherwise
            // it closes.
            case EventType.EventMonsterRewarded when GameEvents.EventMonsterRewarded.Read(data).Fourth:
                ReloadData();
                break;
            case EventType.EventMonsterSpawn or EventType.EventMonsterRewarded:
                // The details may be open.
                CloseAllChildPopup();
                ClosePopup();
                break;
        }
    }

    public void OnClickPrevLevel()
    {
        if (_summonLevel > LowestLevel) ChangeLevel(_summonLevel - 1);
    }

    public void OnClickNextLevel()
    {
        // With levels 1 to 10 and 5 open, a step up from 5 tells that the next is locked, and from
        // 10 that there are no more.
        if (_summonLevel < HighestOpenLevel) ChangeLevel(_summonLevel + 1);
        else ToastMessage.Show(_summonLevel < HighestLevel ? "UI_Dungeon_Level_Info_1" : "UI_Dungeon_Level_Max");
    }

    /// <summary>Calls the wanted one onto the field, which closes the poster when he comes.</summary>
    public void OnClickSummon()
    {
        if (_tableData is not { } row) return;
        // These refusals use the same conditions as RefreshCallButton, so change both together.
        // The first that holds picks the message, and the request goes out only when none does.
        if (IsOutside) ToastMessage.Show("UI_Suppression_Outside");
        else if (IsSummonRunning) ToastMessage.Show("UI_EventBoss_OngoingToastMessage_2");
        else if (World.BossRemainTimerEnabled) ToastMessage.Show("UI_EventBoss_OngoingToastMessage_1");
        else if (Requests.Held(row) >= row.Value) Client.ReqSummonMonster(row.ID, _summonLevel);
        else ToastMessage.Show("UI_Suppression_NoRequest");
    }

    public void OnClickShowAdv()
    {
        if (!IsSummonRunning && _tableData is { } row) PuppetShowOffer.Of(row.ADRewardGroupID).Watch();
    }

    public void OnClickQuickMatch()
    {
        if (_tableData is not { } row) return;
        if (IsSummonRunning)
        {
            ToastMessage.Show("UI_EventBoss_OngoingToastMessage_2");
            return;
        }
        Client.AskAccess(ContentAccessData.GetTable(eDefineContentsType.ConquestRequest), () =>
        {
            // The answer may come after the poster was closed or the region changed; it is dropped
            // then, as row would no longer be the one shown.
            if (!IsActive || _tableData != row) return;
            // The highest beaten level is one below the open one: 1 gives 0, which the quick popup
            // refuses, and 12 with ten levels gives 10.
            _quickPopup.SetData(row, Math.Min(Player.EventSummonLevel - 1, HighestLevel));
            _quickPopup.OpenPopup();
        });
    }

    public void OnClickDetails()
    {
        if (Monster is not { } monster) return;
        _monsterToolTipPopup.OpenPopup();
        _monsterToolTipPopup.SetData(monster, _summonLevel);
    }

    protected override void OnDisabled()
    {
        // The skills aren't registered as a child popup, so they are closed by hand.
        _skills.Close();
        base.OnDisabled();
    }

    protected override void OnFrame()
    {
        // A monster can be called once at a time, and what hinders the call ends by itself.
        if (_tableData is { } row) RefreshCallButton(row);
        RefreshTimer();
    }

    private void FindWanted()
    {
        _tableData = Requests.OfRegion;
        _levels = _tableData is null ? [] : TableManager.Instance.Group<EventSummonLevelDataGroup>()?.FindData(_tableData.ID) ?? [];
        // Reads _levels through HighestOpenLevel, so it must follow their assignment. With levels
        // 1 to 10, a player's level of 12 starts at 10 and one of 0 starts at 1.
        _summonLevel = HighestOpenLevel;
    }

    private void ChangeLevel(int level)
    {
        _summonLevel = level;
        ReloadData();
        Duck();
    }

    private void ShowLevel(TableCharacter monster)
    {
        _steps.Text = Texts.Format("UI_Dungeon_Level", _summonLevel);
        _powerText.Text = BattlePower.TextOf(CharacterStatTypeHelper.GetEnemy(monster, _summonLevel).Power);
        var reward = TableManager.Instance.Get<TablePackage>(_levels.Find(level => level.EventSummonLevel == _summonLevel)?.EventSummonReward ?? 0);
        // A missing package becomes an empty list, which hides all parts of the price instead of
        // leaving the last level's rewards there.
        _rewards.Show(reward is null ? [] : RewardData.CreateByPackageID(reward.ID)?.ToList() ?? []);
        _steps.SetReach(_summonLevel > LowestLevel, _summonLevel < HighestOpenLevel);
    }
}
