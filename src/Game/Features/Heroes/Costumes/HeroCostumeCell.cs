/*
 * Shows a costume of a hero as a card with one of three feet: a button to equip, a button to buy,
 * or a plate that says why there is neither. SetData stores the costume with its callbacks and
 * picks the foot by the state that CostumeFacts finds. Taps on the card and on the buy button go
 * out through the callbacks, while equipping sends its request from here.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Network;

namespace Honeymoor.Game.Features.Heroes.Costumes;

/// <summary>One costume as a card, and below it what the player can do about it.</summary>
public sealed class HeroCostumeCell : Control
{
    private const float FootHeight = 104f;

    private readonly HeroCard _card = new() { Width = 440f, Anchor = Anchor.TopCenter };
    private readonly Button _equipButton = new(kind: ButtonKind.Info) { Height = FootHeight };
    private readonly Button _purchaseButton = new(kind: ButtonKind.Primary) { Height = FootHeight };
    private readonly Image _sign = new() { Width = 48f, Height = 48f };
    private readonly Label _signText = new() { Size = 34f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly Plate _signPlate;
    private TableCharacterCostume? _costume;
    private Action<TableCharacterCostume>? _selected;
    private Action<TableCharacterCostume>? _bought;

    public HeroCostumeCell() : base("Costume")
    {
        // The handlers read the fields when clicked, so a cell that SetData fills again acts for
        // its newest costume. Before the first SetData the callbacks are null, and nothing is
        // invoked.
        _card.Clicked += () => _selected?.Invoke(_costume!);
        _purchaseButton.Clicked += () => _bought?.Invoke(_costume!);
        _equipButton.Clicked += OnClickEquip;
        _signPlate = new Plate
        {
            Height = FootHeight, Corner = 34f, Padding = new Edges(24f, 0f),
            Children = [new Row { Gap = 12f, Gather = 0.5f, ChildAnchor = Anchor.Middle, Children = [_sign, _signText] }],
        };
        Add(new Column { Gap = 24f, Children = [_card, new Control { Margin = new Edges(12f, 0f), Children = [_equipButton, _purchaseButton, _signPlate] }] });
    }

    public void SetData(HeroData hero, TableCharacterCostume costume, bool isSelected, Action<TableCharacterCostume>? selected, Action<TableCharacterCostume>? bought)
    {
        (_costume, _selected, _bought) = (costume, selected, bought);
        (_card.FigureId, _) = GameAssets.FigureIn(hero.CharacterTable?.Template ?? "");
        (_card.Skin, _card.Tier, _card.Title, _card.IsSelected) = (costume.Skin, costume.Tier + 1, Texts.Find(costume.NameTID), isSelected);
        var state = CostumeFacts.StateOf(hero, costume);
        _equipButton.SetActive(state == CostumeState.Owned);
        _equipButton.Text = Texts.Find("UI_Costume_PutOn");
        _purchaseButton.SetActive(state == CostumeState.Buyable);
        ShowPrice(costume);
        // The switch below runs for Owned and Buyable too and ends in its last arm, which goes
        // unseen because the plate is hidden then.
        _signPlate.SetActive(state is not (CostumeState.Owned or CostumeState.Buyable));
        (_signPlate.Surface, _sign.Icon, _signText.Text) = state switch
        {
            CostumeState.Worn => ("plate.success", "check", Texts.Find("UI_Costume_Worn")),
            CostumeState.Limited => ("plate.plum", "info", Texts.Find(costume.LimiteText)),
            _ => ("plate.empty", "lock", Texts.Find("UI_Costume_HeroMissing")),
        };
    }

    private void ShowPrice(TableCharacterCostume costume)
    {
        var (goods, price) = CostumeFacts.PriceOf(costume);
        _purchaseButton.Icon = IconGoods.IconOf(goods);
        _purchaseButton.Text = Texts.Find("UI_Costume_Buy");
        // Only a price above what the player has turns red: with 500 in hand, 500 stays white and
        // 501 doesn't. The button itself isn't disabled here.
        var color = DataManager.Instance.BrevansData.GetGoods(goods) < price ? "ec8f8f" : "ffffff";
        _purchaseButton.Under = string.Create(Texts.Culture, $"<color=#{color}>{price:N0}</color>");
    }

    private void OnClickEquip()
    {
        // The ID is read before the lambda is made, so the request keeps the clicked costume even
        // if SetData gives this cell another one.
        var (client, costume) = (NetworkManager.Instance.Client, _costume!.ID);
        client.Owe(() => client.ReqEquipCostume(costume));
    }
}
