namespace Honeymoor.Game.Features.Heroes.Power;

public static partial class CharacterStatTypeHelper
{
    /// <summary>Stats that are stored in ten-thousandths and read in percent.</summary>
    private const int RateStats =
        1 << (int)eDefineStatType.CriticalRate | 1 << (int)eDefineStatType.CriticalFactor | 1 << (int)eDefineStatType.LethalRate
        | 1 << (int)eDefineStatType.ReductionRate;

    /// <summary>The name of a stat; empty for one without a row.</summary>
    public static string GetStatName(eDefineStatType type) => Texts.Find(Tables.Get<TableStat>((long)type)?.NameTID ?? "");

    public static string GetStatNameText(eDefineStatType statType, eDefineCalculationType calculationType) =>
        calculationType == eDefineCalculationType.Multiple ? Texts.Format("UI_StatusDelta_Multiply", GetStatName(statType)) : GetStatName(statType);

    /// <summary>The same for a change that only heroes of a keyword feel.</summary>
    public static string GetStatNameText(eDefineKeyword keyword, eDefineStatType statType, eDefineCalculationType calculationType) =>
        Texts.Format("UI_Mechanism_Name_1", GetKeywordName(keyword), GetStatNameText(statType, calculationType));

    public static string GetKeywordName(eDefineKeyword keyword) => Texts.Find(Tables.Get<TableKeyword>((long)keyword)?.KeywordName ?? "");

    /// <summary>A bonus as lists tell it: the stat, its name and by how much it changes. The texts are empty for what changes none.</summary>
    internal static (eDefineStatType Stat, string Name, string Value) Describe(GrowthBonus bonus)
    {
        var mechanism = bonus.Type == eDefineStateType.Mechanism ? Tables.Get<Mechanism>(bonus.LinkedID) : null;
        var changeID = bonus.Type == eDefineStateType.StatusDelta ? bonus.LinkedID : mechanism?.StatusDelta ?? 0;
        if (Tables.Get<StatusDelta>(changeID) is not { } change) return (eDefineStatType.None, "", "");
        var name = mechanism is null
            ? GetStatNameText(change.StatType, change.CalculationType)
            : GetStatNameText(mechanism.MyKeyword, change.StatType, change.CalculationType);
        return (change.StatType, name, GetStatValueText(bonus.Amount, change.StatType, change.CalculationType, plusSymbol: true));
    }

    /// <summary>How much something changes a stat: a share in percent, else the plain amount.</summary>
    public static string GetStatValueText(double value, eDefineCalculationType calculationType, bool plusSymbol)
    {
        var text = calculationType switch
        {
            eDefineCalculationType.Rate or eDefineCalculationType.Multiple => Number(Math.Round(value * 100, 2)) + "%",
            eDefineCalculationType.Value => Number(Math.Round(value, 2)),
            _ => "",
        };
        return plusSymbol && value > 0 && text.Length > 0 ? "+" + text : text;
    }

    /// <summary>The same for a certain stat: those that are rates by themselves read in percent too.</summary>
    public static string GetStatValueText(double value, eDefineStatType statType, eDefineCalculationType calculationType, bool plusSymbol)
    {
        if (calculationType != eDefineCalculationType.Value) return GetStatValueText(value, calculationType, plusSymbol);
        if (IsRate(statType) || statType is eDefineStatType.AttackSpeed or eDefineStatType.CriticalRateResist)
            return GetStatValueText(value / Core.Percentage, eDefineCalculationType.Rate, plusSymbol);
        return GetStatValueText(value, IsShare(statType) ? eDefineCalculationType.Rate : calculationType, plusSymbol);
    }

    /// <summary>A stat of a hero as their page lists it; empty for one without a name.</summary>
    /// <param name="baseSkillTable">The basic attack, whose length turns the attack speed into a pace.</param>
    public static string GetStatText(eDefineStatType type, float stat, TableSkill? baseSkillTable, bool appendStatName)
    {
        var name = GetStatName(type);
        if (string.IsNullOrWhiteSpace(name)) return "";
        var text = IsRate(type) || type == eDefineStatType.CriticalRateResist ? Number(Math.Round(100.0 / Core.Percentage * stat, 2)) + "%"
            : type == eDefineStatType.AttackSpeed ? Whole(GetAttackSpeed(stat, baseSkillTable is { SkillFrame: > 0f } skill ? skill.SkillFrame : 1f) * 100f)
            : Whole(stat);
        return appendStatName ? $"{name}: {text}" : text;
    }

    public static string GetDisplayStat(eDefineStatType statType, float stat, eDefineCalculationType calculationType, bool includeSymbol)
    {
        float factor;
        if (IsShare(statType) || calculationType != eDefineCalculationType.Value) factor = 100f;
        else if (IsRate(statType) || statType == eDefineStatType.AttackSpeed) factor = 0.01f;
        else return stat.ToString(Texts.Culture);
        return (stat * factor).ToString("0.##", Texts.Culture) + (includeSymbol ? "%" : "");
    }

    /// <summary>Damage dealt and taken are stored as shares: 0.15 is 15%.</summary>
    private static bool IsShare(eDefineStatType type) => type is eDefineStatType.IncreaseDamage or eDefineStatType.IncreasedDamageTaken;

    private static bool IsRate(eDefineStatType type) => (RateStats >> (int)type & 1) != 0;

    private static string Number(double value) => value.ToString(Texts.Culture);

    private static string Whole(float value) => ((long)value).ToString(Texts.Culture);
}
