using System.Numerics;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Pools;

namespace Honeymoor.Game.View.Drops;

/// <summary>Something that a monster lost: it pops up, waits on the ground and flies to the leader, or to whoever steps on it first.</summary>
public sealed class DropItem : BaseObject
{
    private const string LootSound = "109";
    private const float TouchRadius = 1.5f;

    // Shares of the flight's time, and the share of its way that lies before the wait.
    private const float Landed = 0.5f, Leaving = 0.85f, Ground = 0.853f;

    /// <summary>The higher, the faster it leaves and so flies: it has to catch up with a leader who runs on.</summary>
    private const float Haste = 6f;

    private SplineTweener? _splineTweener;
    private DropVisual? _visual;

    /// <summary>An arc, two bounces, a wait, and off.</summary>
    public static SceneObject CreateTemplate()
    {
        var made = new SceneObject(DropItemPool.DictKey);
        made.AddComponent(new DropVisual());
        made.AddComponent(new SplineTweener
        {
            WayPoints =
            [
                Vector3.Zero,
                new(1.2f, 8f, 0f),
                new(2.4f, 0f, 0f),
                new(3f, 2.6f, 0f),
                new(3.6f, 0f, 0f),
                new(3.9f, 0.8f, 0f),
                new(4.2f, 0f, 0f),
                new(4.2f, 4f, 0f),
            ],
            Duration = 1.5f,
            Ease = static time => time < Landed
                ? Ground * Ease.Out.At(time / Landed)
                : Ground + (1f - Ground) * MathF.Pow(MathF.Max(0f, (time - Leaving) / (1f - Leaving)), Haste),
        });
        made.AddComponent(new DropItem());
        return made;
    }

    /// <summary>Shows an icon of the look and flies to the leader.</summary>
    public void StartLooting(string icon) => StartLooting(icon, CharacterManager.Instance.MyLeader);

    public void StartLooting(string icon, Orv.Character? target)
    {
        if (_visual is not null) _visual.Icon = icon;
        if (_splineTweener is null) return;
        _splineTweener.ClearEventHandler();
        _splineTweener.OnCompleted += LootDropItem;
        _splineTweener.StartTargeting(target);
    }

    public override void ResetData()
    {
        _splineTweener?.StopTweener(complete: false);
        base.ResetData();
    }

    public override void SetPause(bool pause)
    {
        base.SetPause(pause);
        _splineTweener?.SetPause(pause);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        (_splineTweener, _visual) = (GetComponent<SplineTweener>(), GetComponent<DropVisual>());
    }

    protected override void OnFrame()
    {
        if (_splineTweener is not { Playing: true } || !IsTouched()) return;
        _splineTweener.StopTweener(complete: false);
        LootDropItem(_splineTweener);
    }

    private bool IsTouched()
    {
        var heroes = CharacterManager.Instance.MyHeroList;
        var here = Object.Position;
        for (var i = 0; i < heroes.Count; i++)
        {
            if (heroes[i].Object.IsActive && Vector3.DistanceSquared(heroes[i].Object.Position, here) <= TouchRadius * TouchRadius) return true;
        }
        return false;
    }

    private void LootDropItem(SplineTweener tweener)
    {
        PlayWorldSound(LootSound);
        ResourceManager.Instance.DropItemPool.ReturnResource(this);
    }
}
