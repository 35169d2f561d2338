/*
 * Handles the last steps of a mileage exchange: one popup puts an offer and its price before the
 * player and sends the request, the other shows what was gained. SetData has to run before the
 * first popup opens, since it resolves the shop row, its banner and the offer, and keeps the row's
 * ID that OnClickConfirm sends later. Each popup owns an ExchangeCard, so filling the result
 * leaves the card of the confirmation alone.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Network;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>Asks once more before the player pays for the hero or pet of their choice.</summary>
public sealed class SummonMileageExchangePopup : BasePopup
{
    private readonly ExchangeCard _card = new();
    private readonly CostText _price = new();
    private long _tID;

    public SummonMileageExchangePopup()
    {
        nameTID = "UI_SummonMileage_Confirm";
        confirmTID = "UI_SummonMileage_Take";
    }

    public void SetData(long exchangeShopTID)
    {
        var tables = TableManager.Instance;
        // All three lookups must succeed before anything is written. If one fails, card, price and
        // ID stay together as they were, so they can't describe different offers.
        if (tables.Get<TableGachaExchangeShop>(exchangeShopTID) is not { } row || tables.Get<TableGacha>(row.GachaID) is not { } banner
            || SummonOffer.Of(row) is not { } offer)
        {
            return;
        }
        _tID = row.ID;
        _card.Show(offer.Type, offer.ID, isNew: false);
        _price.SetCost((eDefineGoods)banner.MileageGoodsID, row.ExchangeGoodsPrice);
    }

    public override void OnClickConfirm()
    {
        base.OnClickConfirm();
        // The balance is read at the press, because goods can change while the popup is open.
        // Holding exactly the price is enough: 200 held against a cost of 200 sends the request,
        // 199 sends nothing.
        if (DataManager.Instance.BrevansData.GetGoods(_price.GoodsType) >= _price.Cost) NetworkManager.Instance.Client.ReqGachaExchange(_tID);
    }

    protected override Control CreateLayout()
    {
        var confirm = ConfirmButton();
        _price.Toggles.Add(new OnOffObject { Button = confirm });
        return Wire(new Dialog { Content = [_card, _price.AsControl()], Buttons = [CancelButton(), confirm] });
    }
}

/// <summary>Shows who has come.</summary>
public sealed class SummonMileageExchangeResult : BasePopup
{
    private readonly ExchangeCard _card = new();

    public SummonMileageExchangeResult()
    {
        nameTID = "UI_Reward_Title";
    }

    public void SetData(eDefineMetaType metaType, long tID, bool isNew) => _card.Show(metaType, tID, isNew);

    protected override Control CreateLayout() => Wire(new Dialog { Content = [_card], Buttons = [ConfirmButton()] });
}

/// <summary>The hero or pet of an exchange, large.</summary>
internal sealed class ExchangeCard : Control
{
    private readonly RewardCell _portraitImage = new() { FrameSize = 300f };
    private readonly Tag _newBadge = new("") { Offset = new(-250f, 20f) };
    private readonly Label _nameText = new() { Size = 48f, Align = TextAlign.Center };
    private readonly TierLabel _gradeText = new() { Anchor = Anchor.Center };

    public ExchangeCard() : base("Card")
    {
        Add(new Column { Gap = 16f, Children = [_portraitImage, _nameText, _gradeText] });
        Add(_newBadge);
    }

    public void Show(eDefineMetaType type, long id, bool isNew)
    {
        // An unknown hero or pet has no look. The tier then falls back to 0, while the portrait is
        // still asked for by type and ID.
        var look = RewardLook.Find(type, id);
        _portraitImage.SetDataWithoutCount(type, id);
        _nameText.Text = Texts.Find(look?.Name ?? "");
        _gradeText.ShowTier(look?.Tier ?? 0);
        _newBadge.Text = Texts.Find("UI_Summon_New");
        _newBadge.SetActive(isNew);
    }
}
