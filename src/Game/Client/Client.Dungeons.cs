using Shared.StaticData;

namespace Network;

/// <summary>Dungeons, the special one among them, and the tower.</summary>
public sealed partial class Client
{
    /// <summary>How many clears the last request was for.</summary>
    private int _requestDungeonClearCount = 1;

    /// <summary>Reports a victory as soon as the server can hear of it.</summary>
    public void OweDungeonClear(TableDungeonLevel level, BattleReportPacket report)
    {
        var before = ProgressIn(level.DungeonID);
        var request = new ReqDungeonClear { TID = level.DungeonID, Level = (short)level.DungeonLevel, Count = 1, Report = report };
        Owe(() => ReqDungeonClear(request, () => SettleVictory(level, report, before)), outlivesConnection: true);
    }

    /// <summary>A level was beaten.</summary>
    public bool ReqDungeonClear(long tID, int level, BattleReportPacket report) =>
        ReqDungeonClear(new ReqDungeonClear { TID = tID, Level = (short)level, Count = 1, Report = report });

    /// <summary>Asks for the rewards of a level that was beaten before. The fight that goes on meanwhile keeps its report.</summary>
    public bool ReqDungeonQuickClear(long tID, int level, int count) =>
        ReqDungeonClear(new ReqDungeonClear { TID = tID, Level = (short)level, Count = count, IsQuickMatch = true });

    /// <summary>The server fights the special dungeon. Until its report is there, or a refusal, there is no second fight.</summary>
    public bool IsEnteringDungeon { get; private set; }

    /// <summary>The server fights the battle and reports it.</summary>
    public bool ReqDungeonEnter(long tID, int presetNum) =>
        !IsEnteringDungeon && (IsEnteringDungeon = Send(new ReqDungeonEnter { DungeonTID = tID, PresetNumber = (short)presetNum }));

    public bool ReqDungeonPassUnlock(long tID, int step) => Send(new ReqDungeonPassUnlock { DungeonTID = tID, UnlockStep = (short)step });

    public bool ReqDungeonPassReward(long tID, int step1, int step2, int unlockStep) => Send(new ReqDungeonPassReward
    {
        Data = new DungeonPassDataPacket { TID = tID, Step1 = (short)step1, Step2 = (short)step2, UnlockedStep2 = (short)unlockStep },
    });

    public bool ReqDungeonInfo(long tID) => Send(new ReqDungeonInfo { TID = tID });

    public bool ReqTowerClear(int level, BattleReportPacket report) => Send(new ReqTowerClear
    {
        Level = level, BattlePower = Player.FormationBattlePower.GetValueOrDefault(eDefinePresetType.PresetTower), Report = report,
    });

    /// <summary>A floor was cleared.</summary>
    /// <param name="level">The next one.</param>
    public void ClimbTower(int level, RewardData reward)
    {
        var old = Player.BrevansData.TowerLevel;
        Player.BrevansData.TowerLevel = level;
        // A floor that is cleared again counts as reached again.
        Player.CheckPackage(eDefinePopUpPackageType.TowerFloor, 0, old == level ? old - 1 : old, level);
        GameEvents.TowerReward.Raise(reward);
    }

    private bool ReqDungeonClear(ReqDungeonClear message, Action? settle = null)
    {
        if (!SendOnce<AnsDungeonClear>(message, settle)) return false;
        _requestDungeonClearCount = message.Count;
        return true;
    }

    private void AnsDungeon(AnsDungeon message) => Player.DungeonData.SetLevel(message.Dungeons);

    /// <summary>
    /// After a lost connection level and keys tell what became of a victory: where either has changed it was paid, and its answer
    /// got lost; else the server never heard of it, and is told once more.
    /// </summary>
    private void SettleVictory(TableDungeonLevel level, BattleReportPacket report, (int Level, long Keys) before)
    {
        var now = ProgressIn(level.DungeonID);
        if (now.Level == before.Level && now.Keys >= before.Keys) OweDungeonClear(level, report);
        else if (RewardData.CreateByPackageID(level.DungeonReward) is { } reward)
        {
            Player.DungeonData.UnseenReward = reward;
            if (World?.MapTable is { MapType: eDefineMapType.Field }) GameEvents.DungeonReward.Raise(reward, now.Level > before.Level);
        }
    }

    private static (int Level, long Keys) ProgressIn(long dungeon) =>
        (Player.DungeonData.GetLevel(dungeon), Player.BrevansData.GetGoods(Tables.Get<TableDungeon>(dungeon)?.MetaID ?? default));

    private void AnsDungeonClear(AnsDungeonClear message)
    {
        var old = Player.DungeonData.GetLevel(message.TID);
        Player.DungeonData.SetLevel(message.TID, message.Level, checkPopupPackage: true);
        Player.DungeonData.UnseenReward = new RewardData(message.Reward);
        GameEvents.DungeonReward.Raise(Player.DungeonData.UnseenReward, old < message.Level);
        Quests.UpdateQuest(eDefineConditionType.DungeonClear, message.TID, _requestDungeonClearCount);
    }

    private void NtfDungeonResult(NtfDungeonResult message)
    {
        IsEnteringDungeon = false;
        // Until then the party may be in a dungeon that needs what this one brings with it.
        if (Tables.Get<TableDungeon>(message.DungeonTID) is { } row) ShowFight(eDefineMapType.Special, () => Show(row, message));
    }

    private static void Show(TableDungeon row, NtfDungeonResult message)
    {
        var dungeons = Player.DungeonData;
        dungeons.TableData = row;
        dungeons.LevelTable = Tables.Group<DungeonLevelDataGroup>()?.GetLevelTable(row.ID, message.PlayLevel);
        if (message.IsClear) dungeons.SetLevel(row.ID, message.Level, checkPopupPackage: false);
        dungeons.SetServerInfo(message.RetryTime, dungeons.ClearCount, dungeons.FailureCount);
        dungeons.CommandList.Clear();
        dungeons.CommandList.AddRange(message.Commands);
        Player.SwitchMap(row.DungeonMap);
    }

    private void AnsDungeonPassUnlock(AnsDungeonPassUnlock message)
    {
        var (step1, step2, _) = Player.DungeonData.GetPassInfo(message.DungeonTID);
        Player.DungeonData.SetPassInfo(message.DungeonTID, step1, step2, message.UnlockStep);
        GameEvents.DungeonPassUnlock.Raise(message.UnlockStep);
    }

    private void AnsDungeonPassReward(AnsDungeonPassReward message)
    {
        Player.DungeonData.SetPassInfo(message.Data.TID, message.Data.Step1, message.Data.Step2, message.Data.UnlockedStep2);
        GameEvents.GachaResult.Raise(0L, message.Reward);
        Raise(EventType.DungeonPassUpdate);
    }

    private void AnsDungeonInfo(AnsDungeonInfo message)
    {
        Player.DungeonData.SetServerInfo(message.RetryTime, message.ClearCount, message.FailedCount);
        Raise(EventType.DungeonLobbyUpdate);
    }

    private void AnsTowerClear(AnsTowerClear message) => ClimbTower(message.Level, new RewardData(message.Reward));
}
