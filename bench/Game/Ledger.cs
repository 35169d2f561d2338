using Honeymoor.Engine;
using Network;

namespace Honeymoor.Bench.Game;

/// <summary>Stands between the field and the client and follows each monster from its fall to its payment.</summary>
public sealed class Ledger : IFieldRequests, IItemLog
{
    private readonly HashSet<(int Serial, long TID)> _unpaid = [];
    private readonly IFieldRequests _requests;
    private readonly IItemLog _log;

    public Ledger(Services services)
    {
        _requests = services.Get<IFieldRequests>();
        _log = services.Get<IItemLog>();
        services.Add<IFieldRequests>(this);
        services.Add<IItemLog>(this);
    }

    /// <summary>Monsters that fell.</summary>
    public long Falls { get; private set; }

    /// <summary>Payments that the game heard of.</summary>
    public long Payments { get; private set; }

    /// <summary>Payments for something that hadn't fallen or was paid for before.</summary>
    public long Undue { get; private set; }

    public int Unpaid => _unpaid.Count;

    public bool ReqDrop(IEnumerable<(int Serial, long TID)> dyingCharacters)
    {
        var falls = dyingCharacters.ToList();
        Falls += falls.Count;
        _unpaid.UnionWith(falls);
        return _requests.ReqDrop(falls);
    }

    public bool ReqFieldNpcInteraction(int serial, long tID) => _requests.ReqFieldNpcInteraction(serial, tID);

    public void Append(AnsDrop message)
    {
        Payments += message.Drops.Count;
        Undue += message.Drops.Count(drop => !_unpaid.Remove((drop.Serial, drop.TID)));
        _log.Append(message);
    }
}
