namespace Shared.StaticData.Infos;

/// <summary>Brings its carrier back after a wait.</summary>
public sealed class Revival : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.Revival;

    public float WaitTime { get; set; }
    public float HpRate { get; set; }
}
