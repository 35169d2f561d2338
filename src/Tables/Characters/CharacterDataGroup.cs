namespace Shared.StaticData;

public sealed class CharacterDataGroup : StaticDataGroup<TableCharacter>
{
    /// <summary>A new list of the characters of a kind.</summary>
    public List<TableCharacter> GetListByUnitType(eDefineUnitType unitType) => Rows.FindAll(row => row.Type == unitType);
}
