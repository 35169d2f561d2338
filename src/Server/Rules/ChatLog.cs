using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>Who hears which line, now and when they come back.</summary>
internal static class ChatLog
{
    private const int PlayerLine = 0;
    private const int SystemLine = 1;
    private const short Fame = 1;
    private const short Boast = 2;

    /// <summary>What was said in the world, without those whom the player doesn't want to hear.</summary>
    public static List<ChatDataPacket> ListWorld(Turn turn) => [.. turn.World.Store.ListChat(0).Where(line => !IsBlocked(turn.Player, line))];

    /// <summary>Whom the player doesn't want to hear.</summary>
    public static AnsChatBlockList ListBlocks(Player player) => new()
    {
        Blocks = [.. player.Blocks.All.Select(block =>
            new ChatBlockDataPacket { KID = block.ID, ProfileTID = block.PortraitID, ProfileFrameTID = block.FrameID, Name = block.Name })],
    };

    /// <summary>A line for everybody, but for those who have blocked its writer.</summary>
    /// <param name="hears">Who else is left out.</param>
    public static void TellWorld(Turn turn, ChatDataPacket line, Predicate<Player>? hears = null) =>
        Say(turn, line, player => !IsBlocked(player, line) && hears?.Invoke(player) != false);

    public static void TellCrew(Turn turn, Crew crew, ChatDataPacket line)
    {
        line.CrewID = crew.ID;
        Say(turn, line, crew.Has);
    }

    /// <summary>A line about somebody, which each game writes in its own language. What it is about stands in the other fields.</summary>
    public static ChatDataPacket MakeSystemLine(long kID, string name, DateTime time) => new()
    {
        World = 1, Type = SystemLine, KID = kID, Name = name, ChatTime = time,
    };

    /// <summary>A feat, as a row of <see cref="TableBoasting"/>.</summary>
    public static ChatDataPacket MakeBoast(long id, long kID, string name, DateTime time)
    {
        var line = MakeSystemLine(kID, name, time);
        (line.ChatSubType, line.MetaTID, line.Value) = (Boast, id, 1);
        return line;
    }

    /// <summary>Somebody has got a hero or pet, or has raised it to its last grade.</summary>
    /// <param name="grade">0 for a new one.</param>
    public static ChatDataPacket MakeFind(eDefineMetaType type, long id, int grade, long kID, string name, DateTime time)
    {
        var line = MakeSystemLine(kID, name, time);
        (line.MetaType, line.MetaTID, line.Grade) = (type, id, grade);
        return line;
    }

    /// <summary>Somebody stands in the hall of fame.</summary>
    /// <param name="place">From 0 on.</param>
    public static ChatDataPacket MakeFame(int place, long kID, string name, DateTime time)
    {
        var line = MakeSystemLine(kID, name, time);
        (line.ChatSubType, line.Value) = (Fame, place);
        return line;
    }

    private static void Say(Turn turn, ChatDataPacket line, Predicate<Player> hears)
    {
        turn.World.Store.AddChat(line, turn.World.Constants.ChatBoxLimitValue);
        turn.Calls.Add((new NtfChat { Chat = line }, hears));
    }

    private static bool IsBlocked(Player player, ChatDataPacket line) => line.Type == PlayerLine && player.Blocks.Find(line.KID) is not null;
}
