/*
 * Turns the answer given to one particular term into the initial push setting. Between Initialize
 * and Reset, each OnShowEvent looks up the code of that term in the constants, searches the
 * response for it and passes its Agree on as On or Off.
 */
namespace Korvath.Service.Internal;

/// <summary>Takes the player's answer to the term about messages as the first choice of which are sent.</summary>
public sealed class TermsOfServiceToPush(IVexa2 vexa2, TermsOfService termsOfService, Push push) : IInitialize, IReset
{
    private static readonly Trace Trace = new("Korvath.Service.Internal.TermsOfServiceToPush", "OnShow(termsOfService, response)");

    public void Initialize()
    {
        Reset();
        termsOfService.OnShowEvent += OnShow;
    }

    public void Reset() => termsOfService.OnShowEvent -= OnShow;

    private void OnShow(IResult result, TermsOfServiceShowCloseResponse response)
    {
        Trace.Log("Notification.Result", result);
        Trace.Log("Notification.Response", response);
        var isRegistered = push.IsRegistered();
        // A failed result is dropped only when push is already registered; without a registration
        // the response is still examined.
        var mayChange = result.IsSuccess || !isRegistered;
        string? termsCode = null;
        if (mayChange) mayChange = vexa2.TryGetConstants("pushTermsCode", out termsCode);
        Trace.Test("IsTermsOfServiceShowSuccess", mayChange, result.IsSuccess);
        Trace.Test("IsRegistered", mayChange, isRegistered);
        if (!mayChange) return;
        Trace.Log("TermsCode", termsCode);
        // Null data is searched as an empty list. No match gives -1, which ends the handler before
        // Data is indexed.
        var place = Array.FindIndex(response.Data ?? [], item => item.Type == termsCode);
        if (!Trace.Test("ContainsAgreement", place >= 0, place >= 0)) return;
        var notice = response.Data![place].Agree ? AllowType.On : AllowType.Off;
        Trace.Log("NoticeAllowType", notice);
        push.SetInitialPushAllow(notice, AllowType.None, AllowType.None);
    }
}
