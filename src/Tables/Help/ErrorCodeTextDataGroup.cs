namespace Shared.StaticData;

public sealed class ErrorCodeTextDataGroup : StaticDataGroup<TableErrorCodeText>
{
    private Dictionary<string, string> textIds = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        textIds = Rows.MapFirstRows(row => row.ErrorCode, row => row.ErrorCodeTID);
    }

    /// <summary>The text id for a server error; empty when it has no text of its own.</summary>
    public string GetTID(eErrorCode errorCode) => textIds.GetValueOrDefault(errorCode.ToString(), "");
}
