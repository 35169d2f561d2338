/*
 * Builds the control tree of the developers' overlay. Build makes one set of parts, hangs them
 * under Root and hands the set to a Developer component, which also receives the clicks on the two
 * buttons. Marks holds two outlined areas: ScreenArea carries the bars that lie on the simulated
 * screen, ContentsArea those around the contents. The caller gets only Root, asleep, and has to
 * activate it to show the overlay.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service.Internal;

/// <summary>
/// What the developers' overlay is made of. The marks stand on the simulated screen and shrink with it; texts and buttons
/// keep their size.
/// </summary>
public sealed class DeveloperParts
{
    public const string Path = "Service/CommonUI/Developer";

    /// <summary>Above the dialogs that it explains.</summary>
    private const int DrawOrder = 210;

    /// <summary>
    /// Alpha of the see-through bars: 0x99 is 153 of 255, or 60 percent, so what lies under them
    /// can still be made out.
    /// </summary>
    private const byte Glass = 0x99;

    public Control Root { get; } = new("Developer");

    /// <summary>The simulated screen.</summary>
    public Control Device { get; } = new("Device");

    public Control Marks { get; } = new("Marks");

    public Frame ScreenArea { get; } = new(new SKColor(0x66, 0x66, 0x66));

    public Frame ContentsArea { get; } = new(SKColors.Red);

    public RectOffsetObjects Cutout { get; } = new(new SKColor(0xFF, 0x00, 0xCC, Glass));

    public RectOffsetObjects Padding { get; } = new(new SKColor(0xFF, 0x66, 0x00, Glass));

    /// <summary>
    /// IsOutside makes the bars grow outwards from the edges of ContentsArea, whereas padding and
    /// cutout reach inwards from those of ScreenArea.
    /// </summary>
    public RectOffsetObjects Margin { get; } = new(new SKColor(0x00, 0x99, 0xFF, Glass)) { IsOutside = true };

    public RectOffsetObjects ExtraMargin { get; } = new(new SKColor(0x66, 0x00, 0xFF, Glass)) { IsOutside = true };

    /// <summary>
    /// With a breadth, each bar covers just the middle of its edge: on an area 400 wide, the top
    /// bar starts at (400 - 16) / 2 = 192 and is 16 wide.
    /// </summary>
    public RectOffsetObjects Screen { get; } = new(new SKColor(0x33, 0x33, 0x33)) { Breadth = 16f };

    /// <summary>Room that the simulated screen leaves.</summary>
    public RectOffsetObjects Letterbox { get; } = new(new SKColor(0, 0, 0, Glass)) { IsOutside = true };

    public Label Text { get; } = Write(30f);

    public Label DetailText { get; } = Write(25f);

    public Control Texts { get; } = new Plate("well.row") { Name = "Texts", Padding = new Edges(24f, 16f), BlocksPointer = false, Opacity = 0.92f };

    public Row Buttons { get; } = new("Buttons") { Gap = 24f, Even = true };

    public Button Rotate { get; } = new("Rotate", ButtonKind.Plain);

    public Button Capture { get; } = new("Capture", ButtonKind.Info);

    /// <summary>Makes a sleeping overlay of them.</summary>
    public static Control Build()
    {
        var parts = new DeveloperParts();
        parts.Texts.Add(new Column { Gap = 8f, Children = [parts.Text, parts.DetailText] });
        parts.ScreenArea.Add(parts.Padding);
        parts.ScreenArea.Add(parts.Cutout);
        parts.ScreenArea.Add(parts.Screen);
        parts.ContentsArea.Add(parts.Margin);
        parts.ContentsArea.Add(parts.ExtraMargin);
        parts.Marks.Add(parts.ScreenArea);
        parts.Marks.Add(parts.ContentsArea);
        parts.Device.Add(parts.Letterbox);
        parts.Device.Add(parts.Marks);
        parts.Root.Add(parts.Device);
        parts.Buttons.Add(parts.Rotate);
        parts.Buttons.Add(parts.Capture);
        parts.Root.Add(new Column("Explanation") { Anchor = Anchor.Bottom, Margin = 24f, Gap = 16f, Children = [parts.Texts, parts.Buttons] });
        // Build doesn't wake the overlay again, so it stays hidden until its user activates Root.
        parts.Root.SetActive(false);
        parts.Root.AddComponent(new Canvas(DrawOrder));
        var overlay = parts.Root.AddComponent(new Developer(parts));
        // The handlers belong to the component, so they can be attached only once it exists.
        parts.Rotate.Clicked += overlay.OnClickRotate;
        parts.Capture.Clicked += overlay.OnClickCapture;
        return parts.Root;
    }

    private static Label Write(float size) => new() { Kind = TextKind.Body, Size = size, Fit = TextFit.Wrap };

    /// <summary>The outline of an area.</summary>
    public sealed class Frame(SKColor color) : Control
    {
        private const float Line = 6f;

        private readonly SKPaint _ink = new() { Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = Line };

        /// <summary>
        /// Turning this off leaves out the outline alone; the bars added as children are drawn by
        /// themselves.
        /// </summary>
        public bool IsOutlined { get; set; } = true;

        protected override void OnDrawOver(SKCanvas canvas, float opacity)
        {
            if (IsOutlined) canvas.DrawRect(Box, _ink);
        }
    }
}
