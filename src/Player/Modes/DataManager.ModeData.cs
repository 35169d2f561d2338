/*
 * Holds state of single modes for the player; ChaosRuinData and CrewData can be replaced whole,
 * the others only changed in place.
 */
using Orv;

namespace Honeymoor.Game.Player;

public sealed partial class DataManager
{
    public BossRushData BossRushData { get; } = new();

    public ChaosRuinData ChaosRuinData { get; private set; } = new();

    public DungeonData DungeonData { get; } = new();

    public CrewData CrewData { get; private set; } = new();
}
