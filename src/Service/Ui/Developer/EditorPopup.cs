/*
 * Holds the contents and the outcome of a popup without drawing anything. The setters store their
 * values and return the same object, so calls can be chained up to Open, which does nothing more.
 * An outcome comes about only through the three click methods, which go through Leave.
 * DrawContents and ClosePopup are empty hooks for subclasses.
 */
namespace Korvath.Service;

/// <summary>The same contents for the windows of an editor. The game has none, so here it never opens.</summary>
public class EditorPopup
{
    private (string Text, Action? Clicked) _negative = ("", null);
    private (string Text, Action? Clicked) _positive = ("", null);
    private (string Text, Action? Clicked) _extra = ("", null);

    public string PopupTitle { get; private set; } = "";

    public IReadOnlyList<string> Messages { get; private set; } = [];

    public IReadOnlyList<string> SelectItems { get; private set; } = [];

    /// <summary>
    /// Set by subclasses only, and not reset by Clear.
    /// </summary>
    public string? SelectedItem { get; protected set; }

    /// <summary>
    /// None until one of the click methods is called, and again after Clear.
    /// </summary>
    public CloseState CurrentCloseState { get; private set; }

    public static EditorPopup Create() => new();

    /// <summary>
    /// The setters return the base type, so keep the result in a variable of type T before chaining
    /// if members of the subclass are needed.
    /// </summary>
    public static T Create<T>() where T : EditorPopup, new() => new();

    public EditorPopup SetTitle(string title)
    {
        PopupTitle = title;
        return this;
    }

    public EditorPopup SetMessage(IReadOnlyList<string> messages)
    {
        Messages = messages;
        return this;
    }

    public EditorPopup SetSelectItems(IReadOnlyList<string> items)
    {
        SelectItems = items;
        return this;
    }

    public EditorPopup SetOnClickNegative(string text, Action? clicked)
    {
        _negative = (text, clicked);
        return this;
    }

    public EditorPopup SetOnClickPositive(string text, Action? clicked)
    {
        _positive = (text, clicked);
        return this;
    }

    public EditorPopup SetOnClickExtra(string text, Action? clicked)
    {
        _extra = (text, clicked);
        return this;
    }

    public EditorPopup Open() => this;

    /// <summary>
    /// Unlike the click methods, this records no state and runs neither an action nor ClosePopup.
    /// </summary>
    public void Close() { }

    /// <summary>Makes it ready for other contents; the title and what was chosen stay.</summary>
    public void Clear()
    {
        (Messages, SelectItems, CurrentCloseState) = ([], [], CloseState.None);
        // Tuples are values, so the three buttons get copies of their own and can be set apart
        // afterwards.
        _negative = _positive = _extra = ("", null);
    }

    public void OnClickNegative() => Leave(CloseState.Negative, _negative.Clicked);

    public void OnClickPositive() => Leave(CloseState.Positive, _positive.Clicked);

    public void OnClickExtra() => Leave(CloseState.Extra, _extra.Clicked);

    protected virtual void DrawContents() { }

    protected virtual void ClosePopup() { }

    private void Leave(CloseState state, Action? clicked)
    {
        // The state is set first so that the action can read how the popup was left. ClosePopup
        // comes last and isn't reached if the action throws.
        CurrentCloseState = state;
        clicked?.Invoke();
        ClosePopup();
    }
}
