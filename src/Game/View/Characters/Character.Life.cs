using Honeymoor.Engine.Behaviour;
using Honeymoor.Game.View.Behaviour;
using Honeymoor.Game.View.Hud;
using Honeymoor.Game.View.Pools;

namespace Orv;

/// <summary>Coming into the world, standing still in it, and going back to the pool.</summary>
public sealed partial class Character
{
    /// <summary>Below an object of this name stand copies that only look like characters.</summary>
    private const string DummiesName = "Dummies";

    private const string HudName = "Hud", SkeletonName = "Skeleton";

    private BehaviourTree? _behaviorTree;
    private Routine? _treeDisable;

    public override void ResetData()
    {
        SetHeroData(null);
        Characters.RemoveMyHero(this);
        Characters.RemoveMonster(this);
        Characters.RemoveNpc(this);
        ReleaseActor();
        base.ResetData();
        ResetTarget();
        ResetStat();
        ResetSkeleton();
        ResetNavMesh();
        ResetFormation();
        ResetBehaviorTree();
        ResetSkill();
        ResetState();
    }

    /// <summary>Goes back to where it came from.</summary>
    public void ReturnCharacterResource()
    {
        ReturnResource();
        if (SpawnPoint is { } point && point.Exists()) point.ResetCharacter(this);
        else ResourceManager.Instance.CharacterPool.ReturnResourceByName(this);
    }

    /// <summary>Who plays a part in the scene for which the world holds still goes on playing it, but walks nowhere.</summary>
    public override void SetPause(bool pause)
    {
        base.SetPause(pause);
        var running = !pause || SemiPaused;
        SetSkeletonSpeed(running ? _skeletonTimeScale : 0f);
        if (_navMeshAgent is { } agent) agent.Speed = pause ? 0f : NavMeshSpeed;
        if (SimulationCharacter is { } combatant) combatant.Paused = pause;
        if (_behaviorTree is null) return;
        if (running && !DataManager.Instance.SimulationPlaying) EnableBehavior();
        else DisableBehavior();
    }

    /// <summary>From the next step on the character decides for itself.</summary>
    public void EnableBehavior()
    {
        if (!Object.IsActive || _behaviorTree is not { } tree) return;
        _treeDisable?.Stop();
        tree.Enabled = true;
        Characters.Behaviors.Add(tree);
    }

    /// <summary>Ends the deciding; a task that is under way is first finished.</summary>
    public void DisableBehavior()
    {
        if (_behaviorTree is not { } tree) return;
        if (!Object.IsActive || !tree.Enabled || tree.LastResult != BehaviourResult.Running) tree.Enabled = false;
        else if (_treeDisable is not { IsDone: false }) _treeDisable = StartRoutine(WaitRunningDisable(tree));
    }

    public void ResetBehaviorTree()
    {
        if (_behaviorTree is null) AwakeBehaviorTree();
        DisableBehavior();
    }

    protected override void OnCreated()
    {
        if (Object.Parent?.Name == DummiesName) return;
        base.OnCreated();
        AwakeStat();
        AwakeSkeleton();
        AwakeNavMesh();
        AwakeBehaviorTree();
    }

    protected override void OnEnabled() => _hudActiveRoutine = StartRoutine(HudActiveRoutine());

    protected override void OnDisabled() => _hudActiveRoutine?.Stop();

    protected override void OnFrame()
    {
        if (World.Pause) return;
        UpdateAnimationSpeed();
        var reached = HasNavMeshReached();
        UpdateNavMesh(reached);
        UpdateDirection(reached);
    }

    protected override void OnLateFrame()
    {
        if (!World.Pause) SetDrawOrder();
    }

    private static IEnumerator<Wait> WaitRunningDisable(BehaviourTree tree)
    {
        while (tree.LastResult == BehaviourResult.Running) yield return Wait.NextFrame;
        tree.Enabled = false;
    }

    private void AwakeStat()
    {
        Hud = Object.Find(HudName)?.GetComponent<CharacterHud>();
        if (Hud is { } hud) hud.Character = this;
    }

    private void AwakeBehaviorTree()
    {
        _behaviorTree = GetComponent<BehaviourTree>();
        if (_behaviorTree is null || Runtime.Services.Find<ICheats>() is not { IsEffectViewerMode: true }) return;
        _behaviorTree.Root = CharacterTree.CreateEffectViewer();
        EnableBehavior();
    }
}
