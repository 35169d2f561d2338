using System.Numerics;
using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Game.View.Characters;
using Combatant = Shared.Actor.Character;

namespace Orv;

/// <summary>What the figure plays: one animation for each action, and the chained ones of a skill.</summary>
public sealed partial class Character
{
    private const string IdleName = "Idle", MoveName = "Move", AppearName = "Appear", DeathName = "Death", StiffName = "Stiff", CheerName = "Victory";

    /// <summary>Animations that follow the running one; with a time above 0 they loop for so many seconds.</summary>
    private readonly Queue<(string Name, float Time)> _reserveAnimations = [];

    /// <summary>Whose events are heard; the child "Skeleton" may come with its own.</summary>
    private FigurePlayer? _heardPlayer;

    private string _animationName = "";
    private float _skeletonTimeScale = 1f;
    private Routine? _nextAnimationRoutine;
    private int _animationCompleteCount;

    /// <summary>It has begun to appear, or had no need to.</summary>
    public bool Appeared { get; private set; }

    public CharacterActionType ActionType { get; private set; } = CharacterActionType.None;

    public bool IsSkeletonAnimationPlaying => Skeleton?.Player is { IsPlaying: true };

    public bool IsAnimationActionRunning(CharacterActionType type) => ActionType == type && IsSkeletonAnimationPlaying;

    /// <summary>How often the animation of the action has come to its end; 0 during another action.</summary>
    public int GetAnimationCompleteCount(CharacterActionType type) => ActionType == type ? _animationCompleteCount : 0;

    /// <summary>Begins an action.</summary>
    /// <param name="name">The animation of attacks and stuns; all other actions have their own.</param>
    /// <param name="forced">Begins anew even while the same action plays.</param>
    public void PlaySkeletonAnimation(CharacterActionType type, string name = "", bool loop = false, bool forced = false)
    {
        if (!forced && IsAnimationActionRunning(type)) return;
        ActionType = type;
        ClearReservedAnimations();
        switch (type)
        {
            case CharacterActionType.Begin:
                // Who has nothing left to fight may be glad of it.
                PlaySkeletonAnimation(IsMyHero && World.MapCleared ? CheerName : IdleName, loop: true);
                break;
            case CharacterActionType.Patrol or CharacterActionType.Chase or CharacterActionType.Return or CharacterActionType.Move:
                PlaySkeletonAnimation(MoveName, loop: true);
                break;
            case CharacterActionType.Appear:
                Appeared = true;
                PlaySkeletonAnimation(AppearName, loop);
                break;
            case CharacterActionType.Die:
                HeroData?.SetStatus(eHeroStatus.Death);
                DisableBehavior();
                PlaySkeletonAnimation(DeathName, loop);
                break;
            case CharacterActionType.Stiff:
                PlaySkeletonAnimation(StiffName, loop);
                break;
            case CharacterActionType.Victory:
                PlaySkeletonAnimation(CheerName, loop);
                break;
            default:
                PlaySkeletonAnimation(name, loop);
                break;
        }
    }

    /// <summary>Plays an animation by name; a figure that lacks it idles once.</summary>
    public void PlaySkeletonAnimation(string name, bool loop)
    {
        _animationCompleteCount = 0;
        _animationName = name;
        SetSkeletonTimeScale(1f);
        if (Skeleton?.Player is { } player)
        {
            // Crowds that start together shouldn't breathe together.
            var from = loop && name == IdleName ? Characters.Random.NextSingle() * GetAnimationTime(name) : 0f;
            player.Play(name, loop, from);
            if (player.Figure.FindClip(name) is null) _animationName = IdleName;
        }
        SetDrawOrder();
    }

    public void ReserveSkeletonAnimation(string name, float loopTime) => _reserveAnimations.Enqueue((name, loopTime));

    public void PlayReservedAnimation()
    {
        if (!_reserveAnimations.TryDequeue(out var next)) return;
        PlaySkeletonAnimation(next.Name, loop: next.Time > 0f);
        _nextAnimationRoutine = next.Time > 0f && _reserveAnimations.Count > 0 ? StartRoutine(PlayNextAnimation(next.Time)) : null;
    }

    /// <summary>Shows an animation without acting.</summary>
    public void PlaySkeletonAnimationOnEditor(string name)
    {
        SetSkeletonTimeScale(1f);
        if (HasSkeletonAnimation(name)) Skeleton!.Player!.Play(name, loops: true);
    }

    public void PauseSkeletonAnimation() => SetSkeletonSpeed(0f);

    public void ResumeSkeletonAnimation() => SetSkeletonSpeed(_skeletonTimeScale);

    public void AnimationStop() => SetEntrySpeed(0f);

    public void AnimationResume() => SetEntrySpeed(1f);

    public bool IsAnimationStop() => Skeleton?.Player?.Entry is { Speed: <= 0f };

    /// <summary>For crowds: the figure moves on every second frame only.</summary>
    public void OptimizeSkeleton()
    {
        if (Skeleton?.Player is { } player) player.Reduced = true;
    }

    public string GetCurrentAnimationName() => Skeleton?.Player?.Entry?.Clip.Name ?? "";

    public float GetCurrentAnimationPlayTime() => Skeleton?.Player?.Entry?.ClipTime ?? 0f;

    public float GetCurrentAnimationTotalPlayTime() => Skeleton?.Player?.Entry?.Clip.Duration ?? 1f;

    public IReadOnlyList<ClipEvent> GetCurrentAnimationEvents() => Skeleton?.Player?.Entry?.Clip.Events ?? [];

    public void SetAnimationPlayTime(float time)
    {
        if (Skeleton?.Player?.Entry is { } entry) entry.ClipTime = time;
    }

    public IEnumerable<string> GetAnimationNames() => Looks.Of(Runtime).Figures.Clips.Select(static clip => clip.Name);

    public bool HasSkeletonAnimation(string name) => Skeleton?.Player?.Figure.FindClip(name) is not null;

    /// <summary>1 for an animation that the figure lacks.</summary>
    public float GetAnimationTime(string name) => Skeleton?.Player?.Figure.FindClip(name)?.Duration ?? 1f;

    /// <summary>Lets the next battle find it as if it had never acted.</summary>
    public void ResetSkeletonAction()
    {
        Appeared = false;
        _animationCompleteCount = 0;
        ActionType = CharacterActionType.None;
        _animationName = "";
        ClearReservedAnimations();
    }

    public void ResetSkeleton()
    {
        Appeared = false;
        ActionType = CharacterActionType.None;
        _animationName = "";
        if (Skeleton is null) AwakeSkeleton();
        Skeleton?.Player?.Reset();
        Shift = Vector3.Zero;
        SetMaterial(0);
    }

    private void AwakeSkeleton()
    {
        Skeleton ??= Object.Find(SkeletonName)?.GetComponent<Skeleton>();
        if (Skeleton?.Player is not { } player || player == _heardPlayer) return;
        _heardPlayer = player;
        player.Happened += OnSkeletonAnimationEvent;
        player.Completed += OnSkeletonAnimationComplete;
    }

    private void ClearReservedAnimations()
    {
        _reserveAnimations.Clear();
        _nextAnimationRoutine?.Stop();
        _nextAnimationRoutine = null;
    }

    private void SetSkeletonTimeScale(float speed)
    {
        _skeletonTimeScale = speed;
        SetSkeletonSpeed(speed);
    }

    private void SetSkeletonSpeed(float speed)
    {
        if (Skeleton?.Player is { } player) player.Speed = speed;
    }

    private void SetEntrySpeed(float speed)
    {
        if (Skeleton?.Player?.Entry is { } entry) entry.Speed = speed;
    }

    /// <summary>Feet keep step with the walk, and blows with the attack speed.</summary>
    private void UpdateAnimationSpeed() => SetSkeletonTimeScale(ActionType switch
    {
        CharacterActionType.Patrol or CharacterActionType.Chase or CharacterActionType.Return or CharacterActionType.Move => GetWalkSpeedRatio(),
        CharacterActionType.Attack => GetAttackSpeedRatio(),
        _ => 1f,
    });

    private float GetWalkSpeedRatio()
    {
        var walker = IsPet ? FollowTarget : this;
        var usual = walker?.GetSrcStat_Lv1(eDefineStatType.MoveSpeed) ?? 1f;
        return usual > 0f ? NavMeshSpeed / usual : 1f;
    }

    private float GetAttackSpeedRatio() => Combatant.GetAttackSpeed(GetStat(eDefineStatType.AttackSpeed), Core.Percentage);

    private void OnSkeletonAnimationComplete(PlayEntry entry)
    {
        if (entry.Clip != Skeleton!.Player!.Figure.FindClip(_animationName)) return;
        _animationCompleteCount++;
        var isDown = ActionType == CharacterActionType.Die;
        if (isDown) DieCharacter();
        if (_reserveAnimations.Count > 0 && _nextAnimationRoutine is not { IsDone: false }) PlayReservedAnimation();
        else if (!IsSkeletonAnimationPlaying) EndAction(isDown);
    }

    /// <summary>Does nothing until the next decision. Who still stands goes on breathing.</summary>
    private void EndAction(bool isDown)
    {
        ActionType = CharacterActionType.None;
        if (!isDown) Skeleton!.Player!.Play(IdleName, loops: true);
    }

    private IEnumerator<Wait> PlayNextAnimation(float waitTime)
    {
        while (waitTime > 0f)
        {
            waitTime -= Clock.Delta * GetAttackSpeedRatio();
            yield return Wait.NextFrame;
        }
        PlayReservedAnimation();
    }
}
