/*
 * Creates the controls of the away reward and joins their clicks to the popup's handlers. The
 * texts set here stay as they are, while times, amounts and the text of the doubling button come
 * from SetText, and ShowRewards chooses which controls are visible.
 */
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Field.Popups;

public sealed partial class ConnectionPopup
{
    private readonly NightCamp _camp = new();
    private readonly Label _timeText = new() { Size = 46f, Grow = 1f };
    private readonly Label _limitText = new() { Kind = TextKind.Body, Size = 30f };
    private readonly Gauge _time = new() { Ticks = 12, Height = 30f };
    /// <summary>
    /// These goods get a place of their own above the grid. The keys must match IsValue: a type in
    /// only one of the two would be shown twice or not at all.
    /// </summary>
    private readonly Dictionary<eDefineGoods, GoodsValue> _values = new()
    {
        [eDefineGoods.Gold] = new(eDefineGoods.Gold),
        [eDefineGoods.HeroExp] = new(eDefineGoods.HeroExp),
        [eDefineGoods.BrevansExp] = new(eDefineGoods.BrevansExp),
    };

    private readonly Row _valueRow = new() { Gap = 12f, Even = true };
    private readonly RewardGrid _items = new(columns: 5, rows: 3);
    private readonly EmptyState _emptyView = new();
    private readonly Button _confirmButton = new(kind: ButtonKind.Plain) { Height = 120f };
    private readonly Button _doubleButton = new(kind: ButtonKind.Primary) { Icon = "video", Height = 120f };
    private readonly CommonRewardPopup _allRewards = new() { AutoClose = false, SoundTID = 0 };

    protected override Control CreateLayout()
    {
        foreach (var (type, value) in _values)
        {
            // Each turn of the loop has its own type, so every handler keeps the one it was made
            // for.
            value.Clicked += () => ShowRewardToolTip(type);
            _valueRow.Add(value);
        }
        Localized("UI_Offline_Empty", _emptyView.Missing);
        Localized("UI_Offline_EmptyAdvice", _emptyView.Advice);
        Localized("UI_Offline_Claim", _confirmButton).Clicked += OnClickConfirm;
        _doubleButton.Clicked += OnClickAdvReward;
        _items.MoreClicked += ShowAll;
        var dialog = Wire(new Dialog
        {
            Content =
            [
                _camp,
                new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Children = [new Image("clock") { Width = 58f }, _timeText, _limitText] },
                _time, _valueRow, _items, _emptyView,
            ],
            Buttons = [_confirmButton, _doubleButton],
        });
        var layout = new Control { Children = [dialog, _allRewards.AsControl()] };
        // Being in the layout doesn't make it a child popup; that takes this separate call.
        RegistChildPopup(_allRewards);
        return layout;
    }

    /// <summary>
    /// ShowRewards uses this to keep the goods of the value row out of the grid.
    /// </summary>
    private static bool IsValue(eDefineGoods type) => type is eDefineGoods.Gold or eDefineGoods.HeroExp or eDefineGoods.BrevansExp;
}
