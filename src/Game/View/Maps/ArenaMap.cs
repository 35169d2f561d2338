namespace Honeymoor.Game.View.Maps;

/// <summary>The map of a battle that was fought elsewhere: its scene brings the fighters.</summary>
public sealed class ArenaMap : BaseMap;
