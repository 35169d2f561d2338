using System.Numerics;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Framework;

/// <summary>The world as the framework needs it. The world manager puts itself under this type into the services of the running game.</summary>
public interface IGameWorld
{
    /// <summary>The row of the current map; none before the first one.</summary>
    TableMap? MapTable { get; }

    /// <summary>The current map shows a battle that runs in the simulation, at any speed.</summary>
    bool IsSimulationMap { get; }

    /// <summary>The player's first hero in the world.</summary>
    SceneObject? Leader { get; }

    /// <summary>Where the player's heroes appear.</summary>
    SceneObject? SpawnPoint { get; }

    /// <summary>The point that the camera follows on maps of the simulation.</summary>
    SceneObject? Pivot { get; set; }

    SceneObject? FindQuestSpawnPoint(long questID);

    /// <summary>Holds the world while the camera shows something in it.</summary>
    void SetSemiPause(bool pause);

    /// <summary>The camera has arrived: what plays a part in the scene may begin. True when all of it has played.</summary>
    bool PlaySemiPause();
}
