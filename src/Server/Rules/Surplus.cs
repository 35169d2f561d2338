using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>Copies that no grade needs any more can become something else, where the design says so.</summary>
internal static class Surplus
{
    /// <param name="packageID">What each copy becomes.</param>
    /// <returns>Whether there was anything to convert.</returns>
    public static bool Convert(Turn turn, RewardResultPacket reward, long packageID, long copies)
    {
        if (!turn.World.Constants.EnableDecomposeCard || copies <= 0 || !turn.Rewards.Read(packageID).Any()) return false;
        turn.Rewards.CheckRoom(packageID, copies);
        turn.Rewards.Grant(reward, packageID, copies);
        return true;
    }
}
