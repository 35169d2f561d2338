/*
 * Handles the server's refusals in `AnsNak`. It first works out which request was refused and
 * stops waiting for its answer. `FreeLocks` then undoes by request name what that request had held
 * back, and `React` decides by error code what the player sees or what is asked next. The two are
 * independent: an unknown request still gets its reaction, and a code without a message still
 * frees its locks. `FreeAllLocks` does the freeing for many requests at once when a connection is
 * lost.
 */
namespace Network;

/// <summary>What follows when the server refuses a request.</summary>
public sealed partial class Client
{
    private void AnsNak(AnsNak message)
    {
        // The server may leave the name out; some codes tell it all the same.
        var request = message.Type.Length > 0 ? message.Type : FindRefusedRequest(message.Error);
        // Only a refusal of the very request that is being waited for ends the wait; a refusal of
        // another one leaves it standing.
        if (request.Length > 0 && LastSendedPacketType is { } waiting && waiting.Name == request)
        {
            LastSendedPacketType = null;
            // The action is filed under the answer's type, not the request's. If it stayed, a
            // later answer of that type could run it for a request that was refused.
            _packetAnsAction.Remove(PacketReceiveTarget[waiting]);
        }
        // Set before the steps below, so whoever is called by their events can already read the
        // code.
        ErrorCode = message.Error;
        if (request == nameof(Common.ReqDrop)) TakeBackReport(message.Error);
        CloseRefused(request);
        FreeLocks(request, message.Error);
        React(message.Error);
    }

    /// <summary>
    /// Used only when the server sent no name. The relic codes all lead to the level-up request,
    /// which is enough for `FreeLocks`, since it treats the relic requests alike. An empty result
    /// matches none of its cases.
    /// </summary>
    private static string FindRefusedRequest(eErrorCode error) => error switch
    {
        eErrorCode.IlligalInfluencePriceLevel => nameof(Common.ReqUpgradeInfluence),
        eErrorCode.IlligalQuestReward => nameof(Common.ReqRewardQuest),
        _ when IsRelicError(error) => nameof(Common.ReqRelicLevelUp),
        _ => "",
    };

    /// <summary>
    /// The first test is a range and relies on the numeric order of the enum: a code added between
    /// its two ends counts as a relic error too.
    /// </summary>
    private static bool IsRelicError(eErrorCode error) => error is
        >= eErrorCode.IlligalRelicReinforce and <= eErrorCode.IlligalRelicMaxLevel
        or eErrorCode.IlligalRelicGroupIDOwn or eErrorCode.IlligalAncientRelicFix or eErrorCode.IlligalAncientInitCost;

    /// <summary>The refused request held something back until its answer; none will come.</summary>
    private void FreeLocks(string request, eErrorCode error)
    {
        switch (request)
        {
            case nameof(Common.ReqUseItem):
                IsWaittingUseItemPacket = false;
                break;
            case nameof(Common.ReqAfkPrevReward):
                IsAwayRewardComing = false;
                break;
            case nameof(Common.ReqArenaEnter):
                Raise(EventType.ArenaEnterFailed);
                break;
            // The guard matters because a quick clear sends the same request. Refused while the
            // player is in the field, it must not make them leave anything.
            case nameof(Common.ReqDungeonClear) when World is { MapTable.MapType: eDefineMapType.Dungeon }:
                // No result will come that leads out.
                Player.LeaveDungeon();
                break;
            case nameof(Common.ReqDungeonEnter):
                IsEnteringDungeon = false;
                break;
            // Also holds when there is no world, unlike the next case, which needs one with a
            // called monster.
            case nameof(Common.ReqClearMap) when World is not { IsElsewhere: true }:
                BeginEmptyRankAnew();
                break;
            // `called` is the monster's ID, taken only if it isn't 0. After a database error the
            // same monster is called up at the same level; after any other error the rank starts
            // over without him.
            case nameof(Common.ReqSummonMonsterReward) when World is { IsElsewhere: false, EventMonsterSummonTID: not 0 and var called } world:
                // Nothing has happened for the server: he is still called, and can be beaten again.
                if (error == eErrorCode.DataBaseError) CallUp(called, world.EventMonsterSummonLevel);
                else BeginEmptyRankAnew();
                break;
            case nameof(Common.ReqUpgradeInfluence):
                FreeGold();
                FreeTrainings();
                // Comes after the gold and the trainings are free, so that listeners don't draw
                // them as still locked.
                GameEvents.InfluenceUpdate.Raise(true);
                break;
            case nameof(Common.ReqSaveMastery):
                ForgetSavedMasteries();
                break;
            case nameof(Common.ReqRewardQuest):
                Quests.ResetRewardRequestList();
                break;
            case nameof(Common.ReqMissionCompleteReward) or nameof(Common.ReqRewardMissionAll):
                _claimedBonuses.Clear();
                break;
            case nameof(Common.ReqRewardMail) or nameof(Common.ReqRewardAllMail):
                _claimedMails.Clear();
                break;
            case nameof(Common.ReqFieldNpcInteraction):
                FreeFieldNpcs();
                break;
            case nameof(Common.ReqEnterMap):
                // The banner of the rank that isn't entered goes again.
                GameEvents.MapRankUpdate.Raise(Player.MapID, Player.MapRank);
                break;
            case nameof(Common.ReqHeroAccessoryLevelUp):
                Raise(EventType.AccessoryUpdate);
                break;
            case nameof(Common.ReqRelicLevelUp) or nameof(Common.ReqRelicSell) or nameof(Common.ReqRelicPickUp) or nameof(Common.ReqAncientRelicLevelUp)
                or nameof(Common.ReqAncientRelicPickUp) or nameof(Common.ReqAncientRelicFix) or nameof(Common.ReqAncientRelicInit):
                FreeRelics();
                // Raised once every relic is unlocked, so listeners find none of them held.
                Raise(EventType.RelicReset);
                break;
        }
    }

    /// <summary>Nothing that was asked on an earlier connection is answered any more.</summary>
    private void FreeAllLocks()
    {
        IsWaittingUseItemPacket = false;
        IsEnteringDungeon = false;
        LoseUnanswered();
        Quests.ResetRewardRequestList();
        _claimedBonuses.Clear();
        FreeFieldNpcs();
        FreeTrainings();
        FreeRelics();
        Raise(EventType.RelicReset);
        // Releases the locks on goods together, where a single refused upgrade frees only the
        // gold.
        Player.BrevansData.ClearGoodsLock();
    }

    /// <summary>Whoever stood there was beaten, and no answer leads on.</summary>
    private static void BeginEmptyRankAnew() => FrameworkEvents.MapRankChange.Raise(Player.MapID, Player.MapRank);

    private static void FreeGold() => Player.BrevansData.SetGoodsLock(eDefineGoods.Gold, (-1, true));

    /// <summary>
    /// An asked level of 0 means that no training is awaited for that line. All lines are reset,
    /// not only the refused one.
    /// </summary>
    private static void FreeTrainings()
    {
        foreach (var line in Player.InfluenceDataList.Values.SelectMany(static lines => lines)) line.AskedLevel = 0;
    }

    private static void FreeFieldNpcs()
    {
        foreach (var npc in Player.NpcDataList.Values) npc.ReserveInteractive = false;
    }

    private static void FreeRelics()
    {
        foreach (var relic in Player.RelicDataDictionary.Values) relic.IsLock = false;
    }

    /// <summary>
    /// Looks at the code alone, whatever was asked. The locks are already free when it runs, so the
    /// requests it sends in turn start from a clean state.
    /// </summary>
    private void React(eErrorCode error)
    {
        switch (error)
        {
            case eErrorCode.DuplicateLogin:
                // Coming back would throw the other one out, who would come back as well.
                ReconnectEnabled = false;
                Raise(EventType.DuplicateLogin);
                break;
            case eErrorCode.BlockLogin or eErrorCode.AbuseBlockLogin:
                QuitWithMessage("System_BlockAccount_Title_1", "System_BlockAccount_Desc_1");
                break;
            case eErrorCode.IlligalAuthenticationLogin:
                // The game ends only if no new login can be started.
                if (!LogInAnew()) QuitWithMessage("System_PopupTitle_1", "System_AccountMessage_5");
                break;
            case eErrorCode.IlligalPacketVersion:
                QuitWithMessage("System_Popup_04", "System_Popup_05");
                break;
            case eErrorCode.DuplicateBrevans or eErrorCode.DuplicateBrevansName:
                Raise(EventType.BrevansCreateDuplication);
                break;
            case eErrorCode.ChnageNameLimitTime:
                Raise(EventType.BrevansCreateNameLimitTime);
                break;
            case eErrorCode.IlligalNotRanker:
                // The rankings on screen are out of date if they list somebody who isn't ranked,
                // so both are asked for again.
                ReqRank(Player.RankingMapType);
                ReqTopRanks(Player.RankingMapType);
                ToastMessage.Show("UI_RankInfoMessage_1");
                break;
            case eErrorCode.AbuseOTPLogin:
                Raise(EventType.OTP);
                ShowError(error);
                break;
            case eErrorCode.PresetDuplicateTID or eErrorCode.PresetIllialTID or eErrorCode.PresetCountErr:
                // The server didn't accept the preset, so its own version is fetched.
                ReqPreset();
                break;
            case eErrorCode.IlligalCarnivalExpireTime:
                ToastMessage.Show("UI_HeroEvent_Text_3");
                Raise(EventType.CarnivalEventExpired);
                break;
            case eErrorCode.IlligalMapDailyRewardTime:
                ToastMessage.Show("UI_StageDailyReward_Message_1");
                Raise(EventType.Ranking_ReloadReward);
                break;
            case eErrorCode.IlligalArenaSeasonProceeding:
                ShowArenaSettlement();
                break;
            case eErrorCode.IlligalChaosRuinsSeasonProceeding or eErrorCode.IlligalChaosRuinsSeasonDisable:
                // `AnsNak` ends the wait only for a request it can name. Here it is given up
                // whatever was awaited.
                LastSendedPacketType = null;
                Player.ChaosRuinData.State = Orv.ChaosRuinData.ClosedState;
                break;
            case eErrorCode.IlligalBossrushDisable or eErrorCode.IlligalBossrushResetTime or eErrorCode.IlligalBossrushSeasonDisable:
                Player.BossRushData.BossRushEnabled = false;
                break;
            case eErrorCode.IlligalRouletteNotEnoughGoods:
                ToastMessage.Show("UI_Roulette_PhaseDesc");
                Raise(EventType.GoodsUpdate);
                break;
            // A victory over a called monster that was reported again had been heard.
            case eErrorCode.IlligalQuestReward or eErrorCode.IlligalMapSummonTIDOwn:
                // Nothing is shown: for the quest reward, `FreeLocks` has already reset the list
                // of requested rewards.
                break;
            default:
                // Relic errors stay without a message; `FreeLocks` has unlocked the relics and
                // raised the reset.
                if (!IsRelicError(error)) ShowError(error);
                break;
        }
    }

    private static void ShowError(eErrorCode error) => UIManager.ShowPacketErrorMessage((int)error, showDefaultCode: true);

    /// <summary>The season is being settled: tells how long that still takes.</summary>
    private static void ShowArenaSettlement()
    {
        var now = Player.CurrentServerTime;
        // The constant counts hours from midnight of the server's current day. With 9 as the end
        // and 06:40 as the time, 2 hours and 20 minutes are left.
        var left = now.Date.AddHours(Tables.Constants.ArenaSeasonSettlementEnd) - now;
        // `TotalHours` keeps whole days in the hours, so 25 hours and 10 minutes shows as 25 and
        // 10, not as 1 and 10.
        ToastMessage.ShowText(Texts.Format("UI_Arena_Season_Info_2", (int)left.TotalHours, left.Minutes));
    }
}
