/*
 * Turns the bonuses in a relic's level row into pairs of stat and text. The public Describe picks
 * the row by the kind of relic and hands each bonus to the private one, which looks up the linked
 * tables and formats the text. A relic without a level row, or of another kind, yields nothing.
 */
using Honeymoor.Game.Features.Heroes.Power;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>What a relic does, in words.</summary>
internal static class RelicTexts
{
    /// <summary>The bonuses of a relic at its level, with the stat that each of them changes.</summary>
    public static IEnumerable<(eDefineStatType Stat, string Text)> Describe(RelicData relic) => relic switch
    {
        NormalRelicData { LevelTable: { } row } => row.TableData.Select(static bonus => Describe(bonus.DescTID, bonus.Type, bonus.LinkedID, bonus.Value)),
        AncientRelicData { LevelTable: { } row } => row.TableData.Select(static bonus => Describe(bonus.DescTID, bonus.Type, bonus.LinkedID, bonus.Value)),
        _ => [],
    };

    /// <summary>
    /// Takes the same cases as Describe but builds no texts. The counts agree, since a bonus whose
    /// tables lack a row still yields a pair, with an empty text.
    /// </summary>
    public static int CountLines(RelicData relic) => relic switch
    {
        NormalRelicData { LevelTable: { } row } => row.TableData.Count,
        AncientRelicData { LevelTable: { } row } => row.TableData.Count,
        _ => 0,
    };

    private static (eDefineStatType, string) Describe(string descTID, eDefineStateType type, long linkedID, float value)
    {
        var tables = TableManager.Instance;
        var mechanism = type == eDefineStateType.Mechanism ? tables.Get<Mechanism>(linkedID) : null;
        // A mechanism names its own StatusDelta; without one, linkedID itself is the key.
        var change = tables.Get<StatusDelta>(mechanism?.StatusDelta ?? linkedID);
        // A mechanism shows the value of its StatusDelta row, while a plain StatusDelta shows the
        // bonus's own value. Other types are shown as a percentage: 0.125 becomes 12.51 and prints
        // as 12.5.
        return type switch
        {
            eDefineStateType.Mechanism when mechanism is not null && change is not null => (change.StatType, Texts.Format(
                descTID, CharacterStatTypeHelper.GetKeywordName(mechanism.MyKeyword), CharacterStatTypeHelper.GetStatName(change.StatType),
                Display(change, change.Value))),
            eDefineStateType.StatusDelta when change is not null =>
                (change.StatType, Texts.Format(descTID, CharacterStatTypeHelper.GetStatName(change.StatType), Display(change, value))),
            eDefineStateType.Mechanism or eDefineStateType.StatusDelta => (eDefineStatType.None, ""),
            _ => (eDefineStatType.None, Texts.Format(descTID, (value * 100f + 0.01f).ToString("0.#", Texts.Culture))),
        };
    }

    private static string Display(StatusDelta change, float value) =>
        CharacterStatTypeHelper.GetDisplayStat(change.StatType, value, change.CalculationType, includeSymbol: true);
}
