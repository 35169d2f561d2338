/*
 * Keeps the levels and rewards of monster research, and the bonuses taken for groups of maps. The
 * list setters replace all that is held, while the single setters add or change one entry.
 * HasReceivableMonsterResearchReward reads both dictionaries together with the essences held and
 * the static tables, and stops at the first thing the player can do.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>The monster lab.</summary>
public sealed partial class DataManager
{
    public Dictionary<long, MonsterResearchData> MonsterResearchDatas { get; } = [];

    public Dictionary<long, MonsterResearchRewardData> MonsterResearchRewardDatas { get; } = [];

    public void SetMonsterResearchData(IReadOnlyList<MonsterResearchDataPacket>? records)
    {
        // Null leaves the held data alone, while an empty list clears it.
        if (records is null) return;
        MonsterResearchDatas.Clear();
        foreach (var record in records) SetMonsterResearchData(record.TID, record.Level, record.Reward);
    }

    public void SetMonsterResearchData(long tID, int level, bool rewarded)
    {
        // A known entry is changed in place, so references to it see the new level.
        if (!MonsterResearchDatas.TryGetValue(tID, out var research)) MonsterResearchDatas.Add(tID, research = new MonsterResearchData(tID));
        research.Level = level;
        research.IsRewarded = rewarded;
    }

    public MonsterResearchData? GetMonsterResearchData(long tID) => MonsterResearchDatas.GetValueOrDefault(tID);

    public List<MonsterResearchData> GetMonsterResearchList() => [.. MonsterResearchDatas.Values];

    public void SetMonsterResearchRewardData(IReadOnlyList<MonsterResearchRewardDataPacket>? records)
    {
        if (records is null) return;
        MonsterResearchRewardDatas.Clear();
        foreach (var record in records)
        {
            foreach (var level in record.Levels) SetMonsterResearchRewardData(record.TID, level);
        }
    }

    public void SetMonsterResearchRewardData(long tID, int level)
    {
        if (!MonsterResearchRewardDatas.TryGetValue(tID, out var reward)) MonsterResearchRewardDatas.Add(tID, reward = new MonsterResearchRewardData(tID));
        reward.Levels.Add(level);
    }

    /// <summary>
    /// The level here is a bonus's threshold for the sum of levels, not the level of one monster.
    /// </summary>
    public bool IsMonsterResearchCompleteRewarded(long mapID, int level) => MonsterResearchRewardDatas.GetValueOrDefault(mapID)?.Levels.Contains(level) == true;

    /// <summary>Whether the lab has something to do: a level to buy, a reward or a bonus to take.</summary>
    public bool HasReceivableMonsterResearchReward()
    {
        foreach (var mapGroup in Tables.Group<MonsterResearchDataGroup>()?.GetMapList() ?? [])
        {
            if (HasReceivableMonsterResearchReward(mapGroup)) return true;
        }
        return false;
    }

    /// <summary>The same for the maps of one group.</summary>
    public bool HasReceivableMonsterResearchReward(long mapGroupID)
    {
        if (Tables.Group<MonsterResearchDataGroup>()?.FindTable(mapGroupID) is not { } rows) return false;
        // Adds up the levels of the whole group for the bonus check, which is reached when no
        // single monster has something to do. With bonuses at 10 and 20 and the first one taken, a
        // sum of 18 gives false and 20 gives true. Once all are taken, Find returns null and the
        // answer is false.
        var sum = 0;
        foreach (var row in rows)
        {
            // A monster without an entry counts as level 0, so its first level can already be due.
            // Below the maximum the essences must cover the price; at the maximum an untaken
            // reward decides.
            var research = GetMonsterResearchData(row.ID);
            var level = research?.Level ?? 0;
            sum += level;
            if (level < row.MaxLevel ? MonsterEssences.GetEssence(row.EssenceID) >= row.GetRequireCost(level) : research is not { IsRewarded: true })
                return true;
        }
        // Bonuses are taken one after the other, so the first one left decides.
        return Tables.Group<MonsterResearchRewardDataGroup>()?.FindTable(mapGroupID) is { } bonuses
            && bonuses.TableData.Find(step => !IsMonsterResearchCompleteRewarded(bonuses.ID, step.Level)) is { } next
            && sum >= next.Level;
    }
}
