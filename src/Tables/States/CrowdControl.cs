/*
 * Holds the settings of one CrowdControl state, including an animation name and an effect
 * reference.
 */
namespace Shared.StaticData.Infos;

/// <summary>Takes abilities away for as long as it is attached.</summary>
public sealed class CrowdControl : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.CrowdControl;

    /// <summary>
    /// The four Can flags start as false, so a row that sets none of them permits none of these
    /// abilities.
    /// </summary>
    public bool CanMove { get; set; }
    public bool CanAttack { get; set; }
    public bool CanSkill { get; set; }
    public bool CanRecovery { get; set; }
    public bool HitRemove { get; set; }
    public string AniName { get; set; } = "";
    [RowRef(typeof(TableEffect))] public long EffectID { get; set; }
}
