/*
 * Drives the summon page: which kind and banner are chosen, what is shown for them, and which
 * popup receives a result. A choice runs from SetCategoryItem to SetBanner and on to
 * SetProductItem; SetBanner also serves as the refresh after changes in goods, quests, texts or
 * results. Kind, index among the open banners and table ID make up the selection. The ID is also
 * kept in DataManager for each kind, so the page can return to it. Results arrive in UpdateEvent,
 * which picks the popup.
 */
using Honeymoor.Game.Features.Heroes;
using Honeymoor.Game.Service;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>
/// Where heroes and pets are summoned: a tab for each kind, its banners side by side, and what the chosen one offers. The
/// popups that show results, chances and rewards lie on it.
/// </summary>
public sealed partial class SummonPopup : BasePopup
{
    /// <summary>What the publisher's service calls this screen.</summary>
    private const int PromotionLocation = 5;

    private eDefineGachaType _selectedGachaType;
    private int _selectedItemIndex;
    private long _selectedItemTID;

    public SummonPopup()
    {
        nameTID = "UI_Hud_Summon";
        IsFullScreen = true;
        _bannerMoveButtons =
        [
            new RoundButton("next") { IsMirrored = true, OnClick = OnClickSelectPrevItem }, new RoundButton("next") { OnClick = OnClickSelectNextItem },
        ];
        _categoryItemList =
        [
            new SummonShopCategoryItem(eDefineGachaType.Gacha_Hero, Localized("UI_Hud_Hero", new PlateButton(icon: "heroes"))),
            new SummonShopCategoryItem(eDefineGachaType.Gacha_Pet, Localized("UI_Hud_Pet", new PlateButton(icon: "pet")), ContentIDs.Pets),
        ];
        // A tab reports its kind and a banner slot its index in the open list, which is just what
        // the two methods take.
        foreach (var tab in _categoryItemList) tab.OnClickDelegate = SetCategoryItem;
        foreach (var banner in _bannerList) banner.OnClickDelegate = SetBanner;
    }

    protected override bool HearsAsleep => true;

    private static DataManager Player => DataManager.Instance;

    private GachaTypeData? Line => Player.GetGachaTypeData(_selectedGachaType);

    /// <summary>
    /// Looks through the whole list by ID, not just the open banners. It is null without data for
    /// the kind or when the ID isn't found, so callers have to allow for that.
    /// </summary>
    private GachaData? SelectedBanner => Line?.DataList.Find(banner => banner.TID == _selectedItemTID);

    public override void OpenPopup()
    {
        base.OpenPopup();
        // SetCategoryItem returns at once when the kind is unchanged. Resetting to None makes the
        // call below run in full, even if heroes were chosen when the popup was last open.
        _selectedGachaType = eDefineGachaType.None;
        foreach (var tab in _categoryItemList) tab.ReloadData();
        SetCategoryItem(eDefineGachaType.Gacha_Hero);
        RefreshUseCompressSummonResultButtonStatus();
        UpdateRedDot();
    }

    public override void OpenPopup(bool flag)
    {
        base.OpenPopup(flag);
        ZED5Manager.Instance.ShowPromotionWebView(PromotionLocation);
    }

    /// <summary>Chooses a kind of summons, at the banner that the player looked at last.</summary>
    public void SetCategoryItem(eDefineGachaType type)
    {
        if (type == _selectedGachaType) return;
        _selectedGachaType = type;
        _stage.Mix(type);
        foreach (var tab in _categoryItemList)
        {
            tab.Select(tab.GachaType == type);
            if (tab.GachaType == type) tab.ReloadData();
        }
        var stored = type == eDefineGachaType.Gacha_Pet ? Player.SelectedSummonPetCategoryTID : Player.SelectedSummonHeroCategoryTID;
        // FindIndex gives -1 when the stored banner is no longer open, and Max turns that into 0,
        // the first banner. Without line data the index is 0 too, and SetBanner then returns
        // early.
        SetBanner(Math.Max(0, Line?.GetAvalidateGachaList().FindIndex(banner => banner.TID == stored) ?? 0));
    }

    /// <summary>Chooses a banner among those that are open. Beyond either end it goes on at the other one.</summary>
    public void SetBanner(int selectedIndex)
    {
        if (Line is not { } line) return;
        var banners = line.GetAvalidateGachaList();
        _product.SetActive(banners.Count > 0);
        _empty.SetActive(banners.Count == 0);
        // Arrows keep their room, so that a single banner stays in the middle.
        foreach (var arrow in _bannerMoveButtons) arrow.Opacity = banners.Count > 1 ? 1f : 0f;
        // Adding the count first keeps a step below zero in range: with 5 banners, -1 gives (-1 +
        // 5) % 5 = 4, and 5 gives 0. The index may lie at most one full count below zero, or the
        // remainder turns negative. No banners are handled apart, since a remainder by zero
        // throws.
        _selectedItemIndex = banners.Count == 0 ? 0 : (selectedIndex + banners.Count) % banners.Count;
        var isHere = HeroGuide.WantsSummons(_selectedGachaType);
        // A tab is marked when its kind is wanted and the chosen kind isn't. With heroes open and
        // just pets wanted, the pet tab gets the mark; once it is chosen, isHere is true and the
        // marks go.
        foreach (var tab in _categoryItemList) tab.SetMark(!isHere && HeroGuide.WantsSummons(tab.GachaType));
        // One ring is enough, and none is needed where the guide has led already.
        var wanted = banners.Count > 0 && !banners[_selectedItemIndex].IsWanted();
        for (var i = 0; i < _bannerList.Length; i++)
        {
            // A single banner fills the middle slot alone. From two on, all three slots are
            // filled, and with exactly two the same banner stands on both sides.
            var isShown = banners.Count > 1 || (banners.Count == 1 && i == Centre);
            _bannerList[i].Opacity = isShown ? 1f : 0f;
            if (!isShown) continue;
            // The middle slot gets the chosen index and its neighbours one less and one more,
            // wrapped. With 5 banners and index 0 chosen, the slots show 4, 0 and 1; with 2
            // banners they show 1, 0 and 1.
            var index = (i + _selectedItemIndex - Centre + banners.Count) % banners.Count;
            var isMarked = wanted && banners[index].IsWanted();
            _bannerList[i].SetData(banners[index], index, isMarked);
            // After the first mark the rest go without, which also covers two banners, where the
            // wanted one appears in two slots.
            wanted &= !isMarked;
        }
        for (var i = 0; i < _bannerIndicators.Length; i++)
        {
            _bannerIndicators[i].SetActive(i < banners.Count);
            _bannerIndicators[i].Icon = i == _selectedItemIndex ? "star" : "starOff";
        }
        // With nothing open, the stored choice and the product's content are left alone.
        if (banners.Count == 0) return;
        StoreBanner(banners[_selectedItemIndex].TID);
        SetProductItem(banners[_selectedItemIndex], line.Level);
    }

    public void OnClickSelectPrevItem() => SetBanner(_selectedItemIndex - 1);

    public void OnClickSelectNextItem() => SetBanner(_selectedItemIndex + 1);

    public void OnClickProbabilityInformation()
    {
        if (Line is not { } line) return;
        _probabilityPopup.SetData(SelectedBanner, line.Level);
        _probabilityPopup.OpenPopup();
    }

    public void OnClickLevelInformation()
    {
        _levelInformationPopup.SetData(_selectedGachaType);
        _levelInformationPopup.OpenPopup();
    }

    public void OnClickMileage()
    {
        _mileagePopup.SetData(_selectedItemTID);
        _mileagePopup.OpenPopup();
    }

    public void OnToggleUseCompressSummonResult()
    {
        Player.UseCompressSummonResultView = !Player.UseCompressSummonResultView;
        RefreshUseCompressSummonResultButtonStatus();
    }

    public override void SetText()
    {
        base.SetText();
        foreach (var tab in _categoryItemList) tab.ReloadData();
        // Banner and product texts are set in code, so choosing the same index again writes them
        // anew.
        SetBanner(_selectedItemIndex);
    }

    public override void UpdateEvent(EventData data)
    {
        // Events with a case of their own don't reach the base class; it sees the remaining ones
        // through default.
        switch (data.Type)
        {
            case EventType.GachaDataUpdate:
                foreach (var tab in _categoryItemList) tab.ReloadData();
                UpdateRedDot();
                break;
            case EventType.ShowSummonResult:
                // The event carries the packet first and the price ID second, while
                // ShowResultPopup takes them the other way round.
                if (GameEvents.ShowSummonResult.TryRead(data, out var result)) ShowResultPopup(result.Second, result.First);
                SetBanner(_selectedItemIndex);
                break;
            case EventType.GoodsUpdate or EventType.QuestUpdate:
                // The mileage gauge depends on the goods held, so the present banner is filled
                // again at the same index.
                SetBanner(_selectedItemIndex);
                break;
            case EventType.GachaRewardResult:
                // What players chose for themselves has a popup of its own.
                if (GameEvents.GachaRewardResult.TryRead(data, out var reward) && !_mileagePopup.IsActive) ShowRewardPopup(reward);
                UpdateRedDot();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    protected override void OnStart()
    {
        foreach (var child in (BasePopup[])[_resultPopup, _resultScrolledPopup, _levelInformationPopup, _probabilityPopup, _mileagePopup])
            RegistChildPopup(child);
        // "Done" lies over buttons that buy.
        _resultPopup.OnClosed += Interaction.Of(Runtime).GiveTimeToNotice;
        _resultScrolledPopup.OnClosed += Interaction.Of(Runtime).GiveTimeToNotice;
        base.OnStart();
        UpdateRedDot();
    }

    private static GachaData? FindBanner(eDefineGachaType type, long tID) => Player.GetGachaTypeData(type)?.DataList.Find(banner => banner.TID == tID);

    private void StoreBanner(long tID)
    {
        // SelectedBanner and the mileage popup go by this ID, while the property set below is what
        // SetCategoryItem reads when the player returns to the kind.
        _selectedItemTID = tID;
        if (_selectedGachaType == eDefineGachaType.Gacha_Pet) Player.SelectedSummonPetCategoryTID = tID;
        else Player.SelectedSummonHeroCategoryTID = tID;
    }

    private void SetProductItem(GachaData banner, int level)
    {
        // Without table data the former product stays on view.
        if (banner.GachaTableData is not { } row) return;
        _stage.Show(row);
        foreach (var button in _productPurchaseButtons) button.SetData(row.ID, inactiveWhenPriceCondition: true);
        _ticketIcon.SetData((eDefineGoods)row.DisplayGoodsID);
        _mileage.SetData(row);
        _gachaBonus.SetActive(row.IsLimitedGacha);
        if (row.IsLimitedGacha) _gachaBonusScroller.SetData(banner);
        // Reaching the unlock level is enough: at unlock level 3, level 2 shows the cover and
        // level 3 removes it.
        _productDisableField.SetActive(level < row.GachaUnlockLevel);
        _productDisableText.Text = Texts.Format("UI_Gacha_Level_Unlock_1", row.GachaUnlockLevel);
    }

    /// <summary>Shows what was summoned, card by card or all at once. A row of automatic summons goes on when the view changes.</summary>
    private void ShowResultPopup(long tID, GachaRewardResultPacket? result)
    {
        // The price row tells which banner was paid for and whether its result comes compressed,
        // so without it no view can be chosen.
        if (result is null || TableManager.Instance.Get<TableGachaPrice>(tID) is not { } price) return;
        // The player may have gone on to another banner before the answer came.
        var summoned = FindBanner(eDefineGachaType.Gacha_Hero, price.GachaID) ?? FindBanner(eDefineGachaType.Gacha_Pet, price.GachaID);
        if ((summoned ?? SelectedBanner) is not { } banner) return;
        // Either one is enough: a price row can call for the scrolled view even when the player
        // has the setting off.
        if (price.CompressData || Player.UseCompressSummonResultView)
        {
            // The other view has to go first, or both could be open with different results.
            SwapAway(_resultPopup);
            _resultScrolledPopup.OpenPopup();
            _resultScrolledPopup.SetData(result, banner, price);
        }
        else
        {
            SwapAway(_resultScrolledPopup);
            _resultPopup.OpenPopup();
            _resultPopup.SetData(result, banner);
        }
    }

    private static void SwapAway(BasePopup other)
    {
        if (!other.IsActive) return;
        // The automatic summon data is taken before the view closes and put back afterwards, so
        // whatever closing does to it can't end a row that is still running.
        var held = UIManager.Instance.AutoSummongData;
        if (other is SummonResultPopup cards) cards.GiveWay();
        else other.ClosePopup();
        UIManager.Instance.AutoSummongData = held;
    }

    private void ShowRewardPopup(RewardResultPacket packet)
    {
        _rewardPopup.OpenPopup();
        _rewardPopup.SetReward(new RewardData(packet));
    }

    /// <summary>
    /// Set silently, because the toggle's Changed handler flips the stored setting and would undo
    /// what is being shown.
    /// </summary>
    private void RefreshUseCompressSummonResultButtonStatus() => _useCompressResultButton.SetSilently(Player.UseCompressSummonResultView);

    private void UpdateRedDot()
    {
        foreach (var tab in _categoryItemList)
            tab.SetRedDot(tab.GachaType == eDefineGachaType.Gacha_Pet ? SummonRules.HasPetReward() : SummonRules.HasHeroReward());
        // One button serves both kinds, so its dot lights for a level reward of either, whichever
        // tab is open.
        _levelButton.HasDot = SummonRules.HasLevelReward(eDefineGachaType.Gacha_Hero) || SummonRules.HasLevelReward(eDefineGachaType.Gacha_Pet);
        foreach (var banner in _bannerList) banner.UpdateRedDot();
    }
}
