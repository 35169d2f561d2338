/*
 * Builds the notice board and the open note that lies on it, and animates how the note opens.
 * CreateLayout puts the list and the note on the same board, and the popup's other methods switch
 * between them by activating one and hiding the other. OnClickCell activates the note, calls
 * Unfold while the row is still showing, and only then hides the list, because Unfold measures
 * both the row and the note.
 */
using System.Numerics;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Features.Settings.News;

public sealed partial class NoticePopup
{
    private const float UnfoldSeconds = 0.2f;

    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    private readonly Control _listView = new("List") { Ground = TextGround.Paper, Margin = new Edges(62f, 56f, 62f, 34f) };
    private readonly Painting _readView = new("news-open") { Width = 880f, LocalTurn = -0.6f, Ground = TextGround.Paper, TakesInput = true };
    private readonly Label _title = new() { Size = 46f, Width = 700f, Fit = TextFit.TwoLines, Align = TextAlign.Center };
    private readonly Label _date = new() { Kind = TextKind.Body, Size = 27f, Align = TextAlign.Center };
    private readonly Label _message = new() { Kind = TextKind.Body, Fit = TextFit.Wrap, Size = 32f, Rise = 0f };
    private readonly ScrollView _scrollRect = new("Message") { Width = 740f, Height = 392f };

    protected override Control CreateLayout()
    {
        // The board covers the whole sheet with its frame.
        var board = new Painting("news-board") { Margin = new Edges(-44f, -72f, -44f, -40f), Corner = 46f };
        board.Put(new FigureView("lumo") { FigureScale = 1.5f, Mood = "closed", TakesInput = false }, 872f, 1460f);
        _listView.Add(_scroller.AsControl());
        board.Add(_listView);
        board.Put(_readView, 545f, 791f, Middle);
        FillNote();
        var dialog = Wire(new Dialog { SheetWidth = 984f, Content = [board] });
        (dialog.Sheet.Surface, dialog.Sheet.Corner) = ("poster", 46f);
        return dialog;
    }

    /// <summary>The text scrolls between the two folds of the note; all else stays.</summary>
    private void FillNote()
    {
        _scrollRect.Content = _message;
        var back = Button("UI_Notice_Back", OnClickReturn, ButtonKind.Plain);
        (back.Width, back.Height) = (480f, 108f);
        _readView.Put(_title, 0f, -312f, Middle);
        _readView.Put(_date, 0f, -246f, Middle);
        // With a height of 392 around -5 the text takes up -201 to 191, which leaves room for the
        // date at -246 and for the button, whose edge begins at 232.
        _readView.Put(_scrollRect, 0f, -5f, Middle);
        _readView.Put(back, 0f, 286f, Middle);
        foreach (var x in (float[])[-390f, 386f])
        {
            var pin = NoticePin.Make();
            // Hands over the pin's own pivot instead of Middle, so that the needle and not the
            // centre of the picture lands on x.
            _readView.Put(pin, x, -360f, pin.Pivot);
        }
    }

    /// <summary>The open note grows out of its row.</summary>
    private void Unfold(Control row)
    {
        // Ends a running unfolding at its final values first; otherwise the note would be measured
        // while still squeezed and shifted.
        _readView.StopTweens(complete: true);
        // The note may have been inactive until now, so its bounds are brought up to date before
        // they are read.
        _readView.LayOutNow();
        // Starts with the note's middle at the height of the row's middle; the tween to zero then
        // brings it to its place.
        _readView.LocalPosition = new Vector3(0f, row.CanvasBounds.MidY - _readView.CanvasBounds.MidY, 0f);
        // Squeezes only the height: a row 146 high and a note 730 high would start it at 0.2 of
        // its size.
        _readView.LocalScale = new Vector3(1f, row.Bounds.Height / _readView.Bounds.Height, 1f);
        _readView.MoveTo(Vector3.Zero, UnfoldSeconds).With(Ease.Out).InRealTime();
        _readView.ScaleTo(1f, UnfoldSeconds).With(Ease.OutBack).InRealTime();
    }
}
