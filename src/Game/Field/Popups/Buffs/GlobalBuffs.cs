namespace Honeymoor.Game.Field.Popups;

/// <summary>
/// What works for the whole party at present, in the order in which screens show it: the freedom from shows, then buffs,
/// those that last longest first.
/// </summary>
internal static class GlobalBuffs
{
    /// <summary>One line: a buff, or id 0 with the row of the freedom from shows.</summary>
    public readonly record struct Entry(long TID, DateTime EndTime, TableADRemove? Freedom);

    /// <param name="withExpired">Also those whose end the game hasn't noticed yet.</param>
    public static void Collect(List<Entry> into, bool withExpired)
    {
        var player = DataManager.Instance;
        into.Clear();
        foreach (var (tID, endTime, _) in player.GlobalBuffs)
        {
            if (withExpired || endTime >= player.CurrentServerTime) into.Add(new Entry(tID, endTime, null));
        }
        into.Sort(static (a, b) => a.EndTime != b.EndTime ? b.EndTime.CompareTo(a.EndTime) : a.TID.CompareTo(b.TID));
        if (player.GetADRemoveData() is { } row) into.Insert(0, new Entry(0, player.RemoveADExpireTime, row));
    }
}
