using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.View.Maps;

/// <summary>What some maps play when the player sees them for the first time.</summary>
public sealed partial class FieldMap
{
    private const string SoundEvent = "Sound", IdleAnimation = "Idle";

    /// <summary>The entry event has ended, or there is none.</summary>
    public event Action? OnEntryEventComplete;

    /// <summary>Where the camera looks meanwhile.</summary>
    public SceneObject? EntryEventTargetPoint { get; init; }

    public Skeleton? EntryEventSkeleton { get; init; }

    public string EntryEventAnimationName { get; init; } = "";

    /// <summary>Whether there is an event to play. A figure that doesn't know its animation stands idle.</summary>
    public bool CheckEntryEventCondition()
    {
        if (EntryEventTargetPoint is null || EntryEventSkeleton?.Player is not { } player) return false;
        if (EntryEventAnimationName.Length > 0 && player.Figure.FindClip(EntryEventAnimationName) is not null) return true;
        player.Play(IdleAnimation);
        return false;
    }

    /// <summary>Shows the figure of the event, or hides it and lets the game begin.</summary>
    public void OnEntryEventEnabled(bool enabled)
    {
        if (EntryEventSkeleton is null) return;
        EntryEventSkeleton.Object.SetActive(enabled);
        if (!enabled) OnEntryEventComplete?.Invoke();
    }

    public void PlayEntryEvent()
    {
        if (EntryEventSkeleton?.Player is not { } player || EntryEventTargetPoint is not { } target) return;
        player.Reset();
        player.Completed -= OnEntryAnimationComplete;
        player.Completed += OnEntryAnimationComplete;
        player.Happened -= OnSkeletonAnimationEvent;
        player.Happened += OnSkeletonAnimationEvent;
        player.Play(EntryEventAnimationName);
        var camera = CameraManager.Instance;
        camera.StopSequence();
        camera.ResetFollowTarget();
        camera.SetCameraEnabled(false);
        if (ChosenCamera is { } view) camera.SetCameraPosition(view, target.Position);
        World.WorldBendPivot = target;
        SetBackgroundPosition(target.Position);
    }

    private void OnEntryAnimationComplete(PlayEntry entry)
    {
        if (entry.Clip.Name != EntryEventAnimationName) return;
        EntryEventSkeleton?.Player?.Play(IdleAnimation);
        OnEntryEventComplete?.Invoke();
    }

    private void OnSkeletonAnimationEvent(PlayEntry entry, ClipEvent happening)
    {
        if (happening.Name == SoundEvent) SoundManager.Instance.PlayEffect(happening.Text, position: EntryEventSkeleton!.Object.Position);
    }
}
