/*
 * Runs the lobby of one dungeon. SetData picks the dungeon and the level to play, ReloadData
 * writes them into the controls, and OnFrame keeps the season's time and the wait after a defeat
 * up to date until it closes the season. SetData has to find a row first, as nearly everything
 * else does nothing without one. It also puts the row and the level into the player's DungeonData,
 * from which the popup for a won level reads them. OnClickConfirm asks the server for the fight.
 */
using System.Globalization;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Modes.Dungeon.Common;
using Honeymoor.Game.Modes.Dungeon.Tower;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.Special;

/// <summary>
/// The stage on which whole bands rehearse against the player's own. It shows the next level, and is open for some days only.
/// </summary>
public sealed partial class SpecialDungeonLobbyPopup : EventLobbyPopup, IDungeonLobby
{
    private readonly TowerEnemyPopup _enemyPopup = new();
    private readonly SpecialDungeonRewardPopup _rewardPopup = new();
    private TableDungeon? _tableData;
    private TableDungeonLevel? _levelTableData;
    private int _currentDungeonLevel;
    private int _maxDungeonLevel;
    /// <summary>
    /// The wait in whole seconds that the enter button shows now. No real wait is -1, so setting it
    /// makes RefreshEntry draw the button again.
    /// </summary>
    private int _shownWait = -1;
    /// <summary>
    /// The latest request to enter. While it is still owed, further clicks do nothing.
    /// </summary>
    private OwedRequest? _entry;

    public SpecialDungeonLobbyPopup() : base(eDefinePresetType.PresetSpecialDungeon) { }

    protected override int PresetNum
    {
        get => Player.DungeonFormationNum;
        set => Player.DungeonFormationNum = value;
    }

    private static DungeonData Data => Player.DungeonData;

    /// <summary>
    /// The current level is the next one to play, so it passes the highest once that is won: with
    /// 30 levels it becomes 31.
    /// </summary>
    private bool IsAllCleared => _currentDungeonLevel > _maxDungeonLevel;

    /// <summary>Time before the next try, after a defeat.</summary>
    private static TimeSpan RetryRemain => Data.RetryRemainTime - Player.CurrentServerTime;

    /// <summary>Shows a dungeon. One that isn't in the tables changes nothing.</summary>
    public void SetData(long dungeonID)
    {
        if (TableManager.Instance.Get<TableDungeon>(dungeonID) is not { } row) return;
        _tableData = row;
        nameTID = row.DungeonBannerName;
        var levels = TableManager.Instance.Group<DungeonLevelDataGroup>();
        (_currentDungeonLevel, _maxDungeonLevel) = (Data.GetLevel(row.ID), levels?.GetMaxLevel(row.ID) ?? 0);
        // When all is won the current level has no row of its own, so the last one stays on show:
        // Math.Min(31, 30) = 30.
        _levelTableData = levels?.GetLevelTable(row.ID, Math.Min(_currentDungeonLevel, _maxDungeonLevel));
        if (_levelTableData is not null) (Data.TableData, Data.LevelTable) = (row, _levelTableData);
    }

    public override void OpenPopup()
    {
        _shownWait = -1;
        base.OpenPopup();
    }

    public override void ReloadData()
    {
        // Needs an open popup and a SetData that has found a level; otherwise the controls stay as
        // they are.
        if (!IsActive || _levelTableData is not { } level || _tableData is not { } row) return;
        base.ReloadData();
        ShowBand(level);
        _levelText.Text = Texts.Format(row.DungeonLevelDesc, level.DungeonLevel);
        var enemies = Opponent.Of(level);
        _enemyCountText.Text = string.Create(CultureInfo.InvariantCulture, $"x{enemies.Count}");
        _enemyPower.SetPowerText(Opponent.PowerOf(enemies));
        if (TableManager.Instance.Get<TablePackage>(level.DungeonClearReward) is { } package) _clearReward.SetData(package);
        // 30 wins in 80 tries give 37.50. Without any tries the rate is 0, which avoids a division
        // by zero.
        var rate = Data.TotalCount > 0 ? Data.ClearCount * 100f / Data.TotalCount : 0f;
        _clearRateText.Text = Texts.Format("UI_SpecialDungeon_ClearRate", rate.ToString("F2", Texts.Culture));
        _restText.Text = Texts.Format("UI_SpecialDungeon_Rest", row.BattleCoolTime);
        _rewardButton.HasDot = Data.IsRewardable(row.ID);
        RefreshEntry();
    }

    public override void SetText()
    {
        // The text under the button is made only when the wait changes, so without this the old
        // text would stay for as long as the wait is the same.
        _shownWait = -1;
        base.SetText();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // The result of a fight may have been lost, but not the level that it has opened.
        if (data.Type == EventType.DungeonLobbyUpdate && _tableData is { } row) SetData(row.ID);
        // Comes after SetData, because it draws the level that SetData has just picked.
        if (data.Type is EventType.DungeonPassUpdate or EventType.DungeonPassUnlock or EventType.DungeonLobbyUpdate) ReloadData();
    }

    public void OnClickEnemiesInfo() => _enemyPopup.OpenPopup(_levelTableData);

    public void OnClickReward()
    {
        if (_tableData is not { } row) return;
        _rewardPopup.OpenPopup();
        _rewardPopup.SetData(row.ID);
    }

    /// <summary>Sends the party onto the stage. The server fights, and its report leads there.</summary>
    public override void OnClickConfirm()
    {
        // A click counts only when no earlier entry is on its way, whether still owed here or
        // already being carried out by the client.
        if (_tableData is not { } row || _entry is { IsOwed: true } || Client.IsEnteringDungeon) return;
        if (IsAllCleared) ToastMessage.Show("UI_SpecialDungeon_End_2");
        else if (RetryRemain > TimeSpan.Zero) ToastMessage.Show("UI_SpecialDungeon_Enter_4");
        else _entry = Client.Owe(() => Client.ReqDungeonEnter(row.ID, PresetNum));
    }

    protected override string DescribeSeason(TimeSpan left) => Texts.Format("UI_SpecialDungeon_Info_1", left.Days, left.Hours, left.Minutes);

    protected override bool RequestDetails() => _tableData is { } row && Client.ReqDungeonInfo(row.ID);

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_tableData is not { } row) return;
        var left = row.EndTime - Player.CurrentServerTime;
        // By the end the row may stand for the next opening already.
        if (left <= TimeSpan.Zero || Player.CurrentServerTime < row.StartTime)
        {
            CloseSeason("UI_SpecialDungeon_Info_2");
            return;
        }
        ShowSeasonTime(left);
        RefreshEntry();
    }

    private void RefreshEntry()
    {
        // Rounded up, so that the last 0.2 seconds still show as 1 and the button doesn't look
        // ready too early. A time that has passed is negative and becomes 0.
        var wait = IsAllCleared ? 0 : Math.Max(0, (int)Math.Ceiling(RetryRemain.TotalSeconds));
        // OnFrame comes here again and again, so work is done only when the shown second or the
        // cleared state has changed. The mark's own visibility serves as the memory of the cleared
        // state.
        if (wait == _shownWait && _clearMark.ActiveSelf == IsAllCleared) return;
        _shownWait = wait;
        _enterButton.SetActive(!IsAllCleared);
        _clearMark.SetActive(IsAllCleared);
        _enterButton.Kind = wait > 0 ? ButtonKind.Plain : ButtonKind.Primary;
        _enterButton.Under = wait > 0 ? Texts.Format("UI_SpecialDungeon_Enter_2", wait) : "";
    }
}
