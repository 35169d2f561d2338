using System.Text.Json;

namespace Honeymoor.Server.State;

/// <summary>The latest lines of the world's chat and of each crew's.</summary>
internal sealed partial class Store
{
    /// <summary>The oldest line first.</summary>
    /// <param name="crewID">0 for the world's chat.</param>
    public List<ChatDataPacket> ListChat(long crewID)
    {
        using var command = Command("SELECT Line FROM Chat WHERE CrewID = $a ORDER BY ID", crewID);
        using var reader = command.ExecuteReader();
        var lines = new List<ChatDataPacket>();
        while (reader.Read())
        {
            if (ReadLine(reader.GetString(0)) is { } line) lines.Add(line);
        }
        return lines;
    }

    /// <param name="most">How many lines of one chat are kept.</param>
    public void AddChat(ChatDataPacket line, int most)
    {
        var crewID = Math.Max(0, line.CrewID);
        Write("INSERT INTO Chat (CrewID, Line) VALUES ($a, $b)", crewID, JsonSerializer.Serialize(line));
        Write("DELETE FROM Chat WHERE CrewID = $a AND ID <= (SELECT ID FROM Chat WHERE CrewID = $a ORDER BY ID DESC LIMIT 1 OFFSET $b)", crewID, most);
    }

    /// <summary>The crew is no more.</summary>
    public void ForgetChat(long crewID) => Write("DELETE FROM Chat WHERE CrewID = $a", crewID);

    /// <summary>One line that can't be read is no loss beside the others.</summary>
    private static ChatDataPacket? ReadLine(string json)
    {
        try
        {
            return JsonSerializer.Deserialize<ChatDataPacket>(json);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
