namespace Honeymoor.Game.Features.Chat;

/// <summary>The world's chat with its tabs and a line to type in. There is a small and a tall one.</summary>
public sealed partial class ChatPopup : BasePopup, IChat
{
    private readonly ChatScroller _scroller = new(ChatType.World);
    private bool _savedCloseEventRaise = true;

    /// <summary>Told with the text to send.</summary>
    public event Action<string>? OnEnterMessage;

    /// <summary>Told whose face was tapped.</summary>
    public event Action<ChatDataElement>? OnThumbnailClicked;

    public event Action? OnEmotClicked;

    public event Action? OnBlockListClicked;

    /// <summary>The player wants the chat to be taller, or small again.</summary>
    public event Action? OnExpandClicked;

    public event Action<ChatTabType>? OnTabChanged;

    public Action<IChat>? OnClosedChat { get; set; }

    public override bool IsAside => true;

    private ChatData ChatData => Runtime.Services.Get<ChatData>();

    public void Open() => OpenPopup();

    public void Close(bool raiseEvent)
    {
        _savedCloseEventRaise = raiseEvent;
        ClosePopup();
        _savedCloseEventRaise = true;
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        _scroller.SetClickEvent(OnClickThumbnail);
        ReloadData(scrollDown: true);
        _input.Focus();
    }

    public override bool ClosePopup(string aniName = "")
    {
        if (!base.ClosePopup(aniName)) return false;
        if (_savedCloseEventRaise) OnClosedChat?.Invoke(this);
        return true;
    }

    public void ReloadData(bool scrollDown)
    {
        if (scrollDown) _scroller.MoveToLast();
        _tabGroup.SelectSilently((int)ChatData.CurrentSelectTab);
        ReloadData();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        _scroller.ReloadData(keepPosition: true);
        _blank.SetActive(_scroller.GetNumberOfCells() == 0);
    }

    public void OnChatInputSuccess(bool isSticker)
    {
        if (!isSticker) _input.Text = "";
        _scroller.Stop();
        _scroller.MoveToLast();
        _input.Focus();
    }

    /// <summary>What was half typed in the other chat is finished in this one.</summary>
    public void TakeTextOf(ChatPopup other)
    {
        if (other._input.Text.Length == 0) return;
        (_input.Text, other._input.Text) = (other._input.Text, "");
    }

    public void OnClickEnter() => OnClickEnter(_input.Text);

    public void OnClickEnter(string text) => OnEnterMessage?.Invoke(ChatHelper.ConvertValidateString(_input, text));

    private void OnClickThumbnail(ChatDataElement chatData) => OnThumbnailClicked?.Invoke(chatData);
}
