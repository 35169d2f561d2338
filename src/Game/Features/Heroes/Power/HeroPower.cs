namespace Honeymoor.Game.Features.Heroes.Power;

/// <summary>Counts the power of heroes for the player's state.</summary>
public sealed class HeroPower : IHeroPower
{
    public long GetPower(HeroData hero, eDefinePresetType presetType) => CharacterStatTypeHelper.GetPower(hero, presetType);
}
