namespace Honeymoor.Game.Features.Settings.News;

/// <summary>The notices that hang on the board, the newest first.</summary>
public sealed class NoticeScroller : RowScroller<NoticeData, NoticeCell>
{
    public NoticeScroller(Action<NoticeData> open) : base(() => new NoticeCell(open))
    {
        CellSize = 116f;
        var empty = new EmptyState();
        Localized("UI_Notice_Empty", empty.Missing);
        EmptyView = empty;
    }

    protected override IEnumerable<NoticeData> Load() => DataManager.Instance.NoticeDataList;
}
