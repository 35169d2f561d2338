using Honeymoor.Engine;
using Honeymoor.Game.Framework;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Tests;

/// <summary>A world that is just what a test says.</summary>
public sealed class TestWorld : IGameWorld
{
    public TableMap? MapTable { get; set; }

    public bool IsSimulationMap { get; set; }

    public SceneObject? Leader { get; set; }

    public SceneObject? SpawnPoint { get; set; }

    public SceneObject? Pivot { get; set; }

    public int SemiPauses { get; private set; }

    public bool AllPlayed { get; set; } = true;

    public SceneObject? FindQuestSpawnPoint(long questID) => SpawnPoint;

    public void SetSemiPause(bool pause) => SemiPauses += pause ? 1 : -1;

    public bool PlaySemiPause() => AllPlayed;
}
