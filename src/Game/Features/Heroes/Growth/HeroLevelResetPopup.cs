/*
 * Offers to reset the level of one hero and sends the request once the player confirms. SetData
 * finds the hero by TID, and ReloadData writes the price and the returned experience from the tier
 * table. OnClickConfirm compares the price with the goods held at that moment before it asks the
 * server. The code here changes neither goods nor level itself.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Growth;

/// <summary>Asks whether a hero shall begin again at level 1: what it costs, and the experience that comes back.</summary>
public sealed class HeroLevelResetPopup : BasePopup
{
    private readonly Image _requireCostIcon = new() { Width = 64f, Height = 64f };
    private readonly Image _returnValueIcon = new() { Width = 64f, Height = 64f };
    private readonly Label _requireCostText = new() { Size = 40f };
    private readonly Label _returnValueText = new() { Size = 40f };
    /// <summary>
    /// Null until CreateLayout has run, so ReloadData has to allow for a missing button.
    /// </summary>
    private Button? _confirmButton;

    public HeroLevelResetPopup()
    {
        nameTID = "UI_HeroReset_Title";
        descTID = "UI_HeroReset_Desc";
        confirmTID = "UI_HeroReset_Confirm";
    }

    public HeroData? HeroData { get; private set; }

    private static HeroTierDataGroup? Levels => TableManager.Instance.Group<HeroTierDataGroup>();

    /// <summary>
    /// Looked up anew at each use by the hero's tier and present level, so the price follows the
    /// level.
    /// </summary>
    private TableHeroTier? TierRow => Levels?.FindTable(HeroData?.CharacterTable?.Tier ?? 0, HeroData?.Level ?? 0);

    public void SetData(long tID)
    {
        HeroData = DataManager.Instance.FindHeroData(tID);
        ReloadData();
    }

    public override void ReloadData()
    {
        if (HeroData is null) return;
        // Without a row the price is shown as 0 of HeroEXPStone, which a balance of 0 already
        // covers.
        var (type, cost) = TierRow is { } row ? (row.LevelResetType, row.LevelResetValue) : (eDefineGoods.HeroEXPStone, 0L);
        var isEnough = DataManager.Instance.BrevansData.GetGoods(type) >= cost;
        _requireCostIcon.Icon = IconGoods.IconOf(type);
        _requireCostText.Text = Grouped(cost);
        _requireCostText.Color = isEnough ? "value" : "berry";
        _returnValueIcon.Icon = IconGoods.IconOf(eDefineGoods.HeroExp);
        _returnValueText.Text = Grouped(Levels?.GetSpentExp(HeroData.CharacterTable?.Tier ?? 0, HeroData.Level) ?? 0);
        // This changes the look alone; the refusal itself is made in OnClickConfirm.
        _confirmButton?.Kind = isEnough ? ButtonKind.Primary : ButtonKind.Plain;
    }

    public override void OnClickConfirm()
    {
        if (HeroData is null) return;
        // Goods may have changed since ReloadData, so they are compared again. A shortage returns
        // before both the request and the base call. Without a row there is no price to compare,
        // and the request goes out.
        if (TierRow is { } row && DataManager.Instance.BrevansData.GetGoods(row.LevelResetType) < row.LevelResetValue)
        {
            ToastMessage.Show("UI_HeroLevel_initialization_5");
            return;
        }
        NetworkManager.Instance.Client.ReqHeroRestoration(HeroData.TID);
        base.OnClickConfirm();
    }

    protected override Control CreateLayout()
    {
        _confirmButton = ConfirmButton();
        return Wire(new Dialog
        {
            Content =
            [
                Description(),
                Value("UI_HeroReset_Cost", _requireCostIcon, _requireCostText),
                Value("UI_HeroReset_Return", _returnValueIcon, _returnValueText),
            ],
            Buttons = [CancelButton(), _confirmButton],
        });
    }

    private Plate Value(string tid, Image icon, Label amount) => new("well.row")
    {
        Height = 96f, Padding = new Edges(24f, 0f),
        Children = [new Row
        {
            Gap = 16f, ChildAnchor = Anchor.Middle,
            Children = [Localized(tid, new Label { Kind = TextKind.Body, Grow = 1f, Align = TextAlign.Left }), icon, amount],
        }],
    };

    /// <summary>Nothing is written as nothing.</summary>
    private static string Grouped(long amount) => amount.ToString("#,###", Texts.Culture);
}
