using Honeymoor.Game.View.Pools;

namespace Honeymoor.Game.View.Effects;

/// <summary>
/// An effect as its owner keeps it. One that has played to its end went back to the pool by itself and may serve somebody else
/// by now, so its owner ends it only while it is still the same showing.
/// </summary>
internal readonly struct ShownEffect(Effect? effect)
{
    private readonly int _turn = effect?.Turn ?? 0;

    public void End()
    {
        if (effect.Exists() && effect.Turn == _turn) ResourceManager.Instance.EffectPool.ReturnResourceByName(effect);
    }
}
