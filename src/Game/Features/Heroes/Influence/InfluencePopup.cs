/*
 * Walks the player through the influence boards in the order of the sorted table, with _dataIndex
 * as the board shown. OpenPopup loads the list and starts at the player's progress; after that
 * Show changes the index and ReloadData fills the lines. A level-up is played at once by
 * OnFakeLevelUp, and the later InfluenceUpdate event either reloads the lines or lets
 * GoOnWhenComplete move on.
 */
using Honeymoor.Game.Hud;
using Honeymoor.Game.View.Characters;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Influence;

/// <summary>The training boards: stats for all heroes on the field, bought with gold, board after board.</summary>
public sealed partial class InfluencePopup : BasePopup
{
    /// <summary>
    /// Empty until OpenPopup loads it, so Board is null before that and SetText leaves the board
    /// alone.
    /// </summary>
    private List<TableInfluence> _tableList = [];
    private int _dataIndex;

    public InfluencePopup()
    {
        nameTID = "UI_Hud_Influence";
        IsFullScreen = true;
    }

    private static DataManager Player => DataManager.Instance;

    private static int ProgressIndex => Player.GetInfluenceCurrentProgressIndex();

    /// <summary>
    /// The order is that of the tabs: the selected tab's index picks the count here.
    /// </summary>
    private static int[] MultipleCounts => TableManager.Instance.TableConstant is { } constants
        ? [constants.InfluenceLevelupValue1, constants.InfluenceLevelupValue2, constants.InfluenceLevelupValue3]
        : [];

    private TableInfluence? Board => _tableList.ElementAtOrDefault(_dataIndex);

    internal static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.InfluencePopup, static () => new InfluencePopup());

    public override void OpenPopup()
    {
        base.OpenPopup();
        _tableList = TableManager.Instance.Group<InfluenceDataGroup>()?.SortedList ?? [];
        _dataIndex = ProgressIndex;
        // The remembered index may lie outside the tabs, so it is clamped: with three tabs a
        // stored 5 selects the last, index 2. The lines get their count afterwards, through
        // ReloadData.
        _multipleTabs.SelectSilently(Math.Clamp(Player.InfluenceMultipleIndex, 0, _multipleTabs.Children.Count - 1));
        ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive || Board is not { } board) return;
        var lines = Player.GetInfluenceList(board.ID) ?? [];
        SetMultipleCount();
        for (var i = 0; i < _influenceList.Length; i++) _influenceList[i].SetData(i < lines.Count ? lines[i] : null);
        ShowBoard(board);
    }

    public override void SetText()
    {
        base.SetText();
        if (Board is { } board) ShowBoard(board);
    }

    /// <summary>
    /// The refusal must be asked first, because an accepted update has the same event type and
    /// falls through to the second branch.
    /// </summary>
    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // Refused levels go back to those that the server knows.
        if (GameEvents.InfluenceUpdate.TryRead(data, out var isRefused) && isRefused) ReloadData();
        else if (data.Type == EventType.InfluenceUpdate) GoOnWhenComplete();
        else if (data.Type is EventType.GoodsUpdate or EventType.QuestUpdate) RefreshLines();
    }

    /// <summary>After the last board comes the first one again. An unfinished board keeps the player.</summary>
    public void OnClickNextGroup()
    {
        if (IsComplete(_dataIndex)) Show((_dataIndex + 1) % _tableList.Count);
        else ToastMessage.Show("UI_InfluencePopup_Info_Message_1");
    }

    public void OnClickPrevGroup()
    {
        // The count is added before one is taken off because % keeps a minus sign in C#: from
        // index 0 of 12 boards this gives 11, where -1 % 12 would stay -1. Going back also needs
        // the target board to be complete.
        var before = (_dataIndex + _tableList.Count - 1) % _tableList.Count;
        if (IsComplete(before)) Show(before);
        else ToastMessage.Show("UI_InfluencePopup_Info_Message_1");
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        DataManager.InstanceOrNone?.BrevansData.ClearGoodsLock();
    }

    /// <summary>
    /// A board without a list counts as unfinished, but an empty list counts as complete, since
    /// TrueForAll holds for it.
    /// </summary>
    private bool IsComplete(int index) => Player.GetInfluenceList(_tableList[index].ID)?.TrueForAll(static line => line.IsMaxLevel) == true;

    private void Show(int index)
    {
        _dataIndex = index;
        ReloadData();
    }

    private void OnClickMultipleCount(int index)
    {
        Player.InfluenceMultipleIndex = index;
        SetMultipleCount();
    }

    /// <summary>
    /// Without a matching count the lines get 0, the default of ElementAtOrDefault.
    /// </summary>
    private void SetMultipleCount()
    {
        foreach (var line in _influenceList) line.MultipleCount = MultipleCounts.ElementAtOrDefault(_multipleTabs.Selected);
    }

    private void RefreshLines()
    {
        foreach (var line in _influenceList) line.Refresh();
    }

    /// <summary>
    /// Title and gauge aren't touched here; they follow when InfluenceUpdate arrives.
    /// </summary>
    private void OnFakeLevelUp()
    {
        _stage.Hero.PlayOnce("Attack");
        _levelUpEffect.Play();
        RefreshLines();
        CharacterManager.Instance.RefreshHeroHud();
        EventManager.Instance.DispatchEvent(EventType.InfluenceFakeLevelUp);
    }

    /// <summary>
    /// With progress at index 2, a locked line on boards 0 to 2 names the field rank it needs,
    /// while one on board 3 points to the unfinished boards before it.
    /// </summary>
    private void OnClickLocked()
    {
        if (Board is not { } board) return;
        if (_dataIndex <= ProgressIndex) ToastMessage.ShowText(Texts.Format("UI_Influence_Rank", board.UnLockFieldRank));
        else ToastMessage.Show("UI_InfluencePopup_Info_Message_1");
    }

    /// <summary>The server has counted a level. The last one of a board leads to the next and may bring an offer.</summary>
    private void GoOnWhenComplete()
    {
        if (Board is not { } board) return;
        var progress = ProgressIndex;
        // The second test catches a full board that progress hasn't moved past. For a board of
        // order 5 the offer is checked for the step from 4 to 5.
        if (_dataIndex < progress || IsComplete(_dataIndex)) Player.CheckPackage(eDefinePopUpPackageType.InfluenceStep, 0, board.Order - 1, board.Order);
        if (_dataIndex < progress)
        {
            // With board 3 shown and progress at 4, the effect plays and board 4 opens. Without
            // such a step only title and gauge are renewed.
            _completeEffect.Play();
            Show(progress);
        }
        else ShowBoard(board);
    }
}
