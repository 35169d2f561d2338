/*
 * Draws a popup in immediate mode, so its owner has to call DrawContents in every frame. That
 * method lends the Gui to the helpers for as long as it runs, lays out the scrolled contents
 * through the virtual DrawCustomContents, and puts the buttons below them. A press on a button or
 * an entry ends in Leave, which records the state and runs the action. The popup doesn't take
 * itself away: the owner learns of the end from CurrentCloseState or from the action.
 */
using Honeymoor.Engine.Ui.Immediate;

namespace Korvath.Service;

/// <summary>How a popup for developers was left.</summary>
public enum CloseState
{
    None,
    Negative,
    Positive,
    Extra,
}

/// <summary>A popup of developers' tools: messages, entries to choose from and up to three buttons.</summary>
public class GuiPopupContents
{
    /// <summary>
    /// The density at which the contents are drawn at their plain size.
    /// </summary>
    private const float PlainDpi = 160f;
    private const float TitleWidth = 150f;
    private const float Edge = 10f;
    private const float Gap = 4f;

    /// <summary>
    /// Kept from frame to frame, as the scroll view takes the position in and returns the new one.
    /// </summary>
    private double _scrollPosition;
    private IReadOnlyList<string> _messages = [];
    private IReadOnlyList<string> _selectItems = [];
    private (string Text, Action? Clicked) _negative = ("", null);
    private (string Text, Action? Clicked) _positive = ("", null);
    private (string Text, Action? Clicked) _extra = ("", null);
    /// <summary>
    /// Set only while DrawContents runs.
    /// </summary>
    private Gui? _gui;

    public string? SelectedItem { get; private set; }

    public CloseState CurrentCloseState { get; private set; }

    /// <summary>Drawn in a window of the tools instead of the game's.</summary>
    public virtual bool ForEditor { get; set; }

    /// <summary>
    /// The protected helpers all go through this, so calling one of them outside DrawCustomContents
    /// fails with a clear message and not with a null reference.
    /// </summary>
    private Gui Gui => _gui ?? throw new InvalidOperationException("Only while the popup draws its contents.");

    public void SetMessage(IReadOnlyList<string> messages) => _messages = messages;

    public void SetSelectItems(IReadOnlyList<string> items) => _selectItems = items;

    /// <param name="text">Empty for no button.</param>
    public void SetOnClickNegative(string text, Action? clicked) => _negative = (text, clicked);

    /// <inheritdoc cref="SetOnClickNegative"/>
    public void SetOnClickPositive(string text, Action? clicked) => _positive = (text, clicked);

    /// <inheritdoc cref="SetOnClickNegative"/>
    public void SetOnClickExtra(string text, Action? clicked) => _extra = (text, clicked);

    public void OnClickNegative() => Leave(CloseState.Negative, _negative.Clicked);

    public void OnClickPositive() => Leave(CloseState.Positive, _positive.Clicked);

    public void OnClickExtra() => Leave(CloseState.Extra, _extra.Clicked);

    /// <summary>Called by the owner in every frame.</summary>
    public void DrawContents(Gui gui)
    {
        _gui = gui;
        // Whole scales only, and never less than 1. MathF.Round takes halves to the even number:
        // 420 dpi gives 2.625 and so 3, 400 dpi gives 2.5 and so 2, and 160 dpi or less stays at
        // 1.
        var scale = MathF.Round(ServiceFactory.GetService().GetDeviceInfo().GetDpi() / PlainDpi);
        gui.Scale = scale < 2f ? 1f : scale;
        gui.BeginArea(Edge, Edge, gui.ScreenWidth - Edge * 2f, gui.ScreenHeight - Edge * 2f);
        _scrollPosition = gui.BeginScroll(_scrollPosition);
        gui.BeginVertical();
        DrawCustomContents();
        gui.EndVertical();
        gui.EndScroll();
        gui.Space(Gap);
        gui.BeginHorizontal();
        // An empty text stops the condition before the button is drawn. The actions run while the
        // row and the area are still open, and these are closed after they return.
        if (_negative.Text.Length > 0 && gui.Button(_negative.Text)) OnClickNegative();
        if (_positive.Text.Length > 0 && gui.Button(_positive.Text)) OnClickPositive();
        if (_extra.Text.Length > 0 && gui.Button(_extra.Text)) OnClickExtra();
        gui.EndHorizontal();
        gui.EndArea();
        _gui = null;
    }

    /// <summary>
    /// A subclass overrides this to draw contents of its own, between the groups that DrawContents
    /// opens and closes. Groups that it opens itself it has to close again.
    /// </summary>
    protected virtual void DrawCustomContents()
    {
        for (var i = 0; i < _messages.Count; i++) Label(_messages[i]);
        if (_selectItems.Count == 0) return;
        Space();
        for (var i = 0; i < _selectItems.Count; i++)
        {
            if (!Button(_selectItems[i])) continue;
            // Set before the action runs, so that the action of the negative button can read the
            // choice. Choosing an entry therefore ends in the state Negative, just as that button
            // does.
            SelectedItem = _selectItems[i];
            OnClickNegative();
        }
    }

    protected void Label(string text) => Gui.Label(text);

    protected bool Button(string text) => Gui.Button(text);

    protected void Space() => Gui.Space(Gap);

    /// <summary>
    /// Like the other fields, it returns the value after this frame's input; the caller has to keep
    /// it and pass it in again in the next frame, or the input is lost.
    /// </summary>
    protected int Toolbar(string title, int selected, IReadOnlyList<string> texts)
    {
        BeginRow(title);
        selected = Gui.Toolbar(selected, texts);
        Gui.EndHorizontal();
        return selected;
    }

    protected float FloatField(string title, float value)
    {
        BeginRow(title);
        value = Gui.FloatField(value);
        Gui.EndHorizontal();
        return value;
    }

    protected string TextField(string title, string text)
    {
        BeginRow(title);
        text = Gui.TextField(text);
        Gui.EndHorizontal();
        return text;
    }

    protected bool Toggle(string title, bool value)
    {
        BeginRow(title);
        value = Gui.Toggle(value);
        Gui.EndHorizontal();
        return value;
    }

    protected void WarningHelpBox(string message) => Gui.Box(message);

    protected void InfoHelpBox(string message) => Gui.Box(message);

    protected void BeginVertical() => Gui.BeginVertical();

    protected void EndVertical() => Gui.EndVertical();

    protected void BeginHorizontal() => Gui.BeginHorizontal();

    protected void EndHorizontal() => Gui.EndHorizontal();

    /// <summary>
    /// Opens a row that the caller must close with EndHorizontal. An empty title takes up no room,
    /// so the field starts at the left.
    /// </summary>
    private void BeginRow(string title)
    {
        Gui.BeginHorizontal();
        if (title.Length > 0) Gui.Label(title, TitleWidth);
    }

    /// <summary>
    /// Drawing goes on after this, and the state doesn't return to None by itself.
    /// </summary>
    private void Leave(CloseState state, Action? clicked)
    {
        CurrentCloseState = state;
        clicked?.Invoke();
    }
}
