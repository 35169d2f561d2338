/*
 * Keeps the player's summon progress by type: GachaTypeDataList maps a type to its line, which
 * holds the level and the banners. Packets for a line and for its banners can come in either
 * order, because both setters create a missing line through GetOrAddGachaType. The lookups create
 * nothing and return null when nothing matches.
 */
namespace Honeymoor.Game.Player;

/// <summary>Summons of heroes, pets and costumes.</summary>
public sealed partial class DataManager
{
    public Dictionary<eDefineGachaType, GachaTypeData> GachaTypeDataList { get; } = [];

    public GachaCostumeData GachaCostumeData { get; } = new();

    public void ResetGachaData() => GachaTypeDataList.Clear();

    /// <summary>Merges a line of summons and celebrates a new level.</summary>
    public void SetGachaTypeData(GachaTypePacket? record)
    {
        if (record is null) return;
        var line = GetOrAddGachaType(record.GachaType);
        // This must run before CopyFrom overwrites the old level. A line still at level 0, such as
        // a new one, is filled silently; going from 3 to 4 celebrates.
        if (line.Level != 0 && line.Level != record.Level) CelebrateGachaLevel(record.GachaType, line.Level, record.Level);
        line.CopyFrom(record);
    }

    public void SetGachaData(GachaDataPacket? record)
    {
        // The packet carries the banner's TID, and the table row tells which line it belongs to;
        // without a row the record is dropped.
        if (record is null || Tables.Get<TableGacha>(record.TID) is not { } row) return;
        var banners = GetOrAddGachaType(row.DefineGachaType).DataList;
        var banner = banners.Find(held => held.TID == record.TID);
        if (banner is null) banners.Add(banner = new GachaData());
        banner.CopyFrom(record);
    }

    public GachaTypeData? GetGachaTypeData(eDefineGachaType gachaType) => GachaTypeDataList.GetValueOrDefault(gachaType);

    public GachaData? GetGachaData(long tID) => GachaTypeDataList.Values.SelectMany(static line => line.DataList).FirstOrDefault(banner => banner.TID == tID);

    private GachaTypeData GetOrAddGachaType(eDefineGachaType type)
    {
        if (!GachaTypeDataList.TryGetValue(type, out var line)) GachaTypeDataList.Add(type, line = new GachaTypeData());
        return line;
    }

    private void CelebrateGachaLevel(eDefineGachaType type, int oldLevel, int newLevel)
    {
        var isPet = type == eDefineGachaType.Gacha_Pet;
        ToastMessage.ShowText(Texts.Format(isPet ? "UI_Gacha_LevelUpMessage_2" : "UI_Gacha_LevelUpMessage_1", newLevel), isDone: true);
        if (isPet) Marketing?.UpdatePetGachaLevel(oldLevel, newLevel);
        else if (type == eDefineGachaType.Gacha_Hero) Marketing?.UpdateGachaLevel(oldLevel, newLevel);
        CheckPackage(type == eDefineGachaType.Gacha_Hero ? eDefinePopUpPackageType.GachaLevel_Hero : eDefinePopUpPackageType.GachaLevel_Pet, 0,
            oldLevel, newLevel);
    }
}
