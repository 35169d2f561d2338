using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Hud;

/// <summary>Calling bosses, following the fight against them, and what remains to do when it is lost.</summary>
public partial class GameWidget
{
    private const string SummonSound = "10009";
    private const string ReviveTitle = "UI_Hud_Revive_Title";

    private readonly List<IFighter> _bosses = [];
    private readonly List<TargetTracer> _targetTracerList = [];

    private int _shownRequests = -1;

    /// <summary>A boss has appeared, so the edges of the screen point to it.</summary>
    private bool _targetTraceEnabled;

    /// <summary>The party is about to get up again by itself.</summary>
    private Routine? _return;

    /// <summary>Shows the bosses of the present rank that can be called.</summary>
    public void SetBossButton()
    {
        _bossButton.ResetData();
        _bossButton.Object.SetActive(false);
        _eventMonsterButton.ResetData();
        _eventMonsterButton.Object.SetActive(false);
        if (Player.MapRank < 1 || TableManager.Instance.Get<TableMap>(Player.MapID) is null) return;
        if (FindMob(eDefineUnitType.BossMonster) is var boss and not 0)
        {
            _bossButton.Object.SetActive(true);
            _bossButton.SetButtonEnable(true);
            _bossButton.SetData(boss, eDefineUnitType.BossMonster, 0);
        }
        if (FindMob(eDefineUnitType.EventMonster) is var called and not 0)
        {
            _eventMonsterButton.Object.SetActive(true);
            _eventMonsterButton.SetCombat(false);
            RefreshRequests();
            _eventMonsterButton.SetData(called, eDefineUnitType.EventMonster, -1);
        }
    }

    public void UpdateAutoBossSummonStates() => _autoBossButton.Kind = World.IsAutoBossSummon ? ButtonKind.Go : ButtonKind.Violet;

    /// <summary>Calls the boss now, and again at each new rank.</summary>
    public void OnToggleBossAutoSummon()
    {
        World.ChangeAutoBossSummon(!World.IsAutoBossSummon, raiseEvent: false);
        if (World.IsAutoBossSummon) _bossButton.OnClickButton();
        UpdateAutoBossSummonStates();
    }

    /// <summary>Somebody of the party lies on the field.</summary>
    public void RefreshReviveButtonState()
    {
        var anyFallen = false;
        foreach (var heroTID in FieldFormation.HeroDict.Keys) anyFallen |= Fight?.FindMyHero(heroTID) is { } hero && !hero.IsAlive();
        _reviveButton.SetActive(anyFallen);
        if (!anyFallen) CloseQuestion(ReviveTitle);
    }

    public void OnClickRevivalParty() =>
        SystemMessagePopup.Show(SystemMessagePopup.ButtonType.TwoButton, ReviveTitle, "UI_Hud_Revive_Desc", "UI_Hud_Revive", "UI_Common_2")
            ?.AddOnConfirmClicked(ReviveParty);

    private static FormationData FieldFormation => Player.GetFormationData(eDefinePresetType.PresetField, Player.FormationNum);

    private void AddBossReactions()
    {
        On(EventType.GoodsUpdate, _ => RefreshRequests());
        On(EventType.LeaderDeath, _ => OpenGameOver(isTimeOver: false));
        On(EventType.BossMonsterTimeOut, _ => OpenGameOver(isTimeOver: true));
        On(EventType.BossMonsterSpawn, _ =>
        {
            _bossButton.SetButtonEnable(false);
            _bossButton.SetOnOff(false);
            SoundManager.Instance.PlayUISound(SummonSound);
        });
        On(EventType.BossMonsterSpawnedComplete, _ =>
        {
            _bossGauges.ShowBosses();
            _targetTraceEnabled = true;
        });
        On(GameEvents.EventMonsterSpawn, (_, _) =>
        {
            StopAutoBossSummon();
            _right.SetActive(false);
            SoundManager.Instance.PlayUISound(SummonSound);
        });
        On(GameEvents.EventMonsterSpawnedCompelete, (summon, level) => _bossGauges.ShowSummoned(summon, level));
        On(EventType.EventMonsterTimeOut, _ => OpenGameOver(isTimeOver: true));
        On(GameEvents.EventMonsterRewarded, (reward, _, _, isQuick) =>
        {
            if (isQuick)
            {
                FightPopups.ShowQuickReward(this, reward);
                World.News.TakeBack(EventType.EventMonsterRewarded);
            }
            else _bossGauges.HideSummoned();
        });
        On(EventType.Reconnect, _ => StopAutoBossSummon());
    }

    /// <summary>Lets the bell count the requests that are left. Goods change with every kill, these seldom.</summary>
    private void RefreshRequests()
    {
        var left = (int)Player.BrevansData.GetGoods(eDefineGoods.Request);
        if (left == _shownRequests) return;
        _shownRequests = left;
        _eventMonsterButton.SetButtonEnable(left > 0);
        _eventMonsterButton.SetCount(left, TableManager.Instance.Constants.EventSummonCount);
    }

    private void OpenGameOver(bool isTimeOver)
    {
        if (!Player.RankUpCompleted || Hub.IsPopupEnabled(HudPopup.GameOverPopup) || _return is { IsDone: false }) return;
        // A late answer would begin the rank anew while the countdown goes on.
        CloseQuestion(ReviveTitle);
        CloseQuestion(PresetTitle);
        if ((Hub.IsAnyOtherMenuStillOpen() || IsAnyPopupEnabled()) && World.MapTable is { MapType: eDefineMapType.Field })
            _return = StartRoutine(ReturnUnseen(isTimeOver || World.BossRemainTimerEnabled));
        else Hub.Get(HudPopup.GameOverPopup).OpenPopup(isTimeOver);
    }

    /// <summary>Its reason has gone.</summary>
    private static void CloseQuestion(string titleTID)
    {
        if (SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.TwoButton) is { } question && question.Asks(titleTID)) question.ClosePopup();
    }

    /// <summary>Whoever is busy with a menu, letters or anything else isn't disturbed: the party does at once what it would do after the countdown.</summary>
    private static IEnumerator<Wait> ReturnUnseen(bool triesAgain)
    {
        // Whoever tells of the loss may still be at work.
        yield return Wait.NextFrame;
        GameOverPopup.MoveToField(triesAgain ? Player.MapRank : Math.Max(1, Player.MapRank - 1));
    }

    private void StopAutoBossSummon()
    {
        World.ChangeAutoBossSummon(false, raiseEvent: false);
        UpdateAutoBossSummonStates();
    }

    /// <summary>The party begins the rank anew, without calling the boss at once.</summary>
    private void RestartRank()
    {
        StopAutoBossSummon();
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdate);
    }

    private void ReviveParty()
    {
        Client.ReqRevive([.. FieldFormation.HeroDict.Keys.Where(static id => Player.FindHeroData(id)?.GetStatus() == eHeroStatus.Death)]);
        RestartRank();
    }

    /// <summary>Who of a kind belongs to the present rank; 0 for nobody.</summary>
    private static long FindMob(eDefineUnitType type) =>
        TableManager.Instance.Group<RegionRankDataGroup>()?.FindTable(Player.MapID, (short)type, Player.MapRank) is [{ } row, ..] ? row.MobID : 0;

    private void CollectBosses()
    {
        _bosses.Clear();
        Fight?.CollectMonsters(eDefineUnitType.BossMonster, _bosses);
    }

    /// <summary>Points to the living bosses that the player can't see.</summary>
    private void UpdateTargetTracers()
    {
        var used = 0;
        if (_targetTraceEnabled)
        {
            CollectBosses();
            foreach (var boss in _bosses)
            {
                if (boss.IsAlive() && TakeTracer(used).Set(boss.Object)) used++;
            }
        }
        for (; used < _targetTracerList.Count; used++) _targetTracerList[used].SetActive(false);
    }

    private TargetTracer TakeTracer(int index)
    {
        if (index == _targetTracerList.Count)
        {
            var skull = new Image("skull") { Width = 44f, Height = 44f, Anchor = Anchor.Center };
            // A large party is seen from far away, and a boss in the picture is large enough.
            var tracer = new TargetTracer(skull) { SeenFrom = float.MaxValue };
            _targetTracerList.Add(tracer);
            _tracers.Add(tracer);
        }
        return _targetTracerList[index];
    }
}
