using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Requests;

/// <summary>
/// One request from its arrival to its answers. They leave together once everything is saved; none leaves when the
/// request is refused.
/// </summary>
internal sealed class Turn
{
    private (long, long, long, long, int, int)? _toldHeadline;

    public Turn(World world, Session session)
    {
        World = world;
        Session = session;
        Now = world.Now;
        Purse = new Purse(this);
        Rewards = new Rewards(this);
        Quests = new QuestBook(this);
        _toldHeadline = session.Player?.Entity.Headline;
    }

    public World World { get; }

    public Session Session { get; }

    /// <summary>The player in play.</summary>
    public Player Player => Session.Player ?? throw new Refusal(eErrorCode.IlligalNotSelectBrevans);

    public DateTime Now { get; }

    public Purse Purse { get; }

    public Rewards Rewards { get; }

    public QuestBook Quests { get; }

    public List<IMessage> Answers { get; } = [];

    /// <summary>What other players are told, and who hears it.</summary>
    public List<(IMessage Message, Predicate<Player> Hears)> Calls { get; } = [];

    /// <summary>Rises in level that the game hasn't heard of.</summary>
    public List<AnsBrevansLevelUp> LevelUps { get; } = [];

    public void Send(IMessage answer) => Answers.Add(answer);

    /// <summary>Answers after the news of what the request changed: screens read the new totals when they hear the answer.</summary>
    public void Answer(IMessage answer)
    {
        TellNews();
        Send(answer);
    }

    /// <summary>Counts something that the player did, for life.</summary>
    public void Count(eDefineAccuCountDataType type, long count) =>
        Player.Counters.Set(new Pile((long)type, (Player.Counters.Find((long)type)?.Count ?? 0) + count));

    /// <summary>
    /// Tells the game the new totals of everything that changed so far. What isn't told before the answer follows it by
    /// itself.
    /// </summary>
    public void TellNews()
    {
        foreach (var news in News.Collect(this)) Send(news);
        if (_toldHeadline != Player.Entity.Headline) TellEntity();
        foreach (var rise in LevelUps) Send(rise);
        LevelUps.Clear();
    }

    /// <summary>Tells the game of missions that moved on; the last word of every turn.</summary>
    public void TellQuests()
    {
        if (Player.FestivalTasks.TakeNews() is { Count: > 0 } tasks)
            Send(new NtfUpdateCarnivalMissions { Missions = tasks.ConvertAll(Festivals.ToEntry) });
        if (Player.Quests.TakeNews() is not { Count: > 0 } quests) return;
        var update = new AnsUpdateQuest();
        update.Quests.AddRange(quests.Select(Packets.ToPacket));
        Send(update);
    }

    public void TellEntity()
    {
        Send(new NtfUpdateBrevan { Brevans = Player.Entity.ToPacket(Player.ID) });
        _toldHeadline = Player.Entity.Headline;
    }

    /// <summary>The game gets the whole state now, so nothing of it is news.</summary>
    public void ForgetNews()
    {
        Player.Book.ForgetNews();
        LevelUps.Clear();
        _toldHeadline = Player.Entity.Headline;
    }
}
