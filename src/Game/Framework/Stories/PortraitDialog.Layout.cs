/*
 * Builds the dialog's view from a tap area and two mirrored sides, left and right, which are made
 * once with the dialog and reused for its lines. Show fills a side from one portrait row and makes
 * it visible, Hide takes it away, and taps go to OnClickNext. A side knows nothing of the other,
 * so the caller decides which of them is seen.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Framework;

public sealed partial class PortraitDialog
{
    private readonly Side _left = new(isRight: false);
    private readonly Side _right = new(isRight: true);

    protected override Control CreateLayout() => new Control { Children = [new TapArea(OnClickNext), _left, _right] };

    /// <summary>One speaker: a large figure on the box with the name and the words.</summary>
    private sealed class Side : Control
    {
        private readonly FigureView _speaker = new() { FigureScale = 2.2f, HasShadow = false, Margin = new Edges(60f, 0f) };
        private readonly bool _isRight;
        private readonly Label _name = new() { Kind = TextKind.Head, Color = "butter" };
        private readonly Label _words = new() { Kind = TextKind.Body, Fit = TextFit.Wrap, Size = 34f, Rise = 0f };

        public Side(bool isRight) : base(isRight ? "Right" : "Left")
        {
            // Both sides come after the tap area among the children, so they leave the input to
            // it.
            TakesInput = false;
            _speaker.Anchor = isRight ? Anchor.BottomRight : Anchor.BottomLeft;
            _isRight = isRight;
            Anchor = Anchor.Bottom;
            Margin = new Edges(24f, 0f, 24f, 420f);
            _name.Align = isRight ? TextAlign.Right : TextAlign.Left;
            // The box is as high as its text; the figure stands on it.
            Add(new Column
            {
                Gap = -8f,
                Children =
                [
                    _speaker,
                    new Plate("plate.menu")
                    {
                        Padding = new Edges(36f, 24f),
                        Children = [new Column { Gap = 8f, Children = [_name, _words] }],
                        LeastHeight = 210f,
                    },
                ],
            });
        }

        /// <summary>
        /// The last figure and words stay in place until the next Show overwrites them.
        /// </summary>
        public void Hide() => SetActive(false);

        /// <summary>
        /// ImageReverse flips the side's own direction by exclusive or: the left figure faces right
        /// (true ^ false), but with ImageReverse it faces left (true ^ true).
        /// </summary>
        public void Show(TablePortrait row)
        {
            SetActive(true);
            _speaker.Id = GameAssets.FigureIn(row.PortraitLink).Id;
            // Both look at the middle, where the other one stands, unless the line says otherwise.
            _speaker.FacesRight = !_isRight ^ row.ImageReverse;
            _name.Text = Texts.Find(row.TextBoxTellerName);
            _words.Text = Texts.Find(row.TextBoxScript);
        }
    }
}
