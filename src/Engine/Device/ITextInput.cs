namespace Honeymoor.Engine;

/// <summary>
/// Turns typing into <see cref="TextEvent"/>s while a text field has the keyboard. The input method shows its candidates
/// beside the caret; what it is composing arrives as events and is drawn by the field.
/// </summary>
public interface ITextInput
{
    /// <summary>A keyboard covers the lower part of the screen, as on machines without a real one.</summary>
    bool IsKeyboardOnScreen { get; }

    /// <summary>Starts to listen, or tells that the caret has moved.</summary>
    /// <param name="caret">In units of the screen.</param>
    void Start(SKRect caret);

    /// <summary>Ends typing; an unfinished composition is dropped.</summary>
    void Stop();
}
