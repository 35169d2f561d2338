/*
 * Settles whether a player counts as a child under the country's rules and whether a parent has
 * agreed, then lets the player pass or reports why not. ShowCoppa weighs the status in CoppaRecord
 * against the server's and goes on to the age question, the parent's e-mail page or the notice of
 * a withdrawal. The steps share CoppaRecord, which carries a status to the next pass and the next
 * start. Listeners can be called more than once: with OPENED before a dialog shows, and with
 * CLOSED or FAILED at the end.
 */
namespace Korvath.Service.Internal;

// Children, and what their parents say.
public sealed partial class TermsOfService
{
    /// <summary>
    /// Answered by the e-mail step when FindCoppaUrl gives an empty address, before a dialog is
    /// made.
    /// </summary>
    internal const int NoCoppaUrl = 30047602;

    /// <summary>A server that answers in circles must not keep the player waiting for ever.</summary>
    private const int MostRestarts = 5;

    private const string CoppaLog = "COPPA";

    public void ShowCoppa(ResultDelegate<IResult, UIViewState>? listener) => Run(ShowCoppaAsync(listener), listener);

    /// <summary>
    /// The record is read only when a player exists. NONE with a false return means that there is
    /// no player; NONE with true is the status on record.
    /// </summary>
    public bool TryGetCoppaStatus(out CoppaStatus coppaStatus)
    {
        var exists = _service.GetPlayer().Exists();
        coppaStatus = exists ? CoppaRecord.Of(_service).Status : CoppaStatus.NONE;
        return exists;
    }

    public void ShowCoppaAge(bool isCoppaCountry, bool isAgeGateCountry, ResultDelegate<IResult, UIViewState>? listener) =>
        Run(ShowCoppaAgeAsync(isCoppaCountry, isAgeGateCountry, listener), listener);

    public void ShowCoppaEmail(int coppaAge, bool isFromAgeView, ResultDelegate<IResult, UIViewState>? listener) =>
        Run(ShowCoppaEmailAsync(coppaAge, isFromAgeView, listener), listener);

    /// <summary>
    /// Tells the player of the withdrawal, then raises the resetsession deep link and after it
    /// answers the listener with ParentCanceled. It works by the popup's callbacks, not as a
    /// routine.
    /// </summary>
    public void ShowCoppaParentCancel(ResultDelegate<IResult, UIViewState>? listener)
    {
        var localization = _service.GetLocalization();
        // End can be reached from the button, from the callback given to Show and from a popup
        // that wasn't made, so this flag lets the link and the answer go out only once.
        var isOver = false;
        var popup = _service.GetCommonUi().CreatePopupBuilder()
            .SetUseRtl(localization.GetLocalizationLanguage().Rtl)
            .SetTitle(localization.GetLocalizedString("coppa.withdrawal1"))
            .SetMessage(localization.GetLocalizedString("coppa.withdrawal2"))
            .SetButton(PopupButtonClickType.Positive, localization.GetLocalizedString("coppa.withdrawal3"), (_, shown, _) =>
            {
                shown.Close();
                End();
            })
            .Show(End);
        if (popup is null) End();

        void End()
        {
            if (isOver) return;
            isOver = true;
            Steps.Call(() => _service.GetEvent().OnDeepLinkEvent?.Invoke(new Uri($"kv{GameCode}://{AppEventManagerDeepLink.HOST_NAME}/coppa/resetsession")));
            Tell(listener, ResultFactory.CreateResult(TermsOfServiceUtility.ParentCanceled, "parent canceled"), UIViewState.CLOSED);
        }
    }

    /// <summary>
    /// The address gets /coppa appended as it stands, then the query. The age is written in the
    /// invariant culture, so the device's settings can't alter its text.
    /// </summary>
    public static string GetCoppaEmailUrl(string coppaUrl, string gameCode, string language, string countryCode, string playerId, int coppaAge) =>
        UrlUtility.CombineQuery($"{coppaUrl}/coppa", new Dictionary<string, string?>
        {
            ["gameCode"] = gameCode,
            ["language"] = language,
            ["countryCode"] = countryCode,
            ["playerId"] = playerId,
            ["coppaAge"] = coppaAge.ToString(Helpers.InvariantCulture),
        });

    private IEnumerator<Wait> ShowCoppaAsync(ResultDelegate<IResult, UIViewState>? listener)
    {
        if (FindRefusal(isRunning: false) is { } refusal)
        {
            Tell(listener, refusal, UIViewState.FAILED);
            yield break;
        }
        if (!_service.GetPlayer().Exists())
        {
            Tell(listener, ResultFactory.CreateResult(30067601, "No PlayerID"), UIViewState.FAILED);
            yield break;
        }
        var record = CoppaRecord.Of(_service);
        var rules = new CoppaRules(_service);
        // A pass that doesn't end the routine writes a status to the record, and the next one
        // starts from it. With NONE on record in a country with a rule, and CHILD_AND_NOT_CONFIRM
        // from the server, the first pass saves the latter and the second opens the e-mail page
        // without another request. MostRestarts is 5, so at most 6 passes run before UNKNOWN is
        // reported.
        for (var restarts = 0; restarts <= MostRestarts; restarts++)
        {
            var status = record.Status;
            switch (status)
            {
                case CoppaStatus.NONE when rules is { IsCoppaCountry: false, IsAgeGateCountry: false }:
                    // Neither rule covers the country, so the player is recorded as settled
                    // without a request, and later starts pass by the next case.
                    record.Status = CoppaStatus.ADULT_AND_AGREED;
                    Pass(listener);
                    yield break;
                case CoppaStatus.ADULT_AND_AGREED:
                    Pass(listener);
                    yield break;
                case CoppaStatus.CHILD_AND_NOT_CONFIRM:
                    // An age on record wins when it is zero or more; else the limit of the
                    // country's rule is used.
                    ShowCoppaEmail(record.Age is >= 0 and var age ? age : rules.CoppaAge, isFromAgeView: false, listener);
                    yield break;
                case CoppaStatus.CHILD_AND_PARENT_CANCELED:
                    ShowCoppaParentCancel(listener);
                    yield break;
                // The record alone doesn't settle these, so they leave the switch for the request
                // below.
                case CoppaStatus.NONE or CoppaStatus.CHILD_AND_AGREED or CoppaStatus.CHANNEL_LOAD_COMPLETED or CoppaStatus.CHILD_AGE_SELECTED:
                    break;
                default:
                    // A status that no case above knows is reset to NONE, so that the next start
                    // begins afresh, while this one passes.
                    record.Status = CoppaStatus.NONE;
                    Pass(listener);
                    yield break;
            }

            var request = Ask<TermsOfServiceServerRequestCoppaStatusResponse>(_server.RequestCoppaStatus);
            yield return request;
            if (!request.Result.IsSuccess)
            {
                // Whoever has answered before may play on; the server is asked again at the next start.
                if (status == CoppaStatus.NONE && !rules.IsCoppaCountry) Tell(listener, request.Result, UIViewState.FAILED);
                else Pass(listener);
                yield break;
            }
            var state = request.Response.Data.State;
            switch (status, state)
            {
                // The server's ADULT_AND_AGREED doesn't settle a player with NONE on record: the
                // age question is still put. NONE gets this far only where one of the two rules
                // covers the country.
                case (CoppaStatus.NONE, CoppaStatus.ADULT_AND_AGREED):
                    ShowCoppaAge(rules.IsCoppaCountry, rules.IsAgeGateCountry, listener);
                    yield break;
                case (CoppaStatus.CHILD_AND_AGREED, CoppaStatus.CHILD_AND_PARENT_CANCELED):
                    record.Status = state;
                    ShowCoppaParentCancel(listener);
                    yield break;
                // A child with an agreement passes on any state but the withdrawal caught above;
                // after a chosen age, only the agreement lets the player pass here.
                case (CoppaStatus.CHILD_AND_AGREED, _) or (CoppaStatus.CHILD_AGE_SELECTED, CoppaStatus.CHILD_AND_AGREED):
                    record.Status = state;
                    Pass(listener);
                    yield break;
                case (CoppaStatus.CHILD_AGE_SELECTED, CoppaStatus.ADULT_AND_AGREED):
                    // With the choice cleared, the next pass starts from NONE and, where a rule
                    // covers the country, can lead to the age question.
                    record.Status = CoppaStatus.NONE;
                    break;
                default:
                    record.Status = state;
                    break;
            }
        }
        Tell(listener, ResultFactory.CreateResult(ErrorType.UNKNOWN), UIViewState.FAILED);
    }

    private IEnumerator<Wait> ShowCoppaAgeAsync(bool isCoppaCountry, bool isAgeGateCountry, ResultDelegate<IResult, UIViewState>? listener)
    {
        var rules = new CoppaRules(_service);
        _log.SendTermsOfServiceCoppa(CoppaLog, "IMPRESS_AGE_CONFIRM_DIALOG");
        // Create has to call back before it returns, since dialog is read right after it. When no
        // dialog was made, creation holds the reason that the listener gets.
        IResult creation = null!;
        TermsOfServiceCoppaAgeDialog? dialog = null;
        TermsOfServiceCoppaAgeDialog.Create(rules.DefaultDate, (result, made) => (creation, dialog) = (result, made));
        if (dialog is null)
        {
            Tell(listener, creation, UIViewState.FAILED);
            yield break;
        }
        Tell(listener, ResultFactory.CreateResult(0), UIViewState.OPENED);
        var answer = Ask<int>(onClose => dialog.Show(isAgeGateCountry && !isCoppaCountry, onClose));
        yield return answer;
        if (!answer.Result.IsSuccess)
        {
            Tell(listener, answer.Result, UIViewState.FAILED);
            yield break;
        }

        var (record, age) = (CoppaRecord.Of(_service), answer.Response);
        var device = _service.GetDeviceInfo().GetExtension();
        // Only ages below the limit make a child: with a limit of 13, an answer of 12 does and 13
        // doesn't. A negative limit switches the rule off. The record gets the limit, not the age
        // given, and ShowCoppaAsync can hand it to the e-mail page at a later start.
        if (isCoppaCountry && rules.CoppaAge is >= 0 and var coppaAge)
        {
            if (age < coppaAge)
            {
                record.Status = CoppaStatus.CHILD_AGE_SELECTED;
                record.Age = coppaAge;
                _log.SendTermsOfServiceCoppa(CoppaLog, "SELECT_ABOVSELECT_BELOW_AGEE_AGE");
                // A child by one rule is none the less one where the other rule has a lower limit.
                if (isAgeGateCountry) device.SetUseAdvertisingId(false);
                ShowCoppaEmail(coppaAge, isFromAgeView: false, listener);
                yield break;
            }
            record.Status = CoppaStatus.ADULT_AND_AGREED;
            _log.SendTermsOfServiceCoppa(CoppaLog, "SELECT_ABOVE_AGE");
        }
        // Comes after the rule above where both apply. With limits of 13 and 16, an age of 14 has
        // just been recorded as ADULT_AND_AGREED; here the advertising id is turned off and Age
        // becomes 16, while the status stays. An age of 16 turns the id on.
        if (isAgeGateCountry && rules.AdultAge is >= 0 and var adultAge)
        {
            var isAdult = age >= adultAge;
            device.SetUseAdvertisingId(isAdult);
            if (isAdult) record.Status = CoppaStatus.ADULT_AND_AGREED;
            else record.Age = adultAge;
        }
        Tell(listener, answer.Result, UIViewState.CLOSED);
    }

    private IEnumerator<Wait> ShowCoppaEmailAsync(int coppaAge, bool isFromAgeView, ResultDelegate<IResult, UIViewState>? listener)
    {
        var (player, coppaUrl) = (_service.GetPlayer(), TermsOfServiceServer.FindCoppaUrl(_service.GetVexa2()));
        var (gameCode, playerId, language, country) = (GameCode ?? "", player.GetPlayerId() ?? "", Locale ?? "", player.GetCountryCode() ?? "");
        // The first missing value decides the code, as the page's address needs them all. Nulls
        // have become empty strings above, so one comparison covers both.
        var obstacle = coppaUrl == "" ? ResultFactory.CreateResult(NoCoppaUrl, "coppaUrl or ageGateUrl is empty")
            : gameCode == "" ? ResultFactory.CreateResult(40027603, "gameCode is null or empty")
            : playerId == "" ? ResultFactory.CreateResult(40027604, "playerId is null or empty")
            : language == "" ? ResultFactory.CreateResult(40027605, "language is null or empty")
            : country == "" ? ResultFactory.CreateResult(40027606, "countryCode is null or empty")
            : null;
        TermsOfServiceCoppaEmailDialog? dialog = null;
        if (obstacle is null) TermsOfServiceCoppaEmailDialog.Create((result, made) => (obstacle, dialog) = (result, made));
        // Without a dialog, obstacle holds the reason: a missing value, or what Create has
        // reported before returning.
        if (dialog is null)
        {
            Tell(listener, obstacle!, UIViewState.FAILED);
            yield break;
        }
        // A caller whose listener has already had OPENED passes true for isFromAgeView to leave it
        // out here.
        if (!isFromAgeView) Tell(listener, ResultFactory.CreateResult(0), UIViewState.OPENED);
        var answer = Ask<int>(onClose => dialog.Show(GetCoppaEmailUrl(coppaUrl, gameCode, language, country, playerId, coppaAge), onClose));
        yield return answer;
        if (!answer.Result.IsSuccess)
        {
            Tell(listener, answer.Result, UIViewState.FAILED);
            yield break;
        }
        // The dialog answers with the number of a CoppaStatus. It is recorded before the listener
        // hears, so a listener that calls TryGetCoppaStatus finds the new status.
        var status = (CoppaStatus)answer.Response;
        CoppaRecord.Of(_service).Status = status;
        if (status == CoppaStatus.CHILD_AND_PARENT_CANCELED) ShowCoppaParentCancel(listener);
        else Pass(listener);
    }

    /// <summary>
    /// An exception in the steps becomes a FAILED answer with its message, so that the listener
    /// isn't left without one.
    /// </summary>
    private static void Run(IEnumerator<Wait> steps, ResultDelegate<IResult, UIViewState>? listener) => StaticRoutine.StartRoutine(
        Steps.Guard(steps, error => Tell(listener, ResultFactory.CreateResult(ErrorType.EXCEPTION, error.Message), UIViewState.FAILED)));

    private static void Pass(ResultDelegate<IResult, UIViewState>? listener) => Tell(listener, ResultFactory.CreateResult(0), UIViewState.CLOSED);

    private static void Tell(ResultDelegate<IResult, UIViewState>? listener, IResult result, UIViewState state) =>
        Steps.Call(() => listener?.Invoke(result, state));
}
