/*
 * Collects the settings of a dropdown and creates it only in Show. The setters just store values,
 * so their order doesn't matter, except that SetItems without an index relies on an earlier one.
 * Each Show makes a new dropdown from the template with the stored values.
 */
namespace Korvath.Service.Internal;

/// <inheritdoc cref="IDropdownBuilder"/>
public sealed class DropdownBuilder : IDropdownBuilder
{
    private string? _title;
    private string? _message;
    private string[] _items = [];
    private int _selectedIndex = -1;
    private DropdownOnClickDelegate? _onClick;
    private bool _activeButtons;

    public IDropdownBuilder SetTitle(string? title)
    {
        _title = title;
        return this;
    }

    public IDropdownBuilder SetMessage(string? message)
    {
        _message = message;
        return this;
    }

    /// <summary>
    /// Keeps the index of an earlier call, or -1 for no selection if there was none.
    /// </summary>
    public IDropdownBuilder SetItems(string[] items, DropdownOnClickDelegate? onClick) => SetItems(items, _selectedIndex, onClick);

    public IDropdownBuilder SetItems(string[] items, int selectedIndex, DropdownOnClickDelegate? onClick)
    {
        (_items, _selectedIndex, _onClick) = (items, selectedIndex, onClick);
        return this;
    }

    public IDropdownBuilder SetActiveButtons(bool active)
    {
        _activeButtons = active;
        return this;
    }

    public IDropdown? Show()
    {
        // Without a dropdown from the template there is nothing to show, so callers have to expect
        // null.
        if (UiTemplates.Create<Dropdown>(UiTemplates.Dropdown) is not { } dropdown) return null;
        dropdown.SetTitle(_title);
        dropdown.SetMessage(_message);
        dropdown.SetItems(_items, _selectedIndex, _onClick);
        dropdown.SetActiveButtons(_activeButtons);
        dropdown.Show();
        return dropdown;
    }
}
