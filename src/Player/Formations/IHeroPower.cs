namespace Honeymoor.Game.Player;

/// <summary>
/// Counts a hero's strength with everything that adds to it. Whoever sums the stats puts itself under this type into the
/// services of the running game.
/// </summary>
public interface IHeroPower
{
    long GetPower(HeroData hero, eDefinePresetType presetType);
}
