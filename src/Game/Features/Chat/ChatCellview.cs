/*
 * Draws the lines of a chat. ChatMessageCell and ChatSystemCell share the base ChatCellview:
 * SetData fills a cell from a ChatDataElement, and ShowTime lets its age be brought up to date
 * without new data. A message cell is laid out for own or others' lines when it is made and can't
 * change sides later. ChatReadCell stands apart, as it takes no data and only moves its snail.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Chat;

/// <summary>Base of the cells of a chat, which show one line each.</summary>
internal abstract class ChatCellview : Control
{
    protected ChatCellview(string name) : base(name)
    {
        Ground = TextGround.Plum;
    }

    public abstract void SetData(ChatDataElement chat);

    /// <summary>Time goes on, and "just now" with it.</summary>
    public virtual void ShowTime() { }
}

/// <summary>Something that a player says, in words or with a sticker. The player's own lines stand at the right, without a face.</summary>
internal sealed class ChatMessageCell : ChatCellview
{
    /// <summary>The widest that a line of text gets before it breaks.</summary>
    private const float MaxMessageWidth = 542f;

    private const float FaceSize = 96f;
    private const float HeadHeight = 48f;
    private const float StickerHeight = 168f;

    /// <summary>
    /// Decides the layout once; SetData must be given lines of the same side.
    /// </summary>
    private readonly bool _isMine;
    private readonly PlayerFace _face = new(FaceSize) { Anchor = Anchor.TopLeft };
    private readonly Image _crewMasterIcon = new("crown") { Width = 38f, Height = 38f };
    /// <summary>
    /// The 50 taken off leave room for the crown beside the name, which needs 38 and a gap of 8.
    /// </summary>
    private readonly Label _nameText = new() { Size = 24f, Color = "white", MostWidth = MaxMessageWidth - 50f, Fit = TextFit.Shrink };
    private readonly Label _messageText = new() { Kind = TextKind.Body, Size = 29f, Color = "value", Fit = TextFit.Wrap, MostWidth = MaxMessageWidth, Rise = 0f };
    private readonly Image _emotIcon = new() { Width = 260f, Height = StickerHeight, Anchor = Anchor.Center, LocalTurn = -5f };
    private readonly Label _timeText = new() { Kind = TextKind.Body, Size = 21f, Anchor = Anchor.BottomLeft };
    /// <summary>
    /// None until the first SetData; until then taps and ShowTime do nothing.
    /// </summary>
    private ChatDataElement? _chat;

    /// <param name="clickThumbnail">Told whose face was tapped.</param>
    public ChatMessageCell(bool isMine, Action<ChatDataElement>? clickThumbnail = null) : base(isMine ? "Mine" : "Theirs")
    {
        _isMine = isMine;
        var bubble = new Plate(isMine ? "message.mine" : "message")
        {
            Ground = TextGround.Paper, Anchor = Anchor.TopLeft, LeastWidth = isMine ? 90f : 190f, BlocksPointer = false, Children = [new Column { Children = Lines(isMine) }],
        };
        if (isMine)
        {
            Add(new Row { Gap = 18f, Gather = 1f, Padding = new Edges(0f, 4f, 30f, 4f), Children = [_timeText, bubble] });
            return;
        }
        bubble.Margin = new Edges(36f, 0f, 0f, 0f);
        // The tap looks up _chat when it happens, so a cell that has been given another line
        // reports the sender on view.
        _face.Add(new TapArea(() =>
        {
            if (_chat is not null) clickThumbnail?.Invoke(_chat);
        }));
        Add(new Row { Padding = new Edges(8f, 4f, 0f, 4f), Children = [_face, bubble, new Control { Width = 18f }, _timeText] });
    }

    public override void SetData(ChatDataElement chat)
    {
        _chat = chat;
        var line = chat.PacketData;
        // Own lines have neither face nor name in their layout, so there is nothing to fill in.
        if (!_isMine) ShowSender(line);
        var hasSticker = line.EmoticonTID > 0;
        // Both are switched each time, because the same cell may show a sticker after words, or
        // words after a sticker.
        _messageText.SetActive(!hasSticker);
        _emotIcon.SetActive(hasSticker);
        _messageText.Text = Markup.Plain(line.Message);
        if (hasSticker) UIAssetHelper.LoadImageFromPath(_emotIcon, ChatHelper.GetEmotIconPath(line.EmoticonTID));
        ShowTime();
    }

    public override void ShowTime()
    {
        if (_chat is null) return;
        var passed = DataManager.Instance.CurrentServerTime - _chat.PacketData.ChatTime;
        // The first case that fits wins. 90 minutes are neither under a minute nor under an hour
        // but under a day, so the third text gets 1, as the cast cuts 1.5 down. From a full day on
        // the last text stands without a number, and a line dated after the server's time falls
        // into the first case.
        _timeText.Text = passed switch
        {
            { TotalMinutes: < 1 } => Texts.Find("UI_Chat_ArrivalTime_1"),
            { TotalHours: < 1 } => Texts.Format("UI_Chat_ArrivalTime_2", (int)passed.TotalMinutes),
            { TotalDays: < 1 } => Texts.Format("UI_Chat_ArrivalTime_3", (int)passed.TotalHours),
            _ => Texts.Find("UI_Chat_ArrivalTime_4"),
        };
    }

    /// <summary>
    /// Others' lines get a row with crown and name above the content. Words and sticker lie in one
    /// control, of which SetData shows one at a time.
    /// </summary>
    private IReadOnlyList<SceneObject> Lines(bool isMine)
    {
        var content = new Control { Padding = isMine ? new Edges(26f, 17f) : new Edges(24f, 13f, 24f, 14f), Children = [_messageText, _emotIcon] };
        return isMine
            ? [content]
            : [new Row { Height = HeadHeight, Gap = 8f, ChildAnchor = Anchor.Middle, Padding = new Edges(24f, 0f), Children = [_crewMasterIcon, _nameText] }, content];
    }

    private void ShowSender(ChatDataPacket line)
    {
        _face.Show(line.ProfileTID, line.ProfileFrameTID);
        // A line with a crew is marked with the server's name, any other with the sender's rank.
        _nameText.Text = line.CrewID > 0
            ? ChatHelper.GetColorNameTagOnCrew(Field.WorldManager.GetServerName(line.World), line.Name)
            : ChatHelper.GetColorNameTag(line.Rank, line.Name);
        // Needs a line of a crew and a member known as its master. A member who isn't found
        // doesn't match the pattern, so the crown is hidden.
        _crewMasterIcon.SetActive(line.CrewID > 0
            && DataManager.Instance.CrewData.GetCrewMemberData(line.CrewID, line.KID) is { Grade: CrewGradeType.Master });
    }
}

/// <summary>News of the game. Heroes and pets in it can be tapped.</summary>
internal sealed class ChatSystemCell : ChatCellview
{
    private readonly Label _messageText = new()
    {
        Kind = TextKind.Body, Size = 25f, Color = "butter", Align = TextAlign.Center, Fit = TextFit.Wrap, MostWidth = 700f,
    };

    /// <param name="isFame">It is about the hall of fame.</param>
    public ChatSystemCell(bool isFame) : base("News")
    {
        _messageText.LinkClicked += OnOpenTextLink;
        var row = new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Children = [_messageText] };
        if (isFame)
        {
            row.Add(new Image("laurel") { Width = 48f, Height = 48f });
            // The laurel was added last, behind the text; index 0 brings it to the front of the
            // row.
            row.Children[1].SiblingIndex = 0;
        }
        Add(new Plate(isFame ? "plate.boss" : "plate.empty")
        {
            Corner = 22f, Anchor = Anchor.TopCenter, Padding = new Edges(28f, 10f), BlocksPointer = false, Children = [row],
        });
    }

    public override void SetData(ChatDataElement chat)
    {
        // A kind of line that this game doesn't know still has its words.
        var text = ChatHelper.GetSystemMessage(chat);
        _messageText.Text = text.Length > 0 ? text : Markup.Plain(chat.PacketData.Message);
    }

    /// <summary>Explains the hero or pet of a link such as "Hero.1100601".</summary>
    private static void OnOpenTextLink(string linkID)
    {
        // Needs at least two parts, the second a number; further parts are ignored. "Hero" alone
        // or "Hero.abc" ends here, and a kind other than the two below opens nothing.
        if (linkID.Split('.') is not [var kind, var number, ..] || !long.TryParse(number, out var id)) return;
        if (kind == "Hero") GameEvents.RewardToolTip.Raise((int)eDefineMetaType.Hero, id, "");
        else if (kind == "Pet") GameEvents.RewardToolTip.Raise((int)eDefineMetaType.Pet, id, "");
    }
}

/// <summary>The player has read up to here. A snail creeps along the line and never arrives.</summary>
internal sealed class ChatReadCell : Control
{
    public const float High = 44f;

    /// <summary>
    /// The distance that the snail comes ever closer to.
    /// </summary>
    private const float Way = 880f;
    private const double SecondsToHalf = 90d;

    private readonly FigureView _snail = new("snailor") { FigureScale = 0.42f, FacesRight = true, Anchor = Anchor.BottomLeft, Offset = new(40f, 0f) };

    public ChatReadCell() : base("Read")
    {
        Add(new Plate("dashes") { Height = 4f, Anchor = Anchor.Bottom, BlocksPointer = false });
        Add(_snail);
        AddComponent(new Turner(this));
    }

    /// <summary>
    /// Counts the time that the cell has been enabled and places the snail by it.
    /// </summary>
    private sealed class Turner(ChatReadCell cell) : Component
    {
        private double _time;

        /// <summary>
        /// The snail starts from the left again whenever the cell is enabled.
        /// </summary>
        protected override void OnEnabled() => _time = 0d;

        protected override void OnFrame()
        {
            _time += Clock.Delta;
            // The step shrinks with time: 0 at the start, 440 of 880 after 90 s, 660 after 270 s.
            // The divisor is larger than the time by SecondsToHalf, so it is never zero and the
            // share stays below 1.
            cell._snail.LocalPosition = new((float)(Way * _time / (_time + SecondsToHalf)), 0f, 0f);
        }
    }
}
