/*
 * Gathers what ten kinds of source give to all heroes and returns it as one sorted list. Of starts
 * an empty ProfileStats, runs Add for each source that the filter admits, then joins three lists:
 * stats, keyword stats and masteries. Add reads a source from the player's data or from
 * GrowthBonuses and resolves table ids on the way. Everything ends in AddStat, AddMechanism or
 * AddMastery, which merge amounts of equal kind into one line and drop amounts of zero.
 */
namespace Honeymoor.Game.Features.Profile;

/// <summary>Where a bonus for all heroes comes from; also the order in which the filter offers them.</summary>
public enum ProfileStatContentsType
{
    /// <summary>
    /// Stands for no source of its own: Of passes it to Add as well, where no case matches it, so
    /// it adds nothing.
    /// </summary>
    All = 0,
    Influence = 1,
    Essence = 2,
    Mastery = 3,
    Relic = 4,
    AncientRelic = 5,
    Collection = 6,
    Pet = 7,
    Costume = 8,
    NPC = 9,
    Cook = 10,
}

/// <summary>A line of the list: the sum of all bonuses of one kind.</summary>
public interface IProfileData;

public sealed class ProfileStatData(eDefineStatType statType, eDefineCalculationType calculationType) : IProfileData
{
    public eDefineStatType StatType => statType;

    public eDefineCalculationType CalculationType => calculationType;

    public double Value { get; set; }
}

/// <summary>Only heroes of a keyword feel it.</summary>
public sealed class ProfileKeywordData(eDefineKeyword keywordType, ProfileStatData statData) : IProfileData
{
    public eDefineKeyword KeywordType => keywordType;

    public ProfileStatData StatData => statData;
}

/// <summary>It changes no stat but what the player finds, holds or waits for.</summary>
public sealed class ProfileMasteryData(eDefineMasteryType masteryType) : IProfileData
{
    public eDefineMasteryType MasteryType => masteryType;

    /// <summary>
    /// Looked up once, when the line is made; a mastery without a table row gets an empty title
    /// instead of an exception.
    /// </summary>
    public string TitleTID { get; } = TableManager.Instance.Get<TableMasteryType>((long)masteryType)?.NameTID ?? "";

    public double Value { get; set; }
}

/// <summary>Adds up what the player has collected for all heroes.</summary>
internal sealed class ProfileStats
{
    /// <summary>Buffs that come from dishes.</summary>
    private const int DishCategory = 4;

    /// <summary>
    /// The three lists belong to one run of Of. They hold at most one entry per key, because the
    /// Add methods search before they append.
    /// </summary>
    private readonly List<ProfileStatData> _stats = [];
    private readonly List<ProfileKeywordData> _keywords = [];
    private readonly List<ProfileMasteryData> _masteries = [];

    private static DataManager Player => DataManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    /// <summary>The stats, then what keywords add, then everything else.</summary>
    public static IEnumerable<IProfileData> Of(ProfileStatContentsType filter)
    {
        var sums = new ProfileStats();
        // Walks the enum itself, so a new source needs a value there and a case in Add; without
        // the case it would silently count for nothing.
        foreach (var source in Enum.GetValues<ProfileStatContentsType>())
        {
            if (filter == ProfileStatContentsType.All || filter == source) sums.Add(source);
        }
        // Built in full before it is returned, so reading it twice doesn't add anything up again.
        // Enums sort by their number, not by their name.
        return
        [
            .. sums._stats.OrderBy(static entry => entry.StatType).ThenBy(static entry => entry.CalculationType),
            .. sums._keywords.OrderBy(static entry => entry.KeywordType).ThenBy(static entry => entry.StatData.StatType)
                .ThenBy(static entry => entry.StatData.CalculationType),
            .. sums._masteries.OrderBy(static entry => entry.MasteryType),
        ];
    }

    private void Add(ProfileStatContentsType source)
    {
        switch (source)
        {
            case ProfileStatContentsType.Influence:
                foreach (var line in Player.GetInfluenceList()) AddStat(line.StatType, line.CalculationType, line.ApplyStat);
                break;
            case ProfileStatContentsType.Essence:
                Add(GrowthBonuses.Research());
                break;
            case ProfileStatContentsType.Mastery:
                // The ids of traits share one number space: an id found among the StatusDelta rows
                // is a change of a stat, and any other is read as the number of a mastery type.
                foreach (var (id, total) in Player.GetCurrentTraitMasteryList().SelectMany(static row => row.AccrueStatValues))
                {
                    if (Tables.Get<StatusDelta>(id) is not null) AddChange(id, total);
                    else AddMastery((eDefineMasteryType)id, total);
                }
                break;
            case ProfileStatContentsType.Relic:
                Add(GrowthBonuses.Of(Player.GetRelicListByType(eDefineRelicType.Relic)));
                break;
            case ProfileStatContentsType.AncientRelic:
                Add(GrowthBonuses.Of(Player.GetRelicListByType(eDefineRelicType.AncientRelic)));
                break;
            case ProfileStatContentsType.Collection:
                Add(GrowthBonuses.Collections());
                break;
            case ProfileStatContentsType.Pet:
                // Pets alone bring their own amount to mechanisms. If a mechanism's stat change
                // holds 5 and the bonus says 8, a pet counts 8, where a relic would count 5.
                Add(GrowthBonuses.Pets(), hasOwnAmount: true);
                break;
            case ProfileStatContentsType.Costume:
                Add(GrowthBonuses.Costumes());
                break;
            case ProfileStatContentsType.NPC:
                foreach (var npc in Player.GetNpcList()) AddNeighbour(npc.TableData);
                break;
            case ProfileStatContentsType.Cook:
                foreach (var buff in Player.GlobalBuffs) AddDish(Tables.Get<TableBuff>(buff.TID));
                break;
        }
    }

    /// <param name="hasOwnAmount">A mechanism counts with the bonus's amount in place of the value of its own stat change.</param>
    private void Add(IEnumerable<GrowthBonus> bonuses, bool hasOwnAmount = false)
    {
        foreach (var (type, id, amount) in bonuses)
        {
            // Stat changes take the bonus's amount in either mode; the flag matters to mechanisms
            // only. States of other types are passed over.
            if (type == eDefineStateType.StatusDelta) AddChange(id, amount);
            else if (type == eDefineStateType.Mechanism) AddMechanism(id, hasOwnAmount ? amount : null);
        }
    }

    /// <summary>A beaten lord who stays gives a change of a stat, or a mastery in hundredths.</summary>
    private void AddNeighbour(TableCharacter? row)
    {
        if (row is null) return;
        // PassiveValue has two meanings: beside StatusDelta it is the id of a stat change,
        // otherwise it is the amount itself, so 250 counts as 2.5. A change without a value of its
        // own becomes 0, which AddStat drops.
        if (row.PassiveType == eDefineMasteryType.StatusDelta) AddChange(row.PassiveValue, GrowthBonuses.OwnValue(row.PassiveValue) ?? 0f);
        else AddMastery(row.PassiveType, row.PassiveValue / 100f);
    }

    private void AddDish(TableBuff? row)
    {
        // The pattern also fails on null, so a buff without a table row ends here together with
        // those of other categories.
        if (row is not { Category: DishCategory }) return;
        foreach (var state in row.States)
        {
            if (state.Type == eDefineStateType.Mechanism) AddMechanism(state.ID, null);
            else if (state.Type == eDefineStateType.StatusDelta) AddChange(state.ID, GrowthBonuses.OwnValue(state.ID) ?? 0f);
        }
        foreach (var mastery in row.Mastery)
        {
            // These amounts are taken as they stand, not divided by 100 as in AddNeighbour.
            // Entries marked StatusDelta are no mastery and are left out.
            if (mastery.AddMasteryType != eDefineMasteryType.StatusDelta) AddMastery(mastery.AddMasteryType, mastery.AddMasteryValue);
        }
    }

    private void AddChange(long id, double value)
    {
        if (Tables.Get<StatusDelta>(id) is { } row) AddStat(row.StatType, row.CalculationType, value);
    }

    private void AddStat(eDefineStatType type, eDefineCalculationType calculation, double value)
    {
        // Keeps a source that gives nothing from opening an empty line.
        if (value == 0d) return;
        // Stat and calculation together make the key: 10 and 5 for the same pair end as one line
        // of 15, while the same stat under another calculation gets its own line.
        var entry = _stats.Find(known => known.StatType == type && known.CalculationType == calculation);
        if (entry is null) _stats.Add(entry = new ProfileStatData(type, calculation));
        entry.Value += value;
    }

    private void AddMechanism(long id, double? amount)
    {
        // Two lookups in a row: the mechanism names its keyword and a stat change, and the change
        // names stat and calculation. If either row is missing, nothing is added.
        if (Tables.Get<Mechanism>(id) is not { } row || Tables.Get<StatusDelta>(row.StatusDelta) is not { } change) return;
        // Null means that the change's own value counts, but a given 0 stays 0 and does not fall
        // back to it. The pattern leaves on 0 and otherwise names the amount for the sum below.
        if ((amount ?? change.Value) is not (not 0d and var value)) return;
        var entry = _keywords.Find(known =>
            known.KeywordType == row.MyKeyword && known.StatData.StatType == change.StatType && known.StatData.CalculationType == change.CalculationType);
        if (entry is null) _keywords.Add(entry = new ProfileKeywordData(row.MyKeyword, new ProfileStatData(change.StatType, change.CalculationType)));
        entry.StatData.Value += value;
    }

    private void AddMastery(eDefineMasteryType type, double value)
    {
        // None names no mastery, so its amount is dropped even when it isn't zero.
        if (type == eDefineMasteryType.None || value == 0d) return;
        var entry = _masteries.Find(known => known.MasteryType == type);
        if (entry is null) _masteries.Add(entry = new ProfileMasteryData(type));
        entry.Value += value;
    }
}
