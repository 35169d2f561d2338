namespace Honeymoor.Game.View.Pools;

/// <summary>Heroes, monsters, pets and all others, by the template of their row.</summary>
public sealed class CharacterPool : ResourcePool<Orv.Character>
{
    public override bool HoldsCharacters => true;
}
