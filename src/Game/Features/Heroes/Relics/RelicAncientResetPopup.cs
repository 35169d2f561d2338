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

    private static int Owned => Player.GetRelicListByType(eDefineRelicType.AncientRelic).Count;

    private bool IsAffordable => _price is { } price && Player.BrevansData.GetGoods(price.GoodsType) >= price.GoodsValue;

    public override void OpenPopup()
    {
        base.OpenPopup();
        Refund = CountRefund();
        _ancientCountText.Text = Owned.ToString(CultureInfo.InvariantCulture);
        _lockCountText.Text = _lockCount.ToString(CultureInfo.InvariantCulture);
        _price = TableManager.Instance.Group<AncientRelicResetCostDataGroup>()?.GetTableByConditionQuantity(_lockCount);
        _confirmButton.Icon = _price is null ? "" : IconGoods.IconOf(_price.GoodsType);
        _confirmButton.Under = _price?.GoodsValue.ToString("N0", Texts.Culture) ?? "";
        _confirmButton.ShownState = IsAffordable && _lockCount < Owned ? null : SurfaceState.Disabled;
        ResetCells();
        foreach (var (goods, amount) in Refund) SetReward(eDefineMetaType.Goods, (long)goods, amount);
    }

    /// <summary>The question closes when its request went out.</summary>
    public override void OnClickConfirm()
    {
        if (_price is null || _request is { IsOwed: true }) return;
        if (_lockCount >= Owned) ToastMessage.Show("UI_AncientRelic_12");
        else if (!IsAffordable) ToastMessage.Show("UI_Common_Warning_Message_2");
        else
        {
            _request = NetworkManager.Instance.Client.Owe(() =>
            {
                if (!IsActive || !NetworkManager.Instance.Client.ReqAncientRelicInit()) return false;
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

    /// <summary>The prices of the summons that brought the loose ones, the dearest first, and all that their levels cost.</summary>
    private OrderedDictionary<eDefineGoods, long> CountRefund()
    {
        var refund = new OrderedDictionary<eDefineGoods, long>();
        var tables = TableManager.Instance;
        var held = Owned;
        _lockCount = 0;
        foreach (var relic in Player.GetRelicListByType(eDefineRelicType.AncientRelic).OfType<AncientRelicData>())
        {
            if (relic.IsFix)
            {
                _lockCount++;
                continue;
            }
            if (tables.Group<AncientRelicGachaCostDataGroup>()?.GetTableByConditionQuantity(--held) is { } summon) Add(summon.GoodsType, summon.GoodsValue);
            foreach (var cost in tables.Group<ReinforceAncientRelicDataGroup>()?.GetAncientRelicTotalCost(1, relic.Level) ?? [])
                Add(cost.GoodsType, cost.GoodsValue);
        }
        return refund;

        void Add(eDefineGoods goods, long amount) => refund[goods] = refund.GetValueOrDefault(goods) + amount;
    }
}
