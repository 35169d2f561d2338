/*
 * Mirrors the server's last answer; a play result also reports the count's step to the package
 * offers, an info answer doesn't.
 */
namespace Honeymoor.Game.Player;

/// <summary>The roulette's board, and how often the player has turned it.</summary>
public sealed class RouletteData
{
    public long GroupId { get; private set; }

    public int TotalPlayCount { get; private set; }

    public void Update(AnsGetRouletteInfo info) => (GroupId, TotalPlayCount) = (info.RouletteGroupId, info.TotalPlayCount);

    public void Update(AnsPlayRouletteResult result)
    {
        // Must precede the assignment, while TotalPlayCount is still the old count: from 9 to 10
        // it passes 9 and 10.
        DataManager.Instance.CheckPackage(eDefinePopUpPackageType.Roulette, 0, TotalPlayCount, result.TotalPlayCount);
        (GroupId, TotalPlayCount) = (result.RouletteGroupId, result.TotalPlayCount);
    }
}
