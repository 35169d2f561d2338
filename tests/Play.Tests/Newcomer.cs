using System.Runtime.CompilerServices;
using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Field;
using Network;
using Shared.StaticData;

namespace Honeymoor.Play.Tests;

/// <summary>
/// A new player who does what the guide says, takes every reward, spends what there is and tries each boss that looks
/// beatable. Looking, reading and tapping take the time that they take people.
/// </summary>
/// <param name="runFrame">Runs one frame of the game that lasts so many seconds.</param>
public sealed partial class Newcomer(Action<float> runFrame)
{
    private const float Frame = 0.1f;

    private const float SecondsPerTap = 1f;
    private const float SecondsToRead = 1.5f;
    private const float SecondsPerScreen = 2f;
    private const float SecondsPerHeldStep = 0.03f;
    private const float SecondsPerSummon = 5f;

    /// <summary>Whoever lost to a boss comes back when the party has grown by this much.</summary>
    private const double GrowthBeforeRevenge = 1.08;

    /// <summary>Of the ranks behind the party, so many have to be beaten again for the mission of the bosses.</summary>
    private const int OldBosses = 3;

    private const long Levels = 101;
    private const long Summons = 102;
    private const long Formation = 103;
    private const long Training = 104;
    private const long AutoBoss = 105;
    private const long HeroBanner = 18001;

    /// <summary>By rank, as the banner says when such a lord comes.</summary>
    private static readonly Dictionary<long, eDefineKeyword> StylesThatLordsBlock = new()
    {
        [80] = eDefineKeyword.Keyword_CombatStyle_3,
        [180] = eDefineKeyword.Keyword_CombatStyle_4,
        [240] = eDefineKeyword.Keyword_CombatStyle_2,
    };

    /// <summary>From Epic up. Lords who block their style don't keep them from healing.</summary>
    private static readonly long[] Healers = [1102401, 1102601, 1103101];

    private readonly List<(float Time, string What)> _news = [];
    private readonly HashSet<long> _open = [];
    private double _triedPower;
    private long _triedRank;
    private bool _isLossKnown;
    private bool _hasGoneBack;
    private float _nextVisit;

    /// <summary>Seconds since the start.</summary>
    public float Now { get; private set; }

    /// <summary>Everything that was new to the player: rewards, ranks, heroes, and parts of the game that opened.</summary>
    public IReadOnlyList<(float Time, string What)> News => _news;

    public int SummonCount { get; private set; }

    public int LostFights { get; private set; }

    public int ArenaVictories { get; private set; }

    public int ArenaDefeats { get; private set; }

    /// <summary>The next visit to the screens where heroes grow comes after so many seconds, if the guide doesn't ask for it.</summary>
    public float SecondsBetweenVisits { get; set; } = 20f;

    private static Client Client => NetworkManager.Instance.Client;

    private static DataManager Player => DataManager.Instance;

    private static WorldManager World => WorldManager.Instance;

    private static QuestData? Guide => QuestManager.Instance.FindQuestData(eDefineQuestType.GuideQuest);

    private static GameWidget Hud => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;

    private static FormationData Party => Player.GetFormationData(eDefinePresetType.PresetField, Player.FormationNum);

    private static IEnumerable<HeroData> Heroes => Party.HeroDict.Keys.Select(static hero => Player.FindHeroData(hero)).OfType<HeroData>();

    private static double Power => Player.GetBattlePower(eDefinePresetType.PresetField, Player.FormationNum) ?? 0;

    /// <summary>The party has lost here and isn't strong enough for another try.</summary>
    private bool IsStuck => Player.MaxMapRank == _triedRank && Power < _triedPower * GrowthBeforeRevenge;

    public void PlayUntil(float second)
    {
        while (Now < second)
        {
            if (!Act()) Pass(0.5f);
        }
    }

    /// <summary>Takes what the heroes gathered meanwhile and what yesterday's deeds have earned.</summary>
    public void ComeBack()
    {
        Ask(static () => Client.ReqAfkReward());
        Ask(static () => Client.ReqRewardAllMail());
        (_nextErrands, _nextModes, _hasClimbed, _hasGoneBack) = (0, 0, false, false);
        // A new day, a new try.
        _triedRank = 0;
    }

    /// <summary>Goes to bed: waits for the end of a fight and leaves nobody lying on the field.</summary>
    public void LeaveAlone()
    {
        while (World.BossRemainTimerEnabled || World.Pause || Hud.IsAnyPopupEnabled()) Pass(0.5f);
        HelpUp();
    }

    /// <summary>Does the most urgent thing there is; false when there is nothing but to watch.</summary>
    private bool Act() => Read() || TakeReward() || FollowGuide() || OpenGifts() || Summon() || SendParty() || HelpUp() || Grow() || RunErrands() || VisitModes() || CallBoss();

    private bool Read()
    {
        if (!Hud.IsAnyPopupEnabled()) return false;
        Pass(SecondsToRead);
        Hud.CloseAllPopup();
        // Some wait for a tap of their own.
        foreach (var id in Enum.GetValues<HudPopup>())
        {
            if (Hud.Hub.IsPopupEnabled(id)) Hud.Hub.Get(id).ClosePopup();
        }
        return true;
    }

    private bool TakeReward()
    {
        if (Guide is not { QuestTable: { } row } step || !step.IsCompleteCondition()) return false;
        Pass(SecondsPerTap);
        var id = step.QuestID;
        Earn(() =>
        {
            if (!step.RewardCompleted) step.CheckRewardQuest();
            Settle();
            Pass(SecondsToRead);
            step.SetRewardCompleted();
            return true;
        });
        if (step.QuestID != id) Tell($"reward of step {row.QuestOrder}: {Texts.Find(row.ConditionTID)}");
        return true;
    }

    /// <summary>Small things: a walk, a soup, whatever hangs in a shop window. All else is done where it belongs.</summary>
    private bool FollowGuide()
    {
        if (QuestManager.Instance.OpenGuideStep is not { } step) return false;
        switch (step.ConditionType)
        {
            case eDefineConditionType.MoveCharacter or eDefineConditionType.UseTypeItem:
                Pass(SecondsPerScreen);
                QuestManager.Instance.UpdateQuest(step.ConditionType, step.ConditionID, step.ConditionCount, step.ConditionValue, step.ValueType);
                Settle();
                return true;
            case eDefineConditionType.TouchUI:
                LookUp(step);
                return true;
            case eDefineConditionType.ChallengeArena:
                return FightNeighbour();
            case eDefineConditionType.MissionComplete or eDefineConditionType.ShopBuy or eDefineConditionType.WatchAD or eDefineConditionType.RelicSummon
                or eDefineConditionType.LevelUpArtifact when _followed != step.ConditionType:
                // Once at once, and then whenever it is time for errands.
                _followed = step.ConditionType;
                _nextErrands = 0;
                return false;
            default:
                return false;
        }
    }

    /// <summary>Opens the screen that the guide wants to show, and closes it again.</summary>
    private void LookUp(TableQuest step)
    {
        Hud.CloseAllPopup();
        Hud.OpenGuideQuestShortcut(step.UiMoveType, step.UnLockID);
        Pass(SecondsPerScreen);
        Settle();
        Hud.CloseAllPopup();
    }

    private bool Summon()
    {
        if (!IsOpen(Summons) || FindPrice(HeroBanner) is not { } price) return false;
        var heroes = Player.HeroDataList.Count;
        Draw(price);
        SummonCount += price.GachaCount;
        if (Player.HeroDataList.Count > heroes) Tell($"{Player.HeroDataList.Count - heroes} new heroes");
        return true;
    }

    /// <summary>Ten at once, or one for free.</summary>
    private static TableGachaPrice? FindPrice(long banner) => TableManager.Instance.Group<GachaPriceDataGroup>()?.GetPriceList(banner)?
        .Where(static price => price.PriceGoodsValue > 0 && price.GachaCount is 1 or 10
            && Player.BrevansData.GetGoods(price.PriceGoodsID) >= price.PriceGoodsValue)
        .Where(static price => price.GachaCount == 10 || price.PriceGoodsID == eDefineGoods.FreeGacha_Daily_1)
        .OrderBy(static price => price.Order).FirstOrDefault();

    private void Draw(TableGachaPrice price)
    {
        Pass(SecondsPerScreen);
        Ask(() => Client.ReqGachaPickUp(price.ID));
        Pass(SecondsPerSummon);
    }

    /// <summary>The best that the player has, with one Guard at least, and nobody whom the next lord makes a fool of. No party changes while a boss is there.</summary>
    private bool SendParty()
    {
        if (!IsOpen(Formation) || World.BossRemainTimerEnabled) return false;
        var useless = StylesThatLordsBlock.GetValueOrDefault(Player.MaxMapRank);
        var best = Player.HeroDataList.OrderBy(hero => hero.CharacterTable!.Keyword_CombatStyle == useless && !Healers.Contains(hero.TID))
            .ThenByDescending(static hero => hero.CharacterTable!.Tier).ThenByDescending(static hero => hero.Level).ToList();
        var guard = best.Find(IsGuard);
        var chosen = best.Where(hero => hero != guard).Take(Player.MaxTeamCapacity - (guard is null ? 0 : 1)).Prepend(guard).OfType<HeroData>().ToList();
        if (chosen.Count == 0 || chosen.All(hero => Party.HeroDict.ContainsKey(hero.TID))) return false;
        var constants = TableManager.Instance.Constants;
        var board = new FormationBoard(constants.FormationRowCount * constants.FormationColCount, constants.FormationColCount,
            new Random(1)) { Capacity = Player.MaxTeamCapacity };
        board.Arrange(chosen);
        Pass(SecondsPerScreen);
        board.SaveTo(Party);
        Ask(static () => Client.ReqSavePreset(eDefinePresetType.PresetField, Player.FormationNum, Party.Name, Party.ToSlotList()));
        EventManager.Instance.DispatchEvent(EventType.FormationUpdate);
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdate, Player.MapID, Player.MapRank);
        Tell($"{chosen.Count} heroes go out");
        return true;

        static bool IsGuard(HeroData hero) => hero.CharacterTable!.Keyword_CombatStyle == eDefineKeyword.Keyword_CombatStyle_1;
    }

    /// <summary>The little heart: whoever has fallen comes back, and the rank begins anew.</summary>
    private bool HelpUp()
    {
        var fallen = Heroes.Where(static hero => hero.GetStatus() == eHeroStatus.Death).Select(static hero => hero.TID).ToList();
        if (fallen.Count == 0 || World.BossRemainTimerEnabled || World.Pause) return false;
        Pass(SecondsPerScreen);
        if (!Ask(() => Client.ReqRevive(fallen))) return false;
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdate);
        return true;
    }

    /// <summary>Spends what there is, but turns to the guide as soon as that is satisfied.</summary>
    private bool Grow()
    {
        var isAsked = QuestManager.Instance.OpenGuideStep is { ConditionType: eDefineConditionType.LevelUpHero or eDefineConditionType.LevelUpInfluence
            or eDefineConditionType.AllHeroSum };
        if (!isAsked && Now < _nextVisit) return false;
        _nextVisit = Now + SecondsBetweenVisits;
        // Bitwise, so that all of them are looked after in one visit.
        return RaiseGrades() | RaiseLevels() | Train();
    }

    private bool RaiseGrades()
    {
        var ready = Player.HeroDataList.Where(static hero => hero.IsUpgradable()).Select(static hero => hero.TID).ToList();
        if (ready.Count == 0 || !IsOpen(Levels)) return false;
        Pass(SecondsPerScreen);
        return Ask(() => Client.ReqHeroUpgrade(ready));
    }

    /// <summary>The party grows evenly. What the guide asks of one hero goes first.</summary>
    private bool RaiseLevels()
    {
        if (!IsOpen(Levels) || !Heroes.Any()) return false;
        var wanted = QuestManager.Instance.OpenGuideStep is { ConditionType: eDefineConditionType.LevelUpHero } step ? step.ConditionValue : 0;
        var (steps, asked) = (0, QuestManager.Instance.OpenGuideStep);
        while (QuestManager.Instance.OpenGuideStep == asked)
        {
            var hero = Heroes.MaxBy(static hero => hero.Level)!;
            if (hero.Level >= wanted) hero = Heroes.MinBy(static hero => hero.Level)!;
            if (!CanTeach(hero)) break;
            if (steps++ == 0) Pass(SecondsPerScreen);
            Pass(SecondsPerHeldStep);
            if (!Ask(() => Client.ReqHeroLevelUp(hero.TID))) break;
        }
        // Somebody new learns quickly.
        while (IsAskedFor(eDefineConditionType.LevelUpHero) && Player.HeroDataList.MinBy(static hero => hero.Level) is { } pupil && CanTeach(pupil)
            && Ask(() => Client.ReqHeroLevelUp(pupil.TID))) Pass(SecondsPerHeldStep);
        return steps > 0;
    }

    /// <summary>Whether there is experience for another level.</summary>
    private static bool CanTeach(HeroData hero) =>
        TableManager.Instance.Get<TableHeroTier>((hero.CharacterTable!.Tier + 1) * 1000 + hero.Level)?.HeroExpCost is > 0 and var cost
        && cost <= Player.BrevansData.GetGoods(eDefineGoods.HeroExp);

    /// <summary>Board after board. What the guide asks for goes first, then the cheapest line.</summary>
    private bool Train()
    {
        if (!IsOpen(Training)) return false;
        var wanted = QuestManager.Instance.OpenGuideStep is { ConditionType: eDefineConditionType.LevelUpInfluence } step
            ? (step.ConditionID, step.ValueType)
            : default;
        var (steps, asked) = (0, QuestManager.Instance.OpenGuideStep);
        while (QuestManager.Instance.OpenGuideStep == asked)
        {
            var board = TableManager.Instance.Group<InfluenceDataGroup>()!.SortedList[Player.GetInfluenceCurrentProgressIndex()];
            if (board.UnLockFieldRank > Player.MaxMapRank) break;
            var line = Player.GetInfluenceList(board.ID)!.Where(static line => !line.IsMaxLevel)
                .OrderByDescending(line => (line.TID, (long)line.StatType) == wanted).ThenBy(static line => line.NextCost).FirstOrDefault();
            if (line is null || line.NextCost > Player.BrevansData.GetGoods(eDefineGoods.Gold)) break;
            if (steps++ == 0) Pass(SecondsPerScreen);
            Pass(SecondsPerHeldStep);
            if (!Ask(() => Client.ReqUpgradeInfluence(line.TID, line.StatType, line.Level + 1))) break;
        }
        return steps > 0;
    }

    /// <summary>Whoever lost hunts a rank lower, and goes back up when the party has grown.</summary>
    private bool CallBoss()
    {
        if (World.BossRemainTimerEnabled || World.Pause) return false;
        if (QuestManager.Instance.OpenGuideStep is { ConditionType: eDefineConditionType.KillTypeMonster } && !IsOpen(AutoBoss)) return false;
        if (Player.MaxMapRank == _triedRank)
        {
            if (!_isLossKnown) LostFights++;
            _isLossKnown = true;
            if (IsStuck) return MeetOldBosses();
        }
        Pass(SecondsPerTap);
        if (Player.MapRank < Player.MaxMapRank)
        {
            GoTo(Player.MaxMapRank);
            return true;
        }
        (_triedRank, _triedPower, _isLossKnown) = (Player.MaxMapRank, Power, false);
        if (IsOpen(AutoBoss)) World.ChangeAutoBossSummon(true, raiseEvent: true);
        var bands = TableManager.Instance.Context.Group<RegionRankDataGroup>()?.FindTable(Player.MapID, (short)eDefineUnitType.BossMonster, Player.MapRank);
        if (bands?.Find(static row => row.MobID != 0) is { } boss) EventManager.Instance.DispatchEvent(EventType.BossMonsterSpawn, 0, boss.MobID);
        Pass(SecondsPerScreen);
        return true;
    }

    /// <summary>Bosses that were beaten before count for the mission, too. From one to the next the party goes by itself.</summary>
    private bool MeetOldBosses()
    {
        if (_hasGoneBack || Player.MaxMapRank <= OldBosses || !IsOpen(AutoBoss)
            || !IsAskedFor(eDefineConditionType.KillTypeMonster, (long)eDefineUnitType.BossMonster))
            return false;
        _hasGoneBack = true;
        World.ChangeAutoBossSummon(true, raiseEvent: true);
        GoTo(Player.MaxMapRank - OldBosses);
        return true;
    }

    private void GoTo(long rank)
    {
        EventManager.Instance.DispatchEvent(EventType.MapRankChange, TableManager.Instance.Context.Group<MapDataGroup>()!.GetTableByRegionRank(rank)!.ID, rank);
        Pass(SecondsPerScreen + SecondsToRead);
    }

    /// <summary>Whether a mission of today still waits for it.</summary>
    private static bool IsAskedFor(eDefineConditionType type, long id = 0) => IsOpen(Missions)
        && (QuestManager.Instance.FindQuestDataList(eDefineQuestType.DailyMission) ?? [])
            .Exists(mission => mission.QuestTable is { } row && row.ConditionType == type && (id == 0 || row.ConditionID == id) && !mission.IsCompleteCondition());

    private static bool IsOpen(long content) => !Player.CheckBlockCondition(TableManager.Instance.Get<TableContentUnLock>(content));

    private bool Ask(Func<bool> request, [CallerMemberName] string source = "")
    {
        if (!Client.IsIdle) Settle();
        return Earn(
            () =>
            {
                var isSent = request();
                Settle();
                return isSent;
            },
            source);
    }

    private void Settle()
    {
        do Pass(Frame);
        while (!Client.IsIdle);
    }

    private void Pass(float seconds)
    {
        var rank = Player.MaxMapRank;
        var hasGold = Player.BrevansData.GetGoods(eDefineGoods.Gold) > 0;
        for (var left = seconds; left > Frame / 2; left -= Frame)
        {
            runFrame(Frame);
            CountIncome();
        }
        Now += seconds;
        if (Player.MaxMapRank > rank) Tell($"rank {Player.MaxMapRank}");
        if (_news.Count == 0 && !hasGold && Player.BrevansData.GetGoods(eDefineGoods.Gold) > 0) Tell("the first monster falls");
        foreach (var content in TableManager.Instance.Rows<TableContentUnLock>())
        {
            if (!Player.CheckBlockCondition(content) && _open.Add(content.ID)) Tell($"{Texts.Find(content.UnLockContentsName)} opens");
        }
    }

    private void Tell(string what) => _news.Add((Now, what));
}
