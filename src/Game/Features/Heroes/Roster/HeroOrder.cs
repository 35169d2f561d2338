namespace Honeymoor.Game.Features.Heroes.Roster;

/// <summary>The order in which heroes stand in lists.</summary>
public sealed class HeroOrder(Func<HeroData, bool> isInTeam, bool highestFirst) : IComparer<HeroData>
{
    /// <summary>With the team that is out on the field.</summary>
    public static HeroOrder ForField(bool highestFirst)
    {
        var team = DataManager.Instance.GetFormationData(eDefinePresetType.PresetField, DataManager.Instance.FormationNum).HeroDict;
        return new HeroOrder(hero => team.ContainsKey(hero.TID), highestFirst);
    }

    public int Compare(HeroData? a, HeroData? b) =>
        a is null || b is null ? (a is null).CompareTo(b is null) : Standing.Compare(StandingOf(a), StandingOf(b), highestFirst);

    private Standing StandingOf(HeroData hero) => new(isInTeam(hero), hero.Level > 0, hero.Level, hero.CharacterTable?.Tier ?? 0, hero.Grade, hero.TID);
}
