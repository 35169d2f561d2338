using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>
/// The voices of the neighbours. They have no words of their own, which would be in one language only: they boast with rows of
/// <see cref="TableBoasting"/>, or show a sticker. Who says what follows from the time alone, so nothing else is shaken up by it.
/// </summary>
internal sealed class Gossip
{
    /// <summary>Somebody says something to the world once in this time.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(13);

    /// <summary>How many lines of the time without a player there are to read.</summary>
    private const int Backlog = 8;

    /// <summary>Every so manieth line is a sticker.</summary>
    private const int StickerEvery = 4;

    private const int CheeringCount = 2;

    /// <summary>The last time of <see cref="Pause"/> that was looked after.</summary>
    private long _heard;

    /// <summary>Lets the neighbours say what they had to say up to now.</summary>
    /// <param name="isEntering">The player reads it in the list that comes next.</param>
    public void CatchUp(Turn turn, bool isEntering = false)
    {
        var now = turn.Now.Ticks / Pause.Ticks;
        if (now == _heard) return;
        var last = turn.World.Store.ListChat(0).FindLast(static line => line.KID < 0)?.ChatTime.Ticks / Pause.Ticks ?? 0;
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
        var neighbours = Arena.Neighbours(turn, eDefineArenaType.Arena).ToList();
        var (boasts, stickers) = (turn.World.Rows<TableBoasting>().Where(static row => row.ID >= Boasts.FirstOfNeighbours).ToList(), Stickers(turn));
        if (neighbours.Count == 0 || boasts.Count == 0 || stickers.Count == 0) return;
        var chance = Mix(at);
        var speaker = neighbours[(int)(chance % neighbours.Count)];
        // Somewhere in its time, but not before that has come.
        var time = new DateTime(Math.Min(turn.Now.Ticks, at * Pause.Ticks + chance % Pause.Ticks));
        var line = at % StickerEvery == 0
            ? new ChatDataPacket
            {
                World = 1, KID = -speaker.ID, Name = speaker.BrevansName, ProfileTID = speaker.BrevansProfile,
                Rank = Features.RankingRequests.PlaceOf(turn, -speaker.ID), EmoticonTID = stickers[(int)(chance / 1009 % stickers.Count)].ID, ChatTime = time,
            }
            : ChatLog.MakeBoast(boasts[(int)(chance / 1009 % boasts.Count)].ID, -speaker.ID, speaker.BrevansName, time);
        ChatLog.TellWorld(turn, line, player => !isEntering || player != turn.Player);
    }

    private static List<TableChatEmoticon> Stickers(Turn turn) => [.. turn.World.Rows<TableChatEmoticon>().Where(static row => row.Acquire == 0)];

    /// <summary>A number that looks like chance and is the same each time.</summary>
    private static long Mix(long seed)
    {
        var mixed = (ulong)seed * 0x9E3779B97F4A7C15ul;
        mixed = (mixed ^ (mixed >> 29)) * 0xBF58476D1CE4E5B9ul;
        return (long)((mixed ^ (mixed >> 32)) >> 1);
    }
}
