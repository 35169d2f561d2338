/*
 * Plays a logged arena match again by running its commands through a simulation and letting
 * figures follow the combatants. OnStart claims the map for this scene, and OnEntered starts
 * StartSimulation, which creates the battle and one figure for each combatant that the pool can
 * serve. After the gathering time _isStart lets OnFixedStep advance the battle, while OnFrame
 * moves the figures in between. Battle and figures are tied together by the combatant's serial,
 * and ExitMap lets go of both.
 */
using System.Globalization;
using Honeymoor.Game.Field;
using Honeymoor.Game.Modes.Competitive.Arena;
using Honeymoor.Game.View.Maps;
using Honeymoor.Game.View.Pools;
using Orv;
using Shared;
using Shared.Command;
using Shared.Simulation;
using Combatant = Shared.Actor.Character;

namespace Honeymoor.Game.DevTools.Scenes;

/// <summary>Shows the latest match of the arena from its log on the player's present map, with nothing over it.</summary>
public sealed class SimulationTestScene : BattleScene
{
    public const string SceneName = "SimulationTestScene";

    /// <summary>So long the figures have to gather.</summary>
    private const float GatherSeconds = 3f;

    private readonly Dictionary<long, Orv.Character> _characterList = [];
    /// <summary>
    /// Combatants whose death has been shown. They are met again in later steps, and without this
    /// list the animation would start anew each time.
    /// </summary>
    private readonly List<long> _deadSerial = [];
    /// <summary>
    /// Holds the battle still until the figures have gathered; Battle alone is set earlier.
    /// </summary>
    private bool _isStart;

    /// <summary>None before the first match.</summary>
    public Context? Battle { get; private set; }

    /// <summary>By the serials of the combatants.</summary>
    public IReadOnlyDictionary<long, Orv.Character> Characters => _characterList;

    private static ArenaData? ArenaData => DataManager.Instance.ArenaReplayData;

    public override void ExitMap()
    {
        (_isStart, Battle) = (false, null);
        _characterList.Clear();
        base.ExitMap();
    }

    protected override void Begin(BaseMap map, TableMap row)
    {
        map.InitializeMap();
        World.SetSemiPause(false);
        CameraManager.Instance.SetFollowEnabled(false);
        CameraManager.Instance.SetCameraData(MapCameras.Preset(0.86f, GroundView.StartX));
        SoundManager.Instance.PlayMusic("2");
        SetLoadingPopupEnabled(false);
    }

    protected override void OnEntered() => StartRoutine(StartSimulation());

    protected override void OnStart()
    {
        // Whatever map is asked for is shown here, not in the scene that it belongs to.
        World.HeldScene = SceneName;
        // The log moves the figures, so they don't act by themselves.
        DataManager.Instance.SimulationPlaying = true;
        base.OnStart();
        // The map is asked for here only when the game has already started.
        if (GlobalManager.Instance.Started) World.LoadMap(DataManager.Instance.MapID);
    }

    protected override void OnDestroyed()
    {
        if (WorldManager.InstanceOrNone is { } world) world.HeldScene = null;
        base.OnDestroyed();
    }

    protected override void OnFrame()
    {
        if (GlobalManager.Instance.NetworkDisconnected)
        {
            // Leaving the map empties _characterList, so the loop at the end of this frame has no
            // figures to move.
            ExitMap();
            GlobalManager.Instance.GameNetworkDisconnected = true;
            GlobalManager.Instance.LoadScene(GlobalManager.TitleScene);
        }
        base.OnFrame();
        // The share of a fixed step that this frame covers: a frame of 0.01 s with a step of 0.02
        // s gives 0.5.
        foreach (var view in _characterList.Values) view.UpdateSimulationPosition(Clock.Delta / Clock.FixedStep);
    }

    protected override void OnFixedStep()
    {
        if (!_isStart || Battle is not { } battle) return;
        // Goes before the update, while the combatants still stand where the last step left them.
        foreach (var view in _characterList.Values) view.SetSimulationPosition();
        // The battle advances by its own interval in each fixed step, not by the time of the
        // frame.
        battle.Update(Context.UPDATE_INTERVAL);
        foreach (var actor in battle.Characters)
        {
            if (!actor.IsDead || _deadSerial.Contains(actor.Serial)) continue;
            _deadSerial.Add(actor.Serial);
            _characterList.GetValueOrDefault(actor.Serial)?.PlaySkeletonAnimation(CharacterActionType.Die);
        }
    }

    private IEnumerator<Wait> StartSimulation()
    {
        for (var frame = 0; frame < 3; frame++) yield return Wait.NextFrame;
        // Without a logged match the battle gets an empty list of commands.
        var battle = Replay.Create(TableManager.Instance.Context, ArenaScene.Area, ArenaData?.CommandList ?? []);
        // Attached before the battle begins, so that nothing raised during the beginning is
        // missed.
        battle.OnCommandRaised += OnCommandRaised;
        battle.OnWarning += Runtime.Log.Warning;
        Replay.Begin(battle);
        Battle = battle;
        foreach (var actor in battle.Characters)
        {
            CreateCharacter(actor);
            // The combatants take their orders from the log, so their own behaviour is switched
            // off.
            actor.DisableBehavior();
        }
        yield return Wait.RealSeconds(GatherSeconds);
        _deadSerial.Clear();
        _isStart = true;
    }

    private void CreateCharacter(Combatant actor)
    {
        // A combatant without a figure still fights; it is only not seen, which is why lookups by
        // serial allow for none.
        if (ResourceManager.Instance.CharacterPool.GetResourceByTable(actor.Info, actor.Info.Template) is not { } view) return;
        view.SetSimulationCharacter(actor, behaviorDisabled: true);
        actor.SetTransform(view, carryOver: true);
        view.Object.Name = actor.Serial.ToString(CultureInfo.InvariantCulture);
        _characterList[actor.Serial] = view;
    }

    /// <summary>Attacks need no word: the figures hear of them from their combatants.</summary>
    private void OnCommandRaised(ICommand command)
    {
        // A command counts only if everybody it names has a figure. SetTarget with a known fighter
        // but an unknown target matches no case and is passed over.
        switch (command)
        {
            case MoveToTarget { Serial: var serial } when Find(serial) is { } walker:
                walker.SetSpeed(walker.GetStat(eDefineStatType.MoveSpeed));
                walker.PlaySkeletonAnimation(CharacterActionType.Move);
                break;
            case SetTarget { Serial: var serial, TargetSerial: var targetSerial } when Find(serial) is { } fighter && Find(targetSerial) is { } target:
                fighter.SetNextBattleTarget(target);
                fighter.ShowBattleTarget(target);
                break;
        }
    }

    private Orv.Character? Find(long serial) => _characterList.GetValueOrDefault(serial);
}
