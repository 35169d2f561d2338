namespace Korvath.Service;

/// <summary>One of the terms, as the server words it for a country and a language. Flags are "Y" or "N".</summary>
public record struct TermsListItemData
{
    [JsonKey("title")]
    public string? Title { get; set; }

    /// <summary>The page that says it in full.</summary>
    [JsonKey("url")]
    public string? Url { get; set; }

    [JsonKey("required")]
    public string? RequiredRawData { get; set; }

    [JsonKey("contentExists")]
    public string? ContentExistsRawData { get; set; }

    [JsonKey("useAgree")]
    public string? UseAgreeRawData { get; set; }

    [JsonKey("useNotice")]
    public string? UseNoticeRawData { get; set; }

    [JsonKey("agreeNotice", OmitsNull = true)]
    public string? AgreeNotice { get; set; }

    [JsonKey("disagreeNotice")]
    public string? DisagreeNotice { get; set; }

    /// <summary>What agreements name it by.</summary>
    [JsonKey("termsCode")]
    public string? TermsCode { get; set; }

    /// <summary>Nobody gets in without agreeing to it.</summary>
    public readonly bool Required => AgreementListItemData.ConvertTextYNToBoolean(RequiredRawData);

    /// <summary>There is a page to read.</summary>
    public readonly bool ContentExists => AgreementListItemData.ConvertTextYNToBoolean(ContentExistsRawData);

    /// <summary>Its title tells whether it is required.</summary>
    public readonly bool UseAgree => AgreementListItemData.ConvertTextYNToBoolean(UseAgreeRawData);

    /// <summary>The player's choice is confirmed by a notice.</summary>
    public readonly bool UseNotice => AgreementListItemData.ConvertTextYNToBoolean(UseNoticeRawData);

    public readonly string? GetNotice(bool agree) => GetAgreeNotice(agree ? AgreeNotice : DisagreeNotice);

    /// <summary>Fills in who asks, and the day of the answer.</summary>
    private static string? GetAgreeNotice(string? notice)
    {
        if (string.IsNullOrEmpty(notice)) return notice;
        var today = ServiceHost.Current.Runtime.Services.Get<TimeProvider>().GetLocalNow();
        return notice.Replace("{gameName}", ServiceFactory.GetService().GetDeviceInfo().GetBundleName(), StringComparison.Ordinal)
            .Replace("{agreeDate}", today.ToString("yyyy.MM.dd", Helpers.InvariantCulture), StringComparison.Ordinal);
    }
}

public record struct TermsListData
{
    [JsonKey("terms")]
    public TermsListItemData[]? Terms { get; set; }
}

public record struct TermsSingleData
{
    [JsonKey("terms", OmitsNull = true)]
    public TermsListItemData Terms { get; set; }
}
