namespace Shared.StaticData.Infos;

/// <summary>A row that holds the parameters of one kind of state.</summary>
public interface IStateTable
{
    eDefineStateType StateType { get; }
}
