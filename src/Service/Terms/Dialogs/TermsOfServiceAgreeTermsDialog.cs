/*
 * Collects the player's answers to a list of terms in one go. Show makes a row for each requested
 * item and subscribes to its events; each change of a tick ends in Refresh, which works out anew
 * whether confirming is allowed and whether the box for all is ticked. The rows hold the only
 * record of the answers, and confirming reads them into the response. A row's detail button opens
 * the term's page on top, without ending the question.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service.Internal;

/// <summary>Lists the terms, each with a box to tick. Nobody gets on without those that are required.</summary>
public sealed class TermsOfServiceAgreeTermsDialog(
    Dialog dialog, Toggle selectAllToggle, Column scrollContents, Row horizontalButtons, Column verticalButtons, Button[] confirmButtons)
    : TermsDialog<TermsOfServiceShowDialogResponse>(dialog)
{
    public const string RESOURCE_PATH = "TermsOfService/UI/TermsOfServiceAgreeTermsDialog";

    private TermsOfServiceAgreeTermsDialogOptionListItem[] _items = [];

    protected override TermsOfServiceShowDialogResponse Refusal => new(false, null);

    /// <summary>
    /// The length check is needed because TrueForAll is true for an empty array. With one required
    /// and one optional term, ticking the required one is enough.
    /// </summary>
    private bool CanConfirm => _items.Length > 0 && Array.TrueForAll(_items, static item => item.IsOn || !item.Data.Required);

    public static void Create(IService service, ResultDelegate<IResult, TermsOfServiceAgreeTermsDialog?>? listener)
    {
        var result = UiTemplates.Create<TermsOfServiceAgreeTermsDialog>(RESOURCE_PATH, out var dialog);
        listener?.Invoke(result, dialog);
    }

    public void Show(TermsOfServiceShowDialogRequest request, ResultDelegate? onOpenListener, ResultDelegate<TermsOfServiceShowDialogResponse>? onCloseListener)
    {
        _items = Array.ConvertAll(request.Items, static item => new TermsOfServiceAgreeTermsDialogOptionListItem(item));
        foreach (var item in _items)
        {
            item.OnClickToggleEvent += _ => Refresh();
            item.OnClickDetailEvent += SelectDetail;
            scrollContents.Add(item);
        }
        Refresh();
        Open(onCloseListener);
        var isPortrait = Service.GetDeviceInfo().GetScreenSize() is var screen && screen.X < screen.Y;
        verticalButtons.SetActive(isPortrait);
        horizontalButtons.SetActive(!isPortrait);
        onOpenListener?.Invoke();
    }

    public void OnClickConfirm()
    {
        if (!CanConfirm) return;
        var items = Array.ConvertAll(_items, static item => new TermsOfServiceShowDialogItem(item.Data, item.IsOn));
        Answer(new(true, items));
        // Answer has destroyed the dialog by now, so this loop works from the local array.
        foreach (var item in items) TermsOfServiceInternalUtility.ShowToast(Service, item.Data, item.Agree);
    }

    public void OnClickCancel() => Answer(Refusal);

    /// <summary>The mark has changed already.</summary>
    public void OnClickSelectAll() => Tick(_ => selectAllToggle.IsOn);

    public void AgreeAll() => Tick(static _ => true);

    /// <summary>
    /// Ticks the required terms and keeps what is ticked already, so an optional term the player
    /// chose stays on.
    /// </summary>
    public void AgreeEssential() => Tick(static item => item.IsOn || item.Data.Required);

    public void AgreeNone() => Tick(static _ => false);

    private void Tick(Predicate<TermsOfServiceAgreeTermsDialogOptionListItem> isOn)
    {
        // Setting IsOn raises no toggle event, so a single Refresh after the loop is needed, and
        // is enough.
        foreach (var item in _items) item.IsOn = isOn(item);
        Refresh();
    }

    private void Refresh()
    {
        foreach (var button in confirmButtons) button.IsEnabled = CanConfirm;
        // Set silently, because a click would lead to OnClickSelectAll: unticking one row would
        // then clear all the others.
        selectAllToggle.SetSilently(_items.Length > 0 && Array.TrueForAll(_items, static item => item.IsOn));
    }

    private void SelectDetail(TermsOfServiceAgreeTermsDialogOptionListItem item)
    {
        var page = Service.GetWebView().CreateCommonWebView(item.Data.Url);
        var configuration = page.GetDefaultConfiguration();
        configuration.SetUseDim(true);
        configuration.SetUseTitleBar(false);
        page.SetConfiguration(configuration);
        // The page may report after the dialog is gone, hence the Exists check in the callback. It
        // applies to all three states, as the pattern is evaluated as a whole before the &&.
        page.Show((_, _, state) =>
        {
            // The page brings a ground of its own.
            if (state is UIViewState.OPENED or UIViewState.CLOSED or UIViewState.FAILED && Dialog.Exists()) Dialog.Dim.SetActive(state != UIViewState.OPENED);
        });
    }
}
