namespace Shared.StaticData.Infos;

/// <summary>The text of one server error code.</summary>
public sealed class TableErrorCodeText : StaticInfoBase
{
    /// <summary>The name of an eErrorCode member, exactly as the member is spelled.</summary>
    public string ErrorCode { get; set; } = "";
    [TextId] public string ErrorCodeTID { get; set; } = "";
}
