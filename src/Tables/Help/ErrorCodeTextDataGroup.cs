namespace Shared.StaticData;

public sealed class ErrorCodeTextDataGroup : StaticDataGroup<TableErrorCodeText>
{
    private Dictionary<string, string> _textIds = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _textIds = Rows.MapFirstRows(row => row.ErrorCode, row => row.ErrorCodeTID);
    }

    /// <summary>The text id for a server error; empty when it has no text of its own.</summary>
    public string GetTID(eErrorCode errorCode) => _textIds.GetValueOrDefault(errorCode.ToString(), "");
}
