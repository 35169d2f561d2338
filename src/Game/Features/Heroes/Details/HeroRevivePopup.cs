/*
 * Asks for confirmation to revive a fallen hero, showing the hero's portrait beside the gold
 * price. Opening stores the hero, switches the popup and calls ReloadData, which paints the
 * portrait, price and confirm button from that stored hero. A BrevansUpdate event runs ReloadData
 * again, so the colour of the price and the button follow the player's gold while the popup is
 * open.
 */
using System.Globalization;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Details;

/// <summary>Offers to bring a fallen hero back for gold. Whoever opens it acts on the confirmation.</summary>
public sealed class HeroRevivePopup : BasePopup
{
    private const string ShortColor = "#FF2342";

    private readonly HeroCard _portrait = new() { Width = 220f, TakesInput = false, Anchor = Anchor.TopCenter };
    private readonly Label _priceText = new() { Size = 44f };
    private Button? _confirmOnView;
    private HeroData? _data;

    public HeroRevivePopup()
    {
        nameTID = "UI_HeroRevive_Title";
        confirmTID = "UI_HeroRevive_Title";
    }

    /// <summary>In gold.</summary>
    public long Price { get; init; } = 1000;

    public void SetPopupEnabled(bool enabled, HeroData? data)
    {
        _data = data;
        // Without a hero the popup is switched off even when enabled is true, so ReloadData never
        // has to paint an empty one.
        SetPopupEnabled(enabled && data is not null);
        ReloadData();
    }

    /// <summary>
    /// Gold equal to the price is enough: at a price of 1000, 1000 passes and 999 does not.
    /// </summary>
    public bool IsEnoughPrice() => DataManager.Instance.BrevansData.GetGoods(eDefineGoods.Gold) >= Price;

    public override void ReloadData()
    {
        // A closed popup, or a hero without a table row, keeps what was painted before.
        if (!IsActive || _data?.CharacterTable is null) return;
        _portrait.Show(_data);
        var price = Price.ToString(CultureInfo.InvariantCulture);
        _priceText.Text = IsEnoughPrice() ? price : $"<color={ShortColor}>{price}</color>";
        // Too little gold takes the button away, so the player can only cancel.
        _confirmOnView?.SetActive(IsEnoughPrice());
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.BrevansUpdate) ReloadData();
    }

    protected override Control CreateLayout()
    {
        _confirmOnView = ConfirmButton();
        return Wire(new Dialog
        {
            Content =
            [
                new Row
                {
                    Gap = 20f, Gather = 0.5f,
                    Children = [new IconGoods(eDefineGoods.Gold).AsControl(), new IconGoods(eDefineGoods.Ruby).AsControl()],
                },
                _portrait,
                new Row
                {
                    Gap = 12f, Gather = 0.5f, ChildAnchor = Anchor.Middle,
                    Children = [new Image("gold") { Width = 60f, Height = 60f }, _priceText],
                },
            ],
            Buttons = [CancelButton(), _confirmOnView],
        });
    }
}
