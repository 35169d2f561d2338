using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>
/// The voices of the neighbours. They have no words of their own, which would be in one language only: they boast with rows of
/// <see cref="TableBoasting"/> or with a hero, or show a sticker. Who says what follows from the time and what was said before, so
/// nothing else is shaken up by it.
/// </summary>
internal sealed class Gossip
{
    /// <summary>Somebody says something to the world once in this time.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(13);

    /// <summary>How many lines of the time without a player there are to read.</summary>
    private const int Backlog = 8;

    /// <summary>Of so many lines two are stickers, one is about a hero, and the others are boasts.</summary>
    private const int Round = 8;

    private const int CheeringCount = 2;

    /// <summary>So many places of the hall of fame are called out.</summary>
    private const int CalledPlaces = 3;

    /// <summary>The last time of <see cref="Pause"/> that was looked after.</summary>
    private long _heard;

    /// <summary>Lets the neighbours say what they had to say up to now.</summary>
    /// <param name="isEntering">The player reads it in the list that comes next.</param>
    public void CatchUp(Turn turn, bool isEntering = false)
    {
        var now = turn.Now.Ticks / Pause.Ticks;
        if (now == _heard) return;
        var last = turn.World.Store.ListChat(0).FindLast(line => line.KID < 0 && !Period.IsAhead(line.ChatTime, turn.Now))?.ChatTime.Ticks / Pause.Ticks ?? 0;
        // The last season has ended since.
        var (end, best) = Arena.DescribeFame(turn);
        if (end.Ticks / Pause.Ticks > last && end <= turn.Now)
        {
            for (var place = 0; place < Math.Min(CalledPlaces, best.Count); place++)
                Tell(turn, isEntering, ChatLog.MakeFame(place, best[place].KID, best[place].Name, end));
        }
        for (var at = Math.Max(last + 1, now - Backlog); at <= now; at++) Speak(turn, at, isEntering);
        _heard = now;
    }

    /// <summary>Some neighbours in a crew show how glad they are: somebody has joined, or got far.</summary>
    public static void Cheer(Turn turn, Crew crew)
    {
        var stickers = Stickers(turn);
        var members = crew.Members.Where(static member => member.KID < 0).ToList();
        for (var i = 0; i < CheeringCount && members.Count > 0 && stickers.Count > 0; i++)
        {
            var chance = Mix(turn.Now.Ticks / TimeSpan.TicksPerSecond + i);
            var member = members[(int)(chance % members.Count)];
            members.Remove(member);
            ChatLog.TellCrew(turn, crew, new ChatDataPacket
            {
                World = member.WorldID, KID = member.KID, Name = member.Name, ProfileTID = member.ProfileTID, ProfileFrameTID = member.ProfileFrameTID,
                EmoticonTID = stickers[(int)(chance / 1009 % stickers.Count)].ID, ChatTime = turn.Now.AddMilliseconds(i),
            });
        }
    }

    private static void Speak(Turn turn, long at, bool isEntering)
    {
        var (neighbours, stickers) = (Arena.Neighbours(turn, eDefineArenaType.Arena).ToList(), Stickers(turn));
        // Each boast comes once before one comes again.
        var told = turn.World.Store.ListChat(0).ConvertAll(static line => line.MetaTID);
        var boast = turn.World.Rows<TableBoasting>().Where(static row => row.ID >= Boasts.FirstOfNeighbours)
            .MinBy(row => (told.LastIndexOf(row.ID), Mix(at + row.ID)));
        var heroes = turn.World.Rows<TableCharacter>().Where(static row => row.IsHero && row.Tier >= (int)eDefineTier.Tier_4).ToList();
        if (neighbours.Count == 0 || stickers.Count == 0 || boast is null || heroes.Count == 0) return;
        var chance = Mix(at);
        var speaker = neighbours[(int)(chance % neighbours.Count)];
        // Somewhere in its time, but not before that has come.
        var time = new DateTime(Math.Min(turn.Now.Ticks, at * Pause.Ticks + chance % Pause.Ticks));
        Tell(turn, isEntering, (at % Round) switch
        {
            0 or Round / 2 => new ChatDataPacket
            {
                World = 1, KID = -speaker.ID, Name = speaker.BrevansName, ProfileTID = speaker.BrevansProfile,
                Rank = FieldRanking.PlaceOf(turn, -speaker.ID), EmoticonTID = Pick(stickers).ID, ChatTime = time,
            },
            1 => ChatLog.MakeFind(eDefineMetaType.Hero, Pick(heroes).ID, 0, -speaker.ID, speaker.BrevansName, time),
            _ => ChatLog.MakeBoast(boast.ID, -speaker.ID, speaker.BrevansName, time),
        });

        T Pick<T>(List<T> rows) => rows[(int)(chance / 1009 % rows.Count)];
    }

    private static void Tell(Turn turn, bool isEntering, ChatDataPacket line) => ChatLog.TellWorld(turn, line, player => !isEntering || player != turn.Player);

    private static List<TableChatEmoticon> Stickers(Turn turn) => [.. turn.World.Rows<TableChatEmoticon>().Where(static row => row.Acquire == 0)];

    /// <summary>A number that looks like chance and is the same each time.</summary>
    private static long Mix(long seed)
    {
        var mixed = (ulong)seed * 0x9E3779B97F4A7C15ul;
        mixed = (mixed ^ (mixed >> 29)) * 0xBF58476D1CE4E5B9ul;
        return (long)((mixed ^ (mixed >> 32)) >> 1);
    }
}
