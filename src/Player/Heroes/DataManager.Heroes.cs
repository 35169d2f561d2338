namespace Honeymoor.Game.Player;

/// <summary>The player's heroes and the people of the field.</summary>
public sealed partial class DataManager
{
    /// <summary>In the order in which they came.</summary>
    public List<HeroData> HeroDataList { get; } = [];

    /// <summary>The same heroes by their character.</summary>
    public Dictionary<long, HeroData> HeroDataDict { get; } = [];

    public Dictionary<long, NpcData> NpcDataList { get; } = [];

    public HeroData? FindHeroData(long id) => HeroDataDict.GetValueOrDefault(id);

    /// <summary>Takes all heroes of the player. Those who are known stay the same objects: over a new connection, screens still show them.</summary>
    public void SetHeroDataList(IReadOnlyList<HeroDataPacket> records)
    {
        var known = new Dictionary<long, HeroData>(HeroDataDict);
        HeroDataList.Clear();
        HeroDataDict.Clear();
        UpdateHeroDataList(records, checkPopupPackageCondition: false, known);
    }

    /// <summary>Merges heroes and counts what they gained for quests and offers.</summary>
    /// <param name="checkPopupPackageCondition">They are news: new heroes count for offers, and the screens hear of it.</param>
    /// <param name="known">Objects to take for heroes who aren't listed.</param>
    public void UpdateHeroDataList(
        IReadOnlyList<HeroDataPacket> records, bool checkPopupPackageCondition, IReadOnlyDictionary<long, HeroData>? known = null)
    {
        var sumNeeded = records.Count != HeroDataList.Count;
        foreach (var record in records)
        {
            if (Tables.Get<TableCharacter>(record.TID) is null) continue;
            if (HeroDataDict.TryGetValue(record.TID, out var hero)) sumNeeded |= CountGains(hero, record);
            else
            {
                hero = known?.GetValueOrDefault(record.TID) ?? new HeroData();
                HeroDataList.Add(hero);
                HeroDataDict.Add(record.TID, hero);
                if (checkPopupPackageCondition) CheckPackage(eDefinePopUpPackageType.HeroGrade, record.TID, -1, 0);
            }
            hero.CopyData(record);
        }
        if (sumNeeded) QuestManager.Instance.UpdateQuest(eDefineConditionType.AllHeroSum, 0, 1, HeroDataList.Sum(static hero => hero.Level), 0, true);
        if (checkPopupPackageCondition) Dispatch(EventType.HeroUpdate);
    }

    public void SetHeroLevel(long id, long level)
    {
        if (FindHeroData(id) is { } hero) hero.Level = level;
        GameEvents.HeroUpdate.Raise(id);
    }

    public bool HasUpgradableHero()
    {
        foreach (var hero in HeroDataList)
        {
            if (hero.IsUpgradable()) return true;
        }
        return false;
    }

    public void ResetNpcDataList() => NpcDataList.Clear();

    public void UpdateNpcDataList(IReadOnlyList<FieldNpcDataPacket> records)
    {
        foreach (var record in records)
        {
            if (!NpcDataList.TryGetValue(record.TID, out var npc)) NpcDataList.Add(record.TID, npc = new NpcData());
            npc.CopyData(record);
        }
    }

    public NpcData? GetNpcData(long tID) => NpcDataList.GetValueOrDefault(tID);

    public List<NpcData> GetNpcList() => [.. NpcDataList.Values];

    /// <returns>Whether the hero gained levels.</returns>
    private bool CountGains(HeroData hero, HeroDataPacket record)
    {
        var levels = record.Level - hero.Level;
        if (levels > 0) QuestManager.Instance.UpdateQuest(eDefineConditionType.LevelUpHero, record.TID, levels, record.Level, 0, true);
        if (record.Grade > hero.Grade)
        {
            QuestManager.Instance.UpdateQuest(eDefineConditionType.PromoteHero, record.TID, record.Grade - hero.Grade, record.Grade, 0, false);
            CheckPackage(eDefinePopUpPackageType.HeroGrade, record.TID, hero.Grade, record.Grade);
        }
        return levels > 0;
    }
}
