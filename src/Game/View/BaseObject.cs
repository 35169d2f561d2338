using System.Numerics;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Effects;
using Honeymoor.Game.View.Pools;
using Shared.StaticData;

namespace Honeymoor.Game.View;

/// <summary>
/// Base of what comes and goes in the world of a battle: it shows a design row, carries effects and sounds along, stands
/// still while the world is paused, and goes back to its pool as clean as it came.
/// </summary>
public abstract class BaseObject : Component, IPooledView
{
    private readonly List<Effect> _attachedEffects = [];

    /// <summary>None while the object waits in its pool.</summary>
    public StaticInfoBase? Table { get; private set; }

    /// <summary>Whatever is attached to the object stands below this one and moves along.</summary>
    public SceneObject? EffectView { get; set; }

    /// <summary>It plays a part in a scene for which the world holds still, so it goes on moving.</summary>
    public bool SemiPaused { get; private set; }

    /// <summary>It has played its part.</summary>
    public bool SemiPausePlayed { get; private set; } = true;

    public virtual void ResetData()
    {
        SetTable(null);
        SetPause(WorldManager.InstanceOrNone is { Pause: true });
        ResetLocalTransform();
        ReturnResource();
    }

    public virtual void SetTable(StaticInfoBase? table) => Table = table;

    /// <summary>An effect that follows the object; none when there is no such effect or effects are switched off.</summary>
    /// <param name="costumeTID">The costume whose variant of the effect shows; 0 for none.</param>
    public virtual Effect? PlayEffect(long id, bool right, long costumeTID) =>
        EffectView is { } anchor ? ResourceManager.Instance.EffectPool.PlayEffect(id, right, anchor.Position, anchor, null, null, costumeTID) : null;

    /// <summary>Stops or goes on. Whether the world is paused, only the world knows; it tells everything in it.</summary>
    public virtual void SetPause(bool pause)
    {
        if (!EffectView.Exists()) return;
        foreach (var effect in AttachedEffects()) effect.SetPause(pause);
        SoundManager.InstanceOrNone?.PauseEffect(pause, EffectView);
    }

    /// <summary>Gives back all that is attached to the object.</summary>
    public virtual void ReturnResource()
    {
        ReturnEffectResources();
        if (EffectView.Exists()) SoundManager.InstanceOrNone?.StopEffect(EffectView);
    }

    public void ReturnEffectResources()
    {
        if (!EffectView.Exists()) return;
        var attached = AttachedEffects();
        for (var i = attached.Count - 1; i >= 0; i--) ResourceManager.Instance.EffectPool.ReturnResourceByName(attached[i]);
        attached.Clear();
    }

    public void ResetLocalTransform() => Object.LocalPosition = Vector3.Zero;

    public void ResetTransform(Vector3 position) => Object.Position = position;

    /// <summary>An effect that stays where the object is now.</summary>
    public Effect? PlayWorldEffect(long id, bool right, long costumeTID) =>
        EffectView is { } anchor ? ResourceManager.Instance.EffectPool.PlayEffect(id, right, anchor.Position, null, null, null, costumeTID) : null;

    public void PlaySound(string id) => SoundManager.Instance.PlayEffect(id, EffectView, checkLeaderPosition: true);

    /// <summary>A sound that stays where the object is now.</summary>
    public void PlayWorldSound(string id) => SoundManager.Instance.PlayEffect(id, position: EffectView?.Position ?? Object.Position, checkLeaderPosition: true);

    public void SetSemiPaused(bool paused)
    {
        SemiPaused = paused;
        SetPause(WorldManager.InstanceOrNone is { Pause: true });
    }

    public void SetSemiPausePlayed(bool played)
    {
        SemiPausePlayed = played;
        if (played) CameraManager.Instance.OnCompleteSequence();
    }

    protected override void OnCreated()
    {
        if (EffectView is not null) return;
        EffectView = new SceneObject("Effects");
        Object.Add(EffectView);
    }

    private List<Effect> AttachedEffects()
    {
        _attachedEffects.Clear();
        EffectView!.CollectComponents(_attachedEffects);
        _attachedEffects.Remove((this as Effect)!);
        return _attachedEffects;
    }
}
