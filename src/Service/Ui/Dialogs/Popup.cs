/*
 * Drives a popup dialog whose controls are handed to its constructor. SetButton only collects
 * buttons; SetButtonDirection then puts them into a row or a column, so it has to come after them
 * and before Show. Show registers the popup in the UI container, from which Close and OnDestroyed
 * remove it. The listener given to Show hears of an end by the back key or with the scene, while a
 * button reports to its own listener.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service.Internal;

/// <inheritdoc cref="IPopup"/>
public sealed class Popup(Dialog dialog, Label message, Row horizontal, Column vertical) : Component, IPopup, ICloseUi
{
    /// <summary>
    /// The limits count UTF-16 units and include the ellipsis.
    /// </summary>
    public const int MAX_TITLE_COUNT = 50;
    public const int MAX_MESSAGE_COUNT = 200;
    public const int MAX_BUTTON_COUNT = 30;
    private const string ELLIPSIS = "...";

    private readonly List<(PopupButtonClickType Type, Button Button)> _buttons = [];
    private ResultDelegate? _closed;
    private bool _useRtl;
    private bool _isClosed;

    /// <summary>
    /// Fill reads this at once, so it has to be set before the title and the message.
    /// </summary>
    public void SetUseRtl(bool useRtl) => _useRtl = useRtl;

    public void SetTitle(string? title)
    {
        dialog.Ribbon.SetActive(!string.IsNullOrEmpty(title));
        Fill(dialog.Title, title, MAX_TITLE_COUNT);
    }

    public void SetMessage(string? text)
    {
        // Hides the control around the message as well, so that no empty frame is left.
        message.ParentControl?.SetActive(!string.IsNullOrEmpty(text));
        Fill(message, text, MAX_MESSAGE_COUNT);
    }

    /// <summary>One button of a kind, but for two extra ones, of which the second shows in a column only.</summary>
    public void SetButton(PopupButtonClickType type, string? text, ResultDelegate<IResult, IPopup, PopupButtonClickType>? listener)
    {
        if (!Enum.IsDefined(type)) return;
        var known = _buttons.FindAll(button => button.Type == type);
        // When a kind is full, its latest button makes way: with the extra buttons A and B, adding
        // C leaves A and C.
        if (known.Count >= (type == PopupButtonClickType.Extra ? 2 : 1)) _buttons.Remove(known[^1]);
        var made = new Button(GetLimitedString(text, MAX_BUTTON_COUNT), KindOf(type))
        {
            OnClick = () =>
            {
                // Without a listener the button just closes the popup. With one the popup stays
                // open until the listener closes it.
                if (listener is null) Close();
                else listener(ResultFactory.CreateResult(0), this, type);
            },
        };
        _buttons.Add((type, made));
    }

    public void SetButtonDirection(PopupButtonDirectionType direction)
    {
        var isColumn = direction == PopupButtonDirectionType.Vertical;
        // The main step stands at the right of a row and on top of a column.
        var ordered = _buttons.OrderBy(button => isColumn ? (int)button.Type : -(int)button.Type).Select(static button => button.Button);
        // The second extra button is left out of the row but stays in the list. OrderBy is stable,
        // so two extra buttons keep the order in which they were added.
        if (!isColumn) ordered = ordered.Where(button => !IsSecondExtra(button));
        Control group = isColumn ? vertical : horizontal;
        foreach (var button in ordered.ToArray()) group.Add(button);
        horizontal.SetActive(!isColumn && _buttons.Count > 0);
        vertical.SetActive(isColumn && _buttons.Count > 0);
    }

    public void Show(ResultDelegate? listener)
    {
        _closed += listener;
        dialog.SetActive(true);
        dialog.Open();
        Container.Add(this);
    }

    public bool SelectExtra() => Select(PopupButtonClickType.Extra);

    public bool SelectNegative() => Select(PopupButtonClickType.Negative);

    public bool SelectPositive() => Select(PopupButtonClickType.Positive);

    public void Close()
    {
        // Set before Destroy, so that OnDestroyed doesn't tell the listener of Show. That listener
        // isn't called here either: whoever calls Close already knows.
        _isClosed = true;
        Container.Remove(this);
        dialog.SetActive(false);
        dialog.Destroy();
    }

    /// <summary>The back key closes a popup that a button could close, too.</summary>
    public void Close(ResultDelegate? listener)
    {
        // A popup without buttons stays open on the back key, but the listener of the key is
        // answered all the same.
        if (_buttons.Count > 0)
        {
            Close();
            _closed?.Invoke();
        }
        listener?.Invoke();
    }

    /// <summary>One that goes with its scene was closed by nobody; whoever waits for it hears of it as of the back key.</summary>
    protected override void OnDestroyed()
    {
        Container.Remove(this);
        // After an ordinary Close there is nobody left to tell.
        if (_isClosed) return;
        _isClosed = true;
        _closed?.Invoke();
    }

    /// <summary>
    /// A title of 60 units with a limit of 50 is cut to at most 47 and gets three dots. It may be
    /// shorter, as Cut doesn't split a letter made of several units. A text of exactly the limit
    /// stays whole, and null becomes empty.
    /// </summary>
    public static string GetLimitedString(string? text, int max) =>
        text is { Length: var length } && length > max ? LocalizationText.Cut(text, max - ELLIPSIS.Length) + ELLIPSIS : text ?? "";

    private static IUiContainer Container => ServiceFactory.GetService().GetCommonUi().GetExtension().GetUiContainer();

    private static ButtonKind KindOf(PopupButtonClickType type) => type switch
    {
        PopupButtonClickType.Positive => ButtonKind.Go,
        PopupButtonClickType.Extra => ButtonKind.Info,
        _ => ButtonKind.Plain,
    };

    /// <summary>
    /// The pattern matches only a list of exactly two extra buttons, so a single one is never taken
    /// for the second.
    /// </summary>
    private bool IsSecondExtra(Button button) =>
        _buttons.FindAll(static known => known.Type == PopupButtonClickType.Extra) is [_, var second] && second.Button == button;

    private void Fill(Label label, string? text, int max) => label.GetComponent<LocalizationText>()!.SetText(GetLimitedString(text, max), _useRtl);

    private bool Select(PopupButtonClickType type)
    {
        // Takes the first button of the kind that can be pressed now. If there is none, Find
        // returns an empty tuple whose button is null, and the result is false.
        if (_buttons.Find(button => button.Type == type && button.Button is { IsActive: true, IsEnabled: true }).Button is not { } button) return false;
        button.Click();
        return true;
    }
}
