/*
 * Works out, each time the popup opens, how many ancient relics are kept, what the others give
 * back and what the reset costs. Those values fill the labels, the button and the reward cells,
 * and the price and the kept count stay in fields for the confirm click. The click checks them
 * again and hands a request to the network client, and the popup closes through the base class
 * only when that request returns true.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Surfaces;
using Honeymoor.Game.Features.Economy.Rewards;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>Asks whether all ancient relics that aren't kept shall go, and shows what comes back for them.</summary>
public sealed class RelicAncientResetPopup : CommonRewardPopup
{
    private readonly Label _ancientCountText = new() { Size = 36f };
    private readonly Label _lockCountText = new() { Size = 36f };
    private readonly Button _confirmButton;
    private TableAncientRelicResetCost? _price;
    private int _lockCount;
    private OwedRequest? _request;

    public RelicAncientResetPopup()
    {
        (AutoClose, SoundTID) = (false, 0);
        nameTID = "UI_Relic_Reset";
        descTID = "UI_Relic_ResetDesc";
        confirmTID = "UI_Relic_ResetConfirm";
        _confirmButton = ConfirmButton();
    }

    /// <summary>What comes back.</summary>
    public IReadOnlyDictionary<eDefineGoods, long> Refund { get; private set; } = new OrderedDictionary<eDefineGoods, long>();

    private static DataManager Player => DataManager.Instance;

    private static List<RelicData> Owned => Player.GetRelicListByType(eDefineRelicType.AncientRelic);

    /// <summary>
    /// False as well when there is no price row, so the button is disabled without one.
    /// </summary>
    private bool IsAffordable => _price is { } price && Player.BrevansData.GetGoods(price.GoodsType) >= price.GoodsValue;

    public override void OpenPopup()
    {
        base.OpenPopup();
        var owned = Owned;
        var loose = owned.OfType<AncientRelicData>().Where(static relic => !relic.IsFix).ToList();
        // Ten owned with three kept leave seven loose and a count of 3. That 3 picks the price row
        // below, while the refund takes the number owned and the levels of the loose ones.
        _lockCount = owned.Count - loose.Count;
        Refund = TableManager.Instance.Group<ReinforceAncientRelicDataGroup>()?.GetRefund(owned.Count, loose.Select(static relic => relic.Level)) ?? [];
        _ancientCountText.Text = owned.Count.ToString(CultureInfo.InvariantCulture);
        _lockCountText.Text = _lockCount.ToString(CultureInfo.InvariantCulture);
        _price = TableManager.Instance.Group<AncientRelicResetCostDataGroup>()?.GetTableByConditionQuantity(_lockCount);
        _confirmButton.Icon = _price is null ? "" : IconGoods.IconOf(_price.GoodsType);
        _confirmButton.Under = _price?.GoodsValue.ToString("N0", Texts.Culture) ?? "";
        // Needs both the goods and at least one relic to give up; null leaves the button in its
        // ordinary state.
        _confirmButton.ShownState = IsAffordable && loose.Count > 0 ? null : SurfaceState.Disabled;
        ResetCells();
        foreach (var (goods, amount) in Refund) SetReward(eDefineMetaType.Goods, (long)goods, amount);
    }

    /// <summary>The question closes when its request went out.</summary>
    public override void OnClickConfirm()
    {
        // While an earlier request is still owed, another click does nothing, so one reset isn't
        // asked for twice.
        if (_price is null || _request is { IsOwed: true }) return;
        // Nothing would go when all are kept, and the same message covers owning none, as 0 >= 0.
        if (_lockCount >= Owned.Count) ToastMessage.Show("UI_AncientRelic_12");
        else if (!IsAffordable) ToastMessage.Show("UI_Common_Warning_Message_2");
        else
        {
            _request = NetworkManager.Instance.Client.Owe(() =>
            {
                // The popup may have closed by the time this runs, and then no request may go out.
                if (!IsActive || !NetworkManager.Instance.Client.ReqAncientRelicInit()) return false;
                // Calls the base method, not this override, which would only return at the owed
                // request or begin anew.
                base.OnClickConfirm();
                return true;
            });
        }
    }

    protected override Control CreateLayout() => CreateDialog(
        [
            Description(),
            new Row
            {
                Gap = 16f, Gather = 0.5f, ChildAnchor = Anchor.Center,
                Children =
                [
                    new Image("ancient") { Width = 54f }, _ancientCountText, new Control { Width = 50f }, new Image("lock") { Width = 48f }, _lockCountText,
                ],
            },
        ],
        [CancelButton(), _confirmButton]);
}
