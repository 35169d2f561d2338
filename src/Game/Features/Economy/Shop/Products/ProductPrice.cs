/*
 * Draws the price of a shop product as an icon and a text on a plate. Show sets everything once
 * for a table row and keeps that row. Because the player's goods change without a call to Show,
 * the Purse component repeats only the choice of colour in each frame. IconFor and TextFor are
 * static and depend on the row alone, so a price can be written elsewhere in the same way.
 */
namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>What a product costs: some goods, a show to watch, or nothing.</summary>
public sealed class ProductPrice : Control
{
    private readonly Plate _plate = new() { Corner = 24f, Padding = new Edges(12f, 8f), TakesInput = false };
    private readonly Image _icon = new() { Width = 42f, Height = 42f };
    private readonly Label _text = new() { Size = 34f };
    /// <summary>
    /// Null until the first Show; ShowInk does nothing till then, though Purse already calls it.
    /// </summary>
    private TableShopProduct? _row;

    public ProductPrice() : base("Price")
    {
        Height = 62f;
        _plate.Add(new Row { Gap = 10f, Gather = 0.5f, ChildAnchor = Anchor.Center, Children = [_icon, _text] });
        Add(_plate);
        AddComponent(new Purse(this));
    }

    public void Show(TableShopProduct row)
    {
        _row = row;
        var isGift = row.IsGift();
        _plate.Surface = isGift ? "tag.go" : "plate.paper";
        _text.Outline = isGift ? 3f : null;
        ShowInk();
        _icon.Icon = IconFor(row);
        // An empty icon or text is switched off as well: something free shows only its text, a
        // show to watch only its icon.
        _icon.SetActive(_icon.Icon.Length > 0);
        // The price of one piece. TextFor widens the value to long before multiplying, so larger
        // amounts aren't held to the range of int.
        _text.Text = TextFor(row, 1);
        _text.SetActive(_text.Text.Length > 0);
    }

    /// <summary>What is too dear is red.</summary>
    private void ShowInk()
    {
        if (_row is { } row) _text.Color = row.IsGift() ? "white" : IsTooDear(row) ? "berry" : "value";
    }

    /// <summary>
    /// Only prices in goods can be too dear. With a price of 100, holding 99 turns it red and
    /// holding 100 doesn't.
    /// </summary>
    private static bool IsTooDear(TableShopProduct row) => row.PurchaseMetaType == eDefineMetaType.Goods
        && DataManager.Instance.BrevansData.GetGoods((eDefineGoods)row.PurchaseMetaID) < row.PurchaseValue;

    /// <summary>Empty for what is free.</summary>
    public static string IconFor(TableShopProduct row) => row.PurchaseMetaType switch
    {
        eDefineMetaType.Goods => IconGoods.IconOf((eDefineGoods)row.PurchaseMetaID),
        eDefineMetaType.AD => "video",
        _ => "",
    };

    /// <summary>Empty for a show, which has its icon.</summary>
    public static string TextFor(TableShopProduct row, int amount) => row.PurchaseMetaType switch
    {
        eDefineMetaType.Free => Texts.Find("UI_Shop_Button_1"),
        eDefineMetaType.AD => "",
        _ => ((long)row.PurchaseValue * amount).ToString("N0", Texts.Culture),
    };

    /// <summary>Follows what the player has, which changes all the time.</summary>
    private sealed class Purse(ProductPrice price) : Component
    {
        protected override void OnFrame() => price.ShowInk();
    }
}
