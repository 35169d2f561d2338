using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Framework;

public sealed partial class PortraitDialog
{
    private readonly Side _left = new(isRight: false);
    private readonly Side _right = new(isRight: true);

    protected override Control CreateLayout() => new Control { Children = [new TapArea(OnClickNext), _left, _right] };

    /// <summary>One speaker: a large portrait that looks over the box with the name and the words.</summary>
    private sealed class Side : Control
    {
        private readonly Image _image = new() { Width = 420f, Height = 420f };
        private readonly ImageLoader _loader;
        private readonly Label _name = new() { Kind = TextKind.Head, Color = "butter" };
        private readonly Label _words = new() { Kind = TextKind.Body, Fit = TextFit.Wrap, Size = 34f, Rise = 0f };

        public Side(bool isRight) : base(isRight ? "Right" : "Left")
        {
            TakesInput = false;
            _loader = new ImageLoader(_image);
            _image.Anchor = isRight ? Anchor.BottomRight : Anchor.BottomLeft;
            _image.Margin = new Edges(40f, 0f, 40f, 262f);
            Anchor = Anchor.Bottom;
            Margin = new Edges(24f, 0f, 24f, 420f);
            _name.Align = isRight ? TextAlign.Right : TextAlign.Left;
            Children =
            [
                _image,
                new Plate("plate.menu")
                {
                    Anchor = Anchor.Bottom,
                    Padding = new Edges(36f, 24f),
                    Children = [new Column { Gap = 8f, Children = [_name, _words] }],
                    LeastHeight = 270f,
                },
            ];
        }

        public void Hide() => SetActive(false);

        public void Show(TablePortrait row)
        {
            SetActive(true);
            _image.IsMirrored = row.ImageReverse;
            _loader.LoadAsync(row.PortraitLink);
            _name.Text = Texts.Find(row.TextBoxTellerName);
            _words.Text = Texts.Find(row.TextBoxScript);
        }
    }
}
