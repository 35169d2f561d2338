namespace Honeymoor.Engine;

/// <summary>Something that fills the screen, in layers from the lowest order up: a camera's view of the world, a canvas with controls.</summary>
public interface IScreenPart
{
    /// <summary>Must not change while the part is on the screen.</summary>
    int DrawOrder { get; }

    /// <summary>Answers the pointer and key events of this frame, before the frame hooks.</summary>
    void HandleInput();

    void Layout();

    /// <summary>Whether it hides everything that lies below it, so that nobody needs to draw that.</summary>
    bool CoversScreen => false;

    /// <summary>Draws in units of <see cref="Screen"/>: 1080 wide, at least 1920 high.</summary>
    void Draw(SKCanvas canvas);
}
