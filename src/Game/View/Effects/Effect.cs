using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Pools;
using Shared.StaticData;

namespace Honeymoor.Game.View.Effects;

/// <summary>An effect of the battle. It goes back to its pool by itself once it has played.</summary>
public sealed class Effect : BaseObject
{
    private EffectVisual? _visual;
    private Skeleton? _skeleton;
    private string _boneName = "";

    /// <summary>Counts whom it has served, since a pool hands it out again and again.</summary>
    internal int Turn { get; private set; }

    public TableEffect? EffectTable => Table as TableEffect;

    public override void SetTable(StaticInfoBase? table)
    {
        base.SetTable(table);
        if (table is TableEffect effect) _visual?.Play(effect.Loop);
    }

    /// <summary>Goes on until its owner gives it back.</summary>
    public void SetLoop() => _visual?.Play(loops: true);

    public void SetDirection(bool right)
    {
        if (_visual?.Player is { } player) player.FacesRight = right;
    }

    /// <summary>Hangs the effect on a bone of a figure; without a figure it stays where it was placed.</summary>
    /// <param name="flip">The effect turns with the figure.</param>
    public void FollowBone(Skeleton? skeleton, string boneName, bool flip)
    {
        (_skeleton, _boneName) = (skeleton, boneName);
        if (flip && skeleton?.Player is { } figure) SetDirection(figure.FacesRight);
        PlaceOnBone();
    }

    public override void SetPause(bool pause)
    {
        base.SetPause(pause);
        if (_visual is not null) _visual.IsPaused = pause;
    }

    public override void ResetData()
    {
        base.ResetData();
        Turn++;
        _skeleton = null;
        _visual?.Play(loops: false);
        if (_visual is not null) _visual.Offset = default;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _visual = Object.GetComponent<EffectVisual>();
    }

    protected override void OnFrame()
    {
        if (_visual is not { IsAlive: true }) ResourceManager.Instance.EffectPool.ReturnResourceByName(this);
        else PlaceOnBone();
    }

    private void PlaceOnBone()
    {
        if (_visual is not null && _skeleton?.Player is { } figure && figure.TryPoint(_boneName, out var place)) _visual.Offset = place;
    }
}
