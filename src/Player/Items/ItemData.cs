namespace Honeymoor.Game.Player;

/// <summary>One kind of item in the inventory.</summary>
public sealed class ItemData(TableItem row)
{
    /// <summary>By which a cool-down may seem too long: the server's time comes over a line that is slow now and then.</summary>
    private static readonly TimeSpan SlowLine = TimeSpan.FromMinutes(1);

    public TableItem ItemTable { get; } = row;

    public long StackCount { get; private set; }

    /// <summary>From when on the item can be used again, in server time.</summary>
    public DateTime EndCoolTime { get; private set; } = DataManager.Instance.CurrentServerTime;

    /// <summary>Below zero once it has passed.</summary>
    public TimeSpan RemainCoolTime
    {
        get
        {
            var left = EndCoolTime - DataManager.Instance.CurrentServerTime;
            // More than its full time is left only if the clock was set back since.
            return left > TimeSpan.FromSeconds(ItemTable.GlobalCoolTime) + SlowLine ? -SlowLine : left;
        }
    }

    public void Update(ItemDataPacket record)
    {
        if (record.TID == ItemTable.ID) StackCount = record.Stack;
    }

    /// <param name="useItem">The item was used just now, so its cool-down lasts its full time at least.</param>
    public void UpdateCoolTime(int category, DateTime endTime, bool useItem)
    {
        if (category != ItemTable.GlobalCoolCategory) return;
        var earliest = DataManager.Instance.CurrentServerTime.AddSeconds(ItemTable.GlobalCoolTime);
        EndCoolTime = useItem && endTime < earliest ? earliest : endTime;
    }
}
