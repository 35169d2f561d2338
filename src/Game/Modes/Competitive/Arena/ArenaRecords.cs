/*
 * Lists past arena matches and starts their replays and statistics. One scroller serves both the
 * archive and the last quick run; its flag decides where Load takes the matches from. A replay
 * begins in the cell, which passes on the list's scroll position. On the way back the lobby reads
 * Player.ArenaQuickReplaying to open the right popup, and the scroller's ReloadData restores the
 * position and clears Player.ArenaReplaying. Both scrollers share these player fields, so only an
 * active one may touch them.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Field;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>The matches of the last days, to be seen again.</summary>
public sealed class ArenaRecordPopup : BasePopup
{
    private readonly ArenaRecordScroller _records = new(isQuick: false);

    public ArenaRecordPopup()
    {
        nameTID = "UI_Arena_Records";
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        // Starts at the latest match, unless the scroller finds that the player is back from a
        // replay.
        _records.ReloadData(keepPosition: false);
    }

    protected override Control CreateLayout()
    {
        // The list's height runs from three rows, 610, to seven, 1410; beyond that it scrolls.
        const int fewestRows = 3, mostRows = 7;
        var list = _records.AsControl();
        (list.LeastHeight, list.MostHeight) = (ArenaRecordScroller.HeightOf(fewestRows), ArenaRecordScroller.HeightOf(mostRows));
        // The negative margin makes the list 14 wider than the sheet's content on both sides.
        list.Margin = new Edges(-14f, 0f);
        var dialog = Wire(new Dialog { SheetWidth = 1000f, Content = [list] });
        // Two judges sit on the upper edge and still disagree.
        dialog.Sheet.Add(new Painting("records-judges") { Floats = true, Width = 960f, Anchor = Anchor.TopLeft, Offset = new(-24f, -242f), TakesInput = false });
        return dialog;
    }
}

/// <summary>Matches, the latest first: those of the archive, or of the last quick run.</summary>
public sealed class ArenaRecordScroller : RowScroller<ArenaData, ArenaRecordCell>
{
    /// <summary>
    /// Also used by HeightOf, so the gap in the list and the computed height stay in step.
    /// </summary>
    private const float RowGap = 14f;

    /// <summary>
    /// True for the last quick run, false for the archive.
    /// </summary>
    private readonly bool _isQuick;

    public ArenaRecordScroller(bool isQuick) : base(static () => new ArenaRecordCell())
    {
        _isQuick = isQuick;
        CellSize = ArenaRecordCell.RowHeight;
        ListView.Gap = RowGap;
        EmptyView = MakeEmpty("UI_Arena_Records_Empty_1", "UI_Arena_Records_Empty_2");
    }

    /// <summary>An answer of the server may come between the tap on a match and the match itself; that is no way back.</summary>
    public static bool IsBackFromReplay => Player.ArenaReplaying && !WorldManager.Instance.IsOnTheWay;

    private static DataManager Player => DataManager.Instance;

    /// <summary>Height of a list in which so many rows show.</summary>
    public static float HeightOf(int rows)
    {
        // A gap belongs between rows only, so one is taken off again: 3 rows give 3 * (186 + 14) -
        // 14 + 24 = 610.
        const float atBothEnds = 24f;
        return rows * (ArenaRecordCell.RowHeight + RowGap) - RowGap + atBothEnds;
    }

    /// <summary>Whoever comes back from a match that was shown again finds the list where it was left.</summary>
    public override void ReloadData(bool keepPosition)
    {
        // A hidden list must not go on, or it would claim the shared replay state that belongs to
        // the other one.
        if (!Object.IsActive) return;
        // Remembers which list is open, so that the lobby can tell after a replay which popup to
        // bring back.
        Player.ArenaQuickReplaying = _isQuick;
        if (IsBackFromReplay)
        {
            // Cleared at once, so the old position is restored a single time and later reloads
            // follow their caller's wish again.
            Player.ArenaReplaying = false;
            (ScrollPos, keepPosition) = (Player.ArenaReplayScrollPosition, true);
        }
        base.ReloadData(keepPosition);
    }

    /// <summary>
    /// The newest match is stored last, hence the reversal. AsEnumerable picks the Reverse that
    /// yields a new sequence; the list's own would turn the player's data around in place. Without
    /// saved data the archive is empty.
    /// </summary>
    protected override IEnumerable<ArenaData> Load() =>
        (_isQuick ? Player.ArenaQuickDataList : Player.ArenaSaveData?.GetArenaData(eDefineArenaType.Arena) ?? []).AsEnumerable().Reverse();

    /// <summary>
    /// The cell gets the list too, because a replay has to note its scroll position.
    /// </summary>
    protected override void Show(ArenaRecordCell cell, ArenaData data) => cell.SetData(data, this);
}

/// <summary>A match against somebody, what it did to the score, and what the opponent thinks of it.</summary>
public sealed class ArenaRecordCell : ListCell
{
    public const float RowHeight = 186f;

    private readonly Plate _ground = new("well.row") { Corner = 38f };

    /// <summary>Somebody had tea over a lost match.</summary>
    private readonly Painting _ring = new("cup-ring") { Width = 230f, Anchor = Anchor.TopLeft, Pivot = new(0.5f, 0.5f), Offset = new(440f, 104f) };
    private readonly PlayerFace _face = new(142f);
    private readonly Image _sticker = new() { Width = 74f, Height = 74f, Anchor = Anchor.TopRight, Offset = new(15f, -20f), TakesInput = false };
    private readonly Label _resultText = new() { Size = 28f, Fit = TextFit.Shrink };
    private readonly Label _nameText = new() { Size = 36f, Color = "value", Fit = TextFit.Shrink };
    private readonly Label _levelText = new() { Kind = TextKind.Body, Size = 26f };
    private readonly Image _rankIcon = new() { Width = 52f, Height = 52f };
    private readonly Label _scoreText = new() { Size = 36f, Color = "value" };
    private readonly Label _changeText = new() { Size = 30f, Align = TextAlign.Center };
    /// <summary>
    /// Null until SetData; Refresh and OnClickReplay do nothing before that.
    /// </summary>
    private ArenaData? _fight;
    private ArenaRecordScroller? _list;

    public ArenaRecordCell()
    {
        // The ring reaches past the row, so a clipping control with the same corner of 38 as the
        // ground cuts it off at the rounded edge.
        _ground.Add(new Control { ClipsChildren = true, ClipCorner = 38f, TakesInput = false, Children = [_ring] });
        _ground.Add(new Row
        {
            Gap = 16f, ChildAnchor = Anchor.Middle, Padding = new Edges(18f, 12f),
            Children =
            [
                new Control { Width = 160f, Children = [_face, _sticker] },
                new Column { Grow = 1f, Margin = new Edges(8f, 0f, 0f, 0f), Children = [_resultText, _nameText, _levelText] },
                new Column
                {
                    Width = 168f,
                    Children = [new Row { Gap = 8f, ChildAnchor = Anchor.Middle, Children = [_rankIcon, _scoreText] }, _changeText],
                },
                new RoundButton("meter", ButtonKind.Info) { Width = 96f, OnClick = OnClickStatistics },
                new RoundButton("auto", ButtonKind.Go) { Width = 96f, OnClick = OnClickReplay },
            ],
        });
        _ground.AddComponent(this);
    }

    /// <summary>
    /// Both fields are set before Refresh, which draws from the stored match and can therefore run
    /// again without new data.
    /// </summary>
    public void SetData(ArenaData fight, ArenaRecordScroller list)
    {
        (_fight, _list) = (fight, list);
        Refresh();
    }

    /// <summary>
    /// Sets everything that depends on the outcome both ways, so nothing remains from a match shown
    /// before. The cup ring's turn comes from the score and is thus the same at each redraw: 1010 *
    /// 37 is 37370, which leaves 290 degrees.
    /// </summary>
    public override void Refresh()
    {
        if (_fight is not { } fight) return;
        var enemy = ArenaSide.Enemy(fight);
        _face.Show(enemy.ProfileTID, enemy.FrameTID);
        _ground.Surface = fight.Win ? "well.now" : "well.row";
        _ring.SetActive(!fight.Win);
        // Nobody sets a cup down twice in the same way.
        _ring.LocalTurn = (float)(fight.Result.Score * 37d % 360d);
        // The sticker is the opponent's mood, so a win of the player shows the crying one.
        _sticker.Icon = fight.Win ? "emote-cry" : "emote-yay";
        (_resultText.Text, _resultText.Color) = fight.Win ? (Texts.Find("UI_Arena_Won"), "gain") : (Texts.Find("UI_Arena_Lost"), ScoreChange.ColourOf(-1));
        (_nameText.Text, _levelText.Text) = (enemy.Name, Texts.Format("UI_Common_Text_1", enemy.Level));
        // Uses the rank and score stored with the match, so an old match keeps the league of its
        // day and not the present one.
        _rankIcon.Icon = ArenaTiers.IconOf(ArenaTiers.Find(fight.Result.Rank, fight.Result.Score));
        _scoreText.Text = ArenaTiers.ScoreText(fight.Result.Score);
        (_changeText.Text, _changeText.Color) = (ScoreChange.TextOf(fight.Result.Score, fight.ScoreDelta), ScoreChange.ColourOf(fight.ScoreDelta));
    }

    public void OnClickReplay()
    {
        // Hands over the scroll position along with the match, for ReloadData to return to;
        // without a list it is 0.
        if (_fight is { } fight) DataManager.Instance.ReplayArena(fight, _list?.ScrollPos ?? 0f);
    }

    public void OnClickStatistics()
    {
        // Set before the event goes out, because the event itself doesn't say which match is
        // meant.
        DataManager.Instance.ArenaReplayData = _fight;
        EventManager.Instance.DispatchEvent(EventType.ArenaStatistics);
    }
}
