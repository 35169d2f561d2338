/*
 * Holds a static data row whose one column of its own is a cost.
 */
namespace Shared.StaticData.Infos;

public sealed class TableCharacterCostumeCost : StaticInfoBase
{
    public long Cost { get; set; }
}
