/*
 * Replays a boss rush run from the command list that the server's data supplies. Commands drive
 * the phases: a spawn command starts the next one, and the characters that follow get their views
 * out of sight. Interrupts then holds the battle while the widget's timers run through cheer, walk
 * and appearance, after which the lords are shown in the gauge and the battle goes on. The widget
 * holds the phase number and all these timers, so the scene asks it for the current step. At the
 * end either the reward popup or the game over popup opens.
 */
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Modes.Dungeon.Tower;
using Honeymoor.Game.Service;
using Honeymoor.Game.View.Maps;
using Orv;
using Shared;
using Shared.Command;
using Shared.Util;
using Combatant = Shared.Actor.Character;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>
/// Shows a run against the queue of lords, which the server has fought. Between two of them the party cheers and walks on, while
/// the battle and its clock stand still.
/// </summary>
public sealed class BossRushScene : BossScene
{
    private readonly Control _popups = new("Popups");
    private readonly BossRushWidget _widget;
    private readonly BossAppearAnimator _startBanner = new();
    private readonly BossRushResultPopup _resultPopup = new();
    private readonly GameOverPopup _gameOverPopup = new();
    private MovingWalk? _movingWalk;

    public BossRushScene()
    {
        _widget = new BossRushWidget(_popups) { Scene = this };
    }

    protected override BossWidget BossHud => _widget;

    protected override IReadOnlyList<BasePopup> Results => [_resultPopup, _gameOverPopup, _widget.QuitPopup];

    /// <summary>Whoever stands at the end; time helps the lords.</summary>
    protected override TeamType WinTeam => IsWon && IsPartyStanding ? MyTeam : EnemyTeam;

    private static BossRushData Rush => Player.BossRushData;

    /// <summary>One lord is enough.</summary>
    private bool IsWon => _widget.Phase > 1 || Battle?.GetWinTeam() == MyTeam;

    protected override Control CreateLayout()
    {
        // By hand or by itself.
        _popups.Place(_resultPopup).OnCloseStarted += static () => Player.ExitBossRush(mapLoadReserved: true);
        _popups.Place(_gameOverPopup);
        return new Control("Boss rush") { Children = [_widget.AsControl(), _startBanner.AsControl(), _popups] };
    }

    protected override void Begin(BaseMap map, TableMap row)
    {
        // Fetched before the base begins. It may be null on a map without moving ground, which the
        // frame handler allows for.
        _movingWalk = map.Object.GetComponent<MovingWalk>();
        base.Begin(map, row);
    }

    protected override Context CreateBattle(TableMap row)
    {
        // Puts the widget back to its starting phase before the replay exists, as the commands
        // count on from there.
        _widget.ResetPhase();
        var area = Rush.BossRushTable is { } rush
            ? new Rect(rush.LocationLimitValue_Y_Max, rush.LocationLimitValue_Y_Min, rush.LocationLimitValue_X_Min, rush.LocationLimitValue_X_Max)
            : default;
        return CreateReplay(area, Rush.CommandList);
    }

    /// <summary>The gauge above stands for a lord's health. The next one stays out of sight until the party has come to him.</summary>
    protected override Character? CreateCharacter(Combatant combatant)
    {
        var view = base.CreateCharacter(combatant);
        if (combatant.Team == MyTeam) return view;
        view?.HideHud();
        // During the pause between phases a new lord is made inactive at once; Meet makes him
        // visible when the walk is over.
        if (_widget.PhasePreparing) view?.Object.SetActive(false);
        return view;
    }

    protected override void OnCommand(ICommand command)
    {
        switch (command)
        {
            // While skipping, the phase is just counted: no cheer, no walk and no views, since
            // nobody would see them.
            case BossSpawnCommand when _widget.SkipProcessing:
                _widget.AddPhase();
                break;
            case BossSpawnCommand:
                // Comes first so that the widget is already preparing when the next lords arrive,
                // which makes CreateCharacter hide them and Interrupts hold the battle.
                _widget.SetNextPhase();
                LayDownFallen();
                PlayVictoryAnimation(MyTeam);
                ResourceManager.Instance.ReturnViewResources(character: false);
                break;
            // The lords of the first phase get their figures with the party.
            case InitCharacterCommand { Serial: var serial } when _widget.PhasePreparing && !_widget.SkipProcessing && Battle?.GetCharacter(serial) is { } lord:
                CreateCharacter(lord);
                break;
        }
    }

    protected override IEnumerator<Wait> Present()
    {
        yield return Wait.For(base.Present());
        // The banner follows the base's presentation and is left out when the phase has no lord.
        // The last wait keeps the start back until it has gone.
        if (BossRushQueue.FindLord(_widget.Phase) is not { } lord) yield break;
        _startBanner.SetData(lord.ID, "UI_Common_BossRush_1", BossRushQueue.NameOf(_widget.Phase));
        _startBanner.PlayAnimation();
        yield return Wait.Until(() => !_startBanner.IsShown);
    }

    protected override void OnBegun()
    {
        base.OnBegun();
        ShowLords();
    }

    /// <summary>The way to the next lord: a cheer, a walk on moving ground, and there he is.</summary>
    protected override bool Interrupts(float seconds)
    {
        // True holds the battle, false lets it run. The timers are used up in order: victory, then
        // move. With both at zero and no appear time set, Meet runs for one call and sets that
        // time, so later calls take the last branch until ShowLords ends it.
        if (!_widget.PhasePreparing) return false;
        if (_widget.PhaseVictoryTime > 0f)
        {
            if (_widget.UpdatePhaseVictoryTime(seconds)) Walk();
        }
        else if (_widget.PhaseMoveTime > 0f) _widget.UpdatePhaseMoveTime(seconds);
        else if (_widget.PhaseAppearTime <= 0f) Meet();
        else if (_widget.UpdatePhaseAppearTime(seconds)) ShowLords();
        return true;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // The ground moves by the frame's clock because the battle itself stands still. It stops
        // with a pause and is left out while skipping.
        if (_widget.IsWalking && !World.Pause && !_widget.SkipProcessing) _movingWalk?.UpdateTile(Clock.Delta);
    }

    protected override void OnOver() => _widget.SetBossHpGaugeEnabled(false);

    /// <summary>
    /// Reaching a second phase means that a lord has fallen, so a party that falls in phase 3 still
    /// gets the reward popup, although WinTeam names the lords. Without such a success the game
    /// over popup opens.
    /// </summary>
    protected override void ShowResult()
    {
        if (IsWon)
        {
            _resultPopup.SetReward(Rush.rewardData);
            _resultPopup.OpenPopup();
            return;
        }
        // A party that is still standing without a win can have lost to time alone; otherwise it
        // fell. The log and the popup both use this answer.
        var isTimeOver = IsPartyStanding;
        ZED5Manager.Instance.SendDungeonFailGameLog(
            Rush.BossRushTable?.ID ?? 0, _widget.Phase, (int)(isTimeOver ? TowerEnd.TimeOut : TowerEnd.PartyFell));
        _gameOverPopup.OpenPopup(isTimeOver);
    }

    private void Walk()
    {
        // Fallen or hidden heroes are passed over, so they do not get up for the walk.
        foreach (var hero in Party.Where(static hero => hero.Object.IsActive && hero.IsAlive()))
        {
            // A point two units to the right of the hero, so that each one looks the way the
            // ground suggests they go.
            hero.SetLastDirection(hero.Position + new System.Numerics.Vector3(2f, 0f, 0f));
            hero.SetFaceDirection(right: true, forced: false);
            hero.SetSpeed(hero.GetStat(eDefineStatType.MoveSpeed));
            hero.PlaySkeletonAnimation(CharacterActionType.Move);
        }
    }

    private void Meet()
    {
        // Ends the walk: the living party goes back to a looping idle, and the living lords,
        // hidden since their creation, are activated before their appearance is played.
        foreach (var view in Views.Where(static view => view.IsAlive()))
        {
            if (view.IsSameTeam(MyTeam))
            {
                view.PlaySkeletonAnimation(CharacterActionType.Idle, loop: true);
                continue;
            }
            view.Object.SetActive(true);
            Appear(view);
            // Sets the lord's skill cooldowns as he arrives, by the same constant that the arena
            // uses; a view without a simulated character is passed over.
            view.SimulationCharacter?.ResetSkillCooltime(Constants.ArenaSkillDelayPercentage);
        }
        // Must be set here, or Interrupts would find no appear time on its next call and run Meet
        // again.
        _widget.SetPhaseAppearTime();
    }

    private void ShowLords()
    {
        var lords = Views.Where(static view => !view.IsSameTeam(MyTeam) && view.IsAlive()).ToList();
        _widget.SetPhaseName();
        _widget.UpdateEnemyPower(lords);
        // Name and power are updated even without a living lord, but the gauge keeps its former
        // fighters then.
        if (lords.Count > 0) _widget.SetBossHpGauge(lords);
    }
}
