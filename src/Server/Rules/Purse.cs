using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>The player's currencies and tickets. Some grow back with time, up to an amount that can be exceeded.</summary>
internal sealed class Purse(Turn turn)
{
    public long this[eDefineGoods goods] => Find((long)goods).Amount;

    /// <exception cref="Refusal">There isn't enough.</exception>
    public void Pay(eDefineGoods goods, long amount, eErrorCode otherwise)
    {
        var held = Find((long)goods);
        if (amount < 0 || held.Amount < amount) throw new Refusal(otherwise);
        if (amount > 0) Set(held, held.Amount - amount);
    }

    /// <summary>How much can be added before the rest is cut off.</summary>
    public long RoomFor(eDefineGoods goods) => MostOf(goods) - this[goods];

    public void Add(eDefineGoods goods, long amount)
    {
        var held = Find((long)goods);
        // The sum of two large amounts would turn negative.
        Set(held, Math.Min(MostOf(goods), held.Amount > long.MaxValue - amount ? long.MaxValue : held.Amount + amount));
    }

    /// <summary>Fills goods that are given out anew with each day, week or month.</summary>
    public void Refill(Func<eDefineRefreshTime, bool> isDue)
    {
        foreach (var row in turn.World.Rows<TableGoods>().Where(row => row.MaxRegen > 0 && isDue(row.RefreshTime)))
        {
            var held = Find(row.ID);
            if (held.Amount < row.MaxRegen) Set(held, row.MaxRegen);
        }
    }

    /// <summary>Adds what has grown back since the last time.</summary>
    public void Regrow()
    {
        foreach (var row in turn.World.Rows<TableGoods>().Where(row => row.RegenTime > 0 && row.MaxRegen > 0))
        {
            var held = turn.Player.Goods.Find(row.ID) ?? new Balance(row.ID, row.MaxRegen, turn.Now);
            // The clock was set back: what was growing begins anew.
            if (held.Since > turn.Now) held = held with { Since = turn.Now };
            var grown = held.Amount < row.MaxRegen ? (long)(turn.Now - held.Since).TotalSeconds / row.RegenTime : 0;
            if (grown > 0)
            {
                var since = held.Since.AddSeconds(grown * row.RegenTime);
                held = held with { Amount = Math.Min(row.MaxRegen, held.Amount + grown), Since = since };
            }
            turn.Player.Goods.Set(held);
        }
    }

    /// <summary>Every currency and ticket that there is.</summary>
    public List<GoodsDataPacket> ToPackets() => ToPackets([.. turn.World.Rows<TableGoods>()
        .Where(row => row.ID != (long)eDefineGoods.GoldCapsule).Select(row => Find(row.ID))]);

    /// <summary>
    /// Capsules open at once and so are never held, but prices may be in them. Along with gold goes how many it would buy.
    /// </summary>
    public List<GoodsDataPacket> ToPackets(List<Balance> goods)
    {
        var packets = goods.ConvertAll(ToPacket);
        if (goods.Exists(held => held.ID == (long)eDefineGoods.Gold) && turn.Rewards.CapsuleValue(eDefineGoods.GoldCapsule) is > 0 and var value)
            packets.Add(new GoodsDataPacket { TID = eDefineGoods.GoldCapsule, Amount = this[eDefineGoods.Gold] / value });
        return packets;
    }

    private GoodsDataPacket ToPacket(Balance held) => new()
    {
        TID = (eDefineGoods)held.ID,
        Amount = held.Amount,
        ConditionTime = SecondsToNext(held),
    };

    private int SecondsToNext(Balance held)
    {
        if (RowOf(held.ID) is not { RegenTime: > 0 } row || held.Amount >= row.MaxRegen) return 0;
        return (int)Math.Clamp(row.RegenTime - (turn.Now - held.Since).TotalSeconds, 0, row.RegenTime);
    }

    private void Set(Balance held, long amount)
    {
        var isFull = RowOf(held.ID) is not { } row || held.Amount >= row.MaxRegen;
        turn.Player.Goods.Set(held with { Amount = amount, Since = isFull ? turn.Now : held.Since });
    }

    private Balance Find(long id) => turn.Player.Goods.Find(id) ?? new Balance(id, 0, turn.Now);

    private long MostOf(eDefineGoods goods) => RowOf((long)goods)?.MaxStack ?? long.MaxValue;

    private TableGoods? RowOf(long id) => turn.World.Tables.Get<TableGoods>(id);
}
