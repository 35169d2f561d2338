using Network;

namespace Honeymoor.Game.Features.Economy.ItemLog;

/// <summary>
/// What the idle fight has brought since the party entered its map: monsters beaten, and their drops, equal ones added up.
/// Kept for the run only.
/// </summary>
public sealed class ItemLogData : IItemLog, IKillLog
{
    /// <summary>By the server's clock.</summary>
    public DateTime StartTime { get; private set; }

    public int KillCount { get; private set; }

    /// <summary>In the order in which each kind first fell.</summary>
    public List<ItemLogDataElement> List { get; } = [];

    /// <summary>Begins anew.</summary>
    public void Init()
    {
        (StartTime, KillCount) = (DataManager.Instance.CurrentServerTime, 0);
        List.Clear();
    }

    public void Append(AnsDrop message)
    {
        foreach (var (_, _, _, reward) in message.Drops)
        {
            foreach (var line in reward?.Rewards ?? [])
            {
                if (!HasIcon(line.Type, line.TID)) continue;
                var element = List.Find(held => held.MetaType == line.Type && held.TID == line.TID);
                if (element is null) List.Add(element = new ItemLogDataElement(line.Type, line.TID));
                element.AddCount(line.Amount);
            }
        }
        EventManager.Instance.DispatchEvent(EventType.ItemLogUpdate);
    }

    public void AddKill()
    {
        KillCount++;
        UIManager.Instance.ReserveItemLogUpdate();
    }

    /// <summary>Goods that can't be shown aren't logged.</summary>
    public static bool HasIcon(eDefineMetaType type, long tID) =>
        type != eDefineMetaType.Goods || !string.IsNullOrWhiteSpace(TableManager.Instance.Get<TableGoods>(tID)?.IconResource);
}

/// <summary>One kind of things, with how many there were.</summary>
public sealed class ItemLogDataElement(eDefineMetaType metaType, long tID)
{
    public eDefineMetaType MetaType { get; } = metaType;

    public long TID { get; } = tID;

    public long Count { get; private set; }

    public void AddCount(long count) => Count += count;
}
