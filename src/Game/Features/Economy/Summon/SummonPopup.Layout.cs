/*
 * Holds the controls of the summon page and arranges them: tabs, three banner slots between two
 * arrows, a row of stars, and below them the product column or the empty state. CreateLayout
 * builds the page and puts the popups beside it; FillProduct fills the product column and connects
 * its clicks. Tabs and arrows are made in the constructor and must exist before the layout is
 * built. What the controls show comes later, from SetBanner and SetProductItem.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Summon;

public sealed partial class SummonPopup
{
    /// <summary>The slot of the chosen banner.</summary>
    private const int Centre = 1;
    /// <summary>
    /// The stars are made up front, and SetBanner shows one for each open banner up to this number:
    /// 5 banners leave 3 stars hidden.
    /// </summary>
    private const int MostBanners = 8;
    private const float BannerHeight = 128f;

    private readonly IconGoods _ticketIcon = new();
    private readonly SummonShopCategoryItem[] _categoryItemList;
    /// <summary>
    /// Left neighbour, chosen banner, right neighbour. The place of the middle slot has to agree
    /// with Centre, from which SetBanner works out the banner for each slot.
    /// </summary>
    private readonly SummonShopBannerItem[] _bannerList = [new(isCentre: false), new(isCentre: true), new(isCentre: false)];
    /// <summary>
    /// Made in the constructor, since a field initializer can't refer to the instance methods that
    /// the arrows call. Index 0 goes back and index 1 goes on; the layout relies on that order.
    /// </summary>
    private readonly RoundButton[] _bannerMoveButtons;
    private readonly Image[] _bannerIndicators = [.. Enumerable.Range(0, MostBanners).Select(static _ => new Image("starOff") { Width = 22f, Height = 22f })];
    private readonly SummonStage _stage = new();
    private readonly Control _gachaBonus = new() { Anchor = Anchor.Bottom, Margin = new Edges(24f, 0f, 24f, 8f) };
    private readonly SummonBonusScroller _gachaBonusScroller = new();
    /// <summary>
    /// SetProductItem shows this while the level of the line is below the banner's unlock level,
    /// with a text that names the level needed.
    /// </summary>
    private readonly Plate _productDisableField = new("plate.empty") { Opacity = 0.85f };
    private readonly Label _productDisableText = new() { Align = TextAlign.Center, Fit = TextFit.Wrap, Anchor = Anchor.Middle };
    private readonly SummonMileageGauge _mileage = new();
    private readonly Button _levelButton = new(kind: ButtonKind.Info) { Icon = "gift" };
    private readonly Toggle _useCompressResultButton = new();
    /// <summary>
    /// These differ by their summon count alone; SetProductItem gives them all the ID of the same
    /// banner.
    /// </summary>
    private readonly SummonPurchaseButton[] _productPurchaseButtons =
    [
        new(eDefineSummonType.SummonCount_1), new(eDefineSummonType.SummonCount_10), new(eDefineSummonType.SummonCount_30),
        new(eDefineSummonType.SummonCount_300),
    ];
    private readonly Column _product = new("Product") { Gap = 18f, Grow = 1f };
    private readonly EmptyState _empty = new() { Grow = 1f };

    private readonly SummonResultPopup _resultPopup = new();
    private readonly SummonResultScrolledPopup _resultScrolledPopup = new();
    private readonly SummonLevelInformationPopup _levelInformationPopup = new();
    private readonly SummonProbabilityPopup _probabilityPopup = new();
    private readonly SummonMileagePopup _mileagePopup = new();
    private readonly CommonRewardPopup _rewardPopup = new();

    protected override Control CreateLayout()
    {
        Localized("UI_Summon_Empty", _empty.Missing);
        var page = Wire(new Page
        {
            HelpButton = HelpLink.Button(2051),
            Surface = "page.summon",
            Counters = [_ticketIcon.AsControl(), new IconGoods(eDefineGoods.Ruby).AsControl()],
            Content =
            [
                new Row { Gap = 20f, Even = true, Children = [.. _categoryItemList] },
                new Row
                {
                    Gap = 14f, Height = BannerHeight, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        _bannerMoveButtons[0],
                        new Row { Gap = 14f, Gather = 0.5f, Grow = 1f, Height = BannerHeight, Children = [.. _bannerList] },
                        _bannerMoveButtons[1],
                    ],
                },
                new Row { Gap = 8f, Gather = 0.5f, Height = 22f, Children = [.. _bannerIndicators] },
                _product, _empty,
            ],
        });
        // The page already holds the _product column, so its rows can still be added after the
        // page is built.
        FillProduct();
        // The page comes first among the children and the popups follow, so that they lie over it.
        return new Control
        {
            Children =
            [
                page, _resultPopup.AsControl(), _resultScrolledPopup.AsControl(), _levelInformationPopup.AsControl(), _probabilityPopup.AsControl(),
                _mileagePopup.AsControl(), _rewardPopup.AsControl(),
            ],
        };
    }

    private void FillProduct()
    {
        _productDisableField.Add(_productDisableText);
        _gachaBonus.Add(_gachaBonusScroller.AsControl());
        _levelButton.Clicked += OnClickLevelInformation;
        // The handler ignores the value it is given and flips the stored setting. Toggle and
        // setting therefore have to agree beforehand, which
        // RefreshUseCompressSummonResultButtonStatus sees to when the popup opens.
        _useCompressResultButton.Changed += _ => OnToggleUseCompressSummonResult();
        _mileage.Clicked += OnClickMileage;
        _mileage.Grow = 1f;
        // The stage reaches to both sides of the screen.
        _product.Add(new Control { Grow = 1f, Margin = new Edges(-24f, 0f), Children = [_stage, _gachaBonus] });
        _product.Add(new Row
        {
            Gap = 14f, ChildAnchor = Anchor.Middle,
            Children = [_mileage, Localized("UI_Summon_AllAtOnce", new Label()), _useCompressResultButton],
        });
        _product.Add(new Row
        {
            Gap = 20f, Even = true, Height = 84f,
            Children = [Button("UI_Summon_Chances", OnClickProbabilityInformation, icon: "info"), Localized("UI_Summon_LevelRewards", _levelButton)],
        });
        // Four buttons in two columns make two rows. The disable field shares this control with
        // the grid and comes after it, so it covers all four together.
        _product.Add(new Control
        {
            Children = [new Grid { Columns = 2, ColumnGap = 20f, RowGap = 16f, Children = [.. _productPurchaseButtons] }, _productDisableField],
        });
    }
}
