using Common;
using Honeymoor.Game.Player;

namespace Honeymoor.Game.Features.Heroes.Roster;

/// <summary>
/// The order in which heroes stand in lists: those in the team first, then those whom the player has, then by level, tier,
/// grade and id, in one of two directions.
/// </summary>
public sealed class HeroOrder(Func<HeroData, bool> isInTeam, bool highestFirst) : IComparer<HeroData>
{
    /// <summary>With the team that is out on the field.</summary>
    public static HeroOrder ForField(bool highestFirst)
    {
        var team = DataManager.Instance.GetFormationData(eDefinePresetType.PresetField, DataManager.Instance.FormationNum).HeroDict;
        return new HeroOrder(hero => team.ContainsKey(hero.TID), highestFirst);
    }

    public int Compare(HeroData? a, HeroData? b)
    {
        if (a is null || b is null) return (a is null).CompareTo(b is null);
        var order = isInTeam(b).CompareTo(isInTeam(a));
        if (order == 0) order = (b.Level > 0).CompareTo(a.Level > 0);
        if (order != 0) return order;

        order = a.Level.CompareTo(b.Level);
        if (order == 0 && a.CharacterTable is { } first && b.CharacterTable is { } second) order = first.Tier.CompareTo(second.Tier);
        if (order == 0) order = a.Grade.CompareTo(b.Grade);
        if (order == 0) order = a.TID.CompareTo(b.TID);
        return highestFirst ? -order : order;
    }
}
