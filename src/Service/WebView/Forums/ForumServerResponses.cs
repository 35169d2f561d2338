namespace Korvath.Service;

public record struct ForumServerGetExistResponse : IResponse, IIsSuccess
{
    [JsonKey("code", IsRequired = true)]
    public int ErrorCode { get; set; }

    [JsonKey("msg", IsRequired = true)]
    public string? ErrorMessage { get; set; }

    [JsonKey("exist", IsRequired = true)]
    public bool Exist { get; set; }

    [JsonKey("cafeId")]
    public string? CafeId { get; set; }

    public readonly bool IsSuccess => ErrorCode == 0;
}

public record struct ForumServerGetOfficialCafeIdResponse : IResponse, IIsSuccess
{
    [JsonKey("resultCode", IsRequired = true)]
    public string? ResultCode { get; set; }

    [JsonKey("resultMessage")]
    public string? ErrorMessage { get; set; }

    [JsonKey("cafeId")]
    public string? CafeId { get; set; }

    /// <summary>Its codes are texts.</summary>
    public readonly int ErrorCode => 0;

    public readonly bool IsSuccess => ResultCode == "SUCCESS";
}

public record struct ForumServerGetOfficialInformationResponse : IResponse, IIsSuccess
{
    [JsonKey("code", IsRequired = true)]
    public int ErrorCode { get; set; }

    [JsonKey("msg", IsRequired = true)]
    public string? ErrorMessage { get; set; }

    [JsonKey("informationMap")]
    public Dictionary<string, ForumServerGetOfficialInformationMapResponse>? InformationMap { get; set; }

    public readonly bool IsSuccess => ErrorCode == 0;
}

public record struct ForumServerGetOfficialInformationMapResponse : IResponse, IIsSuccess
{
    [JsonKey("code", IsRequired = true)]
    public int ErrorCode { get; set; }

    [JsonKey("msg", IsRequired = true)]
    public string? ErrorMessage { get; set; }

    [JsonKey("start")]
    public int Start { get; set; }

    [JsonKey("rows")]
    public int Rows { get; set; }

    [JsonKey("totalCount")]
    public int TotalCount { get; set; }

    [JsonKey("informations")]
    public ForumServerGetOfficialInformation[]? Informations { get; set; }

    public readonly bool IsSuccess => ErrorCode == 0;
}

public record struct ForumServerGetOfficialInformation
{
    [JsonKey("seq", IsRequired = true)]
    public int Seq { get; set; }

    [JsonKey("type", IsRequired = true)]
    public string? Type { get; set; }

    [JsonKey("order", IsRequired = true)]
    public int Order { get; set; }

    [JsonKey("exposureLimitFlag")]
    public string? ExposureLimitFlag { get; set; }

    [JsonKey("exposureLimitIteration")]
    public int ExposureLimitIteration { get; set; }

    [JsonKey("contentEventType")]
    public string? ContentEventType { get; set; }

    [JsonKey("contentType")]
    public string? ContentType { get; set; }

    [JsonKey("title")]
    public string? Title { get; set; }

    [JsonKey("image")]
    public string? Image { get; set; }

    [JsonKey("linkType")]
    public string? LinkType { get; set; }

    [JsonKey("link")]
    public string? Link { get; set; }

    [JsonKey("category")]
    public string? Category { get; set; }

    [JsonKey("regDatetime", IsRequired = true)]
    public string? RegDatetime { get; set; }

    [JsonKey("articleSeq", IsRequired = true)]
    public string? ArticleSeq { get; set; }

    [JsonKey("menuSeq", IsRequired = true)]
    public string? MenuSeq { get; set; }
}

public record struct ForumServerGetArticleResponse : IResponse, IIsSuccess
{
    [JsonKey("code", IsRequired = true)]
    public int ErrorCode { get; set; }

    [JsonKey("msg", IsRequired = true)]
    public string? ErrorMessage { get; set; }

    [JsonKey("article")]
    public ForumServerGetArticle? Article { get; set; }

    public readonly bool IsSuccess => ErrorCode == 0;
}
