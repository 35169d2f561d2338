/*
 * Lists the blocked players from the ChatData service, with a count and a notice for the empty
 * list. The button of a cell passes the player's KID through the scroller's callback to
 * OnClickRemove, which only sends a request. The row therefore stays until a Chat_Block_Update
 * event makes ReloadData read the list again.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;
using Network;

namespace Honeymoor.Game.Features.Chat;

/// <summary>Whom the player doesn't hear, each to be heard again.</summary>
public sealed class ChatBlockUserListPopup : BasePopup
{
    /// <summary>
    /// OnClickRemove has to be static, since a field initializer can't refer to the popup itself.
    /// </summary>
    private readonly ChatBlockUserScroller _scroller = new(OnClickRemove);
    private readonly Control _showEmptyView = new("Nobody");
    private readonly Label _countText = new() { Size = 34f, Align = TextAlign.Center };

    public ChatBlockUserListPopup()
    {
        nameTID = "UI_Chat_Block_List";
    }

    private ChatData ChatData => Runtime.Services.Get<ChatData>();

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    /// <summary>
    /// Rows, notice and count come from the same BlockList and are refreshed together, so they
    /// can't disagree. With 3 players blocked and a limit of 50 the count reads "(3/50)".
    /// </summary>
    public override void ReloadData()
    {
        base.ReloadData();
        _scroller.ReloadData(keepPosition: true);
        _showEmptyView.SetActive(ChatData.BlockList.Count == 0);
        _countText.Text = string.Create(Texts.Culture, $"({ChatData.BlockList.Count}/{TableManager.Instance.Constants.ChatUserBlockLimitValue})");
    }

    public override void UpdateEvent(EventData data)
    {
        // The base doesn't hear of this event; all others are passed on to it.
        if (data.Type == EventType.Chat_Block_Update) ReloadData();
        else base.UpdateEvent(data);
    }

    protected override Control CreateLayout()
    {
        _showEmptyView.Add(new Column { Anchor = Anchor.Middle, Children = [Paragraph("UI_Chat_Block_Nobody")] });
        // List and notice share one area, and its least height leaves room for the notice when
        // there are no rows.
        return Wire(new Dialog
        {
            Content = [_countText, new Control { LeastHeight = 400f, MostHeight = 880f, Children = [_scroller.AsControl(), _showEmptyView] }],
        });
    }

    /// <summary>The entry goes when the server has agreed.</summary>
    private static void OnClickRemove(long kID) => NetworkManager.Instance.Client.ReqUnChatBlock(kID);
}

/// <summary>
/// Reads the block list afresh on each load and gives every cell the same callback for removing.
/// </summary>
internal sealed class ChatBlockUserScroller : RowScroller<ChatBlockDataPacket, ChatBlockUserCellView>
{
    public ChatBlockUserScroller(Action<long> remove) : base(() => new ChatBlockUserCellView(remove))
    {
        // Has to agree with the height that the cells are made for.
        CellSize = ChatBlockUserCellView.High;
    }

    protected override IEnumerable<ChatBlockDataPacket> Load() => Runtime.Services.Get<ChatData>().BlockList;
}

internal sealed class ChatBlockUserCellView : Control, IDataCell<ChatBlockDataPacket>
{
    public const float High = 128f;

    private readonly PlayerFace _face = new(92f);
    private readonly Label _nameText = new() { Size = 34f, Fit = TextFit.Shrink, Grow = 1f };
    /// <summary>
    /// The button reads this field when it is tapped, not when it is made, so a cell that gets new
    /// data removes the player it shows now.
    /// </summary>
    private long _kID;

    public ChatBlockUserCellView(Action<long> remove) : base("Player")
    {
        Add(new Plate("well.row")
        {
            Padding = new Edges(18f, 0f),
            Children = [new Row { Gap = 20f, ChildAnchor = Anchor.Middle, Children = [_face, _nameText, new RoundButton("x", ButtonKind.Danger) { Width = 76f, OnClick = () => remove(_kID) }] }],
        });
    }

    public void SetData(ChatBlockDataPacket data)
    {
        _kID = data.KID;
        _face.Show(data.ProfileTID, data.ProfileFrameTID);
        _nameText.Text = Markup.Plain(data.Name);
    }
}
