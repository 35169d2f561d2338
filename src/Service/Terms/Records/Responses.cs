/*
 * Holds the server's answers about terms, agreements and the protection of children behind the
 * common IServerResponse. They differ in what IsSuccess accepts: terms need code 0, reading
 * agreements takes 0 or NoAgreement, posting them needs 0, and the child answers need 200. The
 * flags are computed from ErrorCode at each read, so they follow the code that the JSON has filled
 * in. Check them before relying on Data.
 */
namespace Korvath.Service;

/// <summary>The list of a game's terms. Without the list itself the answer can't be read.</summary>
public sealed record TermsOfServiceServerGetTermsResponse : IServerResponse, IGetData<TermsListData>, IJsonRecord
{
    /// <summary>
    /// An int left unset is 0, which IsSuccess takes for success, so the code is required: an
    /// answer without it mustn't pass for a good one.
    /// </summary>
    [JsonKey("resultCode", IsRequired = true)]
    public int ErrorCode { get; set; }

    [JsonKey("resultMessage")]
    public string? ErrorMessage { get; set; }

    [JsonKey("resultData", IsRequired = true)]
    public TermsListData Data { get; set; }

    /// <summary>
    /// No JSON key feeds a cause here, so it is null even when IsSuccess is false.
    /// </summary>
    public string? ErrorCause => null;

    public bool IsSuccess => ErrorCode == 0;
}

public sealed record TermsOfServiceServerGetIndividualTermsResponse : IServerResponse, IGetData<TermsSingleData>, IJsonRecord
{
    [JsonKey("resultCode")]
    public int ErrorCode { get; set; }

    [JsonKey("resultMessage")]
    public string? ErrorMessage { get; set; }

    [JsonKey("resultData", OmitsNull = true)]
    public TermsSingleData Data { get; set; }

    public string? ErrorCause => null;

    public bool IsSuccess => ErrorCode == 0;
}

/// <summary>An answer of the server that keeps agreements.</summary>
public abstract record AgreementResponse : IServerResponse, IJsonRecord
{
    /// <summary>The player hasn't answered yet, which is an answer, too.</summary>
    private protected const int NoAgreement = 30001;

    [JsonKey("errorCode")]
    public int ErrorCode { get; set; }

    [JsonKey("errorMessage")]
    public string? ErrorMessage { get; set; }

    [JsonKey("errorCause")]
    public string? ErrorCause { get; set; }

    /// <summary>
    /// Posting keeps this strict rule, so NoAgreement is a failure there; the two answers that read
    /// agreements widen it.
    /// </summary>
    public virtual bool IsSuccess => ErrorCode == 0;
}

public sealed record TermsOfServiceServerGetAgreementsResponse : AgreementResponse, IGetData<AgreementMultipleData>
{
    [JsonKey("resultData", OmitsNull = true)]
    public AgreementMultipleData Data { get; set; }

    /// <summary>
    /// With code 30001 this is true while Agree is false: no agreement is known, yet the request
    /// itself hasn't failed.
    /// </summary>
    public override bool IsSuccess => ErrorCode is 0 or NoAgreement;

    /// <summary>The server knows agreements of the player.</summary>
    public bool Agree => ErrorCode == 0;
}

public sealed record TermsOfServiceServerGetIndividualAgreementsResponse : AgreementResponse, IGetData<AgreementSingleData>
{
    [JsonKey("resultData", OmitsNull = true)]
    public AgreementSingleData Data { get; set; }

    /// <summary>
    /// Success alone doesn't promise an agreement in Data: ShowIndividualAsync reads it only when
    /// HasAgreeHistory is true, so for 0 and not for 30001.
    /// </summary>
    public override bool IsSuccess => ErrorCode is 0 or NoAgreement;

    /// <summary>The player has answered before.</summary>
    public bool HasAgreeHistory => ErrorCode == 0;
}

public sealed record TermsOfServiceServerPostAgreementsResponse : AgreementResponse, IGetData<int>
{
    [JsonKey("resultData")]
    public int Data { get; set; }
}

public sealed record TermsOfServiceServerPostIndividualAgreementsResponse : AgreementResponse;

/// <summary>An answer of the server that protects children.</summary>
public record TermsOfServiceServerRegisterCoppaStatusResponse : IServerResponse, IJsonRecord
{
    private const int Ok = 200;

    [JsonKey("resultCode")]
    public int ErrorCode { get; set; }

    [JsonKey("resultMessage")]
    public string? ErrorMessage { get; set; }

    [JsonKey("errorCause")]
    public string? ErrorCause { get; set; }

    /// <summary>
    /// Unlike in the other answers, 0 is no success here, so an unset code counts as a failure.
    /// </summary>
    public bool IsSuccess => ErrorCode == Ok;
}

public sealed record TermsOfServiceServerRequestCoppaStatusResponse
    : TermsOfServiceServerRegisterCoppaStatusResponse, IGetData<TermsOfServiceServerRequestCoppaStatusResponseData>
{
    [JsonKey("resultData", OmitsNull = true)]
    public TermsOfServiceServerRequestCoppaStatusResponseData Data { get; set; }
}

public record struct TermsOfServiceServerRequestCoppaStatusResponseData
{
    [JsonKey("state")]
    public CoppaStatus State { get; set; }

    [JsonKey("serviceType")]
    public string? ServiceType { get; set; }
}
