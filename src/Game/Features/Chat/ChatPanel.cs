using Honeymoor.Game.Hud;
using Network;

namespace Honeymoor.Game.Features.Chat;

/// <summary>
/// The world's chat over the field: its newest line, a small popup or a tall one, or nothing. The bubble at its end goes through them
/// and is always there.
/// </summary>
public sealed partial class ChatPanel : BasePanel
{
    private readonly PopupHub _hub;
    private readonly ChatWait _wait = new();
    private readonly DummyChat _dummyChat = new();
    private IChat _currentChat;
    private IChat _prevChat;
    private bool _isOpenKeyboard;

    /// <param name="hub">Where the questions about blocked players open.</param>
    public ChatPanel(PopupHub hub)
    {
        _hub = hub;
        _oneLineChat = new OneLineChat(ToggleBy2Step);
        (_currentChat, _prevChat) = (_oneLineChat, _chatPopup);
        _oneLineChat.OnClosedChat = OnClosedChat;
        foreach (var popup in (ChatPopup[])[_chatPopup, _chatExtendPopup])
        {
            popup.OnClosedChat = OnClosedChat;
            popup.OnEnterMessage += ChatInput;
            popup.OnThumbnailClicked += BlockUser;
            popup.OnEmotClicked += OnClickEmotPopup;
            popup.OnBlockListClicked += OpenBlockListPopup;
            popup.OnTabChanged += OnTabChanged;
        }
        _chatPopup.OnExpandClicked += () => ToggleExpand(expand: true);
        _chatExtendPopup.OnExpandClicked += () => ToggleExpand(expand: false);
        _emotPopup.OnClickEmoticon += EmotInput;
    }

    /// <summary>It reaches up to the sky.</summary>
    public bool IsTall => _chatExtendPopup.IsActive;

    private ChatData ChatData => Runtime.Services.Get<ChatData>();

    private static Client Client => NetworkManager.Instance.Client;

    /// <summary>Between the newest line and the chat that was open last.</summary>
    public void ToggleBy2Step()
    {
        var next = _currentChat == _oneLineChat ? _prevChat : _oneLineChat;
        Switch(next);
    }

    /// <summary>The newest line, the chat, nothing, and so on.</summary>
    public void ToggleByThreeStep()
    {
        if (_currentChat == _dummyChat)
        {
            _currentChat = _oneLineChat;
            _oneLineChat.Open();
            RefreshButtonState();
        }
        else
        {
            Switch(_currentChat == _oneLineChat ? _prevChat : _dummyChat);
        }
    }

    public void ToggleExpand(bool expand)
    {
        _currentChat = expand ? _chatPopup : _chatExtendPopup;
        Switch(expand ? _chatExtendPopup : _chatPopup);
    }

    /// <summary>Sends what the player has typed. It shows once the server brings it.</summary>
    public void ChatInput(string text)
    {
        if (string.IsNullOrWhiteSpace(text)) ToastMessage.Show("UI_Chat_SubText_2");
        else if (!CheckInputtableTab()) ToastMessage.Show("UI_Chat_SubText_3");
        else if (!_wait.CanChat(Clock.Time)) ToastMessage.Show("UI_Chat_SystemMessage_2");
        else if (Client.ReqChat(text)) _currentChat.OnChatInputSuccess(isSticker: false);
    }

    public void EmotInput(long tID)
    {
        if (tID == 0) return;
        if (!CheckInputtableTab())
        {
            ToastMessage.Show("UI_Chat_SubText_3");
        }
        else if (!_wait.CanChat(Clock.Time))
        {
            ToastMessage.Show("UI_Chat_SystemMessage_2");
        }
        else if (Client.ReqChatEmot(tID))
        {
            _emotPopup.ClosePopup();
            _currentChat.OnChatInputSuccess(isSticker: true);
        }
    }

    /// <summary>Asks whether the player doesn't want to hear somebody any more.</summary>
    public void BlockUser(ChatDataElement chatData)
    {
        var popup = _hub.Own<ChatBlockPopup>();
        popup.OnConfirmBlock = ConfirmBlockUser;
        popup.SetData(chatData);
        popup.OpenPopup();
    }

    public void OpenBlockListPopup() => _hub.Own<ChatBlockUserListPopup>().OpenPopup();

    public void OnClickEmotPopup() => _emotPopup.SetPopupEnabled(!_emotPopup.IsActive);

    public override void ReloadData()
    {
        base.ReloadData();
        if (ChatData.IsInit) _currentChat.ReloadData(scrollDown: true);
    }

    public override void SetText()
    {
        base.SetText();
        if (_currentChat == _oneLineChat) _oneLineChat.ReloadData(scrollDown: false);
    }

    public override void UpdateEvent(EventData data)
    {
        if (data.Type is EventType.Chat_Update or EventType.Chat_Block_Update) _currentChat.ReloadData(scrollDown: false);
        else base.UpdateEvent(data);
    }

    protected override void OnStart()
    {
        ShowOneLine();
        base.OnStart();
    }

    protected override void OnEnabled()
    {
        if (HasStarted) ShowOneLine();
        base.OnEnabled();
    }

    /// <summary>What sleeps can't be closed any more, so all that is open closes before.</summary>
    protected override void OnDisabled()
    {
        _chatPopup.Close(raiseEvent: false);
        _chatExtendPopup.Close(raiseEvent: false);
        _emotPopup.ClosePopup();
        base.OnDisabled();
    }

    /// <summary>What is typed stays in sight above a keyboard on the screen.</summary>
    protected override void OnFrame()
    {
        // A tap on "send" takes the keyboard away, and the button has to stay under the finger.
        if (Runtime.Input.IsAnyHeld) return;
        if (Runtime.Services.Find<ITextInput>() is not { } typing || typing.IsKeyboardOnScreen == _isOpenKeyboard) return;
        _isOpenKeyboard = typing.IsKeyboardOnScreen;
        foreach (var popup in (BasePopup[])[_chatPopup, _chatExtendPopup, _emotPopup])
            popup.Control.Offset += new System.Numerics.Vector2(0f, _isOpenKeyboard ? -KeyboardLift : KeyboardLift);
        // Its head stays on the screen.
        _chatExtendPopup.Control.Height = TallHeight - (_isOpenKeyboard ? KeyboardLift : 0f);
    }

    /// <summary>So it begins each time the field is shown.</summary>
    private void ShowOneLine()
    {
        (_currentChat, _prevChat) = (_oneLineChat, _chatPopup);
        _oneLineChat.ComeBack();
        RefreshButtonState();
    }

    private void Switch(IChat next)
    {
        (_prevChat, _currentChat) = (_currentChat, next);
        _prevChat.Close(raiseEvent: false);
        if (next is ChatPopup chat) chat.TakeTextOf(chat == _chatPopup ? _chatExtendPopup : _chatPopup);
        _currentChat.Open();
        RefreshButtonState();
    }

    /// <summary>A view that closes by itself makes room for the newest line.</summary>
    private void OnClosedChat(IChat chat) => ToggleBy2Step();

    private void RefreshButtonState()
    {
        ChatButtonState.SetActive(_currentChat != _dummyChat);
        _emotPopup.ClosePopup();
    }

    private void OnTabChanged(ChatTabType current)
    {
        ChatData.CurrentSelectTab = current;
        _currentChat.ReloadData(scrollDown: true);
    }

    private bool CheckInputtableTab() => ChatData.CurrentSelectTab != ChatTabType.System;

    private void ConfirmBlockUser(ChatDataElement chatData)
    {
        if (ChatData.BlockList.Count >= TableManager.Instance.Constants.ChatUserBlockLimitValue)
        {
            ToastMessage.Show("UI_Chat_Block_6");
            return;
        }
        var line = chatData.PacketData;
        Client.ReqChatBlock(line.KID, line.ProfileTID, line.ProfileFrameTID, line.Name);
        _hub.Own<ChatBlockPopup>().ClosePopup();
    }
}
