/*
 * Shows the dialog in which a player picks a way to sign in, and reports the choice to one
 * listener. SetItems fills the rows and stores the listener; Show then opens the dialog. A click
 * on a row, Select and the cancel button all lead to Choose, which answers and closes, while Close
 * drops the listener unanswered. _items keeps each provider beside its row, so the selected index
 * serves for both.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service.Internal;

/// <inheritdoc cref="IIDProviderList"/>
public sealed class IDProviderList(Dialog dialog, Label message, Column list, Row buttons, Button cancel) : Component, IIDProviderList, ICloseUi
{
    private const float DoorHeight = 96f;

    private readonly List<(IIDProvider Provider, Button Row)> _items = [];
    private ResultDelegate<IIDProviderList, IIDProvider?>? _onClick;
    private int _selectedIndex;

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

    /// <summary>Shows the providers that this device can use, and last of all its guest.</summary>
    public void SetItems(IService service, IIDProvider[] providers, ResultDelegate<IIDProviderList, IIDProvider?>? onClick)
    {
        _onClick = onClick;
        _items.Clear();
        // The guest is appended before the filter, so it too is left out where its Supported is
        // false.
        foreach (var provider in providers.Append(new GuestIDProvider(service)).Where(static provider => provider.Supported))
        {
            // Whoever can come back this way already has nothing to choose.
            var isLinked = service.GetPlayer().TryGetLinkedChannel(provider.ChannelKey, out _);
            var row = new Button(NameOf(service.GetLocalization(), provider, isLinked), ButtonKind.Plain)
            {
                Icon = isLinked ? "check" : "", IsEnabled = !isLinked, OnClick = () => Choose(provider), LeastHeight = DoorHeight + 36f, Children = [DoorOf(provider, isLinked)],
            };
            _items.Add((provider, row));
            list.Add(row);
        }
        MarkSelected();
    }

    public void SetActiveButtons(bool active)
    {
        buttons.SetActive(active);
        cancel.Text = ServiceFactory.GetService().GetLocalization().GetLocalizedString("c_btn_cancel") ?? "Cancel";
    }

    public void Show()
    {
        cancel.Clicked += () => Choose(null);
        dialog.SetActive(true);
        dialog.Open();
    }

    public void SetSelectedIndex(int index)
    {
        // Keeps the index on a row: with three items, 7 becomes 2 and -1 becomes 0. The inner Max
        // makes the upper bound 0 for an empty list, since Clamp throws when the maximum is below
        // the minimum.
        _selectedIndex = Math.Clamp(index, 0, Math.Max(0, _items.Count - 1));
        MarkSelected();
    }

    /// <summary>
    /// An empty list answers null, just as cancelling does.
    /// </summary>
    public void Select() => Choose(_selectedIndex < _items.Count ? _items[_selectedIndex].Provider : null);

    public void Close()
    {
        _onClick = null;
        dialog.SetActive(false);
        dialog.Destroy();
    }

    public void Close(ResultDelegate? listener)
    {
        Close();
        listener?.Invoke();
    }

    /// <summary>Answers once: whoever hears of it may already have closed the list.</summary>
    private void Choose(IIDProvider? provider)
    {
        // The field is cleared before the call, so a listener that itself calls Select or Close
        // finds nothing left to answer.
        var onClick = _onClick;
        _onClick = null;
        onClick?.Invoke(this, provider);
        Close();
    }

    private void MarkSelected()
    {
        for (var i = 0; i < _items.Count; i++) _items[i].Row.Kind = i == _selectedIndex ? ButtonKind.Primary : ButtonKind.Plain;
    }

    /// <summary>The same doors as on the game's own screens; open where the player comes and goes.</summary>
    private static Control DoorOf(IIDProvider provider, bool isLinked)
    {
        // A code without a case of its own gets the Google door, Play Games with its code 5 among
        // them.
        var door = provider.ChannelCode switch
        {
            IDProviderConstants.APPLE_CHANNEL_CODE => "apple",
            IDProviderConstants.EMAIL_CHANNEL_CODE => "email",
            IDProviderConstants.GUEST_CHANNEL_CODE => "guest",
            _ => "google",
        };
        // The painting is 135.36 wide in a door of 134.4, so it fills the full width and the rest
        // is clipped.
        return new Control("Door")
        {
            Width = DoorHeight * 1.4f, Height = DoorHeight, Floats = true, Anchor = Anchor.MiddleLeft, Offset = new(16f, -4f), ClipsChildren = true, ClipCorner = 18f,
            TakesInput = false, Children = [new Painting($"door-{door}{(isLinked ? "-open" : "")}") { Width = DoorHeight * 1.41f }],
        };
    }

    private static string NameOf(ILocalization localization, IIDProvider provider, bool isLinked)
    {
        // For example, "googleKey" becomes "GOOGLE" and "guest" becomes "GUEST". Lowering the case
        // first lets the ordinal Replace find "Key".
        var name = provider.ChannelKey.ToLowerInvariant().Replace("key", "", StringComparison.Ordinal).ToUpperInvariant();
        var other = isLinked ? $"{name}_CONNECTED" : $"SIGN_IN_AS_A_{name}";
        // An unlinked Google row tries SIGN_IN_WITH_GOOGLE, then SIGN_IN_AS_A_GOOGLE, then shows
        // that last key itself; a linked one tries only GOOGLE_CONNECTED before showing the key.
        return (isLinked ? null : localization.GetLocalizedString($"SIGN_IN_WITH_{name}")) ?? localization.GetLocalizedString(other) ?? other;
    }
}
