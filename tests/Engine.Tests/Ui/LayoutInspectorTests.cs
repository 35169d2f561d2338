/*
 * Runs the layout inspector over the canvas of a UiStage. Each theory row pairs a fragment of the
 * expected message with content that shows that one fault, and a second test expects no fault at
 * all.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Engine.Tests.Ui;

public sealed class LayoutInspectorTests
{
    public static TheoryData<string, SceneObject[]> Faults => new()
    {
        { "has no size", [new Button("A") { Width = 0f }] },
        { "leaves the screen", [new Label("Far out") { Anchor = Anchor.TopRight, Offset = new(60f, 0f) }] },
        { "is cut off", [new Button("Ausrüstungsverbesserungen") { Width = 120f }] },
        { "is lower than its text", [new Label("One") { Height = 12f }] },
        { "overlap", [new Button("A") { Anchor = Anchor.Center }, new Button("B") { Anchor = Anchor.Center, Offset = new(40f, 40f) }] },
    };

    [Theory]
    [MemberData(nameof(Faults))]
    public void Each_fault_is_found(string fault, SceneObject[] content)
    {
        using var stage = new UiStage(content);
        // Assert.Single returns the only fault, so content that also trips another check fails
        // here even if the wanted wording is among its messages.
        Assert.Contains(fault, Assert.Single(LayoutInspector.FindFaults(stage.Root.Canvas!)));
    }

    [Fact]
    public void Buttons_under_a_dialog_are_no_matter()
    {
        using var stage = new UiStage(new Button("A") { Anchor = Anchor.Center }, new Dialog("Title") { Buttons = [new Button("B")] });
        Assert.Empty(LayoutInspector.FindFaults(stage.Root.Canvas!));
    }
}
