namespace Honeymoor.Game.Hud;

/// <summary>A popup with the shops in tabs, which the field's screen opens at one of them.</summary>
public interface IShopTabs
{
    void SetShopTab(eDefineShopType shop);
}

/// <summary>A popup with the player's items in tabs.</summary>
public interface IInventoryTabs
{
    void OnClickTab(int tab);
}

/// <summary>A popup with the kinds of summons side by side.</summary>
public interface ISummonCategories
{
    void SetCategoryItem(eDefineGachaType type);
}

/// <summary>A lobby that the list of events leads to.</summary>
public interface IEventLobby
{
    /// <summary>The list opens again when the lobby closes.</summary>
    bool OpenContentsEventPopup { get; set; }
}

/// <summary>A lobby that belongs to one dungeon at a time.</summary>
public interface IDungeonLobby
{
    void SetData(long dungeonID);
}

/// <summary>Presents things to buy.</summary>
public interface IProductNotice
{
    void SetData(IReadOnlyList<ShopProductData> products);
}
