/*
 * Shows one row of the damage meter, either a hero or the sum of all. Create builds the controls
 * and attaches the cell to them; the popup then calls SetData whenever the cell gets another row.
 * SetData draws what belongs to the hero and ends in Refresh, which asks the popup for the figures
 * under its present choices.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Field.Popups;

/// <summary>One line of the meter: who, how much, and what part of all that is.</summary>
public sealed class DamageLogCellView : ListCell
{
    private readonly Slot _hero = new() { Width = 64f, PicturePart = 0.86f, TakesInput = false };
    private readonly Label _nameText = new() { Size = 26f, Grow = 1f };
    private readonly Label _levelText = new() { Kind = TextKind.Small, Color = "butter" };
    private readonly HeroGradeView _gradeView = new(starSize: 24f);
    private readonly Label _valueText = new() { Size = 26f, Align = TextAlign.Right };
    private readonly Gauge _gauge = new("foe") { Height = 16f };
    private DamageLogCellData? _data;
    private DamageLogPopup? _popup;

    public static Control Create()
    {
        var cell = new DamageLogCellView();
        return new Row
        {
            Gap = 14f, ChildAnchor = Anchor.Middle,
            Children =
            [
                cell._hero,
                new Column
                {
                    Grow = 1f, Gap = 4f,
                    Children = [new Row { Gap = 10f, Children = [cell._nameText, cell._gradeView, cell._levelText, cell._valueText] }, cell._gauge],
                },
            ],
        }.With(cell);
    }

    public void SetData(DamageLogCellData data, DamageLogPopup popup)
    {
        (_data, _popup) = (data, popup);
        var hero = data.Character?.CharacterTable;
        _hero.Tier = hero is null ? Slot.Plain : hero.Tier + 1;
        _hero.Icon = "heroes";
        _hero.PicturePart = hero is null ? null : 0.86f;
        // The general icon set above remains for the sum, and where no face can be loaded.
        if (hero is not null && Core.LoadAsset<ISprite>(hero.GetIcon(data.Character!.Costume)) is { } face) _hero.Sprite = face;
        Refresh();
    }

    public override void Refresh()
    {
        // A refresh may come before the cell has been given a row.
        if (_data is null || _popup is null) return;
        var hero = _data.Character;
        _nameText.Text = Texts.Find(hero?.CharacterTable?.NameTID ?? "UI_DamageLog_All");
        _levelText.SetActive(hero is not null);
        _gradeView.SetActive(hero is not null);
        if (hero is not null)
        {
            _levelText.Text = Texts.Format("UI_Common_Text_1", hero.GetFightingLevel());
            _gradeView.SetGrade(hero.GetGrade());
        }
        // Under CheckDps both figures are divided by the same seconds, so the bar keeps its
        // length.
        var (value, most) = (_popup.ValueOf(_data), _popup.MaxValue);
        // Before anything is counted the largest figure is 0, and the bar stays empty instead of
        // dividing by it.
        _gauge.Value = most > 0f ? value / most : 0f;
        // 3 hits of 4 attacks read 3/4 (75.00%). The other format rounds to whole numbers and
        // writes nothing at all for 0.
        _valueText.Text = _popup.SortType == ESortType.HitCount
            ? string.Create(Texts.Culture, $"{_data.HitCount}/{_data.AttackCount} ({value * 100f:F2}%)")
            : value.ToString("#,###", Texts.Culture);
    }
}
