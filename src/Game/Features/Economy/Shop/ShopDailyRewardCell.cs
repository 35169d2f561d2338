/*
 * Shows one reward of the daily shop, the purchase days it needs, and whether it is claimed,
 * waiting or still out of reach. SetData keeps the row and Refresh draws it, using StatusOf to
 * compare the row's day with the two day counters of the player's daily shop. A click goes through
 * the claim cell to Claim, which may claim an earlier row than its own.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>What the player gets for a number of days on which they bought something.</summary>
public sealed class ShopDailyRewardCell : ListCell, IDataCell<TableDailyShop?>
{
    /// <summary>
    /// ShopDailyRewardScroller sizes its list and its fixed last cell by these two values.
    /// </summary>
    public const float Width = 160f;
    public const float Height = 200f;

    private readonly ClaimCell _rewardInfo = new() { FrameSize = 120f, Anchor = Anchor.TopCenter };
    private readonly Label _dayText = new() { Kind = TextKind.Small, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly Image _claimed = new("check")
    {
        Width = 74f, Height = 74f, Anchor = Anchor.TopCenter, Offset = new(0f, 34f), Floats = true, TakesInput = false,
    };

    public ShopDailyRewardCell()
    {
        _rewardInfo.Claim = Claim;
        new Control("Day")
        {
            Padding = new Edges(0f, 10f, 0f, 0f),
            Children = [new Column { Gap = 6f, Children = [_rewardInfo, _dayText] }, _claimed],
        }.AddComponent(this);
    }

    public TableDailyShop? TableData { get; private set; }

    /// <summary>1 for claimed, 2 for not reached yet, 3 for one that waits to be claimed.</summary>
    public ActivatableType Status { get; private set; }

    private static ShopData? Shop => DataManager.Instance.GetShopDataList(eDefineShopType.Daily)?.FirstOrDefault();

    public void SetData(TableDailyShop? row)
    {
        // A null row is ignored, so the cell keeps its previous row and look.
        if (row is null) return;
        TableData = row;
        Refresh();
    }

    public override void Refresh()
    {
        if (TableData is not { } row) return;
        if (TableManager.Instance.Get<TablePackage>(row.ProductPackageID) is { } package)
            _rewardInfo.SetData(package);
        _dayText.Text = Texts.Format("UI_Shop_DailyShop_4", row.RequestPurchaseDay);
        Status = StatusOf(row);
        _claimed.SetActive(Status == ActivatableType.Type1);
        _rewardInfo.IsGrey = Status == ActivatableType.Type1;
        _rewardInfo.ShowBadge(Status == ActivatableType.Type3);
        _dayText.Color = Status == ActivatableType.Type3 ? "butter" : "white";
    }

    public void OnClickReward() => _rewardInfo.OnClickReward();

    private static ActivatableType StatusOf(TableDailyShop row)
    {
        if (Shop is not { } shop) return ActivatableType.None;
        // With 3 days received and 5 reached, day 3 gives Type1, day 5 gives Type3 and day 6 gives
        // Type2.
        if (shop.ReceivedPurchaseDay >= row.RequestPurchaseDay) return ActivatableType.Type1;
        return shop.CurrentPurchaseDay < row.RequestPurchaseDay ? ActivatableType.Type2 : ActivatableType.Type3;
    }

    /// <summary>Rewards are claimed in their order: whoever took a later one first would lose those before it.</summary>
    private bool Claim()
    {
        // Works the status out anew, because Status is only as fresh as the last Refresh.
        if (TableData is not { } row || StatusOf(row) != ActivatableType.Type3) return false;
        // Takes the first waiting row in list order: if days 3 and 6 both wait, a click on 6
        // claims 3. The cell's own row is used when the list gives none.
        var next = TableManager.Instance.Group<DailyShopDataGroup>()?.GetDailyShopList(row.ShopID)?.Find(
            static day => StatusOf(day) == ActivatableType.Type3) ?? row;
        var client = NetworkManager.Instance.Client;
        // Checked again inside the lambda, which may run later: if the reward has been received by
        // then, nothing is sent.
        client.Owe(() => StatusOf(next) == ActivatableType.Type3 && client.ReqReceiveDailyShopReward(next.ShopID, next.RequestPurchaseDay));
        return true;
    }
}
