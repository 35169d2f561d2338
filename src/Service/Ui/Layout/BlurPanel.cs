using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service;

/// <summary>The ground behind a screen of the SDK. There is one way to draw here, so it is always the dim of the game's dialogs.</summary>
public sealed class BlurPanel : Control
{
    public BlurPanel() : base("Blur") => Add(Basic);

    public Dim Basic { get; } = new();

    /// <summary>Kept for the panel's owner, who raises it.</summary>
    public Action? OnCloseEvent { get; set; }
}

/// <summary>Shows nothing and keeps taps from what lies below.</summary>
public sealed class EmptyGraphic : Control
{
    public EmptyGraphic() : base("Empty") => BlocksPointer = true;
}
