/*
 * Maps each type of message to its handler and to how far the connection must have come. The
 * constructor lets every feature add its handlers; Answer then looks a message up by its type,
 * checks the session and runs the handler. A Refusal rejects one request, while
 * InvalidDataException means the connection has to end.
 */
using Honeymoor.Server.Features;

namespace Honeymoor.Server.Requests;

/// <summary>Who answers which request.</summary>
internal sealed class RequestTable
{
    private readonly Dictionary<Type, (Access Access, Action<Turn, IMessage> Handler)> _handlers = [];

    /// <summary>
    /// The order of these calls doesn't matter to the lookup, but a message type may be added only
    /// once: a second handler for it throws here.
    /// </summary>
    public RequestTable()
    {
        LoginRequests.AddTo(this);
        EntityRequests.AddTo(this);
        FieldRequests.AddTo(this);
        AwayRequests.AddTo(this);
        HeroRequests.AddTo(this);
        FormationRequests.AddTo(this);
        TrainingRequests.AddTo(this);
        SummonRequests.AddTo(this);
        ItemRequests.AddTo(this);
        QuestRequests.AddTo(this);
        ShopRequests.AddTo(this);
        RelicRequests.AddTo(this);
        AncientRelicRequests.AddTo(this);
        GearRequests.AddTo(this);
        CostumeSummonRequests.AddTo(this);
        PetRequests.AddTo(this);
        TraitRequests.AddTo(this);
        MasteryRequests.AddTo(this);
        ResearchRequests.AddTo(this);
        CollectionRequests.AddTo(this);
        PassRequests.AddTo(this);
        ShowRequests.AddTo(this);
        AttendanceRequests.AddTo(this);
        WheelRequests.AddTo(this);
        DungeonRequests.AddTo(this);
        WantedRequests.AddTo(this);
        TowerRequests.AddTo(this);
        ArenaRequests.AddTo(this);
        RushRequests.AddTo(this);
        RuinRequests.AddTo(this);
        SpecialDungeonRequests.AddTo(this);
        FestivalRequests.AddTo(this);
        ChatRequests.AddTo(this);
        MazeRequests.AddTo(this);
        CrewRequests.AddTo(this);
        MailRequests.AddTo(this);
        DeveloperRequests.AddTo(this);
        RankingRequests.AddTo(this);
    }

    public static bool IsRequest(Type message) => message.Name.StartsWith("Req", StringComparison.Ordinal);

    /// <summary>Adds a request that needs a player in play.</summary>
    public void Add<T>(Action<Turn, T> handler) where T : IMessage => Add(Access.InPlay, handler);

    /// <summary>
    /// The table holds handlers of one common form, so each is wrapped in a cast. It can't fail,
    /// because Answer finds the entry by the message's exact type.
    /// </summary>
    public void Add<T>(Access access, Action<Turn, T> handler)
        where T : IMessage => _handlers.Add(typeof(T), (access, (turn, message) => handler(turn, (T)message)));

    /// <exception cref="Refusal">The request isn't granted.</exception>
    /// <exception cref="InvalidDataException">No game would send this now; the connection must be closed.</exception>
    public void Answer(Turn turn, IMessage message)
    {
        // For an unknown type the entry is the default one, whose Access is InPlay, the enum's
        // zero value. An unknown message before the login therefore ends the connection, and after
        // it is merely refused. Putting Anybody first in the enum would change that.
        var isKnown = _handlers.TryGetValue(message.GetType(), out var entry);
        if (!turn.Session.IsLoggedIn && entry.Access != Access.Anybody)
            throw new InvalidDataException($"{message.GetType().Name} came before the login.");
        if (!isKnown) throw new Refusal(eErrorCode.Failed);
        // Only InPlay promises the handler a player; those added with LoggedIn or Anybody may find
        // Session.Player null.
        if (entry.Access == Access.InPlay && turn.Session.Player is null) throw new Refusal(eErrorCode.IlligalNotSelectBrevans);
        entry.Handler(turn, message);
    }
}
