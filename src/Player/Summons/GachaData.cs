/*
 * Holds a line of summons and its banners, both filled from packets through CopyFrom. Table rows
 * are cached beside the level, TID or bonus that selects them and looked up again only when that
 * value changes. Whether a banner is open is not stored but asked of its row, by the server's
 * clock, on each call.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>One line of summons with its level and its banners.</summary>
public sealed class GachaTypeData
{
    public eDefineGachaType GachaType { get; private set; }

    public int Level { get; private set; }

    public long Exp { get; private set; }

    /// <summary>The highest level whose reward was taken.</summary>
    public int CompleteRewardLevel { get; set; }

    public int FreeCount { get; private set; }

    public TableGachaLevel? LevelTableData { get; private set; }

    /// <summary>In the order in which they came.</summary>
    public List<GachaData> DataList { get; } = [];

    public void CopyFrom(GachaTypePacket? record)
    {
        if (record is null) return;
        GachaType = record.GachaType;
        Exp = record.Exp;
        CompleteRewardLevel = record.RewardedLevel;
        FreeCount = record.FreeCount;
        // GachaType is set above because the lookup below needs it. The other fields are copied
        // even when the level is the same.
        if (Level == record.Level) return;
        Level = record.Level;
        LevelTableData = TableManager.Instance.Group<GachaLevelDataGroup>()?.GetLevelData(GachaType, Level);
    }

    public void ResetData()
    {
        // The blank packet goes through CopyFrom so that the cached level row follows the level.
        CopyFrom(new GachaTypePacket());
        DataList.Clear();
    }

    /// <summary>The banners that are open now, in display order.</summary>
    public List<GachaData> GetAvalidateGachaList()
    {
        var now = DataManager.Instance.CurrentServerTime;
        // The filter must come first: it drops banners without a table row, which the sort reads
        // unchecked.
        return [.. DataList
            .Where(banner => banner.GachaTableData?.IsOpen(now) == true)
            .OrderBy(static banner => banner.GachaTableData!.GachaOrder)];
    }
}

/// <summary>One summon banner.</summary>
public sealed class GachaData
{
    public long TID { get; private set; }

    /// <summary>Summons that count for the banner's bonuses.</summary>
    public long Exp { get; private set; }

    /// <summary>The last bonus that was taken.</summary>
    public long RewardedTID
    {
        get;
        set
        {
            // A new banner starts at 0, so setting 0 on it looks nothing up and leaves
            // BonusTableData null.
            if (field == value) return;
            field = value;
            BonusTableData = TableManager.Instance.Get<TableGachaBonus>(value);
        }
    }

    public DateTime StartDay { get; private set; }

    public DateTime EndDay { get; private set; }

    public TableGacha? GachaTableData { get; private set; }

    public TableGachaBonus? BonusTableData { get; private set; }

    /// <summary>
    /// Read from the table row, so it is None until a TID with a row was copied.
    /// </summary>
    public eDefineGachaType GachaType => GachaTableData?.DefineGachaType ?? eDefineGachaType.None;

    public void CopyFrom(GachaDataPacket record)
    {
        if (TID != record.TID)
        {
            TID = record.TID;
            GachaTableData = TableManager.Instance.Get<TableGacha>(TID);
        }
        RewardedTID = record.RewardedTID;
        Exp = record.Exp;
        StartDay = record.StartDay;
        EndDay = record.EndDay;
    }
}
