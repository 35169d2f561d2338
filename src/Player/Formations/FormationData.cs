using System.Globalization;

namespace Honeymoor.Game.Player;

/// <summary>Who fights, in which slot, and who leads.</summary>
public sealed class FormationData
{
    public FormationData() { }

    public FormationData(FormationData copy) => CopyFrom(copy);

    /// <summary>A formation for those who have chosen none: one hero in the first slot.</summary>
    public FormationData(string name)
    {
        Name = name;
        var heroes = DataManager.Instance.HeroDataList;
        if (heroes.Count == 0) return;
        LeaderID = (DataManager.Instance.FindHeroData(TableCharacter.FirstHero) ?? heroes[0]).TID;
        HeroDict.Add(LeaderID, 0);
    }

    public string Name { get; set; } = "";

    /// <summary>-1 in a formation that was emptied.</summary>
    public long LeaderID { get; set; }

    /// <summary>Slots by hero.</summary>
    public Dictionary<long, int> HeroDict { get; } = [];

    /// <summary>Formations before one that was saved may themselves never have been: they have neither name nor heroes.</summary>
    public bool IsSaved => Name.Length > 0 || HeroDict.Count > 0;

    /// <summary>The leader was chosen by hand since the formation was last set.</summary>
    public bool Changed { get; set; }

    public static string DefaultName(int number) => (number + 1).ToString(CultureInfo.InvariantCulture);

    public void CopyFrom(FormationData copy)
    {
        if (copy == this) return;
        Name = copy.Name;
        LeaderID = copy.LeaderID;
        HeroDict.Clear();
        foreach (var (hero, slot) in copy.HeroDict) HeroDict.Add(hero, slot);
    }

    public void SetFormation(string name, IReadOnlyList<(long HeroTID, short Slot)> slots)
    {
        Name = name;
        SetFormation(slots);
    }

    /// <summary>The first hero leads.</summary>
    public void SetFormation(IReadOnlyList<(long HeroTID, short Slot)> slots)
    {
        LeaderID = slots.Count > 0 ? slots[0].HeroTID : -1;
        Changed = false;
        HeroDict.Clear();
        foreach (var (hero, slot) in slots) HeroDict[hero] = slot;
    }

    public void SetLeader(long tID)
    {
        LeaderID = tID;
        Changed = true;
    }

    /// <summary>Heroes and slots from the first slot to the last.</summary>
    public List<(long HeroTID, short Slot)> ToSlotOrder() => [.. HeroDict.OrderBy(static place => place.Value).Select(static place => (place.Key, (short)place.Value))];

    /// <summary>Heroes and slots as the server takes them: the leader first.</summary>
    public List<(long HeroTID, short Slot)> ToSlotList()
    {
        var slots = new List<(long, short)>(HeroDict.Count);
        if (HeroDict.TryGetValue(LeaderID, out var leaderSlot)) slots.Add((LeaderID, (short)leaderSlot));
        foreach (var (hero, slot) in HeroDict)
        {
            if (hero != LeaderID) slots.Add((hero, (short)slot));
        }
        return slots;
    }
}
