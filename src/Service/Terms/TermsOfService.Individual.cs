/*
 * Asks the player about a single one of the terms and sends the answer to the server.
 * ShowIndividual checks the call and starts a routine that fetches the terms, looks up the earlier
 * answer, shows the dialog, keeps the new answer locally and posts it for a signed-in player. A
 * Question carries the listener through these steps and clears the running flag at the end.
 * PostAgreement sends a locally kept answer later, by the same Post.
 */
namespace Korvath.Service.Internal;

// One of the terms alone.
public sealed partial class TermsOfService
{
    /// <summary>
    /// Each request has a set of its own, which FindFailure gets with the result, so the code tells
    /// a caller which step has failed.
    /// </summary>
    private static readonly AnswerCodes GettingTerm = new(30047206, "termsUrl is null or empty", 20017207, 40047208, 30057209);
    private static readonly AnswerCodes GettingAgreement = new(30047202, "agreementUrl is empty", 20017203, 40047204, 30057205);
    private static readonly AnswerCodes PostingAgreement = new(30047210, "agreementUrl is empty", 20017211, 40047212, 30057213);

    private TermsOfServiceShowIndividualDialogMethod? _customShowIndividualDialogMethod;
    private bool _isShowIndividualExecuting;

    /// <summary>Raised when the player has answered, now or before.</summary>
    public NotificationDelegate<IResult, TermsOfServiceShowIndividualCloseResponse>? OnShowIndividualEvent { get; set; }

    public void OverrideShowIndividualDialogMethod(TermsOfServiceShowIndividualDialogMethod? method) => _customShowIndividualDialogMethod = method;

    public void ShowIndividual(
        string? termsCode, ResultDelegate<IResult>? onOpenListener, ResultDelegate<IResult, TermsOfServiceShowIndividualCloseResponse>? onCloseListener) =>
        ShowIndividual(termsCode, Join(onOpenListener, onCloseListener));

    public void ShowIndividual(string? termsCode, ResultDelegate<IResult, TermsOfServiceShowIndividualCloseResponse, UIViewState>? listener)
    {
        // The order decides which refusal is reported: the general ones come first, then an empty
        // termsCode, and a question that is already running last. Refusals go straight to the
        // listener and not through a Question, as that would clear the flag of the one still
        // running.
        var refusal = FindRefusal(isRunning: false);
        if (refusal is null && string.IsNullOrEmpty(termsCode)) refusal = ResultFactory.CreateResult(30047216, "termsCode is null or empty");
        refusal ??= FindRefusal(_isShowIndividualExecuting);
        if (refusal is not null)
        {
            listener?.Invoke(refusal, default, UIViewState.FAILED);
            return;
        }
        // Set before the steps start, so that a second call is refused from here on. The callback
        // given to the Question clears it, so the steps have to end through the Question.
        _isShowIndividualExecuting = true;
        var question = new Question<TermsOfServiceShowIndividualCloseResponse>(
            "ShowIndividual(termsCode, listener)", listener, () => _isShowIndividualExecuting = false);
        question.Run(ShowIndividualAsync(termsCode!, question));
    }

    public void PostAgreement(string? termsCode, ResultDelegate<IResult>? listener)
    {
        // With no answer kept for the code there is nothing to send, which counts as success.
        if (FindRefusal(isRunning: false) is { } refusal) listener?.Invoke(refusal);
        else if (!_localStorage.TryGetIndividualAgreements(termsCode, out var agreement)) listener?.Invoke(ResultFactory.CreateResult(0));
        else if (string.IsNullOrEmpty(termsCode)) listener?.Invoke(ResultFactory.CreateResult(30047217, "termsCode is null or empty"));
        else Post(agreement, listener);
    }

    private IEnumerator<Wait> ShowIndividualAsync(string termsCode, Question<TermsOfServiceShowIndividualCloseResponse> question)
    {
        const int alreadyAgreed = 10017201, userCanceled = 30017214;
        // Read once, so that the lookup, the posting and the AppliedServer told to the listener
        // agree even if the player signs in or out meanwhile.
        var appliedServer = _service.GetPlayer().IsSignedIn();
        var terms = Ask<TermsOfServiceServerGetIndividualTermsResponse>(listener => _server.GetIndividualTerms(new(GameCode, termsCode, Country, Locale), listener));
        yield return terms;
        if (FindFailure(GettingTerm, terms.Result) is { } noTerms)
        {
            // Having no terms closes the question, while other failures fail it; the listener gets
            // the same result object either way.
            if (terms.Response.ErrorCode == NoTerms) question.Close(noTerms);
            else question.Fail(noTerms);
            yield break;
        }
        AgreementListItemData known;
        if (appliedServer)
        {
            var agreements = Ask<TermsOfServiceServerGetIndividualAgreementsResponse>(listener =>
                _server.GetIndividualAgreements(new(GameCode, termsCode, _service.GetPlayer().GetPlayerId()), listener));
            yield return agreements;
            if (FindFailure(GettingAgreement, agreements.Result) is { } noAgreement)
            {
                question.Fail(noAgreement);
                yield break;
            }
            // NoAgreement is a success without history, so it gives a default value whose Agree is
            // false, and the dialog opens unticked.
            known = agreements.Response.HasAgreeHistory ? new(agreements.Response.Data.Type, agreements.Response.Data.Agree) : default;
            // Only a yes ends the matter here. A known refusal brings the dialog up again, unlike
            // in AgreedAllTerms, where any answer counts.
            if (known.Agree)
            {
                question.Close(ResultFactory.CreateResult(alreadyAgreed, "already agree"), new(known, appliedServer), OnShowIndividualEvent);
                yield break;
            }
        }
        else _localStorage.TryGetIndividualAgreements(termsCode, out known);

        var request = new TermsOfServiceShowIndividualDialogRequest(new(terms.Response.Data.Terms, known.Agree));
        var closed = new CallbackToYieldInstruction<TermsOfServiceShowIndividualDialogResponse>();
        yield return Wait.For(question.Show((onOpen, onClose) => ShowIndividualDialog(request, onOpen, onClose), closed));
        // Result is read only once the dialog has answered; without an answer there is nothing to
        // keep or send.
        if (!closed.Done) yield break;
        if (!closed.Result.IsSuccess)
        {
            // A cancelled dialog leaves the kept answer as it was, and OnShowIndividualEvent isn't
            // handed over.
            question.Close(ResultFactory.CreateResult(userCanceled, "user canceled"));
            yield break;
        }
        var answer = new AgreementListItemData(closed.Result.Item.Data.TermsCode, closed.Result.Item.Agree);
        // Kept before it is posted, so that PostAgreement can still send it should the request
        // fail.
        _localStorage.SetIndividualAgreements(answer);
        yield return Wait.For(question.Finish(appliedServer ? listener => Post(answer, listener) : null, new(answer, appliedServer), OnShowIndividualEvent));
    }

    private IResult ShowIndividualDialog(
        TermsOfServiceShowIndividualDialogRequest request, ResultDelegate onOpen, ResultDelegate<TermsOfServiceShowIndividualDialogResponse> onClose)
    {
        // The game's own dialog takes precedence. Its delegate returns nothing, so once it has
        // been called the opening counts as a success.
        if (_customShowIndividualDialogMethod is not { } custom)
            return ShowDialog<TermsOfServiceAgreeIndividualTermsDialog>(
                listener => TermsOfServiceAgreeIndividualTermsDialog.Create(_service, listener), dialog => dialog.Show(request, onOpen, onClose));
        custom(request, onOpen, onClose);
        return ResultFactory.CreateResult(0);
    }

    /// <summary>
    /// The player's id is read at the time of posting. The log gets the answer only after the
    /// server has taken it, and the listener hears last.
    /// </summary>
    private void Post(AgreementListItemData agreement, ResultDelegate<IResult>? listener) =>
        _server.PostIndividualAgreements(new(GameCode, _service.GetPlayer().GetPlayerId(), agreement), (result, _) =>
        {
            var failure = FindFailure(PostingAgreement, result);
            if (failure is null) _log.SendTermsOfServiceAgreementIndividual(agreement.Agree, agreement.Type);
            listener?.Invoke(failure ?? ResultFactory.CreateResult(0));
        });
}
