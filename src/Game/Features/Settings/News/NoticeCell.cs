namespace Honeymoor.Game.Features.Settings.News;

/// <summary>A notice with its date. The dot goes when it was read.</summary>
public sealed class NoticeCell : Control, IDataCell<NoticeData>
{
    private readonly RowButton _line = new() { Icon = "quest" };
    private NoticeData? _data;

    public NoticeCell(Action<NoticeData> open) : base("Notice")
    {
        _line.Clicked += () =>
        {
            if (_data is not null) open(_data);
        };
        Add(_line);
    }

    public void SetData(NoticeData data)
    {
        _data = data;
        (_line.Text, _line.Note) = (data.FindTitle(), data.FindDate());
        _line.HasDot = data.State != MailStateType.Read;
    }
}
