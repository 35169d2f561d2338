namespace Honeymoor.Framework;

/// <summary>
/// Counts what the party has beaten since the player last looked. The log of won items puts itself under this type into the
/// services of the running game.
/// </summary>
public interface IKillLog
{
    void AddKill();
}
