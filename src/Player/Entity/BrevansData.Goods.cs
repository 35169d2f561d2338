using System.Globalization;
using Shared.Extensions;

namespace Honeymoor.Game.Player;

public sealed partial class BrevansData
{
    private const long LargestPlainRuby = 999_999;

    private readonly Dictionary<eDefineGoods, long> _goods = [];

    /// <summary>Seconds until the next one grows back.</summary>
    private readonly Dictionary<eDefineGoods, double> _goodsTimers = [];

    /// <summary>Changes that the game made ahead of the server. While one is pending, the server's amounts, which don't know of it, are held back.</summary>
    private readonly Dictionary<eDefineGoods, (int Count, bool Enabled)> _goodsLocks = [];

    /// <summary>The amount held; 0 for unknown goods.</summary>
    public long GetGoods(eDefineGoods type) => _goods.GetValueOrDefault(type);

    /// <summary>The amount up to which goods grow back by themselves.</summary>
    public static long GetGoodsMaxRegen(eDefineGoods type) => FindRow(type)?.MaxRegen ?? 0;

    /// <summary>Seconds until the next one grows back.</summary>
    public double GetGoodsTimer(eDefineGoods type) => _goodsTimers.GetValueOrDefault(type);

    /// <summary>Stores an amount, unless a local change of these goods is pending.</summary>
    public void SetGoods(eDefineGoods type, long amount)
    {
        if (_goodsLocks.GetValueOrDefault(type) is { Enabled: true, Count: >= 1 }) return;
        _goods[type] = amount;
    }

    public void SetGoodsTimer(eDefineGoods type, int seconds) => _goodsTimers[type] = seconds;

    /// <summary>Counts pending local changes up or down, and says whether they hold back the server's amounts for now.</summary>
    public void SetGoodsLock(eDefineGoods type, (int Delta, bool Enabled) change)
    {
        if (_goodsLocks.TryGetValue(type, out var held)) _goodsLocks[type] = (Math.Max(held.Count + change.Delta, 0), change.Enabled);
        else if (change.Delta > 0) _goodsLocks.Add(type, change);
    }

    public void ClearGoodsLock() => _goodsLocks.Clear();

    /// <summary>Lets the timers run. None of them gives anything: the server sends the new amount.</summary>
    public void UpdateGoodsTimer(float seconds)
    {
        foreach (var (type, amount) in _goods)
        {
            if (FindRow(type) is not { } row) continue;
            _goodsTimers[type] = amount < row.MaxRegen && _goodsTimers.TryGetValue(type, out var left) ? Math.Max(left - seconds, 0) : row.RegenTime;
        }
    }

    /// <summary>The amount as players read it; of goods that grow back with the amount they grow to.</summary>
    public string GetGoodsString(eDefineGoods type)
    {
        var amount = GetGoods(type);
        switch (type)
        {
            case eDefineGoods.None:
                return "";
            case eDefineGoods.BrevansExp:
                return Exp.ToString(CultureInfo.InvariantCulture);
            case eDefineGoods.Gold or eDefineGoods.HeroExp:
            case eDefineGoods.Ruby when amount > LargestPlainRuby:
                return amount.ToPrettyString(3);
        }
        var most = GetGoodsMaxRegen(type);
        return most < 1 ? amount.ToString(CultureInfo.InvariantCulture) : string.Create(CultureInfo.InvariantCulture, $"{amount}/{most}");
    }

    /// <summary>The time until the next one grows back, as 04:59 or 01:04:59.</summary>
    /// <param name="total">The time until all of them are back.</param>
    /// <param name="zeroText">Zeros in place of an empty text when nothing is missing.</param>
    public string GetGoodsTimerString(eDefineGoods type, bool total = false, bool zeroText = false)
    {
        if (FindRow(type) is not { RegenTime: > 0 } row) return "";
        var missing = row.MaxRegen - GetGoods(type);
        if (missing <= 0) return !zeroText ? "" : total || row.RegenTime >= 3600 ? "00:00:00" : "00:00";
        var seconds = GetGoodsTimer(type);
        if (total) seconds += (missing - 1) * (double)row.RegenTime;
        var time = TimeSpan.FromMilliseconds(Math.Round(seconds * 1000));
        return total || time.TotalSeconds >= 3600
            ? string.Create(CultureInfo.InvariantCulture, $"{(long)time.TotalHours:00}:{time.Minutes:00}:{time.Seconds:00}")
            : string.Create(CultureInfo.InvariantCulture, $"{time.Minutes:00}:{time.Seconds:00}");
    }

    private static TableGoods? FindRow(eDefineGoods type) => TableManager.Instance.Get<TableGoods>((long)type);
}
