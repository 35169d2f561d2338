/*
 * Shows the mission popup and the popup for claimed rewards. SampleMissions builds the quest state
 * from the game's own tables, and the mission tests use it as well.
 */
using Honeymoor.Game.Features.Economy.Missions;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Economy.Missions;

/// <summary>A player in the middle of the day's missions.</summary>
internal static class SampleMissions
{
    /// <param name="claimed">So many of each kind are done and paid; the two after them wait to be claimed.</param>
    public static void Fill(int claimed = 4)
    {
        HuntingPlayer.Fill(rank: 34);
        var quests = QuestManager.Instance;
        // Takes up to ten rows of each mission type. With claimed = 4, rows 0 to 3 are full with
        // state 1, rows 4 and 5 are full with state 0, and the rest stand at a third, rounded
        // down: 3 of 10.
        quests.SetQuestList([.. TableManager.Instance.Rows<TableQuest>().Where(static row => QuestManager.IsMissionType(row.QuestType))
            .GroupBy(static row => row.QuestType)
            .SelectMany(rows => rows.Take(10)
                .Select((row, i) => new QuestDataPacket
                {
                    TID = row.ID, Current = i < claimed + 2 ? row.ConditionCount : row.ConditionCount / 3, State = (short)(i < claimed ? 1 : 0),
                }))]);
        // Every bonus of a type starts at 0, so none of them counts as taken.
        quests.SetMissionProgress([.. TableManager.Instance.Rows<TableMissionCompleteBonus>().GroupBy(static row => row.QuestType)
            .Select(static rows => new MissionCompleteDataPacket { Type = rows.Key, Completes = [.. rows.Select(static row => (row.ID, (byte)0))] })]);
    }
}

public sealed class MissionSamples : ScreenSamples
{
    public MissionSamples()
    {
        Add<MissionPopup>(view =>
        {
            SampleMissions.Fill();
            view.OpenPopup();
        });
        // Takes its rewards straight from the call and so needs no SampleMissions.Fill; with
        // AutoClose off it stays open.
        Add(canvas => canvas.Place(new MissionRewardPopup { AutoClose = false }), view => view.SetAllReward([(11001, 1), (11002, 1), (13001, 3)], [15001]));
    }
}
