namespace Honeymoor.Game.Features.Economy.Items;

internal static class ItemGuide
{
    /// <summary>Whether the present step of the guide is done by using an item, and the player can.</summary>
    public static bool Wants(ItemData item) => item.StackCount > 0 && QuestManager.Instance.OpenGuideStep is { } step && step.ConditionType switch
    {
        eDefineConditionType.UseTypeItem => step.ConditionID == (long)item.ItemTable.ItemType,
        eDefineConditionType.UseSpecificItem => step.ConditionID == item.ItemTable.ID,
        _ => false,
    };
}
