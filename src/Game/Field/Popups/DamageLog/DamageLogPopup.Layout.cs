/*
 * Builds the meter's buttons, title and list, and shows on them which choices are in force.
 * CreateLayout wires the buttons to the popup's click handlers, which change a choice and then
 * call ShowChoices, since the buttons keep no choice of their own. ShowTitle stands apart because
 * SetText needs only the title anew.
 */
namespace Honeymoor.Game.Field.Popups;

public sealed partial class DamageLogPopup
{
    /// <summary>
    /// Stands in the order of ESortType, whose number is the index.
    /// </summary>
    private static readonly string[] TypeIcons = ["attack", "defense", "aim", "heal"];

    private readonly Label _titleText = new() { Color = "butter", Size = 26f };
    private readonly Row _damageButtons = new() { Gap = 8f, Even = true };
    private readonly RoundButton[] _typeButtons = new RoundButton[4];
    private readonly PlateButton[] _kindButtons = new PlateButton[4];
    private readonly RoundButton _logButton = new("video");
    private readonly RoundButton _descendButton = new("down");
    private readonly RoundButton _dpsButton = new("clock");
    private readonly RoundButton _close = new("x", ButtonKind.Danger) { Width = 76f };

    protected override Control CreateLayout()
    {
        // The flag is read at the click, not when the layout is built, so each click turns
        // counting over.
        _logButton.Clicked += () => OnClickOn(!_onDamageLog);
        _descendButton.Clicked += OnClickDescend;
        _dpsButton.Clicked += OnClickDps;
        _close.Clicked += OnClickClose;
        for (var i = 0; i < 4; i++)
        {
            // Both enums run from 0 to 3, so one index serves both: 2 is HitCount and also
            // CriticalDamage. The locals belong to a single pass; handlers that used i itself
            // would all see 4 after the loop.
            var (type, kind) = ((ESortType)i, (ESortDamage)i);
            _typeButtons[i] = new RoundButton(TypeIcons[i]) { OnClick = () => OnClickSortType(type) };
            _kindButtons[i] = Localized($"UI_DamageLog_Kind_{i}",
                new PlateButton { Form = PlateButtonForm.Sign, Height = 76f, OnClick = () => OnClickSortDamage(kind) });
            _damageButtons.Add(_kindButtons[i]);
        }
        // Five cells of 68 with four gaps of 4 need 356, so the fifth row is cut off a little at
        // the bottom.
        Scroller.Height = 340f;
        Scroller.Gap = 4f;
        return new Plate("plate.plum")
        {
            Anchor = Anchor.Bottom, Margin = new Edges(16f, 0f, 16f, 608f), Padding = new Edges(18f, 16f),
            Children =
            [
                new Column
                {
                    Gap = 10f,
                    Children =
                    [
                        new Row
                        {
                            Gap = 10f, ChildAnchor = Anchor.Middle,
                            Children =
                            [
                                .. _typeButtons,
                                new Control { Grow = 1f },
                                _logButton,
                                new RoundButton("back") { OnClick = OnClickReset },
                                _descendButton,
                                _dpsButton,
                                new Control { Grow = 1f },
                                _close,
                            ],
                        },
                        _damageButtons,
                        _titleText,
                        Scroller,
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// Has to follow every change of a choice, and needs the button arrays that CreateLayout fills.
    /// </summary>
    private void ShowChoices()
    {
        for (var i = 0; i < 4; i++)
        {
            _typeButtons[i].Kind = KindFor(i == (int)SortType);
            _kindButtons[i].IsSelected = i == (int)SortDamage;
        }
        // The kinds divide only damage dealt. SortDamage is kept while the row is hidden and holds
        // again on return.
        _damageButtons.SetActive(SortType == ESortType.AttackDamage);
        _logButton.Kind = KindFor(_onDamageLog);
        _descendButton.Kind = KindFor(Descend);
        _dpsButton.Kind = KindFor(CheckDps);
        ShowTitle();
    }

    private void ShowTitle()
    {
        // Critical damage gives UI_DamageLog_Damage_2, with _Dps added for amounts a second;
        // healing gives UI_DamageLog_Type_3 in either case.
        var tid = SortType == ESortType.AttackDamage ? $"UI_DamageLog_Damage_{(int)SortDamage}" : $"UI_DamageLog_Type_{(int)SortType}";
        _titleText.Text = Texts.Find(CheckDps && SortType == ESortType.AttackDamage ? tid + "_Dps" : tid);
    }

    private static ButtonKind KindFor(bool isOn) => isOn ? ButtonKind.Primary : ButtonKind.Violet;
}
