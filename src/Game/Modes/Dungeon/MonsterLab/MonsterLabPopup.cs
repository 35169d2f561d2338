/*
 * Runs the page where essences are spent on monster research, one region at a time. SetData
 * chooses the region, and the list, the tabs, the rewards and the button for all studies follow
 * from it. Both ways of studying go through Submit, which sends the request; the answer comes back
 * as an event to UpdateEvent, where IsSubmitResearch decides whether a popup of results is shown.
 * OnFrame separately watches the stock of essences and redraws when it changes.
 */
using System.Globalization;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

/// <summary>Where essences of monsters become strength that stays: the studies of one region, and the rewards for all of them together.</summary>
public sealed partial class MonsterLabPopup : BasePopup
{
    private const long HelpPage = 3031;

    /// <summary>
    /// The region on view. The plan for all studies, the submit button and the reward row read it,
    /// so it changes only through SetData, which refreshes them.
    /// </summary>
    private long _region;

    /// <summary>The stock of essences that is on view.</summary>
    private int _shownEssences;

    public MonsterLabPopup()
    {
        nameTID = "UI_Hud_MonsterLab";
        IsFullScreen = true;
        _list = new MonsterLabScroller(OnClickResearch);
        foreach (var child in (BasePopup[])[_moveToTargetRankPopup, _submitResultPopup, _npcRewardPopup, _npcTooltipPopup, _rewardPopup]) RegistChildPopup(child);
        // Once a move is confirmed, the child popups and then the page itself close, so that
        // nothing of the lab remains over the field.
        _moveToTargetRankPopup.OnConfirmClicked += () =>
        {
            CloseAllChildPopup();
            ClosePopup();
        };
    }

    /// <summary>All studies of the region were asked for at once, so their results are told together.</summary>
    public bool IsSubmitResearch { get; private set; }

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    public override void OpenPopup()
    {
        // Opening an open page must not throw the player back from a chosen region to the current
        // one.
        if (IsActive) return;
        base.OpenPopup();
        // A flag left over from an earlier visit would make the answer to a single study open the
        // popup of results.
        IsSubmitResearch = false;
        // Starts with the region of the current map, or 0 when there is none.
        SetData(Player.RegionMap?.GroupID ?? 0);
        ShowListener();
    }

    /// <summary>Shows the studies of a region.</summary>
    public void SetData(long region)
    {
        _region = region;
        _list.SetData(region);
        _tabs.SetData(region);
        ReloadData();
        // The page has just been drawn with this stock, so OnFrame need not draw it again.
        _shownEssences = Player.MonsterEssences.Version;
    }

    /// <summary>
    /// Covers only the rewards and the submit button. The visible cells of list and tabs are
    /// refreshed by OnFrame when the version of the essences changes.
    /// </summary>
    public override void ReloadData()
    {
        SetRewardData();
        RefreshSubmitButton();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        switch (data.Type)
        {
            case EventType.MonsterLabRegionSelect:
                SetData(GameEvents.MonsterLabRegionSelect.Read(data));
                break;
            case EventType.MonsterLabLevelUp:
                // ShowResults clears the flag, so it opens once for each request for all studies.
                // A single study only reloads the page.
                if (IsSubmitResearch) ShowResults(GameEvents.MonsterLabLevelUp.Read(data));
                ReloadData();
                break;
            case EventType.MonsterLabUpdate:
                ReloadData();
                break;
            case EventType.MonsterLabRewarded:
                ShowReward(GameEvents.MonsterLabRewarded.Read(data));
                break;
            case EventType.MonsterLabMoveToRank:
                _moveToTargetRankPopup.OpenPopup();
                _moveToTargetRankPopup.SetData(GameEvents.MonsterLabMoveToRank.Read(data));
                break;
            case EventType.MonsterLabNpcTooltip:
                _npcTooltipPopup.SetReward(GameEvents.MonsterLabNpcTooltip.Read(data));
                _npcTooltipPopup.OpenPopup();
                break;
        }
    }

    /// <summary>Studies everything in the region that the essences are enough for.</summary>
    public void OnClickSubmitResearch() => Submit(isAll: true, () => Research.PlanAll(_region));

    /// <summary>Studies one monster by a level.</summary>
    public void OnClickResearch(TableMonsterResearch row) =>
        Submit(isAll: false, () => Research.IsAffordable(row) ? [(row.ID, Research.LevelOf(row) + 1)] : []);

    protected override void OnFrame()
    {
        // The party hunts on behind the page.
        if (_shownEssences == Player.MonsterEssences.Version) return;
        // Stored before the redraw, so each version is drawn once and frames without a change cost
        // one comparison.
        _shownEssences = Player.MonsterEssences.Version;
        _list.RefreshActiveCellViews();
        _tabs.RefreshActiveCellViews();
        RefreshSubmitButton();
    }

    /// <summary>What is asked for is counted when the request goes out: an answer before it may have changed the stock.</summary>
    private void Submit(bool isAll, Func<List<(long TID, int Level)>> plan) => Client.Owe(() =>
    {
        // An empty plan, such as a single study that has become too dear, sends nothing and
        // returns false. The flag then keeps its value, because it may only describe a request
        // that really went out.
        if (plan() is not { Count: > 0 } levels || !Client.ReqMonsterResearchLevelUp(levels)) return false;
        IsSubmitResearch = isAll;
        return true;
    });

    /// <summary>
    /// One affordable study in the region is enough to enable the button.
    /// </summary>
    private void RefreshSubmitButton() => _submitButton.IsEnabled = Research.Of(_region).Any(Research.IsAffordable);

    private void ShowResults(IReadOnlyList<(long TID, int Level, int Gain)> results)
    {
        IsSubmitResearch = false;
        _submitResultPopup.OpenPopup();
        _submitResultPopup.SetData(results);
    }

    private void ShowReward(RewardData reward)
    {
        // A single NPC in the reward is enough to choose the popup with the figure.
        Features.Economy.Rewards.CommonRewardPopup popup = reward.GetList(eDefineMetaType.NPC).Count > 0 ? _npcRewardPopup : _rewardPopup;
        popup.SetReward(reward);
        popup.OpenPopup();
    }

    private void SetRewardData()
    {
        if (TableManager.Instance.Group<MonsterResearchRewardDataGroup>()?.FindTable(_region) is not { } row) return;
        var rows = Research.Of(_region);
        // A monster without research data counts as level 0. Levels 3, 0 and 5 with a maximum of
        // 10 each read 8/30.
        var sum = rows.Sum(static study => Player.GetMonsterResearchData(study.ID)?.Level ?? 0);
        _regionLevelText.Text = string.Create(CultureInfo.InvariantCulture, $"{sum}/{rows.Sum(static study => study.MaxLevel)}");
        for (var i = 0; i < _rewardItems.Length; i++)
        {
            // With four rewards in the table, items 0 to 3 are filled and 4 and 5 hidden. The
            // check comes again before SetData because i is also the index into the table. Each
            // item gets the region's sum of levels as well.
            _rewardItems[i].SetActive(i < row.TableData.Count);
            if (i < row.TableData.Count) _rewardItems[i].SetData(row, i, sum);
        }
    }
}
