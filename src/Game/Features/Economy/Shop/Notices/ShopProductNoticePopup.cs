/*
 * Keeps a list of offers and an index into it, and shows the one at that index. SetData fills the
 * list, and ReloadData draws the current offer, the count and the buttons, and works out when the
 * next offer ends. Turning moves the index, while purchases, expiry events and the check in
 * OnFrame take offers out through TakeOff. The popup with the full list is a child that works on
 * its own copy, so it is given the offers again whenever they change while it is open.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Shop.Notices;

/// <summary>Presents offers outside the shop, one at a time. What was bought or has run out leaves it; with the last one it closes.</summary>
public sealed class ShopProductNoticePopup : BasePopup
{
    private readonly ShopProductPopupItem _productItemCell = new();
    private readonly Label _productCountText = new() { Align = TextAlign.Center, Grow = 1f };
    private readonly RoundButton _prevProductButton = new("next") { IsMirrored = true };
    private readonly RoundButton _nextProductButton = new("next");
    private readonly Row _turner = new() { Gap = 20f, Height = 84f, ChildAnchor = Anchor.Middle };
    private readonly Button _listButton = new();
    private readonly ShopProductNoticeListPopup _listPopup = new();
    /// <summary>
    /// A copy owned by this popup, because TakeOff removes from it.
    /// </summary>
    private List<ShopProductData> _productDatas = [];
    /// <summary>
    /// Kept within the list by Turn and TakeOff; for an empty list Current is null.
    /// </summary>
    private int _dataIndex;

    /// <summary>When the first of them runs out.</summary>
    private DateTime _nextEnd;

    public ShopProductNoticePopup()
    {
        nameTID = "UI_Shop_Notice_Title";
    }

    private static DataManager Player => DataManager.Instance;

    public IReadOnlyList<ShopProductData> Products => _productDatas;

    /// <summary>The product on show.</summary>
    public ShopProductData? Current => _productDatas.ElementAtOrDefault(_dataIndex);

    /// <summary>Shows a product of any shop; one that no shop has changes nothing.</summary>
    public void SetData(long productID)
    {
        // Goes through the shop types by their numeric order and takes the first match. A type
        // without shops gives null and is passed over.
        for (var type = eDefineShopType.None; type <= eDefineShopType.PopUpPackage; type++)
        {
            if (Player.GetShopDataList(type)?.SelectMany(static shop => shop.ProductList)
                .FirstOrDefault(product => product.ProductID == productID) is not { } found)
            {
                continue;
            }
            SetData([found]);
            return;
        }
    }

    /// <summary>
    /// Starts at the first offer and draws nothing yet; OpenPopup or ReloadData must follow. An
    /// empty list keeps the former offers.
    /// </summary>
    public void SetData(IReadOnlyList<ShopProductData> products)
    {
        if (products.Count == 0) return;
        (_productDatas, _dataIndex) = ([.. products], 0);
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        if (Current is not { } product) return;
        // The earliest end among all offers, not just the one on show, so OnFrame gets by with a
        // single comparison as long as nothing has run out.
        _nextEnd = _productDatas.Min(static offer => offer.FindEnd());
        _productItemCell.SetData(product);
        // The index counts from zero and the text from one: index 0 of three offers reads "( 1 / 3
        // )".
        _productCountText.Text = string.Create(CultureInfo.InvariantCulture, $"( {_dataIndex + 1} / {_productDatas.Count} )");
        // With a single offer there is nothing to turn to and nothing to list.
        foreach (var part in (Control[])[_turner, _listButton]) part.SetActive(_productDatas.Count > 1);
    }

    public override void SetText()
    {
        base.SetText();
        // The product and the count get their texts in ReloadData, so it has to run again here.
        // Before any offer is set it returns early.
        ReloadData();
    }

    public void OnClickNextProduct() => Turn(1);

    public void OnClickPrevProduct() => Turn(-1);

    public void OnClickPopupList()
    {
        // The offers go in before the opening, since the list popup loads its rows as it opens.
        _listPopup.SetData(_productDatas);
        _listPopup.OpenPopup();
    }

    /// <summary>With the list open only the list closes.</summary>
    public override bool EscapePopup()
    {
        if (!_listPopup.IsActive) return base.EscapePopup();
        _listPopup.ClosePopup();
        return false;
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.ShopProductExpired:
                TakeOff(GameEvents.ShopProductExpired.Read(data));
                break;
            case EventType.ShopPurchaseComplete:
                TakeOff(GameEvents.ShopPurchaseComplete.Read(data).First);
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    protected override Control CreateLayout()
    {
        _nextProductButton.Clicked += OnClickNextProduct;
        _prevProductButton.Clicked += OnClickPrevProduct;
        _listButton.Clicked += OnClickPopupList;
        foreach (var part in (Control[])[_prevProductButton, _productCountText, _nextProductButton]) _turner.Add(part);
        return new Control
        {
            Children =
            [
                Wire(new Dialog
                {
                    Content =
                    [
                        _productItemCell,
                        _turner,
                        Localized("UI_Shop_Notice_List", _listButton),
                    ],
                }),
                _listPopup.AsControl(),
            ],
        };
    }

    protected override void OnFrame()
    {
        if (Player.CurrentServerTime <= _nextEnd) return;
        // FindAll returns a list of its own, so TakeOff can remove from _productDatas inside the
        // loop. The ends are read afresh here, as _nextEnd dates from the last reload.
        foreach (var offer in _productDatas.FindAll(static offer => offer.FindEnd() < Player.CurrentServerTime)) TakeOff(offer.ProductID);
        // The server may have given one of them more time.
        ReloadData();
    }

    protected override void OnStart()
    {
        RegistChildPopup(_listPopup);
        base.OnStart();
    }

    private void Turn(int by)
    {
        if (_productDatas.Count == 0) return;
        // Adding the count keeps the sum from going below zero, where % would give a negative
        // index. With three offers, one step back from 0 gives (0 - 1 + 3) % 3 = 2, and one step
        // on from 2 gives 0.
        _dataIndex = (_dataIndex + by + _productDatas.Count) % _productDatas.Count;
        ReloadData();
    }

    private void TakeOff(long productID)
    {
        if (_productDatas.RemoveAll(product => product.ProductID == productID) == 0 || _productDatas.Count == 0)
        {
            _listPopup.ClosePopup();
            ClosePopup();
            return;
        }
        // If the last of three was on show at index 2 and one goes, index 2 lies past the end and
        // the first offer is shown. Otherwise the index stays, and the offer that has moved into
        // its place appears.
        if (_dataIndex >= _productDatas.Count) _dataIndex = 0;
        ReloadData();
        if (!_listPopup.IsActive) return;
        // The list works on a copy, so the shorter list must be handed over before it reloads.
        _listPopup.SetData(_productDatas);
        _listPopup.ReloadData();
    }
}
