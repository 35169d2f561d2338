using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Settings.News;

public sealed partial class NoticePopup
{
    private readonly Control _listView = new("List");
    private readonly Column _readView = new("Reading") { Gap = 20f };
    private readonly Label _title = new() { Kind = TextKind.Title, Fit = TextFit.Wrap, Align = TextAlign.Center };
    private readonly Label _date = new() { Kind = TextKind.Small, Align = TextAlign.Center };
    private readonly Label _message = new() { Kind = TextKind.Body, Fit = TextFit.Wrap, Size = 34f, Rise = 0f };
    private readonly ScrollView _scrollRect = new("Message") { Grow = 1f };

    protected override Control CreateLayout()
    {
        _listView.Add(_scroller.AsControl());
        _scrollRect.Content = _message;
        _readView.Add(_title);
        _readView.Add(_date);
        _readView.Add(_scrollRect);
        _readView.Add(Button("UI_Notice_Back", OnClickReturn, ButtonKind.Plain));
        return Wire(new Dialog { SheetHeight = 1100f, Content = [new Control { Grow = 1f, Children = [_listView, _readView] }] });
    }
}
