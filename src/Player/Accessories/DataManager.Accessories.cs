namespace Honeymoor.Game.Player;

/// <summary>What heroes wear: at most one accessory of each kind.</summary>
public sealed partial class DataManager
{
    private readonly Dictionary<long, List<long>> _accessories = [];

    /// <summary>The levels of all accessories together.</summary>
    public long TotalAccessoryLevel { get; private set; }

    public void SetAccessories(IReadOnlyList<(long HeroTID, long TID1, long TID2, long TID3, long TID4)>? list)
    {
        _accessories.Clear();
        foreach (var (hero, first, second, third, fourth) in list ?? []) UpdateAccessory(hero, [first, second, third, fourth]);
    }

    /// <summary>Puts accessories on a hero in place of those of the same kind. Empty slots are passed over.</summary>
    public void UpdateAccessory(long heroTID, IReadOnlyList<long>? tIDs)
    {
        if (tIDs is null) return;
        if (!_accessories.TryGetValue(heroTID, out var worn)) _accessories.Add(heroTID, worn = []);
        foreach (var tID in tIDs)
        {
            if (Tables.Get<TableAccessory>(tID) is not { } row) continue;
            var replaced = worn.FindIndex(other => Tables.Get<TableAccessory>(other)?.AccessoryType == row.AccessoryType);
            if (replaced >= 0) worn.RemoveAt(replaced);
            worn.Add(tID);
        }
    }

    public List<long>? GetAccessoryList(long heroTID) => _accessories.GetValueOrDefault(heroTID);

    /// <summary>Sums the levels anew.</summary>
    /// <param name="checkEnabled">They may have earned an offer.</param>
    public void CheckAccessoryPopupPackage(bool checkEnabled)
    {
        var total = _accessories.Values.SelectMany(static worn => worn).Sum(static tID => (long)(Tables.Get<TableAccessory>(tID)?.Level ?? 0));
        if (checkEnabled) CheckPackage(eDefinePopUpPackageType.AccessoryLevelUp, 0, TotalAccessoryLevel, total);
        TotalAccessoryLevel = total;
    }
}
