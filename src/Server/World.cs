using Honeymoor.Server.Platform;
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;
using Microsoft.Data.Sqlite;

namespace Honeymoor.Server;

/// <summary>The game's state and rules. Requests are answered one after the other, whoever sends them.</summary>
internal sealed class World : IDisposable
{
    private readonly Lock _gate = new();
    private readonly RequestTable _requests = new();
    private readonly Dictionary<long, Player> _players = [];
    private readonly GameServerOptions _options;
    private readonly StoreKeeper _keeper;
    private DateTime _seasonDay;
    private long _logins;

    public World(GameServerOptions options)
    {
        _options = options;
        _keeper = new StoreKeeper(options.DatabaseFile, Now, Log);
        Accounts = new Accounts(this);
        var content = new ContentFolder(options.ContentFolder);
        Tables.Load2(content.ReadGameTables());
        Tables.AddTables(content.ReadServerTables());
        Tables.PostProcess();
        BannedWords = content.ReadBannedWords();
        Constants = Tables.TableConstant
            ?? throw new InvalidDataException($"{options.ContentFolder} holds no {nameof(TableConstant)}.");
    }

    public StaticDataContext Tables { get; } = new();

    public TableConstant Constants { get; }

    /// <summary>Of all languages, since nobody says in which one a name is meant.</summary>
    public TableBannedText BannedWords { get; }

    /// <summary>What the neighbours tell each other.</summary>
    public Gossip Gossip { get; } = new();

    public Store Store => _keeper.Store;

    public Restoration? Restoration => _keeper.Restoration;

    public Accounts Accounts { get; }

    public bool IsDiskFull
    {
        set
        {
            lock (_gate) Store.IsFull = value;
        }
    }

    /// <inheritdoc cref="ServerFaults.FailWrite"/>
    public void FailWrite(int after)
    {
        lock (_gate) Store.WritesToFailure = after + 1;
    }

    public Random Random => _options.Random;

    public GameServerOptions Options => _options;

    /// <summary>The server's time, which is the player's own.</summary>
    public DateTime Now => Clock.DateTime;

    /// <summary>The same with its distance from UTC.</summary>
    public DateTimeOffset Clock => _options.Clock.GetLocalNow() + Warp;

    /// <summary>How far developers have moved the clock.</summary>
    public TimeSpan Warp { get; private set; }

    /// <inheritdoc cref="GameServer.FindOrMakeOwnPlayerID"/>
    public string FindOrMakeOwnPlayerID(string? known)
    {
        if (Store.OwnPlayerID is { } own) return own;
        return Store.OwnPlayerID = known is not null && Store.HasPlayer(known) ? known : Store.FirstPlayerID ?? known ?? Guid.NewGuid().ToString("N");
    }

    /// <summary>Works with the state between two requests. All of it is saved, or nothing.</summary>
    public T Change<T>(Func<World, T> work)
    {
        lock (_gate)
        {
            try
            {
                Accounts.DeleteGone();
                var result = work(this);
                Store.Commit();
                return result;
            }
            catch
            {
                Store.Undo();
                throw;
            }
        }
    }

    /// <summary>All rows of a table; none when it isn't there.</summary>
    public IReadOnlyList<T> Rows<T>() where T : StaticInfoBase => Tables.GetGroup<T>()?.GetList() ?? [];

    /// <summary>The look-ups of a table.</summary>
    public TGroup Group<TGroup>() where TGroup : class, IDataGroup =>
        Tables.Group<TGroup>() ?? throw new InvalidOperationException($"The table of {typeof(TGroup).Name} is missing.");

    /// <inheritdoc cref="PlayedGame.IsNew"/>
    public bool IsNew(string playerID)
    {
        lock (_gate)
        {
            if (Store.FindAccount(playerID) is not { } account) return false;
            return Store.FindPlayer(account) is not { } player || FindPlayer(player).Entity.CreateTime.Date == Now.Date;
        }
    }

    /// <inheritdoc cref="PlayedGame.ListChat"/>
    public IReadOnlyList<ChatDataPacket> ListWorldChat()
    {
        lock (_gate) return Store.ListChat(0);
    }

    /// <inheritdoc cref="PlayedGame.ListNotices"/>
    public IReadOnlyList<(long MailTID, DateTime Time)> ListNotices()
    {
        lock (_gate) return [.. Players().SelectMany(static player => player.Notices.All).GroupBy(static notice => notice.ID).Select(static same => (same.Key, same.Min(notice => notice.Time)))];
    }

    /// <summary>Everybody who plays here.</summary>
    public List<Player> Players() => Store.ListPlayers().ConvertAll(FindPlayer);

    /// <summary>Hands a message on to the players who hear it.</summary>
    public Action<IMessage, Predicate<Player>>? Called { get; set; }

    public Player FindPlayer(long id)
    {
        if (!_players.TryGetValue(id, out var player)) _players.Add(id, player = Store.Load(id));
        return player;
    }

    /// <summary>Deletes a player with everything they had.</summary>
    public void Forget(long playerID)
    {
        Store.DeletePlayer(playerID);
        _players.Remove(playerID);
    }

    /// <summary>Answers a request and saves what it changed before the first answer leaves.</summary>
    /// <param name="send">
    /// Takes the answers, in their order and between what others have said before and after, so that nobody misses a line.
    /// </param>
    /// <param name="refuseWith">A reason to refuse the request unseen.</param>
    /// <exception cref="InvalidDataException">No game would send this; the connection must be closed.</exception>
    public void Answer(Session session, IMessage request, Action<IMessage> send, eErrorCode? refuseWith = null)
    {
        lock (_gate)
        {
            if (session.IsOver) return;
            MoveSeasons();
            var turn = new Turn(this, session);
            try
            {
                if (refuseWith is { } code) throw new Refusal(code);
                Days.Pass(turn);
                _requests.Answer(turn, request);
                Finish(turn);
                foreach (var answer in turn.Answers) send(answer);
                foreach (var (message, hears) in turn.Calls) Called?.Invoke(message, hears);
            }
            catch (Refusal refusal)
            {
                send(Refuse(session, request, refusal.Code));
            }
            catch (SqliteException error)
            {
                Log($"{request.GetType().Name} wasn't saved: {error.Message}");
                send(Refuse(session, request, eErrorCode.DataBaseError));
            }
            catch (Exception error) when (error is not InvalidDataException)
            {
                Log($"{request.GetType().Name} failed: {error}");
                send(Refuse(session, request, eErrorCode.Failed));
            }
            catch
            {
                Undo(session);
                throw;
            }
        }
    }

    /// <returns>How many there were so far, with this one.</returns>
    public long CountLogin() => ++_logins;

    /// <summary>Moves the clock until the server ends. What the new time brings is told at once.</summary>
    public void SetClock(Turn turn, DateTime now)
    {
        Warp += now - turn.Now;
        MoveSeasons();
        var next = new Turn(this, turn.Session);
        next.Send(new AnsKeepAlive { ServerTime = next.Now });
        // A day that lies behind again has begun already; tomorrow is new all the same.
        if (next.Player.Entity.Day > next.Now.Date) next.Player.Entity = next.Player.Entity with { Day = next.Now.Date };
        WrongClock.Forget(next);
        Days.Pass(next);
        turn.Answers.AddRange(next.Answers);
    }

    /// <summary>Tells players something after a while.</summary>
    public async Task TellLater(IMessage message, Predicate<Player> hears, TimeSpan delay)
    {
        await Task.Delay(delay, _options.Clock).ConfigureAwait(false);
        lock (_gate) Called?.Invoke(message, hears);
    }

    public void Log(string line) => _options.Log?.Invoke(line);

    public void Dispose()
    {
        lock (_gate) _keeper.Dispose();
    }

    private void Finish(Turn turn)
    {
        if (turn.Session.Player is { } player)
        {
            Presence.Note(turn);
            turn.Quests.CatchUp();
            turn.TellNews();
            turn.TellQuests();
            Store.Save(player);
            Store.Commit();
            player.Book.Commit();
            _keeper.CopyFirst();
        }
        else
        {
            Store.Commit();
        }
    }

    private AnsNak Refuse(Session session, IMessage request, eErrorCode code)
    {
        Undo(session);
        return new AnsNak { Type = request.GetType().Name, Error = code };
    }

    private void Undo(Session session)
    {
        Store.Undo();
        session.Player?.Book.Undo();
        // A player who couldn't be made isn't in play.
        if (session.Player is { Entities.All.Count: 0 }) session.Player = null;
    }

    private void MoveSeasons()
    {
        var today = Now.Date;
        if (today == _seasonDay) return;
        if (_seasonDay != default) _keeper.Copy();
        _seasonDay = today;
        SeasonCalendar.MoveTo(Tables, Now);
    }
}
