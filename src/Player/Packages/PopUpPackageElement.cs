namespace Honeymoor.Game.Player;

/// <summary>An offer that the player has for a while.</summary>
public sealed class PopUpPackageElement
{
    /// <summary>The server's first word on the offer, and any later one.</summary>
    internal const int FirstOrder = 1;
    internal const int RepeatedOrder = 2;

    public long TID { get; set; }

    public TablePopUpPackage? TableData { get; set; }

    public DateTime ExpireTime { get; set; }

    public int PurchaseCount { get; set; }

    public int Order { get; set; }

    /// <summary>The player has just earned it.</summary>
    public bool IsNew { get; set; }

    public bool IsExpired => ExpireTime < DataManager.Instance.CurrentServerTime;

    public void Reset()
    {
        TID = 0;
        TableData = null;
        ExpireTime = default;
        PurchaseCount = 0;
        IsNew = false;
    }
}
