using System.Globalization;
using Network;

namespace Honeymoor.Game.Features.Economy.Missions;

/// <summary>The player's missions, a tab for each kind, and the bonuses for having done many of a kind.</summary>
public sealed partial class MissionPopup : BasePopup
{
    /// <summary>The kind that each tab shows. Tabs without one are hidden.</summary>
    private readonly eDefineQuestType[] _tabTypes;
    private eDefineQuestType _tabType;
    private int _tabNum = -1;

    public MissionPopup()
    {
        nameTID = "UI_Hud_Mission";
        IsFullScreen = true;
        _tabTypes = new eDefineQuestType[_tabs.Length];
        RegistChildPopup(_missionRewardPopup);
    }

    private static QuestManager Quests => QuestManager.Instance;

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
        _missionScroller.ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        ReloadTabs();
        // Kinds come and go with their missions, and the tabs after them move up.
        if (_tabNum >= 0 && _tabTypes[_tabNum] != _tabType) SetTab(_tabTypes[_tabNum] == eDefineQuestType.None ? 0 : _tabNum);
        ShowResetTime();
        ReloadProgress();
        ReloadAllRewardButton();
        _missionScroller.RefreshActiveCellViews();
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public void OnClickTab(int num) => SetTab(num);

    public void SetTab(int num)
    {
        _tabNum = num;
        _tabType = _tabTypes.ElementAtOrDefault(num);
        _tabBar.SelectSilently(num);
        ShowResetTime();
        ReloadProgress();
        _missionScroller.SetData(_tabType);
        ReloadAllRewardButton();
    }

    /// <summary>Claims everything that is due in the open tab, bonuses that this very claim earns included.</summary>
    public void OnClickAllReward()
    {
        if (!_allRewardOnButton.ActiveSelf) return;
        var quests = Quests.FindQuestDataList(_tabType) ?? [];
        var due = quests.FindAll(static quest => quest.IsMissionCompleteEnabled()).ConvertAll(static quest => quest.QuestID);
        var done = due.Count + quests.Count(static quest => quest.RewardCompleted);
        var bonuses = (Quests.FindMissionProgressList(_tabType) ?? [])
            .Where(step => !step.Received && TableManager.Instance.Get<TableMissionCompleteBonus>(step.TID)?.CompleteCount <= done)
            .Select(static step => step.TID).ToList();
        if (due.Count + bonuses.Count > 0) NetworkManager.Instance.Client.ReqRewardMissionAll(due, bonuses);
        _allRewardOnButton.SetActive(false);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        switch (data.Type)
        {
            case EventType.QuestUpdate or EventType.QuestComplete:
                ReloadData();
                break;
            case EventType.MissionReward:
                _missionRewardPopup.SetQuestReward(GameEvents.MissionReward.Read(data));
                break;
            case EventType.MissionProgressReward:
                ReloadData();
                _missionRewardPopup.SetProgressReward(GameEvents.MissionProgressReward.Read(data));
                break;
            case EventType.MissionAllReward:
                ReloadData();
                var (missions, bonuses) = GameEvents.MissionAllReward.Read(data);
                _missionRewardPopup.SetAllReward(missions, bonuses);
                break;
        }
    }

    protected override void OnStart()
    {
        base.OnStart();
        SetTab(0);
    }

    private void ReloadTabs()
    {
        var num = 0;
        for (var type = eDefineQuestType.DailyMission; type <= eDefineQuestType.AchievementsMission && num < _tabs.Length; type++)
        {
            if (Quests.FindQuestDataList(type) is not { Count: > 0 } quests) continue;
            _tabTypes[num] = type;
            _tabs[num].Text = quests.Select(static quest => Texts.Find(quest.QuestTable?.TabTID ?? "")).FirstOrDefault(static text => text.Length > 0) ?? "";
            _tabs[num++].HasDot = Quests.HasCompletableQuest(type);
        }
        Array.Clear(_tabTypes, num, _tabTypes.Length - num);
        for (var i = 0; i < _tabs.Length; i++) _tabs[i].SetActive(i < num);
    }

    private void ReloadProgress()
    {
        var hasSteps = Quests.FindMissionProgressList(_tabType) is { Count: > 0 };
        _progress.SetActive(hasSteps);
        if (hasSteps && _tabNum >= 0) _progress.SetData(_tabType);
    }

    private void ReloadAllRewardButton() => _allRewardOnButton.SetActive(
        (_progress.ActiveSelf && _progress.CanReceiveReward)
            || Quests.FindQuestDataList(_tabType)?.Exists(static quest => quest.IsMissionCompleteEnabled()) == true);

    /// <summary>Only the missions of the day begin anew at midnight.</summary>
    private void ShowResetTime() => _resetTimeText.Text = _tabType != eDefineQuestType.DailyMission
        ? ""
        : Texts.Format("UI_Common_ResetTimeMessage_1", FindMidnight().ToString("H:mm", CultureInfo.InvariantCulture));

    /// <summary>
    /// The server's next midnight on the player's own clock. The server doesn't name its time zone, but zones lie half hours apart;
    /// whatever else the two clocks differ by is only that one of them is slightly wrong.
    /// </summary>
    private DateTime FindMidnight()
    {
        var server = DataManager.Instance.CurrentServerTime;
        var ahead = Runtime.Services.Get<TimeProvider>().GetLocalNow().DateTime - server;
        return server.Date.AddDays(1).AddHours(Math.Round(ahead.TotalHours * 2) / 2);
    }
}
