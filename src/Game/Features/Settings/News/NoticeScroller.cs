using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Settings.News;

/// <summary>The notices that hang on the board, the newest first. Without any, the line that says so hangs there alone.</summary>
public sealed class NoticeScroller : RowScroller<NoticeData, NoticeCell>
{
    private const float TopRoom = 22f;

    public NoticeScroller(Action<NoticeData, Control> open) : base(() => new NoticeCell(open))
    {
        CellSize = NoticeCell.High;
        ListView.Gap = 26f;
        // The dot of the first note hangs higher than others, because the note hangs askew.
        ListView.Padding = new Edges(0f, TopRoom, 0f, 12f);
        EmptyView = new Control("Nothing")
        {
            Anchor = Anchor.Top, Height = NoticeCell.High, LocalTurn = -0.9f, Ground = TextGround.Paper, Margin = new Edges(0f, TopRoom, 0f, 12f),
            Children =
            [
                new Painting("news-note-read") { Margin = new Edges(-10f, -10f, -14f, -24f) },
                Localized("UI_Notice_Empty", new Label { Size = 34f, Fit = TextFit.TwoLines, Margin = new Edges(134f, 10f, 40f, 10f), Anchor = Anchor.Middle, Color = "soft" }),
                NoticePin.Make(),
            ],
        };
    }

    protected override IEnumerable<NoticeData> Load() => DataManager.Instance.NoticeDataList;

    protected override void Show(NoticeCell cell, NoticeData data) => cell.SetData(data, DataManager.Instance.NoticeDataList.IndexOf(data));
}
