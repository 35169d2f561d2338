using Shared.Command;

namespace Honeymoor.Game.Player;

/// <summary>
/// One arena fight: its result, the log to replay it, and how the player stood and looked then. Kept in a file, so its
/// members are named as there.
/// </summary>
public sealed class ArenaData
{
    public bool Win => Result.ResultType == 0;

    public int WinTeam => Result.ResultType;

    public List<ICommand> CommandList { get; set; } = [];

    public NtfArenaResult Result { get; set; } = new();

    /// <summary>Places climbed.</summary>
    public int RankDelta { get; set; }

    public double ScoreDelta { get; set; }

    public string MyName { get; set; } = "";

    public long MyLevel { get; set; }

    public long MyProfileID { get; set; }

    public long MyProfileFrameID { get; set; }
}
