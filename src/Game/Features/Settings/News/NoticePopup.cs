using Network;

namespace Honeymoor.Game.Features.Settings.News;

/// <summary>The notice board: all notices, or the one being read.</summary>
public sealed partial class NoticePopup : BasePopup
{
    private readonly NoticeScroller _scroller;
    private NoticeData? _read;

    public NoticePopup()
    {
        _scroller = new NoticeScroller(OnClickCell);
        nameTID = "UI_Notice_Title";
    }

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    public override void OpenPopup()
    {
        ShowList();
        base.OpenPopup();
    }

    public override void ReloadData() => _scroller.ReloadData(keepPosition: false);

    public override void UpdateEvent(EventData data)
    {
        if (data.Type == EventType.NoticeUpdate) Refresh();
        else base.UpdateEvent(data);
    }

    public override void SetText()
    {
        base.SetText();
        ShowTexts();
    }

    /// <summary>Shows a notice and remembers that it was read, here and on the server.</summary>
    /// <param name="row">Where it hangs on the board.</param>
    public void OnClickCell(NoticeData notice, Control row)
    {
        _readView.SetActive(true);
        Unfold(row);
        _listView.SetActive(false);
        _scrollRect.ScrollPosition = 0d;
        notice.State = MailStateType.Read;
        _read = notice;
        ShowTexts();
        if (Player.MailSaveData?.GetNoticeList() is not { } read || read.Contains(notice.ID)) return;
        Client.ReqReadNotice(notice.ID);
        read.Add(notice.ID);
        Player.SaveMail();
        EventManager.Instance.DispatchEvent(EventType.NoticeUnreadToRead);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // What was hung up while the field slept.
        if (HasStarted) Refresh();
    }

    private void ShowTexts()
    {
        if (_read is not null) (_title.Text, _message.Text, _date.Text) = (_read.FindTitle(), _read.FindMessage(), _read.FormatDate());
    }

    private void OnClickReturn() => ShowList();

    /// <summary>Whoever looks at the board sees what is hung up meanwhile. Whoever reads sees it on the way back.</summary>
    private void Refresh()
    {
        if (Player.HasNewNotice && _listView.ActiveSelf) ShowList();
        else ReloadData();
    }

    /// <summary>The board, with everything that hangs there by now.</summary>
    private void ShowList()
    {
        Player.HasNewNotice = false;
        _listView.SetActive(true);
        _readView.SetActive(false);
        Player.NoticeDataList.RemoveAll(static notice => notice.IsExpired());
        // The way back after a lost connection brings word of them before anything can be asked.
        Client.Owe(Client.ReqNotice, outlivesConnection: true);
        ReloadData();
    }
}
