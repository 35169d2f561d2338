namespace Shared.StaticData;

public sealed class CharacterCostumeDataGroup : StaticDataGroup<TableCharacterCostume>
{
    private GroupedIndex<long, TableCharacterCostume> _byCharacter = GroupedIndex<long, TableCharacterCostume>.Empty;

    public override void PostProcess(StaticDataContext context) => _byCharacter = Rows.GroupRows(row => row.CharacterID);

    /// <summary>A character's costumes; an empty list when there are none.</summary>
    public List<TableCharacterCostume> GetCostumeList(long tID) => _byCharacter.Find(tID) ?? [];
}
