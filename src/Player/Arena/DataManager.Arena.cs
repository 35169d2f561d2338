namespace Honeymoor.Game.Player;

/// <summary>Arena fights, which the server settles and the game replays.</summary>
public sealed partial class DataManager
{
    private bool _arenaAdded;

    /// <summary>The arena in play.</summary>
    public eDefineArenaType ArenaType { get; set; }

    public ArenaTotalData ArenaTotalData { get; private set; } = new();

    /// <summary>The same as it was when the fight was asked for.</summary>
    public ArenaTotalData ArenaTotalData_Temp { get; } = new();

    /// <summary>The fight that is shown now or next.</summary>
    public ArenaData? ArenaReplayData { get; set; }

    /// <summary>The results of the present quick match.</summary>
    public List<ArenaData> ArenaQuickDataList { get; } = [];

    /// <summary>A fight from the list of records is shown.</summary>
    public bool ArenaReplaying { get; set; }

    /// <summary>The list of records shows the results of a quick match.</summary>
    public bool ArenaQuickReplaying { get; set; }

    /// <summary>The fight just seen is shown again.</summary>
    public bool ArenaInstanceReplaying { get; set; }

    /// <summary>Where the list of records was left.</summary>
    public float ArenaReplayScrollPosition { get; set; }

    public int ArenaDailyArenaToken { get; set; }

    /// <summary>A season has ended, and the player hasn't seen how.</summary>
    public NtfArenaRewardInfo? ArenaSeasonResult { get; set; }

    public void CopyArenaTotalData() => ArenaTotalData_Temp.CopyData(ArenaTotalData);

    /// <summary>Takes a result to be shown. Those of the arena itself are also kept and counted; friendly matches aren't.</summary>
    public void AddArenaData(NtfArenaResult result)
    {
        var fight = new ArenaData
        {
            CommandList = [.. result.Commands],
            Result = result,
            RankDelta = ArenaTotalData_Temp.Rank - result.Rank,
            ScoreDelta = result.Score - result.BeforeScore,
            MyName = BrevansData.Name,
            MyLevel = BrevansData.Level,
            MyProfileID = BrevansData.TID,
            MyProfileFrameID = BrevansData.FrameTID,
        };
        ArenaReplayData = fight;
        if (result.Type != eDefineArenaType.Arena) return;
        ArenaTotalData.Rank = result.Rank;
        ArenaTotalData.Score = result.Score;
        ArenaSaveData?.AddArenaData(ArenaType, fight);
        if (QuickMatchPlaying) ArenaQuickDataList.Add(fight);
        Dispatch(EventType.ArenaResult);
        _arenaAdded = true;
    }

    /// <summary>Stores the fights at the end of the frame, if there are new ones.</summary>
    public void SaveArena()
    {
        if (!_arenaAdded) return;
        _arenaAdded = false;
        _arenaFile.Reserve();
    }

    /// <summary>Forgets which fight was shown, on the way back to the title.</summary>
    public void ResetArenaReplay()
    {
        ArenaReplaying = false;
        ArenaQuickReplaying = false;
        ArenaInstanceReplaying = false;
        ArenaReplayScrollPosition = 0;
        ArenaReplayData = null;
        ArenaQuickDataList.Clear();
    }
}
