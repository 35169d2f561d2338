/*
 * Builds a field table for each event and passes it to the platform log under one fixed log and
 * detail id. Agreements add the answer and the code of the term to the common fields, while COPPA
 * events send the common fields alone under a group code the caller chooses.
 */
namespace Korvath.Service.Internal;

/// <summary>Tells the publisher's platform what was agreed to, and how children got on.</summary>
public sealed class TermsOfServiceLog(IService service, IPlatformLog platformLog)
{
    private const int LOG_ID = 401;
    private const int DETAIL_ID_COMMON = 1;

    /// <param name="extraValue">The code of the term.</param>
    public string? SendTermsOfServiceAgreement(bool agree, string? extraValue) => SendAgreement("AGREE_MULTI", agree, extraValue);

    /// <inheritdoc cref="SendTermsOfServiceAgreement"/>
    public string? SendTermsOfServiceAgreementIndividual(bool agree, string? extraValue) => SendAgreement("AGREE_SINGLE", agree, extraValue);

    public string? SendTermsOfServiceCoppa(string serviceGroupCode, string eventType) => Send(Describe(serviceGroupCode, eventType));

    private string? SendAgreement(string eventType, bool agree, string? extraValue)
    {
        var fields = Describe("TERMS_OF_SERVICE", eventType);
        // The answer goes out as a number: agree = true gives 1, a refusal gives 2, never 0.
        fields["value"] = agree ? 1 : 2;
        fields["extraValue"] = extraValue;
        return Send(fields);
    }

    /// <summary>
    /// Makes a new table on each call, so SendAgreement can add its own fields without touching
    /// another event.
    /// </summary>
    private Dictionary<string, object?> Describe(string serviceGroupCode, string eventType) => new()
    {
        ["GameCode"] = service.GetConfiguration().GetGameCode(),
        ["serviceGroupCode"] = serviceGroupCode,
        ["serviceCode"] = "TermsOfServiceKit",
        ["eventType"] = eventType,
    };

    private string? Send(Dictionary<string, object?> fields) => platformLog.SendPlatformLog(LOG_ID, DETAIL_ID_COMMON, fields);
}
