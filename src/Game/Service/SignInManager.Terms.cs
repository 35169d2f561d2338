using Korvath.Service;
using Korvath.Service.Core.Utility;

namespace Honeymoor.Game.Service;

// What the player agrees to. A server that can't be asked keeps nobody out: the next start asks again.
public sealed partial class SignInManager
{
    private const int AgreedSteps = 3;

    /// <summary>Terms that somebody new is asked for alone.</summary>
    private static readonly string[] IndividualTermsCode = ["terms_of_service_en_coppa"];

    private IEnumerator<Wait> TermsOfServiceShow(EAuthStep next)
    {
        const int agreedBefore = 10017101, noTerms = 30057115, unreachable = 20017107;
        var end = new CallbackToYieldInstruction<IResult>();
        Service.GetTermsOfService().Show((result, _, state) =>
        {
            LogTerms(nameof(TermsOfServiceShow), result, state);
            if (!result.IsSuccess || state == UIViewState.CLOSED) end.Callback(result);
        });
        yield return end;
        var code = end.Result.TotalCode;
        if (code == 0) Bridge.SendFunnelGameLog(AgreedSteps, 0);
        // Whoever gives no answer to the first question would only let the player wait as long for the second.
        if (code == unreachable && next == EAuthStep.TERMSOFSERVICE_SHOWINDIVIDUAL) GoOn(EAuthStep.CHANNELMANAGER_SIGNUP);
        else if (code is 0 or agreedBefore or noTerms || IsTermsPassCode(code)) GoOn(next);
        else GoOn(EAuthStep.FAILED, end.Result);
    }

    /// <summary>Whatever the player says to them, it is no reason to stay outside.</summary>
    private IEnumerator<Wait> TermsOfServiceShowIndividual()
    {
        foreach (var termsCode in IndividualTermsCode)
        {
            var end = new CallbackToYieldInstruction();
            Service.GetTermsOfService().ShowIndividual(termsCode, (result, _, state) =>
            {
                LogTerms(nameof(TermsOfServiceShowIndividual), result, state);
                if (!result.IsSuccess || state == UIViewState.CLOSED) end.Callback();
            });
            yield return end;
        }
        GoOn(EAuthStep.CHANNELMANAGER_SIGNUP);
    }

    /// <summary>Signing in has no question about the player's age of its own: it is one of the terms.</summary>
    private IEnumerator<Wait> TermsOfServiceShowCoppa()
    {
        GoOn(EAuthStep.SUCCESS);
        yield break;
    }

    /// <summary>Hands the server what was agreed to before there was an account. Nobody waits for it.</summary>
    private static void PostAgreements()
    {
        var terms = Service.GetTermsOfService();
        terms.PostAgreementMultiple(null);
        foreach (var termsCode in IndividualTermsCode) terms.PostAgreement(termsCode, null);
    }

    private static void LogTerms(string step, IResult result, UIViewState state)
    {
        Bridge.LogResult($"SignInManager::{step}", result);
        Bridge.LogResult($"SignInManager::{step}", $"State {state}");
    }
}
