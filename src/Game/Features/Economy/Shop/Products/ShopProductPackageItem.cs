/*
 * Shows a package with its rewards and, for VIP products, the state of the days that the player
 * has paid for. ReloadData lets the base class fill the common parts, then RefreshVIP finds the
 * attendance data and both rewards and sets the status, and ShowElapseTime writes the time left.
 * The Elapse component repeats that last step in each frame, so the status also changes when the
 * days end without a reload. IsRunning decides both what StatusOf reports and whether OnClickItem
 * refuses a purchase.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>A package on a line of its own. One that pays every day also shows what comes at once, what comes daily, and how long it runs.</summary>
public sealed class ShopProductPackageItem : ShopProductItem
{
    private readonly Label _descriptionText = new() { Kind = TextKind.Body, Fit = TextFit.Wrap, Color = "white" };
    private readonly RewardCell _immediateRewardIcon = new() { FrameSize = 104f };
    private readonly RewardCell _dailyRewardIcon = new() { FrameSize = 104f };
    /// <summary>
    /// Switches between the price, the check mark and the lock, which share one column.
    /// </summary>
    private readonly ActivateMultipleObject _vipButtonStatus;
    private readonly Label _elapseTimeText = new() { Kind = TextKind.Small, Align = TextAlign.Center, Color = "butter", Fit = TextFit.Shrink };
    private readonly Label _adRemoveRemainTimeText;
    private readonly RemainTimeText _adRemoveRemainTime;
    /// <summary>
    /// Set by RefreshVIP alone. While it is null no days count as running, and Elapse has nothing
    /// to do.
    /// </summary>
    private AttendanceData? _selectedAttendanceData;
    /// <summary>
    /// The unit and number written last, so that the text is formatted only when one of them
    /// changes.
    /// </summary>
    private (string TID, int Amount) _shownElapse;

    public ShopProductPackageItem() : base("Package")
    {
        _adRemoveRemainTimeText = RemainTimeText.On(out _adRemoveRemainTime);
        _adRemoveRemainTimeText.Color = "butter";
        var running = new Image("check") { Height = 56f, Anchor = Anchor.Center };
        var soldOut = new Image("lock") { Height = 56f, Anchor = Anchor.Center };
        // Type5 has no control of its own; together with Type1 it leaves the price on show and
        // only marks the status.
        _vipButtonStatus = new ActivateMultipleObject(
            new ActivatableObject(ActivatableType.Type1, Price), new ActivatableObject(ActivatableType.Type2, running),
            new ActivatableObject(ActivatableType.Type4, soldOut));
        // RefreshVIP runs for VIP products only, so a cell that has shown no other kind keeps this
        // status and its price.
        ShowStatus(ActivatableType.Type1);
        _immediateRewardIcon.SetActive(false);
        _dailyRewardIcon.SetActive(false);
        (NameText.Align, NameText.Size) = (TextAlign.Left, 34f);
        (ProductImage.Width, ProductImage.Height) = (150f, 150f);
        Compose(new Row
        {
            Gap = 20f, ChildAnchor = Anchor.Middle,
            Children =
            [
                ProductImage,
                new Column
                {
                    Grow = 1f, Gap = 8f,
                    Children = [NameText, _descriptionText, new Row { Gap = 12f, Children = [_immediateRewardIcon, _dailyRewardIcon] }],
                },
                new Column
                {
                    Width = 250f, Gap = 8f,
                    Children = [RemainTimeLabel, _adRemoveRemainTimeText, _elapseTimeText, LimitBuyText, Price, running, soldOut],
                },
            ],
        });
        AddComponent(new Elapse(this));
    }

    /// <summary>
    /// For <see cref="ActivatableType.Type1"/> it can be bought, for 2 it runs, for 4 it is used up; 5 says that it is
    /// offered before its time.
    /// </summary>
    public ActivatableType Status => _vipButtonStatus.Current;

    protected override bool ShowsNewMark => true;

    /// <summary>The days that the player has paid for, apart from those in which the next ones can be bought already.</summary>
    private bool IsRunning
    {
        get
        {
            // With fewer than two products counted the days run up to and including ExpireTime.
            // From two on the last ExpireDay days are left out: with an ExpireDay of 30, an end 45
            // days away still counts as running for 15 more days, while an end 20 days away
            // doesn't.
            if (_selectedAttendanceData is not { TableData: { } row } days) return false;
            return Player.GetShopVipProductCount(ProductID).Count < 2
                ? Player.CurrentServerTime <= days.ExpireTime
                : Player.CurrentServerTime < days.ExpireTime.AddDays(-row.ExpireDay);
        }
    }

    public override void ReloadData()
    {
        base.ReloadData();
        if (GetProductData() is not { TableData: { } row } product) return;
        _descriptionText.Text = Texts.Find(row.ProductDesc);
        // The offer is looked up only while the player has no data for removed shows. A missing or
        // expired offer hands the countdown null instead of an end.
        var offer = Player.GetADRemoveData() is null ? product.FindMonthlyOffer() : null;
        _adRemoveRemainTime.CountSeconds("UI_Shop_PopUpPackage_Time_2", offer is { IsExpired: false } ? offer.ExpireTime : null);
        if (row.Shop?.ShopType == eDefineShopType.VIP && TableManager.Instance.Get<TablePackage>(row.ProductPackageID) is { } package)
            RefreshVIP(product, package);
        ShowElapseTime();
    }

    public override void OnClickItem()
    {
        if (CheckForSale() is not { } product) return;
        // CheckForSale has already dealt with sold out and expired products. Running days are a
        // further reason to refuse, which the record of the product doesn't tell, and they get the
        // same message as sold out.
        if (product.TableData?.Shop?.ShopType == eDefineShopType.VIP && IsRunning)
        {
            ToastMessage.Show(ShopProducts.SoldOutTID);
            return;
        }
        GameEvents.TryShopPurchaseItem.Raise(product);
        OnClickNewMarkItem?.Invoke(this);
    }

    /// <summary>Where shows can be skipped, what counts is how long the player is spared them already.</summary>
    protected override void RefreshRemainTime(ShopProductData product)
    {
        // In that one shop the end of the product itself isn't shown; without data for removed
        // shows the countdown gets null.
        if (product.ShopID != TableManager.Instance.Constants.AdRemoveOpenShopID) base.RefreshRemainTime(product);
        else CountDown(Player.GetADRemoveData() is null ? null : Player.RemoveADExpireTime);
    }

    private void RefreshVIP(ShopProductData product, TablePackage package)
    {
        // Cleared first, so that a package without attendance doesn't keep the days of the one
        // shown before.
        _selectedAttendanceData = null;
        (eDefineMetaType Type, long ID, long Value) immediate = default, daily = default;
        // The first slot that is neither attendance nor ADRemove becomes the immediate reward;
        // empty slots leave it at None, so the search goes on. For slots with ADRemove, goods and
        // attendance, the goods come at once and the attendance gives the daily reward.
        for (var slot = 0; slot < TablePackage.MaxMetaCount; slot++)
        {
            var type = package.GetMetaType(slot);
            if (type == eDefineMetaType.Attendance)
            {
                _selectedAttendanceData = Player.GetAttendanceData(package.GetMetaID(slot));
                // The first entry of the attendance order stands for the daily reward, and of its
                // package only slot 0 is shown. If a lookup finds nothing, daily stays at None and
                // its icon is hidden.
                var first = TableManager.Instance.Group<AttendanceOrderDataGroup>()?.FindDatas(package.GetMetaID(slot))?.FirstOrDefault();
                if (first is not null && TableManager.Instance.Get<TablePackage>(first.AttendanceReward) is { } day)
                    daily = (day.GetMetaType(0), day.GetMetaID(0), day.GetMetaValue(0));
            }
            else if (immediate.Type == eDefineMetaType.None && type is not eDefineMetaType.ADRemove)
                immediate = (type, package.GetMetaID(slot), package.GetMetaValue(slot));
        }
        ShowReward(_immediateRewardIcon, immediate);
        ShowReward(_dailyRewardIcon, daily);
        // A monthly offer settles the status before the paid days are looked at.
        ShowStatus(product.FindMonthlyOffer() is not null ? ActivatableType.Type1 | ActivatableType.Type5 : StatusOf(product));
    }

    private ActivatableType StatusOf(ShopProductData product)
    {
        // The order of these checks matters. Without attendance data the price shows; running days
        // come next; what is left before ExpireTime is the stretch that IsRunning leaves out, when
        // the next days are offered early. Whether the product is sold out counts only after the
        // paid days are over.
        if (_selectedAttendanceData is not { } days) return ActivatableType.Type1;
        if (IsRunning) return ActivatableType.Type2;
        if (Player.CurrentServerTime <= days.ExpireTime) return ActivatableType.Type1 | ActivatableType.Type5;
        return product.IsSoldOut ? ActivatableType.Type4 : ActivatableType.Type1;
    }

    private void ShowStatus(ActivatableType status)
    {
        _vipButtonStatus.Clear();
        _vipButtonStatus.SetActive(status);
    }

    private static void ShowReward(RewardCell cell, (eDefineMetaType Type, long ID, long Value) reward)
    {
        // None also stands for a reward that wasn't found, as both start from default; its cell is
        // hidden and keeps its old data.
        cell.SetActive(reward.Type != eDefineMetaType.None);
        if (reward.Type != eDefineMetaType.None) cell.SetData(reward.Type, reward.ID, reward.Value);
    }

    /// <summary>What is left of the paid days, in the largest unit. An offer has its own time.</summary>
    private void ShowElapseTime()
    {
        // Without attendance data the end is the earliest possible date, so the difference is
        // negative and the label is hidden below.
        var left = (_selectedAttendanceData?.ExpireTime ?? default) - Player.CurrentServerTime;
        if (left <= TimeSpan.Zero || GetProductData()?.FindMonthlyOffer() is not null)
        {
            _elapseTimeText.SetActive(false);
            // The last paid day has just ended.
            if (Status == ActivatableType.Type2 && GetProductData() is { } product) ShowStatus(StatusOf(product));
            return;
        }
        // Parts of a unit are dropped: 2 days and 5 hours give 2 days, 23 hours and 50 minutes
        // give 23 hours. Below one minute Math.Max keeps the number at 1, so no zero appears while
        // time is left.
        var elapse = left switch
        {
            { TotalDays: >= 1 } => ("UI_Shop_VIP_1", left.Days),
            { TotalHours: >= 1 } => ("UI_Shop_VIP_6", left.Hours),
            _ => ("UI_Shop_VIP_7", Math.Max(1, left.Minutes)),
        };
        // Comes before the early return, because the label may have been hidden while the unit and
        // number stayed the same.
        _elapseTimeText.SetActive(true);
        if (elapse == _shownElapse) return;
        _shownElapse = elapse;
        _elapseTimeText.Text = Texts.Format(_shownElapse.TID, _shownElapse.Amount);
    }

    private sealed class Elapse(ShopProductPackageItem item) : Component
    {
        protected override void OnFrame()
        {
            // Packages without paid days skip the work in each frame.
            if (item._selectedAttendanceData is not null) item.ShowElapseTime();
        }
    }
}
