/*
 * Adds a single cost column to what a static data row already has.
 */
namespace Shared.StaticData.Infos;

public sealed class TableCharacterCostumeTier : StaticInfoBase
{
    public long Cost { get; set; }
}
