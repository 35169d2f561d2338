namespace Korvath.Service;

public enum PopupButtonClickType
{
    Positive = 1,
    Negative = 2,
    Extra = 3,
}

public enum PopupButtonDirectionType
{
    Vertical = 1,
    Horizontal = 2,
}

public enum ToastDuration
{
    Short,
    Long,
}

public static class ToastDurationConverter
{
    public const float DURATION_SECONDS_SHORT = 2f;
    public const float DURATION_SECONDS_LONG = 3.5f;

    public static ToastDuration GetDuration(float seconds) => seconds > DURATION_SECONDS_SHORT ? ToastDuration.Long : ToastDuration.Short;

    public static float GetDuration(ToastDuration duration) => duration == ToastDuration.Long ? DURATION_SECONDS_LONG : DURATION_SECONDS_SHORT;
}

/// <summary>A dialog that the back key closes.</summary>
public interface ICloseUi
{
    /// <summary>Closes, or refuses to; the listener hears in any case.</summary>
    void Close(ResultDelegate? listener);
}

/// <summary>Hears which entry was chosen; -1 for none.</summary>
public delegate void DropdownOnClickDelegate(IDropdown dropdown, int index);

/// <summary>A message box.</summary>
public interface IPopup
{
    void SetUseRtl(bool useRtl);
    void SetTitle(string? title);
    void SetMessage(string? message);
    void SetButton(PopupButtonClickType type, string? text, ResultDelegate<IResult, IPopup, PopupButtonClickType>? listener);
    void SetButtonDirection(PopupButtonDirectionType direction);

    /// <param name="listener">Hears when the back key closes it, or the end of its scene.</param>
    void Show(ResultDelegate? listener);
    bool SelectExtra();
    bool SelectNegative();
    bool SelectPositive();
    void Close();
}

public interface IPopupBuilder
{
    IPopupBuilder SetTitle(string? title);
    IPopupBuilder SetMessage(string? message);

    /// <summary>A button without a listener closes the popup.</summary>
    IPopupBuilder SetButton(PopupButtonClickType type, string? text, ResultDelegate<IResult, IPopup, PopupButtonClickType>? listener);
    IPopupBuilder SetButtonDirection(PopupButtonDirectionType direction);
    IPopupBuilder SetUseRtl(bool useRtl);

    /// <returns>The popup; none when it can't be made.</returns>
    IPopup? Show(ResultDelegate? listener = null);
}

/// <summary>A short notice that goes by itself.</summary>
public interface IToast
{
    /// <summary>Raised once, however it ends.</summary>
    Action? OnCloseEvent { get; set; }
    void SetUseRtl(bool useRtl);
    void SetDuration(ToastDuration duration);
    void SetMessage(string? message);
    void Show();
}

public interface IToastBuilder
{
    IToastBuilder SetUseRtl(bool useRtl);
    IToastBuilder SetDuration(ToastDuration duration);
    IToastBuilder SetDuration(float seconds);
    IToastBuilder SetMessage(string? message);

    /// <summary>Shows it, after those that came before.</summary>
    IToastBuilder Show();
}

/// <summary>A list to choose from.</summary>
public interface IDropdown
{
    int GetItemCount();
    int GetSelectedIndex();
    void SetSelectedIndex(int index);

    /// <summary>Takes the marked entry and closes.</summary>
    void Select();
    void Close();
}

public interface IDropdownBuilder
{
    IDropdownBuilder SetTitle(string? title);
    IDropdownBuilder SetMessage(string? message);
    IDropdownBuilder SetItems(string[] items, DropdownOnClickDelegate? onClick);
    IDropdownBuilder SetItems(string[] items, int selectedIndex, DropdownOnClickDelegate? onClick);

    /// <summary>Whether there are buttons to confirm and to cancel.</summary>
    IDropdownBuilder SetActiveButtons(bool active);

    /// <returns>The list; none when it can't be made.</returns>
    IDropdown? Show();
}
