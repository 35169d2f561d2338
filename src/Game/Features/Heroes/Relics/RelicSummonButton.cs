/*
 * Wraps a button and keeps the goods, price and count of the last SetData, which must run again
 * after goods change because the grey look is computed only there.
 */
using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>Summons some relics for their price. Without enough goods it is grey, and a tap still tells what is missing.</summary>
internal sealed class RelicSummonButton
{
    public RelicSummonButton(Action clicked)
    {
        Button = new Button(kind: ButtonKind.Special) { OnClick = clicked };
    }

    public Button Button { get; }

    public int SummonCount { get; private set; }

    public eDefineGoods GoodsType { get; private set; }

    public long Price { get; private set; }

    public bool IsAffordable => DataManager.Instance.BrevansData.GetGoods(GoodsType) >= Price;

    public void SetData(eDefineGoods goodsType, long price, int summonCount)
    {
        (GoodsType, Price, SummonCount) = (goodsType, price, summonCount);
        Button.Icon = IconGoods.IconOf(goodsType);
        Button.Text = Texts.Format("UI_Summon_Text_1", summonCount);
        Button.Under = price.ToString("N0", Texts.Culture);
        // Only the shown state is set, so the look alone changes. A price below 1 is grey too,
        // even though IsAffordable holds for 0.
        Button.ShownState = price >= 1 && IsAffordable ? null : SurfaceState.Disabled;
    }
}
