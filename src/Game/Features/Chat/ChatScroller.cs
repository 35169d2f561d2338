/*
 * Feeds a list view with chat lines of differing height, and in a crew's chat with a mark between
 * read and unread lines. ReloadData copies the lines out of ChatData and places the mark; the
 * list's questions about count, height and content are then answered from that copy. The mark
 * takes up a cell of its own, so cell and line indexes differ below it, and LineAt translates. For
 * a crew, ReserveReadKey has to run before the reload that should place the mark.
 */
namespace Honeymoor.Game.Features.Chat;

public enum ChatType
{
    World = 0,
    Crew = 1,
}

/// <summary>The lines of the world's chat or of the selected crew's, the newest at the lower end.</summary>
public sealed class ChatScroller : Scroller
{
    private readonly ChatType _chatType;
    private readonly CellTemplate _systemCellTemplate = new(static () => new ChatSystemCell(isFame: false));
    private readonly CellTemplate _hallOfFameNoticeCellTemplate = new(static () => new ChatSystemCell(isFame: true));
    private readonly CellTemplate _yourChatTemplate;
    private readonly CellTemplate _myChatTemplate = new(static () => new ChatMessageCell(isMine: true));
    private readonly CellTemplate _readTemplate = new(static () => new ChatReadCell());

    /// <summary>Never seen: they tell how high the lines are that aren't in view.</summary>
    private readonly Dictionary<CellTemplate, ChatCellview> _dummies;

    /// <summary>
    /// A copy, so indexes stay valid while ChatData goes on adding and dropping lines; only
    /// ReloadData changes it.
    /// </summary>
    private readonly List<ChatDataElement> _lines = [];
    private Action<ChatDataElement>? _onClickThumbnail;
    private CrewDataElement.ReadKey _reserveReadKey;
    private int _shownMinute;

    public ChatScroller(ChatType chatType)
    {
        _chatType = chatType;
        // The callback is looked up at the tap, so SetClickEvent also reaches cells that were made
        // earlier.
        _yourChatTemplate = new CellTemplate(() => new ChatMessageCell(isMine: false, chat => _onClickThumbnail?.Invoke(chat)));
        // Needs an entry for each template that TemplateOf can return, or GetCellViewSize throws.
        _dummies = new()
        {
            [_systemCellTemplate] = new ChatSystemCell(isFame: false),
            [_hallOfFameNoticeCellTemplate] = new ChatSystemCell(isFame: true),
            [_yourChatTemplate] = new ChatMessageCell(isMine: false),
            [_myChatTemplate] = new ChatMessageCell(isMine: true),
        };
        ListView.Gap = 22f;
        SetContainerPivot(0f);
        ScrollPos = 1f;
        if (chatType == ChatType.World) ListView.CellShown += CountAsRead;
    }

    /// <summary>The place of the mark below what the player has read; -1 while there is nothing new.</summary>
    public int ReadCellIndex { get; private set; } = -1;

    private ChatData ChatData => Runtime.Services.Get<ChatData>();

    private static CrewData Crews => DataManager.Instance.CrewData;

    public void SetClickEvent(Action<ChatDataElement> onClickThumbnail) => _onClickThumbnail = onClickThumbnail;

    /// <summary>The mark stays where the player has stopped reading, whatever they read from now on.</summary>
    public void ReserveReadKey()
    {
        // Without a selected crew the earlier key stays.
        if (Crews.GetSelectedCrewData() is { } crew) _reserveReadKey = crew.LastRead;
    }

    public override int GetNumberOfCells() => _lines.Count + (ReadCellIndex >= 0 ? 1 : 0);

    public override float GetCellViewSize(int index)
    {
        if (index == ReadCellIndex) return ChatReadCell.High;
        // One dummy serves all lines of its kind, so it is filled anew before each measurement.
        var (chat, dummy) = (LineAt(index), _dummies[TemplateOf(LineAt(index))]);
        dummy.SetData(chat);
        return dummy.PreferredSize(ListView.Bounds.Width).Height;
    }

    public override ListCell GetCellView(int index)
    {
        // Has to come before LineAt, which would give the mark the line below it, and that line
        // would show twice.
        if (index == ReadCellIndex) return ListView.TakeCell(_readTemplate);
        var chat = LineAt(index);
        var cell = ListView.TakeCell(TemplateOf(chat));
        ((ChatCellview)cell.Control).SetData(chat);
        return cell;
    }

    public override void ReloadData(bool keepPosition)
    {
        // Whoever reads further up isn't moved by what is said at the end.
        var held = keepPosition && ScrollPos < 1f ? ListView.CellAt(ListView.FirstVisible) : null;
        // Must be read before the lines and the mark change, as LineAt depends on both. If the
        // mark itself is the top cell, no line is held.
        var (read, place) = held is null || held.Index == ReadCellIndex ? (null, 0f) : (LineAt(held.Index), held.Control.LocalPosition.Y);
        _lines.Clear();
        if (ChatData.IsInit) _lines.AddRange((_chatType == ChatType.World ? ChatData.CurrentTabChat : ChatData.GetCrewChatData(Crews.SelectedCrewID)) ?? []);
        ReadCellIndex = -1;
        if (_chatType == ChatType.Crew)
        {
            var unread = _lines.FindIndex(chat => (chat.PacketData.KID, chat.PacketData.ChatTime) == (_reserveReadKey.KID, _reserveReadKey.ChatTime)) + 1;
            // What the player has said since needs no mark.
            if (_lines.Skip(unread).Any(chat => chat.PacketData.KID != DataManager.Instance.BrevansData.KID)) ReadCellIndex = unread;
        }
        base.ReloadData(keepPosition);
        if (read is not null && _lines.IndexOf(read) is >= 0 and var index)
            ListView.JumpTo(ReadCellIndex >= 0 && index >= ReadCellIndex ? index + 1 : index, partOfView: place / ListView.ViewLength);
    }

    public override void RefreshActiveCellViews()
    {
        foreach (var cell in ListView.Cells)
        {
            if (cell.Control is ChatCellview view && cell.Index < GetNumberOfCells() && cell.Index != ReadCellIndex) view.SetData(LineAt(cell.Index));
        }
    }

    protected override Control CreateLayout()
    {
        var layout = base.CreateLayout();
        foreach (var dummy in _dummies.Values)
        {
            // Inactive ones stay out of sight but can still be measured.
            dummy.SetActive(false);
            layout.Add(dummy);
        }
        return layout;
    }

    protected override void OnFrame()
    {
        // Times are written anew only when the server's minute changes, not in each frame.
        var minute = DataManager.Instance.CurrentServerTime.Minute;
        if (minute == _shownMinute) return;
        _shownMinute = minute;
        foreach (var cell in ListView.Cells) (cell.Control as ChatCellview)?.ShowTime();
    }

    private void CountAsRead(ListCell cell, bool isShown)
    {
        // Only the world's chat gets here, and it has no mark, so the cell's index is the line's.
        if (isShown && cell.Index == _lines.Count - 1 && _lines[^1].PacketData is var newest) ChatData.ReadOnField = (newest.KID, newest.ChatTime);
    }

    private ChatDataElement LineAt(int index) => _lines[ReadCellIndex >= 0 && index > ReadCellIndex ? index - 1 : index];

    /// <summary>
    /// Players' lines are sorted out first, so the subtype only counts for the others.
    /// </summary>
    private CellTemplate TemplateOf(ChatDataElement chat) => chat switch
    {
        { TabType: ChatTabType.Chat, PacketData.KID: var sender } => sender == DataManager.Instance.BrevansData.KID ? _myChatTemplate : _yourChatTemplate,
        { PacketData.ChatSubType: 1 } => _hallOfFameNoticeCellTemplate,
        _ => _systemCellTemplate,
    };
}
