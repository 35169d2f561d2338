using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>The player's lifetime counters, by which some offers go. The server counts; the game only notices when to ask it.</summary>
public sealed class AccuCountData
{
    private static readonly (eDefineAccuCountDataType Count, eDefinePopUpPackageType Package)[] Packages =
    [
        (eDefineAccuCountDataType.HeroPotentialPower, eDefinePopUpPackageType.HeroPotentialPower),
        (eDefineAccuCountDataType.PetLevelUp, eDefinePopUpPackageType.PetLevelUp),
        (eDefineAccuCountDataType.ChaosRuinsClearCount, eDefinePopUpPackageType.ChaosRuins),
        (eDefineAccuCountDataType.BossRushClearCount, eDefinePopUpPackageType.BossRush),
        (eDefineAccuCountDataType.SpecialConditionADCount, eDefinePopUpPackageType.ConditionAD),
    ];

    private readonly Dictionary<eDefineAccuCountDataType, long> _counts = [];

    public static eDefinePopUpPackageType AccuCountDataTypeToPopUpPackageType(eDefineAccuCountDataType type) =>
        Array.Find(Packages, pair => pair.Count == type).Package;

    /// <summary>The server's counters replace all others.</summary>
    public void Update(AnsAccCounts answer)
    {
        foreach (var (type, count) in answer.AccCounts) DataManager.Instance.CheckPackage(AccuCountDataTypeToPopUpPackageType(type), 0, count - 1, count);
        _counts.Clear();
        foreach (var (type, count) in answer.AccCounts) _counts[type] = count;
    }

    public long GetCount(eDefineAccuCountDataType type) => _counts.GetValueOrDefault(type);

    /// <summary>Counts ahead of the server, and asks for its own count when an offer depends on it.</summary>
    public void AddCount(eDefineAccuCountDataType type, long count)
    {
        var start = GetCount(type);
        _counts[type] = start + count;
        var due = TableManager.Instance.Group<PopUpPackageDataGroup>()?
            .FindData(AccuCountDataTypeToPopUpPackageType(type), 0, start, start + count, DataManager.Instance.TotalPurchasePoint);
        if (due is { Count: > 0 }) DataManager.Instance.Requests?.ReqAccCounts();
    }

    internal static eDefineAccuCountDataType? FindCountType(eDefinePopUpPackageType type)
    {
        foreach (var (count, package) in Packages)
        {
            if (package == type) return count;
        }
        return null;
    }
}
