using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Features.Chat;

/// <summary>
/// The newest line, on one line of the field. Once it was read it makes way for the fight behind it, until the next one comes or the
/// player closes the chat.
/// </summary>
internal sealed class OneLineChat : Control, IChat
{
    private const float SecondsToRead = 12f;

    private readonly Label _chatText = new() { Kind = TextKind.Body, Size = 25f, Color = "white" };
    private readonly Image _emotImage = new() { Width = 58f, Height = 58f };
    private (long KID, DateTime ChatTime)? _shown;

    public OneLineChat(Action clicked) : base("Ticker")
    {
        Add(new Plate("plate.counter")
        {
            Corner = 24f, Padding = new Edges(20f, 0f),
            Children = [new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [_chatText, _emotImage] }, new TapArea(clicked)],
        });
    }

    public Action<IChat>? OnClosedChat { get; set; }

    private static ChatData? ChatData => UIManager.Instance.Runtime.Services.Find<ChatData>();

    /// <summary>The field comes into view, and nobody has asked for the line.</summary>
    public void ComeBack()
    {
        Disappear();
        _shown = null;
        ReloadData(scrollDown: false);
        SetActive(true);
    }

    public void Open()
    {
        ReloadData(scrollDown: false);
        SetActive(true);
        Appear();
    }

    public void Close(bool raiseEvent)
    {
        SetActive(false);
        if (raiseEvent) OnClosedChat?.Invoke(this);
    }

    public void ReloadData(bool scrollDown)
    {
        if (ChatData is not { IsInit: true } data) return;
        var chat = data.CurrentTabChat?.LastOrDefault();
        // A line of a kind from later days leaves what stands there.
        if (chat?.TabType == ChatTabType.All) return;
        _emotImage.SetActive(chat?.PacketData.EmoticonTID > 0);
        if (_emotImage.ActiveSelf) UIAssetHelper.LoadImageFromPath(_emotImage, ChatHelper.GetEmotIconPath(chat!.PacketData.EmoticonTID));
        _chatText.Text = chat switch
        {
            null => "",
            { TabType: ChatTabType.Chat, PacketData: var line } =>
                $"{ChatHelper.GetColorNameTag(line.Rank, line.Name)} {(line.EmoticonTID > 0 ? "" : Markup.Plain(line.Message))}",
            _ => ChatHelper.GetSystemMessage(chat),
        };
        // A new connection brings the same lines in other objects.
        (long, DateTime)? newest = chat is null ? null : (chat.PacketData.KID, chat.PacketData.ChatTime);
        if (newest == _shown) return;
        _shown = newest;
        if (newest != data.ReadOnField) Appear();
    }

    public void OnChatInputSuccess(bool isSticker) { }

    private void Appear()
    {
        Disappear();
        (Opacity, TakesInput) = (1f, true);
        this.FadeTo(0f, 0.6f).After(SecondsToRead).Then(() =>
        {
            TakesInput = false;
            // Time also passes while the field sleeps.
            if (IsActive) ChatData?.ReadOnField = _shown;
        });
    }

    private void Disappear()
    {
        this.StopTweens();
        (Opacity, TakesInput) = (0f, false);
    }
}
