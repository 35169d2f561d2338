/*
 * Splits the player's rubies into free, charged and total. CreateLayout places three labels that
 * exist from construction on, and ReloadData only rewrites their texts. It runs when the popup
 * opens and again with each GoodsUpdate event, so the numbers follow a purchase or a payment made
 * meanwhile.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Shop.Currencies;

/// <summary>Says how many of the player's rubies are sealed.</summary>
public sealed class TotalRubyInformationPopup : BasePopup
{
    private readonly Label _freeRubyText = Amount();
    private readonly Label _chargedRubyText = Amount();
    private readonly Label _totalRubyText = Amount();

    public TotalRubyInformationPopup()
    {
        nameTID = "UI_Ruby_Title";
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        var held = DataManager.Instance.BrevansData;
        // Ruby counts the charged ones too, so the free part is a difference: 500 in total with
        // 120 charged gives 380, 120 and 500. Adding both counts would count the charged ones
        // twice.
        var (total, charged) = (held.GetGoods(eDefineGoods.Ruby), held.GetGoods(eDefineGoods.ChargedRuby));
        Show(_freeRubyText, total - charged);
        Show(_chargedRubyText, charged);
        Show(_totalRubyText, total);

        static void Show(Label label, long amount) => label.Text = amount.ToString(CultureInfo.InvariantCulture);
    }

    public override void UpdateEvent(EventData data)
    {
        // Goods updates are handled here in full and don't reach the base class.
        if (data.Type == EventType.GoodsUpdate) ReloadData();
        else base.UpdateEvent(data);
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Gap = 14f,
        Content =
        [
            Line("ruby", "Goods_Name_1", _freeRubyText),
            Line("sealed-ruby", "Goods_Name_11", _chargedRubyText),
            Line("", "UI_Ruby_Total", _totalRubyText),
        ],
    });

    private static Label Amount() => new() { Size = 38f, Align = TextAlign.Right };

    private Plate Line(string icon, string nameTID, Label amount)
    {
        var name = Text(nameTID);
        name.Grow = 1f;
        // Only the total is passed without an icon, and that is what gives it a ground of its own.
        return new Plate(icon.Length > 0 ? "well.row" : "well.now")
        {
            Padding = new Edges(22f, 14f),
            Children = [new Row { Gap = 18f, ChildAnchor = Anchor.Middle, Children = [new Image(icon) { Width = 60f, Height = 60f }, name, amount] }],
        };
    }
}
