/*
 * Draws one row of the notice board and reports a tap on it. The constructor builds the note once;
 * SetData then fills it and can be called again for another notice, since it sets all that depends
 * on the notice. Pin colour and tilt come from the place modulo the five pairs in Hands, so place
 * 7 gets the third pair, #FFC23A and -0.5.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Settings.News;

/// <summary>A note on the board with its date. One that was read is darker, and its dot is gone.</summary>
public sealed class NoticeCell : Control
{
    public const float High = 146f;

    /// <summary>Hung up by hand, one after the other.</summary>
    private static readonly (Tint Pin, float Turn)[] Hands = [("#F0465E", -0.9f), ("#3F8BE0", 0.7f), ("#FFC23A", -0.5f), ("#6FD46A", 0.6f), ("#B487FF", -0.7f)];

    private readonly Control _note = new("Note") { Ground = TextGround.Paper };
    private readonly Painting _paper = new("news-note") { Margin = new Edges(-10f, -10f, -14f, -24f) };
    private readonly Label _title = new() { Size = 36f, Fit = TextFit.Shrink };
    private readonly Label _date = new() { Kind = TextKind.Body, Size = 26f };
    private readonly Image _pin = NoticePin.Make();
    private readonly RedDot _dot = new();
    private NoticeData? _data;

    public NoticeCell(Action<NoticeData, Control> open) : base("Notice")
    {
        const float iconRoom = 134f;
        _note.Add(_paper);
        _note.Add(new Column { Anchor = Anchor.Middle, Padding = new Edges(iconRoom, 0f, 46f, 0f), Children = [_title, _date] });
        _note.Add(_pin);
        _note.Add(_dot);
        _note.Add(new TapArea(() =>
        {
            // Reads the field at the time of the tap, so a refilled cell opens the notice it shows
            // now. Before the first SetData a tap does nothing.
            if (_data is not null) open(_data, this);
        }));
        Add(_note);
    }

    /// <param name="place">On the board, from 0.</param>
    public void SetData(NoticeData data, int place)
    {
        _data = data;
        (_title.Text, _date.Text) = (data.FindTitle(), data.FormatDate());
        // Any state but Read counts as new; picture, title colour and dot follow from this one
        // flag.
        var isNew = data.State != MailStateType.Read;
        _paper.Picture = isNew ? "news-note" : "news-note-read";
        _title.Color = isNew ? "value" : "soft";
        _dot.SetActive(isNew);
        (_pin.Color, _note.LocalTurn) = Hands[place % Hands.Length];
    }
}
