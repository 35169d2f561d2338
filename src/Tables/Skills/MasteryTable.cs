/*
 * Pairs a mastery kind with its value, as buffs list them.
 */
namespace Shared.StaticData.Infos;

/// <summary>One mastery bonus.</summary>
public sealed class MasteryTable
{
    public eDefineMasteryType AddMasteryType { get; set; }
    public float AddMasteryValue { get; set; }
}
