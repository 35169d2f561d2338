using Shared.StaticData.Infos;

namespace Honeymoor.Game.Framework;

/// <summary>The world as the framework needs it. The world manager puts itself under this type into the services of the running game.</summary>
public interface IGameWorld
{
    /// <summary>The row of the current map; none before the first one.</summary>
    TableMap? MapTable { get; }
}
