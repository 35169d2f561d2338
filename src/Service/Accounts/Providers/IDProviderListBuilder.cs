/*
 * Collects the settings of a provider list and builds it in Show. The setters only store values
 * and return the builder, so they can be chained in any order; nothing appears until Show creates
 * the list from its template and passes them on.
 */
using Korvath.Service.Internal;

namespace Korvath.Service;

/// <inheritdoc cref="IIDProviderListBuilder"/>
public sealed class IDProviderListBuilder(IService service) : IIDProviderListBuilder
{
    public const string RESOURCE_PATH = "Korvath/Service/Auth/IDProviderList";

    private string? _title;
    private string? _message;
    /// <summary>
    /// Empty rather than null, so Show without SetItems still works and offers just the guest, if
    /// that is supported.
    /// </summary>
    private IIDProvider[] _items = [];
    private ResultDelegate<IIDProviderList, IIDProvider?>? _onClick;
    private bool _activeButtons;

    public IIDProviderListBuilder SetTitle(string? title)
    {
        _title = title;
        return this;
    }

    public IIDProviderListBuilder SetMessage(string? message)
    {
        _message = message;
        return this;
    }

    public IIDProviderListBuilder SetItems(IIDProvider[] items, ResultDelegate<IIDProviderList, IIDProvider?>? onClick)
    {
        (_items, _onClick) = (items, onClick);
        return this;
    }

    public IIDProviderListBuilder SetActiveButtons(bool activeButtons)
    {
        _activeButtons = activeButtons;
        return this;
    }

    public IIDProviderList? Show()
    {
        // The dialogs' templates come with the first look at them.
        service.GetCommonUi();
        // When no list can be created, the caller gets null; otherwise everything is set before
        // the dialog opens.
        if (UiTemplates.Create<IDProviderList>(RESOURCE_PATH) is not { } list) return null;
        list.SetTitle(_title);
        list.SetMessage(_message);
        list.SetItems(service, _items, _onClick);
        list.SetActiveButtons(_activeButtons);
        list.Show();
        return list;
    }
}
