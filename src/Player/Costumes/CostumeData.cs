/*
 * Looks its table row up once, at construction; a costume without one belongs to character 0.
 */
namespace Honeymoor.Game.Player;

/// <summary>A costume of the player.</summary>
public sealed class CostumeData(long tID)
{
    public long TID { get; } = tID;

    public TableCharacterCostume? CostumeTable { get; } = TableManager.Instance.Get<TableCharacterCostume>(tID);

    public long CharacterID => CostumeTable?.CharacterID ?? 0;
}
