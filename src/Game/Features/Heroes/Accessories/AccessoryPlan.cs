namespace Honeymoor.Game.Features.Heroes.Accessories;

/// <summary>How far a trinket can rise, and what that costs.</summary>
/// <param name="Current">What the hero wears; none at first.</param>
public sealed record AccessoryStep(TableAccessory? Current, TableAccessory Target, long TotalCost);

/// <summary>What the player's goods buy for all trinkets of a hero together: always the cheapest level next, so that they grow evenly.</summary>
internal static class AccessoryPlan
{
    public static List<AccessoryStep> Make(long heroTID, IEnumerable<eDefineAccessoryType> types)
    {
        var steps = types.Select(type => (Type: type, Worn: AccessorySlot.Worn(heroTID, type)))
            .ToDictionary(static slot => slot.Type, static slot => (Current: slot.Worn, Target: slot.Worn, Cost: 0L));
        var spent = new Dictionary<eDefineGoods, long>();
        while (steps.Keys.Select(type => AccessorySlot.RowAt(type, (steps[type].Target?.Level ?? 0) + 1)).OfType<TableAccessory>()
            .Where(row => DataManager.Instance.BrevansData.GetGoods(row.PriceGoodsType) >= spent.GetValueOrDefault(row.PriceGoodsType) + row.PriceValue)
            .MinBy(static row => row.PriceValue) is { } next)
        {
            spent[next.PriceGoodsType] = spent.GetValueOrDefault(next.PriceGoodsType) + next.PriceValue;
            var (current, _, cost) = steps[next.AccessoryType];
            steps[next.AccessoryType] = (current, next, cost + next.PriceValue);
        }
        return [.. steps.Values.Where(static step => step.Cost > 0).Select(static step => new AccessoryStep(step.Current, step.Target!, step.Cost))];
    }
}
