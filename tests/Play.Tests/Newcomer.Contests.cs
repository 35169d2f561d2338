using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Ruins;
using Honeymoor.Game.Modes.Dungeon.Tower;
using Shared.StaticData;

namespace Honeymoor.Play.Tests;

/// <summary>Where a player measures his party: floor after floor of the tower, the queue of lords and the ruins, and what their clues and pieces are for.</summary>
public sealed partial class Newcomer
{
    private const long Ruins = 125;

    /// <summary>Nobody climbs for a whole visit, and no other run lasts longer.</summary>
    private const float LongestRun = 180f;

    private bool _hasClimbed;

    private bool VisitContests() => ClimbTower() | JoinRush() | RaidRuins() | StudyAncients();

    /// <summary>As far up as the party gets in a few minutes; between two floors it goes on by itself.</summary>
    private bool ClimbTower()
    {
        if (!IsOpen(ContentIDs.Tower) || _hasClimbed || !IsWorthTrying(ContentIDs.Tower)) return false;
        _hasClimbed = true;
        var floor = Player.BrevansData.TowerLevel;
        SendBest(eDefinePresetType.PresetTower);
        Hud.Hub.OpenPopup(HudPopup.TowerLobbyPopup);
        Pass(SecondsPerScreen);
        Hud.Hub.Get<TowerLobbyPopup>(HudPopup.TowerLobbyPopup).OnClickConfirm();
        Settle();
        Watch(eDefineMapType.Tower);
        // Until it has grown, too, if it was only tired.
        Remember(ContentIDs.Tower, hasWon: false);
        if (Player.BrevansData.TowerLevel > floor) Tell($"floor {Player.BrevansData.TowerLevel - 1} of the tower");
        return true;
    }

    /// <summary>One run of each day is fought, the other one repeats the best so far.</summary>
    private bool JoinRush()
    {
        var rush = Player.BossRushData;
        if (!IsOpen(ContentIDs.BossRush) || !Ask(() => Client.ReqBossRush()) || !rush.IsBossRushStartEnabled()) return false;
        var isFought = false;
        for (var tickets = Player.BrevansData.GetGoods(eDefineGoods.BossRushTicket); tickets > 0; tickets--, isFought = true)
        {
            if (isFought && rush.BossRushBestPhase > 0)
            {
                Pass(SecondsPerScreen);
                if (!Ask(() => Client.ReqBossRushSweep())) break;
                continue;
            }
            SendBest(eDefinePresetType.PresetBossRush);
            if (!Ask(() => Client.ReqBossRushEnter(0))) break;
            Watch(eDefineMapType.BossRush);
        }
        var reached = TableManager.Instance.Group<BossRushScoreRewardDataGroup>()!.FindGroupData(rush.BossRushTable?.ScoreRewardGID ?? 0)?
            .LastOrDefault(step => step.NeedScore <= rush.BossRushWorldScore);
        return (reached?.ID > rush.BossRushScoreRewardTID && Ask(() => Client.ReqBossRushWorldReward(reached.ID))) || isFought;
    }

    private bool RaidRuins()
    {
        if (!IsOpen(Ruins) || !Ask(() => Client.ReqChaosRuinsDetail()) || Player.ChaosRuinData.State == Orv.ChaosRuinData.ClosedState) return false;
        var isFought = false;
        for (var passes = Player.BrevansData.GetGoods(eDefineGoods.ChaosRuinsTicket); passes > 0; passes--, isFought = true)
        {
            SendBest(eDefinePresetType.PresetRuin);
            if (!Ask(() => Client.ReqChaosRuinsEnter(0))) break;
            Watch(eDefineMapType.RuinsOfChaos);
        }
        return isFought;
    }

    /// <summary>A new relic as soon as there are pieces for it; clues go into the lowest one.</summary>
    private bool StudyAncients()
    {
        if (!IsOpen(ContentIDs.AncientRelics)) return false;
        var steps = 0;
        while (TableManager.Instance.Group<AncientRelicGachaCostDataGroup>()!.GetTableByConditionQuantity(Ancients().Count()) is { } price
            && Player.BrevansData.GetGoods(price.GoodsType) >= price.GoodsValue && Ask(() => Client.ReqAncientRelicPickUp(1))) steps++;
        while (Ancients().Where(static relic => relic.ReinforceTable is not null).MinBy(static relic => relic.Level) is { ReinforceTable: { } step } relic
            && step.AncientRelicCost.TrueForAll(static cost => Player.BrevansData.GetGoods(cost.GoodsType) >= cost.GoodsValue) && Ask(() => Client.ReqAncientRelicLevelUp(relic.TID, 1))) steps++;
        if (steps == 0) return false;
        Pass(SecondsPerScreen);
        EventManager.Instance.DispatchEvent(EventType.ApplyRelicStat);
        return true;

        static IEnumerable<AncientRelicData> Ancients() =>
            Player.GetRelicListByType(eDefineRelicType.AncientRelic).OfType<AncientRelicData>().Where(static relic => relic.Level > 0);
    }

    /// <summary>The party of the field goes to the other fights, too.</summary>
    private void SendBest(eDefinePresetType type)
    {
        var party = Player.GetFormationData(type, 0);
        party.SetFormation(Party.ToSlotList());
        Ask(() => Client.ReqSavePreset(type, 0, party.Name, party.ToSlotList()));
    }

    /// <summary>Skips what can be skipped, and comes back to the field.</summary>
    private void Watch(eDefineMapType map)
    {
        Travel();
        for (var end = Now + LongestRun; World.MapTable?.MapType == map;)
        {
            var canvas = UIManager.Instance.RootCanvas;
            if (canvas?.GetComponentInChildren<SimulationScene>() is { State: SimulationScene.Phase.Running } scene) scene.EscapeScene();
            if (Now > end && canvas?.GetComponentInChildren<TowerResultPopup>() is { IsActive: true } floor) floor.OnClickClose();
            if (canvas?.GetComponentInChildren<ChaosRuinResultPopup>() is { IsActive: true } result) result.OnClickClose();
            if (Now > end + LongestRun) throw new InvalidOperationException($"There is no way back from {map}.");
            Pass(0.5f);
        }
        Travel();
        Hud.CloseAllPopup();
    }
}
