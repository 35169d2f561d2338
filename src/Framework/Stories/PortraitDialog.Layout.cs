/*
 * Builds the two speaker panels of the dialog and fills them line by line. The constructor makes
 * both sides before CreateLayout hands them over, and the playing routine then calls Hide and Show
 * on them. A tap on either side runs OnClickNext, which sets the waiting time to zero and so lets
 * the routine go on.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

public sealed partial class PortraitDialog
{
    private readonly Side _left;
    private readonly Side _right;

    public PortraitDialog()
    {
        (_left, _right) = (new Side(isRight: false, OnClickNext), new Side(isRight: true, OnClickNext));
    }

    protected override Control CreateLayout() => new Control { Children = [_left, _right] };

    /// <summary>One speaker: a face beside the name and the words, no higher than these need, so that the fight stays in sight.</summary>
    private sealed class Side : Control
    {
        private readonly Portrait _face = new() { Width = 128f, Tier = 3, TakesInput = false };
        private readonly Label _name = new() { Color = "butter" };
        private readonly Label _words = new() { Kind = TextKind.Body, Color = "white", Fit = TextFit.Wrap, Size = 32f, Rise = 0f };
        private readonly bool _isRight;

        /// <summary>
        /// The side decides the order in the row, which keeps the face at the outer edge and the
        /// words towards the middle, and later the direction of the slide.
        /// </summary>
        public Side(bool isRight, Action next) : base(isRight ? "Right" : "Left")
        {
            _isRight = isRight;
            Anchor = Anchor.Bottom;
            Margin = new Edges(24f, 0f);
            var text = new Column { Grow = 1f, Gather = 0.5f, Gap = 2f, Children = [_name, _words] };
            Add(new Plate("plate.menu")
            {
                Padding = new Edges(20f, 16f),
                Children =
                [
                    new Row { Gap = 24f, ChildAnchor = Anchor.Middle, Children = isRight ? [text, _face] : [_face, text] },
                    new TapArea(next),
                ],
            });
        }

        public void Hide() => SetActive(false);

        public void Show(TablePortrait row)
        {
            var (figure, dress) = GameAssets.FigureIn(row.PortraitLink);
            // Must be worked out before the side is activated and the face replaced, or it would
            // always be false. A figure that speaks twice running on one side slides in, then
            // jumps, even in another dress; after Hide it slides in again.
            var isNew = !ActiveSelf || _face.FigureId != figure;
            SetActive(true);
            // Speakers look at each other.
            (_face.FigureId, _face.Skin, _face.IsMirrored) = (figure, dress, row.ImageReverse);
            _name.Text = Texts.Find(row.TextBoxTellerName);
            _words.Text = Texts.Find(row.TextBoxScript);
            // Whoever begins to speak comes in from the side; one who goes on only nods.
            if (isNew) this.SlideIn(_isRight);
            else _face.Jump();
        }
    }
}
