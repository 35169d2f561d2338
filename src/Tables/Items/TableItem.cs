namespace Shared.StaticData.Infos;

/// <summary>One inventory item.</summary>
public sealed class TableItem : StaticInfoBase
{
    /// <summary>Kind of item; decides what LinkID names.</summary>
    public eDefineItemType ItemType { get; set; }

    /// <summary>Sorts the table and the lists made of it.</summary>
    public int ListOrder { get; set; } = -1;

    /// <summary>Cool-down category shared by items.</summary>
    public int GlobalCoolCategory { get; set; } = -1;

    /// <summary>Cool-down of the category.</summary>
    public int GlobalCoolTime { get; set; }
    public bool Stackability { get; set; } = true;
    public long MaxStack { get; set; } = 1;
    public int Tier { get; set; } = 1;
    public int LinkID { get; set; }
    [TextId] public string ItemNameTID { get; set; } = "";
    [TextId] public string ItemDescriptionTID { get; set; } = "";
    [AssetKey] public string EffectLink { get; set; } = "";
    [AssetKey] public string IconLink { get; set; } = "";

    /// <summary>Shows the probability button (boxes).</summary>
    public bool IsViewProbBtn { get; set; }

    /// <summary>The row that the item gives or unlocks; null for boxes, which name a group of rows.</summary>
    public StaticInfoBase? LinkInfo { get; private set; }

    /// <summary>The title of the inventory tab that lists the item.</summary>
    public string GetItemTypeTID() => ItemType switch
    {
        eDefineItemType.Potion => "UI_Inven_SubTitle_2",
        eDefineItemType.Cooking => "UI_Inven_SubTitle_3",
        eDefineItemType.Box => "UI_Inven_SubTitle_4",
        _ => "",
    };

    public override void PostProcess(StaticDataContext context) => LinkInfo = ItemType switch
    {
        eDefineItemType.Potion => context.Get<Heal>(LinkID),
        eDefineItemType.Cooking => context.Get<TableBuff>(LinkID),
        eDefineItemType.Emotionicon => context.Get<TableChatEmoticon>(LinkID),
        eDefineItemType.Profile => context.Get<TableProfile>(LinkID),
        eDefineItemType.ProfileFrame => context.Get<TableProfileFrame>(LinkID),
        _ => null,
    };

    public override bool Verify(StaticDataContext context) => ItemType switch
    {
        eDefineItemType.None => false,
        eDefineItemType.Potion => context.Has<Heal>(LinkID),
        eDefineItemType.Cooking => context.Has<TableBuff>(LinkID),
        eDefineItemType.Box => context.Group<RandomBoxDataGroup>()?.ContainsGroup(LinkID) ?? false,
        eDefineItemType.SelectBox => context.GetGroup<TableSelectBox>()?.GetList().Exists(row => row.GroupID == LinkID) ?? false,
        _ => true,
    };
}
