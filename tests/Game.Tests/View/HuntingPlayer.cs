namespace Honeymoor.Game.Tests.View;

/// <summary>A player whose party hunts on the field, with heroes of the real tables and no server.</summary>
public static class HuntingPlayer
{
    public static readonly DateTime Now = new(2026, 6, 17, 12, 0, 0);

    /// <summary>A mixed party: who stands in front comes first.</summary>
    public static readonly long[] Party = [1100601, 1100501, 1101101, 1102501, 1103001, 1101901];

    /// <summary>Fills the player's state. The leader is the first of the party.</summary>
    /// <param name="rank">The rank of the field on which the player hunts.</param>
    public static void Fill(long rank = 1, long level = 30, int heroes = 6, long pet = 1900101)
    {
        var player = DataManager.Instance;
        player.SetServerTime(Now);
        var party = Party.Take(heroes).ToArray();
        player.SetHeroDataList([.. party.Select(id => new HeroDataPacket { UID = $"{id}", TID = id, Level = level, Stack = 1 })]);
        player.SetPetList([new PetDataPacket { TID = pet, Level = 1, Stack = 1 }]);
        player.AddFormationData(new PresetDataPacket
        {
            Type = (int)eDefinePresetType.PresetField, Preset = [("1", [.. party.Select((id, slot) => (id, (short)slot))])],
        });
        var map = TableManager.Instance.Group<Shared.StaticData.MapDataGroup>()!.GetTableByRegionRank(rank)!;
        player.BrevansData.CopyData(new BrevansDataPacket
        {
            KID = 1, AID = 1, Name = "Ayla", TID = party[0], Level = 10, Exp = TableManager.Instance.Get<TableBrevansLevel>(10)!.TotalEXP * 9 / 10, MapTID = map.ID, MapRank = rank, EquipedPetTID = pet, CreateTime = Now, AfkTime = Now,
        });
        // Else the screen of a new draw would open over the field.
        player.GachaCostumeNewTID = TableManager.Instance.Rows<TableGachaCostume>().FirstOrDefault()?.ID ?? 0;
        player.SetMapDataList([new MapDataPacket { TID = map.ID, Rank = rank }]);
        // Whoever has done all steps of the guide finds everything open.
        if (!QuestManager.Instance.IsListKnown) QuestManager.Instance.SetQuestList([]);
        player.InitItems();
        player.UpdateItems([.. TableManager.Instance.GetGroup<TableItem>()!.GetList().Take(20)
            .Select(static (row, i) => new ItemDataPacket { TID = row.ID, Stack = i % 4 * 7 })]);
    }
}
