namespace Honeymoor.Game.Features.Letters;

/// <summary>The letters in the box.</summary>
internal sealed class MailScroller : RowScroller<MailData, MailCell>
{
    private readonly IReadOnlyList<MailData> _mails;
    private readonly Action _expired;

    /// <param name="mails">Kept up to date by the popup.</param>
    /// <param name="open">Told which letter was tapped.</param>
    /// <param name="expired">Told when one has to leave the list.</param>
    public MailScroller(IReadOnlyList<MailData> mails, Action<MailData> open, Action expired) : base(() => new MailCell(open))
    {
        (_mails, _expired) = (mails, expired);
        CellSize = MailCell.High;
        ListView.Gap = 18f;
    }

    protected override IEnumerable<MailData> Load() => _mails;

    protected override void OnFrame()
    {
        foreach (var row in ListView.Cells) CellOf(row).ShowTime();
        for (var i = 0; i < DataList.Count; i++)
        {
            if (!DataList[i].IsExpired()) continue;
            _expired();
            return;
        }
    }
}
