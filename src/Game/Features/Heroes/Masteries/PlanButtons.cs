namespace Honeymoor.Game.Features.Heroes.Masteries;

/// <summary>The plans by their names, one of them chosen.</summary>
public sealed class PlanButtons : Control
{
    private readonly PlateButton[] _buttons;

    /// <param name="choose">Told the number of a plan.</param>
    public PlanButtons(Action<int> choose) : base("Plans")
    {
        _buttons =
        [
            .. Enumerable.Range(1, TableMastery.PlanCount)
                .Select(plan => new PlateButton { Form = PlateButtonForm.Sign, Height = 76f, OnClick = () => choose(plan) }),
        ];
        Add(new Grid { Columns = 3, ColumnGap = 12f, RowGap = 10f, Children = _buttons });
    }

    public void Show(int chosen)
    {
        for (var i = 0; i < _buttons.Length; i++) (_buttons[i].Text, _buttons[i].IsSelected) = (MasteryPopup.NameOf(i + 1), chosen == i + 1);
    }
}
