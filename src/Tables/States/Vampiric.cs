namespace Shared.StaticData.Infos;

/// <summary>Turns dealt damage into health.</summary>
public sealed class Vampiric : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.Vampiric;

    public float Value { get; set; }
}
