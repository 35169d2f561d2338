/*
 * Puts a plate that blocks no pointer first among a reward cell's children, its negative margin
 * letting it reach beyond the cell's edges.
 */
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Letters;

/// <summary>A present as the stamp on its letter.</summary>
internal sealed class StampCell : RewardCell
{
    private const float Border = 11f;
    private const float Room = 16f;

    public StampCell()
    {
        var stamp = new Plate("postage") { Margin = -Border, BlocksPointer = false };
        Add(stamp);
        stamp.SiblingIndex = 0;
        Margin = Room;
    }
}
