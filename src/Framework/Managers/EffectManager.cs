namespace Honeymoor.Framework;

/// <summary>Holds the place of what effects share across scenes.</summary>
public sealed class EffectManager : PersistentManager<EffectManager>;
