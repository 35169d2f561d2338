/*
 * Lists a banner's exchange offers under the player's balance and carries an exchange from the tap
 * to the reward. A tapped row reaches OnClickOffer, which fills and opens the confirmation popup;
 * that one sends the request. The answer comes back as a GachaRewardResult event, from which
 * UpdateEvent fills the result popup. SetData names the banner and belongs before OpenPopup.
 */
namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>Where players choose a hero or pet for what their summons have brought in passing.</summary>
public sealed class SummonMileagePopup : BasePopup
{
    private readonly IconGoods _held = new();
    private readonly SummonMileageScroller _scroller = new();
    private readonly SummonMileageExchangePopup _exchangePopup = new();
    private readonly SummonMileageExchangeResult _resultPopup = new();

    public SummonMileagePopup()
    {
        nameTID = "UI_SummonMileage_Title";
        descTID = "UI_SummonMileage_Desc";
        _scroller.OnClickOffer = OnClickOffer;
    }

    public void SetData(long gachaTID)
    {
        // An unknown banner gives goods type 0 here, while the scroller returns early and keeps
        // its former list.
        _held.SetData((eDefineGoods)(TableManager.Instance.Get<TableGacha>(gachaTID)?.MileageGoodsID ?? 0));
        _scroller.SetData(gachaTID);
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        // Not keeping the position lets the list start again at the first offer that the present
        // balance can pay for.
        _scroller.ReloadData(keepPosition: false);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // The pattern needs at least one reward and takes the first; an empty result opens
        // nothing.
        if (GameEvents.GachaRewardResult.TryRead(data, out var result) && result is { Rewards: [var reward, ..] })
        {
            _resultPopup.SetData(reward.Type, reward.TID, reward.IsNew);
            _resultPopup.OpenPopup();
        }
    }

    protected override void OnStart()
    {
        RegistChildPopup(_exchangePopup);
        RegistChildPopup(_resultPopup);
        base.OnStart();
    }

    protected override Control CreateLayout()
    {
        var (list, held) = (_scroller.AsControl(), _held.AsControl());
        (list.Grow, held.Anchor) = (1f, Anchor.Center);
        return new Control
        {
            Children =
            [
                Wire(new Dialog { SheetHeight = 1500f, Content = [Description(), held, list] }),
                _exchangePopup.AsControl(),
                _resultPopup.AsControl(),
            ],
        };
    }

    private void OnClickOffer(TableGachaExchangeShop offer)
    {
        _exchangePopup.SetData(offer.ID);
        _exchangePopup.OpenPopup();
    }
}
