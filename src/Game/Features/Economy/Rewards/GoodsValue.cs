namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>An amount of goods in large letters, with their icon and name, on paper.</summary>
public sealed class GoodsValue : Control, IClickTarget
{
    private readonly eDefineGoods _type;
    private readonly Image _icon = new() { Width = 68f, Height = 68f };
    private readonly Label _amountText = new() { Size = 40f };
    private readonly Label _nameText = new() { Kind = TextKind.Small, Size = 20f, Fit = Engine.Drawing.Lettering.TextFit.Wrap };

    public GoodsValue(eDefineGoods type) : base("Value")
    {
        _type = type;
        Add(new Plate("well.value")
        {
            Corner = 30f, Padding = new Edges(8f, 14f),
            Children = [new Row { Gap = 6f, Children = [_icon, new Column { Grow = 1f, Gather = 0.5f, Children = [_amountText, _nameText] }] }],
        });
    }

    public event Action? Clicked;

    /// <summary>Shows an amount in three digits, and the name in the present language.</summary>
    public void Show(long amount)
    {
        _icon.Icon = IconGoods.IconOf(_type);
        _amountText.Text = new BigInteger(amount).ToString();
        _nameText.Text = Texts.Find(TableManager.Instance.Get<TableGoods>((long)_type)?.GoodsName ?? "");
    }

    void IClickTarget.OnClick(Pointer pointer) => Clicked?.Invoke();
}
