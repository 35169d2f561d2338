/*
 * Lets a web page settle the parents' question and reports its decision as a number. Show opens
 * the dialog and loads the address; the page answers by a deep link, which TermsPage hands to
 * OnDeepLink. Only a CoppaDeepLink ends the dialog; other links are carried out while it stays
 * open.
 */
using System.Globalization;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service.Internal;

/// <summary>Shows the page on which a child's parents are asked. The page ends it with their decision.</summary>
public sealed class TermsOfServiceCoppaEmailDialog : TermsDialog<(IResult Result, int Status)>
{
    public const string RESOURCE_PATH = "TermsOfService/UI/TermsOfServiceCoppaEmailDialog";

    private readonly TermsPage _page;

    internal TermsOfServiceCoppaEmailDialog(Dialog dialog, TermsPage page) : base(dialog)
    {
        _page = page;
        page.LinkFollowed = OnDeepLink;
    }

    protected override (IResult Result, int Status) Refusal => (TermsOfServiceCoppaAgeDialog.UserCanceled, 0);

    /// <inheritdoc cref="TermsOfServiceAgreeIndividualTermsDialog.Create"/>
    public static void Create(ResultDelegate<IResult, TermsOfServiceCoppaEmailDialog?>? listener)
    {
        var result = TermsTemplates.CreateWithPage<TermsOfServiceCoppaEmailDialog>(Service, RESOURCE_PATH, out var dialog);
        listener?.Invoke(result, dialog);
    }

    public void Show(string? url, ResultDelegate<IResult, int>? onClose)
    {
        // Splits the single answer of the base class into the two arguments the caller expects.
        Open(answer => onClose?.Invoke(answer.Result, answer.Status));
        _page.Load(url);
    }

    public void OnClickRefresh() => _page.Refresh();

    private void OnDeepLink(string url, bool isPublisherAsking)
    {
        var link = WebViewCreateDeepLink.CreateDeepLink(url, isPublisherAsking);
        if (link is not CoppaDeepLink decision)
        {
            link?.Execute();
            return;
        }
        // Text that is no whole number becomes 0. A refusal carries 0 as well, so callers have to
        // tell the two apart by the result.
        decision.Execute((_, text) => Answer((
            ResultFactory.CreateResult(0), int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var status) ? status : 0)));
    }
}
