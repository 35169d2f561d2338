/*
 * Collects a message box's texts, buttons and direction through chained setters and makes the box
 * only in Show. Until then nothing is shown, and the last value given to a setter wins. Show
 * copies the state into a fresh popup and leaves the builder as it was, so a second call makes
 * another popup with the same settings.
 */
namespace Korvath.Service.Internal;

/// <inheritdoc cref="IPopupBuilder"/>
public sealed class PopupBuilder : IPopupBuilder
{
    /// <summary>Longer texts don't fit beside each other.</summary>
    private const int LongText = 10;

    private readonly List<ButtonData> _buttons = [];
    private string? _title;
    private string? _message;
    private PopupButtonDirectionType _direction = PopupButtonDirectionType.Horizontal;
    private bool _useRtl;

    public IPopupBuilder SetTitle(string? title)
    {
        _title = title;
        return this;
    }

    public IPopupBuilder SetMessage(string? message)
    {
        _message = message;
        return this;
    }

    public IPopupBuilder SetButton(PopupButtonClickType type, string? text, ResultDelegate<IResult, IPopup, PopupButtonClickType>? listener)
    {
        if (!Enum.IsDefined(type)) return this;
        // A later button takes the place of the same kind; of the extra ones, that of the second.
        var known = _buttons.FindAll(button => button.Type == type);
        // With extras A and B present, adding C drops B and leaves A and C. The other kinds hold
        // one button, so the earlier one goes.
        if (known.Count >= (type == PopupButtonClickType.Extra ? 2 : 1)) _buttons.Remove(known[^1]);
        _buttons.Add(new ButtonData(type, text, listener));
        return this;
    }

    public IPopupBuilder SetButtonDirection(PopupButtonDirectionType direction)
    {
        _direction = direction;
        return this;
    }

    public IPopupBuilder SetUseRtl(bool useRtl)
    {
        _useRtl = useRtl;
        return this;
    }

    public IPopup? Show(ResultDelegate? listener = null)
    {
        if (UiTemplates.Create<Popup>(UiTemplates.Popup) is not { } popup) return null;
        popup.SetUseRtl(_useRtl);
        popup.SetTitle(_title);
        popup.SetMessage(_message);
        // The sort goes by enum value: positive, negative, extra. It is stable, so two extras keep
        // the order in which they were added.
        foreach (var (type, text, onClick) in _buttons.OrderBy(static button => button.Type)) popup.SetButton(type, text, onClick);
        popup.SetButtonDirection(ChooseDirection());
        popup.Show(listener);
        return popup;
    }

    private PopupButtonDirectionType ChooseDirection()
    {
        var extras = _buttons.FindAll(static button => button.Type == PopupButtonClickType.Extra);
        var hasMainStep = _buttons.Exists(static button => button.Type == PopupButtonClickType.Positive);
        // Beside a positive button a single extra is enough to stack them (1 > 0). Without one it
        // takes two, so a negative button and one extra keep the chosen direction.
        var isCrowded = extras.Count > (hasMainStep ? 0 : 1);
        // Eleven characters count as wide, ten don't, and a null text never does.
        var isWide = _buttons.Except(extras.Skip(1)).Any(static button => button.Text?.Length > LongText);
        return isCrowded || isWide ? PopupButtonDirectionType.Vertical : _direction;
    }

    private sealed record ButtonData(PopupButtonClickType Type, string? Text, ResultDelegate<IResult, IPopup, PopupButtonClickType>? OnClick);
}
