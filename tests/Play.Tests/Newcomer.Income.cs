using System.Runtime.CompilerServices;

namespace Honeymoor.Play.Tests;

/// <summary>Where everything comes from that makes a party grow, for those who balance it.</summary>
public sealed partial class Newcomer
{
    private const string Field = "field";

    private static readonly eDefineGoods[] Counted = [eDefineGoods.HeroExp, eDefineGoods.Gold, eDefineGoods.Ruby, eDefineGoods.GachaTiket_Hero];

    private readonly Dictionary<(eDefineGoods Goods, string Source), long> _income = [];
    private readonly long[] _held = new long[Counted.Length];
    private string _source = Field;

    /// <summary>What came in so far, by what the player did for it. Spending isn't taken off.</summary>
    public ILookup<eDefineGoods, (string Source, long Amount)> Income =>
        _income.OrderByDescending(static entry => entry.Value).ToLookup(static entry => entry.Key.Goods, static entry => (entry.Key.Source, entry.Value));

    /// <summary>Until the end of the deed, everything that comes in is put down to it.</summary>
    private T Earn<T>(Func<T> deed, [CallerMemberName] string source = "")
    {
        var outer = _source;
        // The outermost deed is the one that a player would name.
        if (outer == Field) _source = source;
        var result = deed();
        _source = outer;
        return result;
    }

    private void CountIncome()
    {
        for (var i = 0; i < Counted.Length; i++)
        {
            var now = Player.BrevansData.GetGoods(Counted[i]);
            if (now > _held[i]) _income[(Counted[i], _source)] = _income.GetValueOrDefault((Counted[i], _source)) + now - _held[i];
            _held[i] = now;
        }
    }
}
