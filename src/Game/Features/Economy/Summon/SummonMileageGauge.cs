using Honeymoor.Engine.Drawing.Lettering;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>How far the player is from choosing a hero or pet. Each summon of a banner brings them one step nearer; a tap leads to the choice.</summary>
public sealed class SummonMileageGauge : Pressable
{
    private readonly Label _text = new() { Kind = TextKind.Body, Size = 30f, Color = "#FFE9C4", Fit = TextFit.Shrink };
    private readonly Gauge _gauge = new("luck") { Height = 24f };

    public SummonMileageGauge() : base("Mileage")
    {
        Add(new Column { Gap = 8f, TakesInput = false, Children = [_text, _gauge] });
    }

    /// <summary>Counts towards the cheapest offer.</summary>
    public void SetData(TableGacha banner)
    {
        var offers = TableManager.Instance.Group<GachaExchangeShopDataGroup>()?.GetShopList(banner.ID) ?? [];
        SetActive(offers.Count > 0);
        if (offers.Count == 0) return;
        var held = DataManager.Instance.BrevansData.GetGoods((Common.eDefineGoods)banner.MileageGoodsID);
        var goal = offers.Min(static offer => offer.ExchangeGoodsPrice);
        HasDot = TakesInput && held >= goal;
        _text.Text = held >= goal ? Texts.Find("UI_Summon_ChooseNow") : Texts.Format("UI_Summon_ChooseIn", goal - held);
        _gauge.Value = (float)held / goal;
    }
}
