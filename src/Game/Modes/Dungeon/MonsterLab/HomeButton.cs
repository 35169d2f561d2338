/*
 * Stacks a plate, a region's picture and an arrow into one button; SetData picks the picture by
 * rank, and the owner handles the tap.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

/// <summary>The land where a monster lives, as small as a stamp. A tap leads there.</summary>
public sealed class HomeButton : Pressable
{
    private const float Corner = 24f;

    private readonly Image _land = new() { Stretches = true };

    public HomeButton() : base("Move")
    {
        (Width, Height) = (88f, 76f);
        Add(new Plate("meadow") { Corner = Corner, BlocksPointer = false });
        // Clips to the same corner as the plate, or the stretched picture would stick out of the
        // rounding.
        Add(new Control { ClipsChildren = true, ClipCorner = Corner, TakesInput = false, Children = [_land] });
        Add(new Image("next") { Width = 42f, Height = 42f, Anchor = Anchor.Center, TakesInput = false });
    }

    public void SetData(long rank) =>
        UIAssetHelper.LoadImageFromPath(_land, TableManager.Instance.Group<MapDataGroup>()?.GetTableByRegionRank(rank)?.SymbolIcon);
}
