using Honeymoor.Game.Field;
using Honeymoor.Game.View.Maps;
using Shared;
using Shared.Command;
using Shared.Simulation;
using Shared.Util;

namespace Honeymoor.Game.Modes;

/// <summary>
/// Base of the scenes that show a battle of its own: one that the server has fought, from its log, or one that is fought here
/// and now. A mode says which battle that is, what is seen before and after it, and when it is over:
/// <code>
/// protected override Context CreateBattle(TableMap row) => CreateReplay(area, log);
/// protected override void ShowResult() => _resultPopup.OpenPopup();
/// </code>
/// </summary>
public abstract partial class SimulationScene : BattleScene
{
    /// <summary>The player's side, and the one against it.</summary>
    public const TeamType MyTeam = TeamType.Team1, EnemyTeam = TeamType.Team2;

    /// <summary>Seconds between two fixed steps wherever no such battle is shown.</summary>
    private const float UsualStep = 0.1f;

    /// <summary>Figures that are made within one frame, so that none of them takes long.</summary>
    private const int FiguresPerFrame = 3;

    private Routine? _starting;
    private float _remainResultDelay;
    private bool _ceremonyPlayed;

    public enum Phase
    {
        /// <summary>Nobody fights: the battle is being prepared, or its result is shown.</summary>
        Waiting,
        Running,

        /// <summary>The last blow has fallen; the winners cheer.</summary>
        Finishing,
    }

    /// <summary>The battle on view; none before the first one.</summary>
    public Context? Battle { get; private set; }

    public Phase State { get; private set; }

    protected static DataManager Player => DataManager.Instance;

    protected static TableConstant Constants => TableManager.Instance.Constants;

    /// <summary>The screen over the battle.</summary>
    protected abstract SimulationWidget Hud { get; }

    /// <summary>Whom the ceremony is for; none when nobody has won.</summary>
    protected abstract TeamType WinTeam { get; }

    /// <summary>What is seen as the curtain goes; none for everybody.</summary>
    protected virtual CameraAsset? FirstCamera => null;

    /// <summary>The battle has nothing more to show.</summary>
    protected virtual bool IsOver => Battle is not { SavedCommands.Count: > 0 };

    public override void ExitMap()
    {
        ClearBattle();
        base.ExitMap();
    }

    public override void UpdateEvent(EventData data)
    {
        if (data.Type == EventType.HideWidget) Hud.Object.SetActive(!Hud.Object.ActiveSelf);
        else base.UpdateEvent(data);
    }

    /// <summary>A battle that is ready to begin: its first combatants stand in its log or are waiting commands.</summary>
    protected abstract Context CreateBattle(TableMap row);

    /// <summary>The battle is over and the delay has passed.</summary>
    protected abstract void ShowResult();

    /// <summary>Where the fighters of a map can go.</summary>
    internal static Rect AreaOf(TableMap map) => new(
        Top: map.ServerLocationLimitValue_Z_Max, Bottom: map.ServerLocationLimitValue_Z_Min,
        Left: map.ServerLocationLimitValue_X_Min, Right: map.ServerLocationLimitValue_X_Max);

    /// <summary>A battle that follows a log; the log itself stays as it is.</summary>
    protected static Context CreateReplay(Rect area, IEnumerable<ICommand> log) => Replay.Create(TableManager.Instance.Context, area, log);

    /// <summary>What is shown while the figures are being made, and until then hides the ground.</summary>
    protected virtual IEnumerator<Wait> Introduce()
    {
        yield break;
    }

    /// <summary>What is shown once everybody stands in their places: cameras, a banner.</summary>
    protected virtual IEnumerator<Wait> Present()
    {
        yield break;
    }

    /// <summary>Everybody stands there; nobody has moved yet.</summary>
    protected virtual void OnGathered() { }

    /// <summary>The first tick comes with the next step.</summary>
    protected virtual void OnBegun() { }

    /// <summary>After each tick, and once after the last one of a battle that was skipped.</summary>
    protected virtual void OnTicked() { }

    /// <summary>The battle has ended; the ceremony follows.</summary>
    protected virtual void OnOver() { }

    /// <summary>Something else has the stage, such as the way to the next opponents. No tick runs while this says so.</summary>
    /// <param name="seconds">Of one step.</param>
    protected virtual bool Interrupts(float seconds) => false;

    /// <summary>Ends what is shown of a battle. The map stays for the next one.</summary>
    protected virtual void ClearBattle()
    {
        _starting?.Stop();
        State = Phase.Waiting;
        Clock.FixedStep = UsualStep;
        SimulationManager.Instance.Context.Clear();
        CameraManager.Instance.StopSequence();
        CameraManager.Instance.ResetFollowTarget();
        ResourceManager.Instance.ReturnViewResources(character: false);
        SoundManager.Instance.StopEffect();
        ReturnViews();
        Battle = null;
    }

    /// <summary>Shows the next battle on the map that is there.</summary>
    protected void BeginBattle()
    {
        if (MapObject is not { Table: { } row }) return;
        ClearBattle();
        Hud.ResetSkip();
        Hud.ResetAutoCamera();
        Clock.Scale = 1f;
        Clock.FixedStep = Context.UPDATE_INTERVAL;
        SoundManager.Instance.PlayMusic(row.BGM);
        ResetSoundVolume();
        World.SetSemiPause(false);
        World.SemiPausePlayEnabled = true;
        World.ResetData();
        _starting = StartRoutine(Start(row));
    }

    protected override void Begin(BaseMap map, TableMap row)
    {
        map.InitializeMap();
        CameraManager.Instance.SetCameraEnabled(true);
        CameraManager.Instance.SetFollowEnabled(false);
        Hud.SetMapObject(map, isEntered: false);
        BeginBattle();
    }

    protected override void OnStart()
    {
        // The battle moves the figures, so they don't act by themselves.
        Player.SimulationPlaying = true;
        World.Joystick = null;
        base.OnStart();
    }

    protected override void OnDestroyed()
    {
        Clock.FixedStep = UsualStep;
        base.OnDestroyed();
    }

    protected override void OnFixedStep()
    {
        if (Battle is null || World.Pause) return;
        if (Hud.SkipFinished)
        {
            Hud.ResetSkip();
            OnTicked();
            Finish();
        }
        else if (Hud.SkipStarted) RunToEnd(Battle);
        else if (State == Phase.Waiting || Interrupts(Clock.FixedStep)) PlayIdleAnimation();
        else if (State == Phase.Finishing) Celebrate();
        else if (IsOver) End(Battle);
        else
        {
            Tick(Battle);
            PlayIdleAnimation();
        }
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (State == Phase.Waiting || World.Pause) return;
        // One glide takes as long as one step, at any speed.
        foreach (var view in _views.Values) view?.UpdateSimulationPosition(Clock.Delta / Clock.FixedStep);
        Hud.Frame(this);
    }

    private IEnumerator<Wait> Start(TableMap row)
    {
        var introduction = StartRoutine(Introduce());
        if (!introduction.IsDone) SetLoadingPopupEnabled(false);
        try
        {
            yield return Wait.For(Gather(row));
        }
        finally
        {
            // Before there is a camera, nothing but sky would be behind the curtain. Who can't fight must find the way out all the same.
            SetLoadingPopupEnabled(false);
        }
        yield return Wait.Until(() => introduction.IsDone && !IsLoadingPopupEnabled());
        foreach (var view in _views.Values) Appear(view);
        yield return Wait.For(Present());
        yield return Wait.Until(static () => !CameraManager.Instance.SequencePlaying);
        (_remainResultDelay, _ceremonyPlayed) = (0f, false);
        State = Phase.Running;
        OnBegun();
    }

    /// <summary>Makes the battle with its figures, and looks at them.</summary>
    private IEnumerator<Wait> Gather(TableMap row)
    {
        yield return Wait.NextFrame;
        var battle = CreateBattle(row);
        battle.OnCommandRaised += OnCommandRaised;
        battle.OnWarning += Runtime.Log.Warning;
        battle.Start();
        Battle = battle;
        foreach (var combatant in battle.Characters)
        {
            CreateCharacter(combatant);
            if (_views.Count % FiguresPerFrame == 0) yield return Wait.NextFrame;
        }
        battle.ApplyAuraAndPassiveSkills();
        foreach (var combatant in battle.Characters) combatant.ResetSkillCooltime(Constants.ArenaSkillDelayPercentage);
        OnGathered();
        Hud.SetCamera();
        Hud.Frame(this);
        if (FirstCamera is { } first) CameraManager.Instance.SetCameraData(first);
    }

    private void Tick(Context battle)
    {
        foreach (var view in _views.Values) view?.SetSimulationPosition();
        battle.Update(Context.UPDATE_INTERVAL);
        OnTicked();
    }

    /// <summary>One more tick lets the last blows land.</summary>
    private void End(Context battle)
    {
        State = Phase.Finishing;
        Clock.Scale = 1f;
        _remainResultDelay = Constants.ArenaResultPopUpDelay;
        Tick(battle);
        OnOver();
    }

    private void Celebrate()
    {
        if (_ceremonyPlayed) PlayIdleAnimation();
        else
        {
            _ceremonyPlayed = true;
            LayDownFallen();
            PlayVictoryAnimation(WinTeam);
            ResourceManager.Instance.ReturnViewResources(character: false);
        }
        _remainResultDelay -= Clock.FixedStep;
        if (_remainResultDelay <= 0f) Finish();
    }

    /// <summary>Runs what is left of the battle within this step. Nobody sees it, and the result comes when the screen says so.</summary>
    private void RunToEnd(Context battle)
    {
        foreach (var view in _views.Values)
        {
            if (view is not { SimulationCharacter: not null }) continue;
            view.ResetActorInternal();
            view.Object.SetActive(false);
        }
        while (!IsOver) battle.Update(Context.UPDATE_INTERVAL);
        battle.Update(Context.UPDATE_INTERVAL);
        State = Phase.Waiting;
        ResourceManager.Instance.ReturnViewResources(character: false);
        SoundManager.Instance.StopEffect();
        OnOver();
        Hud.OnSkipped();
    }

    private void Finish()
    {
        State = Phase.Waiting;
        ShowResult();
    }
}
