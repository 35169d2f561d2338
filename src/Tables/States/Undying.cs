namespace Shared.StaticData.Infos;

/// <summary>Keeps its carrier from falling for a time.</summary>
public sealed class Undying : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.Undying;

    public float Duration { get; set; }
}
