/*
 * Carries what the terms, agreement and child-protection requests need from their callers to the
 * server calls. Most bodies are plain read-only values whose strings may be null. The two that
 * post agreements are JSON records instead: their constructors replace null by empty values, and
 * the keys on their properties name the JSON fields.
 */
namespace Korvath.Service;

public readonly record struct TermsOfServiceServerGetTermsRequestBody(string? GameCode, string? CountryCode, string? LocaleCode);

public readonly record struct TermsOfServiceServerGetIndividualTermsRequestBody(string? GameCode, string? TermsCode, string? CountryCode, string? LocaleCode);

public readonly record struct TermsOfServiceServerGetAgreementsRequestBody(string? GameCode, string? PlayerId);

public readonly record struct TermsOfServiceServerGetIndividualAgreementsRequestBody(string? GameCode, string? TermsCode, string? PlayerId);

public record struct TermsOfServiceServerPostAgreementsRequestBody : IJsonRecord
{
    /// <summary>
    /// Null becomes an empty string or an empty list, as the properties aren't nullable. A default
    /// struct skips this constructor and leaves them null.
    /// </summary>
    public TermsOfServiceServerPostAgreementsRequestBody(string? gameCode, string? playerId, AgreementListItemData[]? agreementList) =>
        (GameCode, PlayerId, AgreementList) = (gameCode ?? "", playerId ?? "", agreementList ?? []);

    [JsonKey("gameCode")]
    public string GameCode { get; set; }

    [JsonKey("playerId")]
    public string PlayerId { get; set; }

    [JsonKey("agreementList")]
    public AgreementListItemData[] AgreementList { get; set; }
}

public record struct TermsOfServiceServerPostIndividualAgreementsRequestBody : IJsonRecord
{
    public TermsOfServiceServerPostIndividualAgreementsRequestBody(string? gameCode, string? playerId, AgreementListItemData agreement)
    {
        (GameCode, PlayerId, Type) = (gameCode ?? "", playerId ?? "", agreement.Type ?? "");
        // The flag travels as text, so the tick is turned from a boolean into Y or N here; the
        // list body above passes its items on as they are.
        AgreeRawData = AgreementListItemData.ConvertBooleanToTextYN(agreement.Agree);
    }

    [JsonKey("gameCode")]
    public string GameCode { get; set; }

    [JsonKey("playerId")]
    public string PlayerId { get; set; }

    /// <inheritdoc cref="AgreementListItemData.Type"/>
    [JsonKey("type")]
    public string Type { get; set; }

    [JsonKey("agreementFlag")]
    public string AgreeRawData { get; set; }
}

public readonly record struct TermsOfServiceServerRegisterCoppaStatusRequestBody(string? GameCode, string? PlayerId, int Level);

public readonly record struct TermsOfServiceServerRequestCoppaStatusRequestBody(string? GameCode, string? PlayerId);
