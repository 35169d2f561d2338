/*
 * Shows one rank of the strip and passes taps on to the scroller. SetData gives the cell an index,
 * and Refresh works out its look from the player's current and highest rank and from the entry the
 * scroller has chosen. Refresh sets each part of the look anew, since the same cell can be given
 * another index.
 */
using System.Globalization;

namespace Honeymoor.Game.Field.Popups;

/// <summary>The number of a rank on the strip: done, being played, reached or still locked.</summary>
public sealed class RankControlCell : ListCell
{
    private readonly PlateButton _button = new() { Form = PlateButtonForm.Sign, Height = 110f, Anchor = Anchor.Middle };
    private readonly Image _lock = new("lock") { Width = 38f, Height = 38f, Anchor = Anchor.BottomRight, Offset = new(4f, 4f), Floats = true };
    private RankControlScroller? _scroller;
    private int _rankIndex;

    public enum ECellState
    {
        OpenLeft = 0,
        OpenRight = 1,
        Normal = 2,
        Hard = 3,
        Lock = 4,
    }

    public ECellState State { get; private set; }

    public static Control Create()
    {
        // The handler is attached once, here. It reads _rankIndex at the time of the tap, so
        // SetData need not attach it again.
        var cell = new RankControlCell();
        cell._button.Clicked += cell.OnClickCell;
        cell._button.Add(cell._lock);
        return new Control { Children = [cell._button] }.With(cell);
    }

    public void SetData(RankControlScroller scroller, int rankIndex)
    {
        (_scroller, _rankIndex) = (scroller, rankIndex);
        Refresh();
    }

    public override void Refresh()
    {
        // Without a scroller the comparison with null is false, which hides the button too.
        _button.SetActive(_rankIndex >= 0 && _rankIndex < _scroller?.EntryCount);
        var (rank, player) = (_rankIndex + 1, DataManager.Instance);
        // With current rank 12 and highest 20, rank 11 is OpenLeft, 12 Normal, 13 to 20 OpenRight
        // and 21 Lock.
        State = rank < player.MapRank
            ? ECellState.OpenLeft
            : rank == player.MapRank ? ECellState.Normal : rank <= player.MaxMapRank ? ECellState.OpenRight : ECellState.Lock;
        _button.Text = rank.ToString(CultureInfo.InvariantCulture);
        _lock.SetActive(State == ECellState.Lock);
        _button.Surface = State switch
        {
            ECellState.Normal => "plate.success",
            ECellState.Lock => "plate.empty",
            _ => "plate.choice",
        };
        _button.IsSelected = _scroller?.Chosen == _rankIndex;
    }

    public void OnClickCell() => _scroller?.Choose(_rankIndex);
}
