namespace Shared.StaticData.Infos;

/// <summary>A reference to a state: its kind selects the table that holds the row.</summary>
public class StateTable
{
    public eDefineStateType Type { get; set; }
    [StateRef(nameof(Type))] public long ID { get; set; }
}
