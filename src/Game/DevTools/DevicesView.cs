using Honeymoor.Engine.Ui.Immediate;
using Korvath.Service;

namespace Honeymoor.Game.DevTools;

/// <summary>The devices on which the publisher's dialogs can be looked at.</summary>
internal sealed class DevicesView : Control
{
    private double _scrollPosition;

    public DevicesView() : base(nameof(DevicesView))
    {
        Grow = 1f;
        AddComponent(new Gui(Draw));
    }

    private void Draw(Gui gui)
    {
        _scrollPosition = gui.BeginScroll(_scrollPosition);
        DeviceTool.Draw(gui);
        gui.EndScroll();
    }
}
