using System.Globalization;

namespace Honeymoor.Game.Player;

/// <summary>The players of the account and the selected one.</summary>
public sealed partial class DataManager
{
    /// <summary>The selected player; after a return to the title the last one, until the next is selected.</summary>
    public BrevansData BrevansData { get; } = new();

    public List<BrevansData> BrevansDataList { get; } = [];

    /// <summary>A frame that exists: the given one or the frame that everybody has.</summary>
    public static long ValidFrameTID(long tID) => Tables.Get<TableProfileFrame>(tID) is null ? Tables.Constants.DefaultProfileFrameID : tID;

    /// <summary>Takes the account's players. Before the game has begun, the one played last on this device is selected again unasked.</summary>
    public void SetBrevansDataList(IReadOnlyList<BrevansDataPacket> packets)
    {
        BrevansDataList.Clear();
        var known = false;
        foreach (var packet in packets)
        {
            BrevansDataList.Add(new BrevansData(packet));
            known |= packet.KID == BrevansID;
        }
        if (known && World is not { Playing: true }) Requests?.ReqSelectBrevans(BrevansID);
        else Dispatch(EventType.BrevansList);
    }

    /// <summary>Asks the server for one of <see cref="BrevansDataList"/>.</summary>
    public void SetBrevansData(int index) => Requests?.ReqSelectBrevans(BrevansDataList[index].KID);

    /// <summary>The server selected a player.</summary>
    public void SetBrevansData(BrevansDataPacket packet)
    {
        BrevansID = packet.KID;
        BrevansData.CopyData(packet);
        Service?.SetPlayerInfo("", packet.KID.ToString(CultureInfo.InvariantCulture));
        if (World is { } world) world.WorldID = packet.WorldID;
        SetContentsOpenTableList();
    }

    /// <summary>The selected player has changed: tells everybody, and brings them to another map if that changed.</summary>
    public void UpdateBrevansData(BrevansDataPacket packet)
    {
        var (mapTID, mapRank, level, relicLevel) = (BrevansData.MapTID, BrevansData.MapRank, BrevansData.Level, BrevansData.RelicPickUpLevel);
        BrevansData.CopyData(packet);
        Dispatch(EventType.BrevansUpdate);
        if (packet.MapTID != mapTID) World?.FollowPlayer();
        else if (packet.MapRank != mapRank) Dispatch(EventType.MapRankUpdate);
        if (packet.Level != level)
        {
            Marketing?.LevelUp(level, packet.Level);
            if (level != 0) CheckPackage(eDefinePopUpPackageType.BrevansLevel, 0, level, packet.Level);
        }
        if (packet.RelicPickUpLevel != relicLevel)
        {
            GameEvents.RelicSummonLevelUp.Raise(relicLevel, packet.RelicPickUpLevel);
            CheckPackage(eDefinePopUpPackageType.RelicLevel, 0, relicLevel, packet.RelicPickUpLevel);
        }
    }

    long IPlayerState.GetGoods(eDefineGoods type) => BrevansData.GetGoods(type);

    string IPlayerState.GetGoodsString(eDefineGoods type) => BrevansData.GetGoodsString(type);

    string IPlayerState.GetGoodsTimerString(eDefineGoods type, bool total) => BrevansData.GetGoodsTimerString(type, total);

    /// <summary>Lets the offers know that the player got further.</summary>
    public void CheckPackage(eDefinePopUpPackageType type, long id, long startValue, long endValue) =>
        PopUpPackageData.CheckPackageCondition(type, id, startValue, endValue, TotalPurchasePoint);
}
