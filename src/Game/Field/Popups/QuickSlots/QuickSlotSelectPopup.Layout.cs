/*
 * Builds the controls of the quick slot chooser and ties them to the handlers in the other half of
 * the class. The cells, toggles and slider are made as fields, so that ReloadData can fill them
 * again and again; the two priority plates wait for CreateLayout, because making them needs the
 * instance.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Field.Popups;

public sealed partial class QuickSlotSelectPopup
{
    /// <summary>
    /// Two rows of the five-column grid. ReloadData fills no more cells than this, so an eleventh
    /// kind of the type would not be shown.
    /// </summary>
    private const int MostKinds = 10;

    private readonly QuickSlotRegistCell[] _cellList = [.. Enumerable.Range(0, MostKinds).Select(static _ => new QuickSlotRegistCell())];
    private readonly Toggle _autoUseToggle = new();
    private readonly Toggle _onlyBossToggle = new();
    /// <summary>
    /// Works in whole percent while the stored ratio is a fraction: 35 here is kept as 0.35.
    /// </summary>
    private readonly Slider _hpRatio = new() { Least = 1f, Most = 99f, IsWhole = true, Grow = 1f };
    private readonly Label _ratioText = new() { Width = 90f, Align = TextAlign.Right };
    private PlateButton[] _priorityList = [];

    protected override Control CreateLayout()
    {
        // These controls live as long as the popup, so a second run of this method would make each
        // handler answer twice.
        foreach (var cell in _cellList) cell.Clicked += OnClickSelect;
        _autoUseToggle.Changed += OnToggleAutoUse;
        _onlyBossToggle.Changed += OnToggleOnlyBoss;
        _hpRatio.Changed += OnChangeAutoUseHPRatioValue;
        // A plate's place in the array must equal its priority number, since RefreshPriority
        // compares the two.
        _priorityList = [Priority("UI_QuickSlot_Simple", 0), Priority("UI_QuickSlot_Best", 1)];
        return Wire(new Dialog
        {
            Content =
            [
                new Grid { Columns = 5, ColumnGap = 14f, RowGap = 14f, Margin = new Edges(0f, 10f), Children = _cellList },
                Setting("UI_QuickSlot_Auto", _autoUseToggle),
                Setting("UI_QuickSlot_OnlyBoss", _onlyBossToggle),
                new Plate("well.row")
                {
                    Padding = new Edges(26f, 14f),
                    Children =
                    [
                        new Column
                        {
                            Children =
                            [
                                Text("UI_QuickSlot_Ratio", TextKind.Label),
                                new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [_hpRatio, _ratioText] },
                            ],
                        },
                    ],
                },
                Text("UI_QuickSlot_Next", TextKind.Label, TextAlign.Center),
                new Row { Gap = 16f, Even = true, Children = _priorityList },
            ],
        });
    }

    private PlateButton Priority(string tid, int priority) =>
        Localized(tid, new PlateButton { Form = PlateButtonForm.Sign, OnClick = () => OnClickPriority(priority) });
}
