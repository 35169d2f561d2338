using Common;

namespace Honeymoor.Framework;

/// <summary>What the player has and what something costs, 350/200, coloured by whether it is enough. What depends on it follows.</summary>
public sealed class CostText : BasePanel
{
    private readonly Image _icon = new() { Width = 44f, Height = 44f };
    private readonly Label _costText = new() { Size = 36f };

    public CostText() : this(eDefineGoods.Ruby) { }

    public CostText(eDefineGoods goodsType)
    {
        GoodsType = goodsType;
    }

    public eDefineGoods GoodsType { get; private set; }

    /// <summary>Colours of the amount when it is enough and when it isn't, as six hexadecimal digits. None takes those that can be read on the ground.</summary>
    public string? EnableColor { get; init; }

    public string? DisableColor { get; init; }

    /// <summary>On exactly when the player can pay.</summary>
    public List<OnOffObject> Toggles { get; } = [];

    public long Cost { get; private set; }

    /// <summary>Something else forbids it, whatever the player has.</summary>
    public bool ForceOff
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public bool HasEnoughCost { get; private set; }

    public bool CanPress => HasEnoughCost && !ForceOff;

    public void SetCost(long cost) => SetCost(GoodsType, cost);

    public void SetCost(eDefineGoods goodsType, long cost)
    {
        (GoodsType, Cost) = (goodsType, cost);
        Refresh();
    }

    public override void ReloadData() => Refresh();

    public void Refresh()
    {
        if (!Object.IsAttached) return;
        var held = Runtime.Services.Find<IPlayerState>()?.GetGoods(GoodsType) ?? 0;
        HasEnoughCost = held >= Cost;
        _icon.Icon = IconGoods.IconOf(GoodsType);
        var isOnPaper = _costText.GroundBelow == TextGround.Paper;
        var color = HasEnoughCost ? EnableColor ?? (isOnPaper ? "2E7D32" : "E9C892") : DisableColor ?? (isOnPaper ? "C8283E" : "EC8F8F");
        _costText.Text = string.Create(Texts.Culture, $"<color=#{color}>{held:N0}</color>/{Cost:N0}");
        foreach (var toggle in Toggles) toggle.SetActive(CanPress);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.GoodsUpdate) Refresh();
    }

    protected override Control CreateLayout() => new Row { Gap = 8f, Gather = 0.5f, ChildAnchor = Anchor.Center, Children = [_icon, _costText] };
}
