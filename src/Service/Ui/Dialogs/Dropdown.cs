/*
 * Drives a dropdown dialog whose controls are handed to its constructor. The setters fill it, Show
 * opens it and enters it in the UI container, and Close takes it out and destroys the dialog.
 * Entries, confirm and cancel all end in Choose, which reports an index to the delegate and then
 * closes; -1 stands for no choice. The back key comes through the Close with a listener and
 * doesn't call the delegate.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service.Internal;

/// <inheritdoc cref="IDropdown"/>
public sealed class Dropdown(Dialog dialog, Label message, Column list, Row buttons, Button cancel, Button confirm) : Component, IDropdown, ICloseUi
{
    private readonly List<Button> _items = [];
    private DropdownOnClickDelegate? _onClick;
    private int _selectedIndex = -1;

    public int GetItemCount() => _items.Count;

    public int GetSelectedIndex() => _selectedIndex;

    public void SetTitle(string? title)
    {
        dialog.Ribbon.SetActive(!string.IsNullOrEmpty(title));
        dialog.Title.GetComponent<LocalizationText>()!.SetText(title);
    }

    public void SetMessage(string? text)
    {
        message.SetActive(!string.IsNullOrEmpty(text));
        message.GetComponent<LocalizationText>()!.SetText(text);
    }

    /// <summary>
    /// Call it once per dropdown, as the builder does: the entries are added to those already in
    /// the list.
    /// </summary>
    public void SetItems(string[] items, int selectedIndex, DropdownOnClickDelegate? onClick)
    {
        (_onClick, _selectedIndex) = (onClick, selectedIndex);
        for (var i = 0; i < items.Length; i++)
        {
            // The lambda needs a variable of its own in each turn. With i, which the whole loop
            // shares, each entry would report items.Length.
            var index = i;
            var item = new Button(Markup.Plain(items[i]), ButtonKind.Plain) { OnClick = () => Choose(index) };
            _items.Add(item);
            list.Add(item);
        }
        MarkSelected();
    }

    public void SetActiveButtons(bool active)
    {
        // The row is only shown or hidden; the captions are set either way, with English ones
        // where the localization returns null.
        buttons.SetActive(active);
        var localization = ServiceFactory.GetService().GetLocalization();
        confirm.Text = localization.GetLocalizedString("c_btn_confirm") ?? "OK";
        cancel.Text = localization.GetLocalizedString("c_btn_cancel") ?? "Cancel";
    }

    public void Show()
    {
        // The handlers are attached here, so a second Show would attach them twice. Confirm
        // reports the selected index, which is -1 as long as nothing is selected.
        confirm.Clicked += Select;
        cancel.Clicked += () => Choose(-1);
        dialog.SetActive(true);
        dialog.Open();
        Container.Add(this);
    }

    public void SetSelectedIndex(int index)
    {
        // With 4 entries, 9 becomes 3 and -2 becomes 0. The inner Max keeps the upper bound from
        // being -1 in an empty list, where Clamp would throw.
        index = Math.Clamp(index, 0, Math.Max(0, _items.Count - 1));
        if (index == _selectedIndex) return;
        _selectedIndex = index;
        MarkSelected();
    }

    public void Select() => Choose(_selectedIndex);

    public void Close()
    {
        Container.Remove(this);
        dialog.SetActive(false);
        dialog.Destroy();
    }

    /// <summary>The back key chooses nothing.</summary>
    public void Close(ResultDelegate? listener)
    {
        Close();
        listener?.Invoke();
    }

    /// <summary>
    /// Covers a dialog that is destroyed without Close, for instance together with its scene, so
    /// that the container doesn't hold on to it.
    /// </summary>
    protected override void OnDestroyed() => Container.Remove(this);

    private static IUiContainer Container => ServiceFactory.GetService().GetCommonUi().GetExtension().GetUiContainer();

    private void Choose(int index)
    {
        // The delegate runs before the dropdown closes, so it can still query it.
        _onClick?.Invoke(this, index);
        Close();
    }

    /// <summary>The chosen entry stands out and can't be chosen again.</summary>
    private void MarkSelected()
    {
        for (var i = 0; i < _items.Count; i++)
        {
            _items[i].IsEnabled = i != _selectedIndex;
            _items[i].Icon = i == _selectedIndex ? "check" : "";
        }
    }
}
