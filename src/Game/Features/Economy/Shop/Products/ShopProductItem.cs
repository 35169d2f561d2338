using Honeymoor.Engine.Drawing.Lettering;
using Network;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>
/// One product on a shelf. It always reads the newest record of its product, so it only has to be told when to look again.
/// Those that derive from it put the parts in place.
/// </summary>
public abstract class ShopProductItem : Pressable
{
    protected const string NewMark = "N";
    protected const string ExpiredTID = "UI_Shop_Warning_4";
    protected const string DaysLeftTID = "UI_Shop_DailyShop_2";

    private readonly ImageLoader _imageLoader;
    private readonly RemainTimeText _remainTime;
    private readonly Tag _itemTag = new("");

    /// <summary>Lies over what can't be bought any more for now.</summary>
    private readonly Control _disableMaskObj = new("Sold out")
    {
        Floats = true, TakesInput = false,
        Children =
        [
            new Plate("plate.menu") { Opacity = 0.72f },
            new Plate("inkStamp.bright") { Width = 168f, Height = 168f, Anchor = Anchor.Center, LocalTurn = -12f },
        ],
    };

    private ShopProductData? _product;

    protected ShopProductItem(string name) : base(name)
    {
        _imageLoader = new ImageLoader(ProductImage);
        RemainTimeLabel = RemainTimeText.On(out _remainTime);
        RemainTimeLabel.Color = "butter";
    }

    /// <summary>Told when the player has seen what is new.</summary>
    public Action<ShopProductItem>? OnClickNewMarkItem { get; set; }

    public long ProductID => _product?.ProductID ?? 0;

    /// <summary>It can't be bought any more for now.</summary>
    public bool IsMasked => _disableMaskObj.ActiveSelf;

    protected Label NameText { get; } = new() { Size = 28f, Align = TextAlign.Center, Fit = TextFit.Wrap };

    protected Image ProductImage { get; } = new() { Anchor = Anchor.Center };

    protected Label LimitBuyText { get; } = new() { Kind = TextKind.Small, Size = 25f, Align = TextAlign.Center, Fit = TextFit.Shrink };

    protected Label RemainTimeLabel { get; }

    protected ProductPrice Price { get; } = new();

    protected static DataManager Player => DataManager.Instance;

    public void SetData(ShopProductData? product)
    {
        if (product is null) return;
        _product = product;
        ReloadData();
    }

    public virtual void ReloadData()
    {
        if (GetProductData() is not { TableData: { } row } product) return;
        _imageLoader.Load(row.PicturePath());
        NameText.Text = Texts.Find(row.ProductName ?? "");
        Price.Show(row);
        LimitBuyText.Text = product.LimitText();
        _disableMaskObj.SetActive(product.IsSoldOut);
        _itemTag.Text = (eDefineTagImageType)row.TagImage is var tag and not eDefineTagImageType.None && Enum.IsDefined(tag)
            ? Texts.Find($"UI_Shop_Tag_{row.TagImage}")
            : "";
        _itemTag.SetActive(_itemTag.Text.Length > 0);
        RefreshRemainTime(product);
        RefreshDots(product);
    }

    /// <summary>The record as the server sent it last, also while the shops load anew. What events sell is in no shop and stays as it was given.</summary>
    public ShopProductData? GetProductData()
    {
        if (_product is { } known && Player.GetShopData(known.ShopID)?.ProductList.Find(product => product.ProductID == known.ProductID) is { } newest)
            _product = newest;
        return _product;
    }

    /// <summary>A red dot for what costs nothing, and a letter on it for what is new.</summary>
    public void RefreshDots(ShopProductData product)
    {
        var isNew = ShowsNewMark && Player.ActiveShopNewMark(product.ProductID);
        DotText = isNew ? NewMark : "";
        HasDot = isNew || (product.TableData?.IsGift() == true && product.IsAvailable());
    }

    public virtual void OnClickItem()
    {
        if (CheckForSale() is not { } product) return;
        if (Player.PopUpPackageData.CheckProductEnabled(product.ProductID))
        {
            GameEvents.TryShopPurchaseItem.Raise(product);
            return;
        }
        ToastMessage.Show(ExpiredTID);
        GameEvents.ShopProductExpired.Raise(product.ProductID);
    }

    protected virtual bool ShowsNewMark => false;

    protected sealed override void OnClicked() => OnClickItem();

    /// <summary>The picture of the product with a soft light behind it.</summary>
    protected Control LitImage() => new()
    {
        Anchor = Anchor.Center, Children = [new Painting("soft-light") { Width = 270f, Anchor = Anchor.Center, Floats = true, Opacity = 0.7f }, ProductImage],
    };

    /// <summary>Puts a ground below what the cell shows, and its signs above.</summary>
    protected void Compose(Control content, string surface = "plate.raised")
    {
        Add(new Plate(surface) { TakesInput = false, Padding = new Edges(16f, 18f, 16f, 16f), Children = [content] });
        Add(_disableMaskObj);
        Add(_itemTag);
        _itemTag.Offset = new(12f, 14f);
        _disableMaskObj.SetActive(false);
        _itemTag.SetActive(false);
    }

    protected virtual void RefreshRemainTime(ShopProductData product) => CountDown(product.IsLimitTime ? product.EndDate : null);

    protected void CountDown(DateTime? end) => _remainTime.CountMinutes(DaysLeftTID, end);

    protected void CountDownSeconds(DateTime? end) => _remainTime.CountSeconds("UI_Shop_PopUpPackage_Time_2", end);

    /// <summary>The product, unless it is sold out or its time is over; the player is told then.</summary>
    protected ShopProductData? CheckForSale()
    {
        if (GetProductData() is not { } product || product.IsSoldOut)
        {
            ToastMessage.Show(ShopProducts.SoldOutTID);
            return null;
        }
        if (!product.IsExpired) return product;
        ToastMessage.Show(ExpiredTID);
        var client = NetworkManager.Instance.Client;
        client.Owe(client.ReqShopData);
        return null;
    }
}
