/*
 * Turns questions about terms, agreements and the protection of children into HTTP calls and hands
 * each reply to a listener. Ask sends GETs and Tell sends POSTs with a JSON payload, while the
 * COPPA methods build their own calls because their address is found another way. The base address
 * is looked up first, and without one the listener is told of the refusal and no request is made.
 * Replies pass through Hear, which makes a typed response of the bytes. Nothing is kept between
 * calls: addresses, game and player are read from the service when needed.
 */
using System.Globalization;

namespace Korvath.Service.Internal;

/// <inheritdoc cref="ITermsOfServiceServer"/>
public sealed class TermsOfServiceServer(IService service) : ITermsOfServiceServer
{
    private const string TypeName = "Korvath.Service.TermsOfService.Internal.TermsOfServiceServer";
    /// <summary>
    /// Besides naming the constant to look up, this key decides in Ask whether the player's headers
    /// go along.
    /// </summary>
    private const string AgreementUrl = "agreementUrl";

    /// <summary>What belongs to a player is only for those who can prove to be that player.</summary>
    private Dictionary<string, string?> Headers =>
        service.GetPlayer().GetAccessToken() is { Length: > 0 } token ? new() { ["AccessToken"] = token } : [];

    public void GetTerms(TermsOfServiceServerGetTermsRequestBody request, ResultDelegate<IResult, TermsOfServiceServerGetTermsResponse>? listener) => Ask(
        "GetTerms(request, listener)", "termsUrl", "termsUrl is empty", ["game", request.GameCode, "terms"],
        new() { ["country"] = request.CountryCode, ["locale"] = request.LocaleCode }, listener);

    public void GetIndividualTerms(
        TermsOfServiceServerGetIndividualTermsRequestBody request, ResultDelegate<IResult, TermsOfServiceServerGetIndividualTermsResponse>? listener) => Ask(
        "GetIndividualTerms(request, listener)", "termsUrl", "termsUrl is null or empty", ["game", request.GameCode, "terms", request.TermsCode],
        new() { ["country"] = request.CountryCode, ["locale"] = request.LocaleCode }, listener);

    public void GetAgreements(
        TermsOfServiceServerGetAgreementsRequestBody request, ResultDelegate<IResult, TermsOfServiceServerGetAgreementsResponse>? listener) => Ask(
        "GetAgreements(request, listener)", AgreementUrl, "agreementUrl is empty", ["agreement", "multiple"],
        new() { ["gameCode"] = request.GameCode, ["playerId"] = request.PlayerId }, listener);

    public void GetIndividualAgreements(
        TermsOfServiceServerGetIndividualAgreementsRequestBody request,
        ResultDelegate<IResult, TermsOfServiceServerGetIndividualAgreementsResponse>? listener) => Ask(
        "GetIndividualAgreements(request, listener)", AgreementUrl, "agreementUrl is empty", ["agreement"],
        new() { ["gameCode"] = request.GameCode, ["type"] = request.TermsCode, ["playerId"] = request.PlayerId }, listener);

    public void PostAgreements(
        TermsOfServiceServerPostAgreementsRequestBody request, ResultDelegate<IResult, TermsOfServiceServerPostAgreementsResponse>? listener) =>
        Tell("PostAgreements(request, listener)", ["agreement", "multiple"], request.ToJsonString(), listener);

    public void PostIndividualAgreements(
        TermsOfServiceServerPostIndividualAgreementsRequestBody request,
        ResultDelegate<IResult, TermsOfServiceServerPostIndividualAgreementsResponse>? listener) =>
        Tell("PostIndividualAgreements(request, listener)", ["agreement"], request.ToJsonString(), listener);

    /// <summary>
    /// Fills in the configured game and the current player at the moment of the call; use the other
    /// overload to ask about a different pair.
    /// </summary>
    public void RequestCoppaStatus(ResultDelegate<IResult, TermsOfServiceServerRequestCoppaStatusResponse>? listener) =>
        RequestCoppaStatus(new(service.GetConfiguration().GetGameCode(), service.GetPlayer().GetPlayerId()), listener);

    public void RequestCoppaStatus(
        TermsOfServiceServerRequestCoppaStatusRequestBody request, ResultDelegate<IResult, TermsOfServiceServerRequestCoppaStatusResponse>? listener)
    {
        var trace = Begin("RequestCoppaStatus(request, listener)", request);
        if (!TryGetCoppaUrl(trace, listener, out var coppaUrl)) return;
        var query = new Dictionary<string, string?> { ["gameCode"] = request.GameCode, ["playerId"] = request.PlayerId };
        service.GetNetworkManager().CreateGet(UrlUtility.CombineQuery($"{coppaUrl}/v1/coppa/status", query), Headers, Hear(trace, listener));
    }

    /// <summary>
    /// The status travels as the number of its enum member, so renumbering CoppaStatus would change
    /// what the server is told.
    /// </summary>
    public void RegisterCoppaStatus(CoppaStatus status, ResultDelegate<IResult, TermsOfServiceServerRegisterCoppaStatusResponse>? listener) =>
        RegisterCoppaStatus(
            new TermsOfServiceServerRegisterCoppaStatusRequestBody(
                service.GetConfiguration().GetGameCode(), service.GetPlayer().GetPlayerId(), (int)status), listener);

    public void RegisterCoppaStatus(
        TermsOfServiceServerRegisterCoppaStatusRequestBody request, ResultDelegate<IResult, TermsOfServiceServerRegisterCoppaStatusResponse>? listener)
    {
        var trace = Begin("RegisterCoppaStatus(request, listener)", request);
        if (!TryGetCoppaUrl(trace, listener, out var coppaUrl)) return;
        // Level is written with the invariant culture, so the number looks the same to the server
        // whatever the device's language.
        var query = new Dictionary<string, string?>
        {
            ["gameCode"] = request.GameCode,
            ["playerId"] = request.PlayerId,
            ["level"] = request.Level.ToString(CultureInfo.InvariantCulture),
            ["serviceType"] = "GAME",
        };
        var url = UrlUtility.CombineQuery($"{coppaUrl}/v1/coppa/register", query);
        // The query already holds the whole request, which is why this POST has no payload.
        service.GetNetworkManager().CreatePost(url, Headers, payload: null, Hear(trace, listener));
    }

    /// <summary>Of the pages and answers that protect children; empty when there are none.</summary>
    internal static string FindCoppaUrl(IVexa2 vexa2) =>
        (vexa2.TryGetConstants("coppaUrl", out string? url) || vexa2.TryGetConstants("ageGateUrl", out url) ? url : null) ?? "";

    private static Trace Begin(string methodName, object request)
    {
        var trace = new Trace(TypeName, methodName);
        trace.Log("Param", request);
        return trace;
    }

    private void Ask<T>(
        string methodName, string key, string noAddress, string?[] path, Dictionary<string, string?> query, ResultDelegate<IResult, T>? listener)
        where T : class, IServerResponse, new()
    {
        var trace = Begin(methodName, query);
        // Agreements belong to a player and need the access token. Terms depend only on game,
        // country and locale, so their request goes out with null headers.
        if (TryGetUrl(trace, key, noAddress, path, listener, out var url))
            service.GetNetworkManager().CreateGet(UrlUtility.CombineQuery(url, query), key == AgreementUrl ? Headers : null, Hear(trace, listener));
    }

    private void Tell<T>(string methodName, string[] path, string payload, ResultDelegate<IResult, T>? listener) where T : class, IServerResponse, new()
    {
        // The payload arrives here already as JSON, and the same text is both traced and sent.
        var trace = Begin(methodName, payload);
        if (TryGetUrl(trace, AgreementUrl, "agreementUrl is empty", path, listener, out var url))
            service.GetNetworkManager().CreatePost(url, Headers, payload, Hear(trace, listener));
    }

    /// <summary>
    /// Finds the base address under the key and appends the path. On false the listener has already
    /// been called, before this method returns, so the caller must only stop and not report again.
    /// </summary>
    private bool TryGetUrl<T>(Trace trace, string key, string noAddress, string?[] path, ResultDelegate<IResult, T>? listener, out string url)
        where T : class, new()
    {
        var isKnown = service.GetVexa2().TryGetConstants(key, out string? address);
        // For a single term the parts are address, "game", game code, "terms", terms code, in that
        // order. This runs even when the address is unknown, so url may be used only after a true
        // result.
        url = UrlUtility.Combine([address, .. path]);
        if (!isKnown) listener?.Invoke(trace.Refuse(ResultFactory.CreateResult(ErrorType.CLIENT_ERROR, noAddress)), new T());
        return isKnown;
    }

    private bool TryGetCoppaUrl<T>(Trace trace, ResultDelegate<IResult, T>? listener, out string url) where T : class, new()
    {
        // The constant ageGateUrl is asked for only when coppaUrl is not defined. A missing
        // address comes back as an empty string, hence the test of the length.
        url = FindCoppaUrl(service.GetVexa2());
        if (url.Length > 0) return true;
        // This refusal has a code of its own, unlike the CLIENT_ERROR of TryGetUrl, so callers can
        // tell a missing COPPA address from other failures.
        listener?.Invoke(trace.Refuse(ResultFactory.CreateResult(TermsOfService.NoCoppaUrl, "coppaUrl or ageGateUrl is empty")), new T());
        return false;
    }

    /// <summary>
    /// Makes the callback for the network manager. It holds on to the trace of the call it belongs
    /// to, so the outcome is reported under that method's name even when other requests run
    /// meanwhile.
    /// </summary>
    private static ResultDelegate<IResult, byte[]?> Hear<T>(Trace trace, ResultDelegate<IResult, T>? listener) where T : class, IServerResponse, new() =>
        (sent, body) =>
        {
            var isDone = NetworkManagerUtility.GetResultAndResponse<T>(
                sent, body, JsonComplex.TryGetFromBytearray, out var result, out var response, trace.TypeName, trace.MethodName);
            // A reply that was read well is reported with code 0 around the inner result;
            // otherwise the inner result goes on as it is. The listener gets an empty T in place
            // of null, which is why T needs a parameterless constructor.
            listener?.Invoke(isDone ? ResultFactory.CreateResult(0, result) : result, response ?? new T());
        };
}
