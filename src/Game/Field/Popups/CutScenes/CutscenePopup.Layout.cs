/*
 * Builds the popup's controls and wires its buttons to the click handlers of the class. The
 * children run from back to front: page, dim, pictures, the tap area for the next words, and last
 * the text box with the buttons. The playing routine fills the two labels and shows or hides the
 * box, so CreateLayout has to run before a story starts.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Field.Popups;

public sealed partial class CutscenePopup
{
    private readonly Control _cutsceneView = new("Pictures") { ClipsChildren = true };
    private readonly Label _dialogNameText = new() { Kind = TextKind.Head, Color = "butter" };
    private readonly Label _dialogScriptText = new() { Kind = TextKind.Body, Color = "white", Fit = TextFit.Wrap, Size = 36f, Rise = 0f };
    private readonly RoundButton _autoButton = new("auto", ButtonKind.Go);
    private readonly RoundButton _closeButton = new("x", ButtonKind.Danger);
    private Control _dialogView = null!;

    protected override Control CreateLayout()
    {
        _autoButton.Clicked += OnClickAuto;
        _closeButton.Clicked += OnClickClose;
        closeButton = _closeButton;
        // BlocksPointer is off so that a tap on the words can still reach the tap area behind
        // them.
        _dialogView = new Plate("plate.menu")
        {
            Anchor = Anchor.Bottom, Margin = new Edges(24f, 0f, 24f, 220f), Padding = new Edges(36f, 22f), LeastHeight = 190f, BlocksPointer = false,
            Children = [new Column { Gap = 8f, Children = [_dialogNameText, _dialogScriptText] }],
        };
        return new Control
        {
            Children =
            [
                new Plate("page.plain"),
                new Dim(),
                _cutsceneView,
                new TapArea(OnClickNext),
                new SafeArea
                {
                    Children = [_dialogView, new Row { Anchor = Anchor.TopRight, Margin = 24f, Gap = 20f, Children = [_autoButton, _closeButton] }],
                },
            ],
        };
    }

    /// <summary>
    /// The button doesn't follow _autoPlaying by itself, so this runs when the popup is enabled and
    /// after each switch.
    /// </summary>
    private void ShowAutoPlaying() => _autoButton.Kind = _autoPlaying ? ButtonKind.Go : ButtonKind.Plain;
}
