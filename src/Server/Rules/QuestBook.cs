using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>
/// The player's quests and missions. The game counts its guide quests itself and reports them; missions are counted here.
/// What the player has or has reached counts by itself, for both.
/// </summary>
internal sealed class QuestBook(Turn turn)
{
    private Records<QuestLine> Lines => turn.Player.Quests;

    /// <summary>Begins the lines that the player hasn't got yet.</summary>
    public void BeginNew()
    {
        foreach (var row in turn.World.Rows<TableQuest>())
        {
            if (row.StartQuest == 1 && Lines.Find(row.ID) is null) Lines.Set(new QuestLine(row.ID, row.ID, 0));
        }
    }

    public QuestLine? Find(long questID) => RowOf(questID) is { } row && LineOf(row) is { } line && line.QuestID == questID ? line : null;

    /// <summary>The game's own count of a guide quest; missions don't take it.</summary>
    public void Report(QuestLine line, long count)
    {
        if (RowOf(line.QuestID) is { } row && IsGuide(row) && !line.IsRewarded && count > 0)
            Lines.Set(line with { Count = Math.Min(row.ConditionCount, line.Count + Math.Min(count, row.ConditionCount)) });
    }

    /// <summary>Something happened that missions may count.</summary>
    public void Count(eDefineConditionType type, long id, long count, long value = 0, long valueType = 0)
    {
        if (count <= 0) return;
        Festivals.Count(turn, type, id, count, value, valueType);
        foreach (var line in Lines.All.ToList())
        {
            if (line.IsRewarded || RowOf(line.QuestID) is not { } row || IsGuide(row) || row.ConditionType != type) continue;
            if (Fits(row.ConditionID, row.ValueType, row.ConditionValue, id, valueType, value))
                Lines.Set(line with { Count = IsRepeated(row) ? line.Count + count : Math.Min(row.ConditionCount, line.Count + count) });
        }
    }

    /// <summary>Completes quests that ask for something that the player has or has reached.</summary>
    public void CatchUp()
    {
        foreach (var line in Lines.All.ToList())
        {
            if (!line.IsRewarded && RowOf(line.QuestID) is { ConditionValue: > 0 } row && line.Count < row.ConditionCount
                && Achievements.ValueOf(turn, row.ConditionType, row.ConditionID, row.ValueType) >= row.ConditionValue)
                Lines.Set(line with { Count = row.ConditionCount });
        }
    }

    /// <summary>Grants the reward of a finished quest and moves its line on.</summary>
    /// <returns>How many times the reward was due; 0 when it isn't.</returns>
    public int Claim(long questID)
    {
        if (Find(questID) is not { IsRewarded: false } line || RowOf(questID) is not { } row || line.Count < row.ConditionCount) return 0;
        var (times, rest) = IsRepeated(row) && row.ConditionCount > 0 ? Math.DivRem(line.Count, row.ConditionCount) : (1, 0);
        turn.Rewards.Grant(row.Reward, times);
        if (IsRepeated(row)) Lines.Set(line with { Count = rest });
        else if (RowOf(row.NextQuestID) is { } next) Lines.Set(new QuestLine(line.ID, next.ID, 0));
        else Lines.Set(line with { IsRewarded = true });
        // The game moves the claimed one on by itself, but not those that count how many were claimed.
        Lines.ForgetNews(line.ID);
        Count(eDefineConditionType.MissionComplete, (long)row.QuestType, 1);
        return (int)times;
    }

    /// <summary>Claimed missions of a kind since they last began anew.</summary>
    public int CountClaimed(eDefineQuestType type) => Lines.All.Count(line => line.IsRewarded && RowOf(line.QuestID)?.QuestType == type);

    /// <summary>Lets the missions of a period begin anew.</summary>
    /// <returns>Their kinds.</returns>
    public List<eDefineQuestType> Reset(Func<eDefineRefreshTime, bool> isDue)
    {
        var types = new List<eDefineQuestType>();
        foreach (var line in Lines.All.ToList())
        {
            if (RowOf(line.QuestID) is not { } row || !isDue(row.RefreshTime)) continue;
            Lines.Set(new QuestLine(line.ID, line.ID, 0));
            if (!types.Contains(row.QuestType)) types.Add(row.QuestType);
        }
        foreach (var bonus in turn.World.Rows<TableMissionCompleteBonus>().Where(bonus => isDue(bonus.RefreshTime)))
            turn.Player.MissionBonuses.Remove(bonus.ID);
        return types;
    }

    /// <summary>Whether an event is what a mission asks for; below 1, it asks for nothing in particular.</summary>
    public static bool Fits(long wantedID, long wantedType, long wantedValue, long id, long valueType, long value) =>
        (wantedID < 1 || wantedID == id) && (wantedType < 1 || wantedType == valueType) && value >= wantedValue;

    private static bool IsGuide(TableQuest row) => row.QuestType is eDefineQuestType.GuideQuest or eDefineQuestType.ScenarioQuest;

    private static bool IsRepeated(TableQuest row) => row.QuestType == eDefineQuestType.RepeatMission;

    private TableQuest? RowOf(long questID) => turn.World.Tables.Get<TableQuest>(questID);

    private QuestLine? LineOf(TableQuest row) => Lines.Find(row.BaseQuestID) ?? Lines.Find(row.ID);
}
