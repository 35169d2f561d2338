/*
 * Shows one rank number as a button and passes a tap on to the callback that came with the number.
 */
using System.Globalization;

namespace Honeymoor.Game.Field.Popups;

/// <summary>A rank of a map that can be chosen.</summary>
public sealed class RankCell : Control
{
    /// <summary>
    /// RankScroller takes this as its cell size too, so button and grid row change together.
    /// </summary>
    public const float High = 92f;

    private readonly PlateButton _button = new() { Form = PlateButtonForm.Sign, Surface = "plate.choice", Height = High };
    private long _rank = 1;
    private Action<long>? _picked;

    public RankCell() : base("Rank")
    {
        _button.Clicked += OnClickCell;
        Add(_button);
    }

    public void SetData(long data, bool isChosen, Action<long>? picked)
    {
        (_rank, _picked, _button.IsSelected) = (data, picked, isChosen);
        _button.Text = data.ToString(CultureInfo.InvariantCulture);
    }

    public void OnClickCell() => _picked?.Invoke(_rank);
}
