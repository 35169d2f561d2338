/*
 * Puts a single term before the player, with its text on a web page inside the dialog, and reports
 * whether they agreed. Create builds dialog and page together; Show keeps the term, sets the title
 * and starts the page; a button then ends it through the base class's Answer. Show has to come
 * before any click, since both buttons read the term it stored.
 */
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service.Internal;

/// <summary>Shows one of the terms in full, and asks for it.</summary>
public sealed class TermsOfServiceAgreeIndividualTermsDialog : TermsDialog<TermsOfServiceShowIndividualDialogResponse>
{
    public const string RESOURCE_PATH = "TermsOfService/UI/TermsOfServiceAgreeIndividualTermsDialog";

    private readonly LocalizationText _title;
    private readonly TermsPage _page;
    private TermsListItemData _data;

    internal TermsOfServiceAgreeIndividualTermsDialog(Dialog dialog, TermsPage page) : base(dialog) =>
        (_title, _page) = (dialog.Title.GetComponent<LocalizationText>()!, page);

    protected override TermsOfServiceShowIndividualDialogResponse Refusal => default;

    /// <summary>Fails also where no page could be shown.</summary>
    public static void Create(IService service, ResultDelegate<IResult, TermsOfServiceAgreeIndividualTermsDialog?>? listener)
    {
        var result = TermsTemplates.CreateWithPage<TermsOfServiceAgreeIndividualTermsDialog>(service, RESOURCE_PATH, out var dialog);
        // Without web view support the listener is still called, with the failed result and a null
        // dialog.
        listener?.Invoke(result, dialog);
    }

    public void Show(
        TermsOfServiceShowIndividualDialogRequest request, ResultDelegate? onOpenListener,
        ResultDelegate<TermsOfServiceShowIndividualDialogResponse>? onCloseListener)
    {
        _data = request.Item.Data;
        _title.SetText(_data.Title);
        Open(onCloseListener);
        _page.Load(_data.Url);
        onOpenListener?.Invoke();
    }

    public void OnClickConfirm()
    {
        TermsOfServiceInternalUtility.ShowToast(Service, _data, agree: true);
        Answer(new(true, new(_data, true)));
    }

    public void OnClickCancel()
    {
        // The toast for a refusal belongs to this button: the back key goes through Close straight
        // to Answer and shows none.
        TermsOfServiceInternalUtility.ShowToast(Service, _data, agree: false);
        Answer(Refusal);
    }

    public void OnClickRefresh() => _page.Refresh();
}
