using Honeymoor.Game.View.Effects;

namespace Orv;

/// <summary>In which layer the character is seen, and how.</summary>
public sealed partial class Character
{
    public const ulong CHARACTER_LAYER_MASK = 1ul << CharacterLayer;
    public const ulong MONSTER_LAYER_MASK = 1ul << MonsterLayer;

    private const int CharacterLayer = 6, MonsterLayer = 7, StealthLayer = 8;
    private const int SortingOrder = EffectVisual.FigureOrder;

    /// <summary>Nobody should see it.</summary>
    public bool IsReversedDraw => SimulationCharacter?.HasState(eDefineStateType.Stealth) == true;

    public void SetCharacterLayer() => SetLayer(IsReversedDraw ? StealthLayer : CharacterLayer);

    public void SetStealthLayer() => SetLayer(StealthLayer);

    public void SetMonsterLayer() => SetLayer(MonsterLayer);

    public void SetNpcLayer() => SetLayer(Object.Layer);

    /// <summary>Heroes who hide look it. They fade as one picture, so that nothing behind an arm or a cape shines through.</summary>
    public void SetDrawOrder()
    {
        if (!IsHero && !IsMonsterHero) return;
        var hidden = IsReversedDraw;
        SetCharacterLayer();
        SetMaterial(hidden ? 1 : 0);
    }

    private void SetLayer(int layer)
    {
        Object.Layer = layer;
        if (Skeleton is { } skeleton)
        {
            skeleton.Object.Layer = layer;
            skeleton.SortingOrder = SortingOrder;
        }
    }
}
