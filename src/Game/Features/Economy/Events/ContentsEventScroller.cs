/*
 * Gathers the running events from tables and player data into one list and notices when that list
 * goes out of date. Load builds a row for each kind of event, with its periods in order of time,
 * which the cells count down. After each reload the earliest moment of change is stored, and
 * OnFrame compares the server's time with it. When it is reached, OnPeriodsEnded is called, and
 * the next reload sets a new moment.
 */
using Orv;

namespace Honeymoor.Game.Features.Economy.Events;

/// <summary>What runs now: special dungeons, the festival, chaos ruins and the boss rush.</summary>
public sealed class ContentsEventScroller : RowScroller<ContentsEventCellData, ContentsEventCell>
{
    private const string RemainTID = "UI_BossRush_RemainTimeEvent";
    private const string BossRushTID = "UI_Common_BossRush_1";
    private const string BossRushBannerImage = "pictures/poster-boss-rush";
    private const string ChaosRuinBannerImage = "pictures/poster-chaos-ruins";
    private const int DaysPerWeek = 7;

    /// <summary>The list is built again then.</summary>
    private DateTime _nextChange = DateTime.MaxValue;

    public ContentsEventScroller() : base(static () => new ContentsEventCell())
    {
        CellSize = ContentsEventCell.RowHeight;
        ListView.Gap = 28f;
    }

    /// <summary>The last period of a row has ended, or a new day begins, with which others may.</summary>
    public Action? OnPeriodsEnded { get; init; }

    private static DataManager Player => DataManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    public override void ReloadData(bool keepPosition)
    {
        if (!Object.IsActive) return;
        base.ReloadData(keepPosition);
        var tomorrow = Player.CurrentServerTime.Date.AddDays(1);
        // The end of a row is that of its last period, so each DayList needs at least one entry,
        // with the latest last. At 14:00, with rows ending at 18:00 today and in three days, this
        // gives 18:00; an empty list gives midnight.
        _nextChange = DataList.Select(static row => row.DayList[^1].End).Append(tomorrow).Min();
    }

    protected override void OnFrame()
    {
        if (Player.CurrentServerTime < _nextChange) return;
        // Cleared before the call, so that it is made once and not on each frame. Clearing it
        // afterwards would wipe out the time that a reload inside the handler has just set.
        _nextChange = DateTime.MaxValue;
        OnPeriodsEnded?.Invoke();
    }

    protected override IEnumerable<ContentsEventCellData> Load()
    {
        var now = Player.CurrentServerTime;
        foreach (var row in Tables.Rows<TableDungeon>())
        {
            if (row.DungeonType == eDefineDungeonType.Dungeon_Special && row.StartTime <= now && now <= row.EndTime)
                yield return SpecialDungeon(row);
        }
        // Only the first festival running now is listed, even if the table has several.
        if (Tables.Rows<TableCarnivalEvent>().FirstOrDefault(row => row.StartDay <= now && now < row.EndDay) is { } festival) yield return Festival(festival);
        // The player's current ruins come first; without them the first row of the table stands
        // in.
        if ((Player.ChaosRuinData.TableData ?? Tables.Rows<TableChaosRuins>().FirstOrDefault()) is { } ruins) yield return ChaosRuins(ruins, now);
        if (Player.BossRushData is { BossRushSeasonTable: { } season } rush && rush.HasBossRushData()) yield return BossRush(rush, season);
    }

    private static ContentsEventCellData SpecialDungeon(TableDungeon row) =>
        new(row.ID, row.DungeonBannerName, row.DungeonBannerImage, EventType.OpenSpecialDungeonPopup)
        {
            BlockTID = row.ContentUnLockID,
            OnRedDotCondition = () => Player.DungeonData.IsRewardable(row.ID),
            DayList = [new(row.StartTime, row.EndTime, ActivatableType.Type1, RemainTID)],
        };

    private static ContentsEventCellData Festival(TableCarnivalEvent row) =>
        new(row.ID, row.TitleTID, row.ListBannerImage, EventType.OpenCarnivalPopup)
        {
            OnRedDotCondition = Field.Hud.RedDotChecks.Festival,
            DayList = [new(row.StartDay, row.EndDay, ActivatableType.Type1, RemainTID)],
        };

    private static ContentsEventCellData ChaosRuins(TableChaosRuins row, DateTime now)
    {
        var (start, end) = (ChaosRuinData.GetSeasonResetStartTime(addWeek: false), ChaosRuinData.GetSeasonResetEndTime());
        // Once this week's season is over, both times move on by 7 days, so that the row counts
        // down to the next one instead of dropping out.
        if (end <= now) (start, end) = (start.AddDays(DaysPerWeek), end.AddDays(DaysPerWeek));
        // Makes the first period empty, from now to now, so the cell passes over it and shows the
        // second one until the season's end. In other states the first period counts down to the
        // start, and is likewise passed over once the start lies behind.
        if (Player.ChaosRuinData.State == ChaosRuinData.ClosedState) start = now;
        return new(row.ID, row.NameTID, ChaosRuinBannerImage, EventType.OpenChaosRuinPopup)
        {
            BlockTID = row.ContentUnLockID,
            OnRedDotCondition = static () => Player.ChaosRuinData.IsPlayableCondition(),
            DayList = [new(now, start, ActivatableType.Type1, RemainTID), new(start, end, ActivatableType.Type2, "UI_ChaosRuins_Text_1")],
        };
    }

    /// <summary>
    /// The three periods share their borders, so the sign goes from one to the next without a gap,
    /// and the row ends with EndDay.
    /// </summary>
    private static ContentsEventCellData BossRush(BossRushData rush, TableBossRushSeason season) =>
        new(rush.BossRushTable!.ID, BossRushTID, BossRushBannerImage, EventType.OpenBossRushPopup)
        {
            BlockTID = rush.ContentsBlockTID,
            OnRedDotCondition = rush.IsPlayableCondition,
            DayList =
            [
                new(season.StartDay, season.RestDay, ActivatableType.Type1, RemainTID),
                new(season.RestDay, season.ResetDay, ActivatableType.Type1, "UI_BossRush_RemainTimeSettlement"),
                new(season.ResetDay, season.EndDay, ActivatableType.Type2, "UI_BossRush_RemainTimeStart"),
            ],
        };
}
