/*
 * Lists the planned steps and hands them back when the player confirms. AccessoryPopup opens it
 * and calls SetData; the scroller then reads the steps through Load and fills a cell for each. It
 * sends no requests itself: the owner listens to Confirmed, asks the server and closes the popup
 * when the first level-up of its hero is reported.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Heroes.Accessories;

/// <summary>Shows which trinkets would rise, how far and for how much, before they do. The first answer closes it.</summary>
public sealed class AccessoryUpgradeResultPopup : BasePopup
{
    private readonly StepScroller _scroller = new();

    public AccessoryUpgradeResultPopup()
    {
        nameTID = "UI_Accessory_LevelUpAll";
        confirmTID = "UI_Relic_LevelUp";
    }

    /// <summary>The player wants it so.</summary>
    public event Action<IReadOnlyList<AccessoryStep>>? Confirmed;

    public void SetData(IReadOnlyList<AccessoryStep> steps)
    {
        _scroller.Steps = steps;
        // Load reads Steps only on a reload, so the steps have to be set first.
        _scroller.ReloadData();
    }

    /// <summary>
    /// Leaves the popup open. A second press raises the event again, and AccessoryPopup ignores it
    /// while its last request is under way.
    /// </summary>
    public override void OnClickConfirm() => Confirmed?.Invoke(_scroller.Steps);

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Height = 600f;
        return Wire(new Dialog { Content = [list], Buttons = [CancelButton(), ConfirmButton()] });
    }

    private sealed class StepScroller : RowScroller<AccessoryStep, AccessoryUpgradeResultCell>
    {
        public StepScroller() : base(static () => new AccessoryUpgradeResultCell())
        {
            CellSize = 138f;
        }

        /// <summary>
        /// Empty until SetData, so confirming before that hands over an empty list and nothing is
        /// asked for.
        /// </summary>
        public IReadOnlyList<AccessoryStep> Steps { get; set; } = [];

        protected override IEnumerable<AccessoryStep> Load() => Steps;
    }
}

/// <summary>
/// Shows one step as a row: the trinket, its level now and then, and the price of the whole way.
/// </summary>
internal sealed class AccessoryUpgradeResultCell : Control, IDataCell<AccessoryStep>
{
    private readonly Image _icon = new() { Width = 92f, Height = 92f };
    private readonly Label _nameText = new() { Size = 34f, Grow = 1f };
    private readonly Label _currentLevelText = new() { Size = 32f, Color = "soft" };
    private readonly Label _targetLevelText = new() { Size = 38f, Color = "gain" };
    private readonly Image _requireGoodsType = new() { Width = 44f, Height = 44f };
    private readonly Label _requireCostText = new() { Size = 30f, Width = 130f, Align = TextAlign.Right };

    public AccessoryUpgradeResultCell() : base("Step")
    {
        Add(new Plate("well.row")
        {
            Padding = new Edges(22f, 12f, 26f, 12f),
            Children =
            [
                new Row
                {
                    Gap = 16f, ChildAnchor = Anchor.Middle,
                    Children = [_icon, _nameText, _currentLevelText, new Image("next") { Width = 34f }, _targetLevelText, _requireCostText, _requireGoodsType],
                },
            ],
        });
    }

    /// <summary>
    /// Name, icon and kind of goods come from the target, because Current is null for a trinket not
    /// yet worn; its level is then shown as 0. The cost is the sum over all levels passed: from 2
    /// to 4 at 30 and 50 it reads 80.
    /// </summary>
    public void SetData(AccessoryStep data)
    {
        UIAssetHelper.LoadImageFromPath(_icon, data.Target.Icon);
        _nameText.Text = Texts.Find(data.Target.NameTID);
        _currentLevelText.Text = Texts.Format("UI_Common_Text_1", data.Current?.Level ?? 0);
        _targetLevelText.Text = Texts.Format("UI_Common_Text_1", data.Target.Level);
        _requireGoodsType.Icon = IconGoods.IconOf(data.Target.PriceGoodsType);
        _requireCostText.Text = data.TotalCost.ToString("N0", Texts.Culture);
    }
}
