namespace Honeymoor.Game.Player;

/// <summary>What characters look like to the player: his own heroes wear what he gave them, wherever they are shown.</summary>
public static class CharacterLooks
{
    public static string GetIcon(this TableCharacter row) => row.GetIcon(WornBy(row));

    public static string GetPartyIcon(this TableCharacter row) => row.GetPartyIcon(WornBy(row));

    public static string GetFullImage(this TableCharacter row) => row.GetFullImage(WornBy(row));

    private static TableCharacterCostume? WornBy(TableCharacter row) =>
        TableManager.Instance.Get<TableCharacterCostume>(DataManager.InstanceOrNone?.FindHeroData(row.ID)?.CostumeID ?? 0);
}
