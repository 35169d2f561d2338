namespace Shared.StaticData.Infos;

/// <summary>Blocks attacks of enemies with a keyword.</summary>
public sealed class Block : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.Block;

    public eDefineKeyword BlockKeyword { get; set; }
}
