/*
 * Holds one keyword for each of four categories: race, weapon, party and combat style.
 */
namespace Shared.StaticData.Infos;

/// <summary>Replaces keywords of its carrier.</summary>
public sealed class KeywordChange : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.KeywordChange;

    /// <summary>
    /// A keyword the row leaves out keeps the enum's zero value.
    /// </summary>
    public eDefineKeyword Keyword_Race { get; set; }
    public eDefineKeyword Keyword_Weapon { get; set; }
    public eDefineKeyword Keyword_Party { get; set; }
    public eDefineKeyword Keyword_CombatStyle { get; set; }
}
