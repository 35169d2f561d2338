using Shared.Command;

namespace Honeymoor.Game.Player;

/// <summary>How far the player is in each dungeon, what was taken of its rewards, and the latest run.</summary>
public sealed class DungeonData
{
    /// <summary>The next level to play.</summary>
    private readonly Dictionary<long, int> _levelInfos = [];

    private readonly Dictionary<long, (int Step1, int Step2, int UnlockLevel)> _passInfos = [];

    /// <summary>The dungeon of the present or latest run.</summary>
    public TableDungeon? TableData { get; set; }

    /// <summary>What the last victory brought, until the player has seen it.</summary>
    public RewardData? UnseenReward { get; set; }

    public TableDungeonLevel? LevelTable { get; set; }

    /// <summary>The latest run that the server has fought, to be replayed.</summary>
    public List<ICommand> CommandList { get; } = [];

    public long CurrentDungeonID => TableData?.ID ?? 0;

    public int CurrentDungeonLevel => LevelTable?.DungeonLevel ?? 1;

    public eDefineDungeonType CurrentDungeonType => TableData?.DungeonType ?? eDefineDungeonType.None;

    /// <summary>From when on the player may try again, in server time.</summary>
    public DateTime RetryRemainTime { get; private set; }

    public long ClearCount { get; private set; }

    public long FailureCount { get; private set; }

    public long TotalCount => ClearCount + FailureCount;

    public void SetLevel(IReadOnlyList<(long TID, int Level, int Step1, int Step2, int UnlockedStep2, DateTime Time)> dungeons)
    {
        _levelInfos.Clear();
        foreach (var dungeon in dungeons)
        {
            SetLevel(dungeon.TID, dungeon.Level, checkPopupPackage: false);
            SetPassInfo(dungeon.TID, dungeon.Step1, dungeon.Step2, dungeon.UnlockedStep2);
        }
    }

    /// <summary>Raises the level of a dungeon; it never falls.</summary>
    /// <param name="checkPopupPackage">It may have earned an offer.</param>
    public void SetLevel(long tID, int level, bool checkPopupPackage)
    {
        var old = _levelInfos.GetValueOrDefault(tID);
        if (level <= old) return;
        _levelInfos[tID] = level;
        if (checkPopupPackage) DataManager.Instance.CheckPackage(eDefinePopUpPackageType.Dungeon, tID, old, level);
    }

    public void SetPassInfo(long tID, int step1, int step2, int unlockLevel) => _passInfos[tID] = (step1, step2, unlockLevel);

    public int GetLevel(long tID) => _levelInfos.GetValueOrDefault(tID, 1);

    /// <summary>The last levels taken on both tracks of rewards, and up to where the second one is open.</summary>
    public (int Step1, int Step2, int UnlockLevel) GetPassInfo(long tID) => _passInfos.GetValueOrDefault(tID);

    public void SetServerInfo(DateTime retryTime, long clearCount, long failCount) =>
        (RetryRemainTime, ClearCount, FailureCount) = (retryTime, clearCount, failCount);

    /// <summary>Whether a level was cleared whose reward wasn't taken.</summary>
    public bool IsRewardable(long tID)
    {
        var cleared = GetLevel(tID) - 1;
        var (step1, step2, unlockLevel) = GetPassInfo(tID);
        return step1 < cleared || (step2 < unlockLevel && step2 < cleared);
    }

    public void Reset()
    {
        _levelInfos.Clear();
        _passInfos.Clear();
        SetServerInfo(default, 0, 0);
        UnseenReward = null;
    }
}
