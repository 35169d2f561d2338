/*
 * Asks the player about all of a game's terms at once. Show starts a routine that fetches the
 * terms and, for a signed-in player, the agreements on the server; it ends early when there are no
 * terms or each has been answered. Otherwise it shows the dialog, keeps the answers locally and
 * posts them if the player is signed in. PostAgreementMultiple posts the kept answers later. A
 * Question carries the listener and clears the running flag, so only one such question runs at a
 * time.
 */
namespace Korvath.Service.Internal;

// The list of all terms.
public sealed partial class TermsOfService
{
    /// <summary>The server has no terms for the game.</summary>
    private const int NoTerms = -1;

    private const int TermsAreEmpty = 30057115;
    private const int AlreadyAgreed = 10017101;

    /// <summary>
    /// FindFailure picks from the set of the request in hand, and Post compares with NoAddress of
    /// the last one, so the sets must stay apart.
    /// </summary>
    private static readonly AnswerCodes GettingTerms = new(30047106, "termsUrl is empty", 20017107, 40047108, 30057109);
    private static readonly AnswerCodes GettingAgreements = new(30047102, "agreementUrl is empty", 20017103, 40047104, 30057105);
    private static readonly AnswerCodes PostingAgreements = new(30047110, "agreementUrl is empty", 20017111, 40047112, 30057113);

    private TermsOfServiceShowDialogMethod? _customShowDialogMethod;
    private bool _isShowExecuting;

    /// <summary>Raised when the terms are settled for now.</summary>
    public NotificationDelegate<IResult, TermsOfServiceShowCloseResponse>? OnShowEvent { get; set; }

    public void OverrideShowDialogMethod(TermsOfServiceShowDialogMethod? method) => _customShowDialogMethod = method;

    public void Show(ResultDelegate<IResult>? onOpenListener, ResultDelegate<IResult, TermsOfServiceShowCloseResponse>? onCloseListener) =>
        Show(Join(onOpenListener, onCloseListener));

    public void Show(ResultDelegate<IResult, TermsOfServiceShowCloseResponse, UIViewState>? listener)
    {
        // A refused call answers at once and leaves the flag alone, since it may belong to a
        // question that is still running.
        if (FindRefusal(_isShowExecuting) is { } refusal)
        {
            listener?.Invoke(refusal, default, UIViewState.FAILED);
            return;
        }
        _isShowExecuting = true;
        var question = new Question<TermsOfServiceShowCloseResponse>("Show(listener)", listener, () => _isShowExecuting = false);
        question.Run(ShowAsync(question));
    }

    public void PostAgreementMultiple(ResultDelegate<IResult>? listener)
    {
        if (FindRefusal(isRunning: false) is { } refusal)
        {
            listener?.Invoke(refusal);
            return;
        }
        // The returned flag isn't looked at: an empty list is posted too, and Post decides what a
        // failure means then.
        _localStorage.TryGetAgreements(out var agreements);
        Post(agreements, listener);
    }

    private IEnumerator<Wait> ShowAsync(Question<TermsOfServiceShowCloseResponse> question)
    {
        // An id alone doesn't tell who plays: it may be that of somebody who couldn't be signed in again.
        var appliedServer = _service.GetPlayer().IsSignedIn();
        var terms = Ask<TermsOfServiceServerGetTermsResponse>(listener => _server.GetTerms(new(GameCode, Country, Locale), listener));
        yield return terms;
        // Has to come before FindFailure, which would take the code -1 for a failure. Having no
        // terms closes the question instead, with an empty list of answers and the event.
        if (terms.Response.ErrorCode == NoTerms)
        {
            question.Close(ResultFactory.CreateResult(TermsAreEmpty, "Terms is empty", (IDetailResult)terms.Result), new([], appliedServer), OnShowEvent);
            yield break;
        }
        if (FindFailure(GettingTerms, terms.Result) is { } noTerms)
        {
            question.Fail(noTerms);
            yield break;
        }
        // A missing list counts as no terms. It stays null-free for AgreedAllTerms, which finds an
        // empty list fully answered as soon as known isn't null.
        var asked = terms.Response.Data.Terms ?? [];
        AgreementListItemData[]? known = null;
        if (appliedServer)
        {
            var agreements = Ask<TermsOfServiceServerGetAgreementsResponse>(listener =>
                _server.GetAgreements(new(GameCode, _service.GetPlayer().GetPlayerId()), listener));
            yield return agreements;
            if (FindFailure(GettingAgreements, agreements.Result) is { } noAgreements)
            {
                question.Fail(noAgreements);
                yield break;
            }
            known = agreements.Response.Data.AgreementList;
            // With terms A and B, a known no to A and yes to B skip the dialog, as both are
            // answered. If only A is known, the dialog asks for both again, with A ticked as it
            // was answered. A null list counts as unanswered.
            if (AgreedAllTerms(asked, known))
            {
                question.Close(ResultFactory.CreateResult(AlreadyAgreed, "already agree multiple"), new(known, appliedServer), OnShowEvent);
                yield break;
            }
        }

        // Without a sign-in known is still null, so no box is ticked; answers kept locally aren't
        // looked up here.
        var request = new TermsOfServiceShowDialogRequest(asked, known);
        var closed = new CallbackToYieldInstruction<TermsOfServiceShowDialogResponse>();
        yield return Wait.For(question.Show((onOpen, onClose) => ShowDialog(request, onOpen, onClose), closed));
        if (!closed.Done) yield break;
        if (!closed.Result.IsSuccess)
        {
            // A cancelled dialog fails the question before anything is stored, so the answers kept
            // earlier remain.
            question.Fail(ResultFactory.CreateResult(TermsOfServiceUtility.UserCanceled, "user canceled"));
            yield break;
        }
        // Missing items become an empty list. Such a list replaces the kept answers only when the
        // player isn't signed in.
        var answers = Array.ConvertAll(closed.Result.Items ?? [], static item => new AgreementListItemData(item.Data.TermsCode, item.Agree));
        // Should the server not get them now, they go out again after the next sign-in.
        if (answers.Length > 0 || !appliedServer) _localStorage.SetAgreements(answers);
        // Without a sign-in there is no posting step; the answers stay in local storage, where
        // PostAgreementMultiple finds them.
        yield return Wait.For(question.Finish(appliedServer ? listener => Post(answers, listener) : null, new(answers, appliedServer), OnShowEvent));
    }

    /// <summary>Whether the player has answered everything that is asked, in whatever way.</summary>
    private static bool AgreedAllTerms(TermsListItemData[] terms, AgreementListItemData[]? agreements) =>
        agreements is not null && Array.TrueForAll(terms, term => Array.Exists(agreements, agreement => agreement.Type == term.TermsCode));

    private IResult ShowDialog(TermsOfServiceShowDialogRequest request, ResultDelegate onOpen, ResultDelegate<TermsOfServiceShowDialogResponse> onClose)
    {
        // The game's own dialog goes first and counts as opened once called, since its delegate
        // returns nothing. The built-in one can report that it couldn't be shown.
        if (_customShowDialogMethod is not { } custom)
            return ShowDialog<TermsOfServiceAgreeTermsDialog>(
                listener => TermsOfServiceAgreeTermsDialog.Create(_service, listener), dialog => dialog.Show(request, onOpen, onClose));
        custom(request, onOpen, onClose);
        return ResultFactory.CreateResult(0);
    }

    /// <summary>Hands the server answers, and the platform's log those that it has taken.</summary>
    private void Post(AgreementListItemData[] agreements, ResultDelegate<IResult>? listener) =>
        _server.PostAgreements(new(GameCode, _service.GetPlayer().GetPlayerId(), agreements), (result, _) =>
        {
            // This value is settled before the log and the listener use it. With no agreements, a
            // server error becomes null and the listener gets 0; with one agreement, the same
            // error reaches the listener and nothing is logged.
            var failure = FindFailure(PostingAgreements, result);
            // Where there was nothing to say, only a missing address tells of a fault.
            if (agreements.Length == 0 && failure?.TotalCode != PostingAgreements.NoAddress) failure = null;
            if (failure is null)
            {
                foreach (var agreement in agreements) _log.SendTermsOfServiceAgreement(agreement.Agree, agreement.Type);
            }
            listener?.Invoke(failure ?? ResultFactory.CreateResult(0));
        });
}
