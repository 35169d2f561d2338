using Honeymoor.Engine.Drawing.Lettering;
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
        _records.ReloadData(keepPosition: false);
    }

    protected override Control CreateLayout()
    {
        var list = _records.AsControl();
        (list.LeastHeight, list.MostHeight) = (600f, 1430f);
        return Wire(new Dialog { SheetWidth = 1000f, Content = [list] });
    }
}

/// <summary>Matches, the latest first: those of the archive, or of the last quick run.</summary>
public sealed class ArenaRecordScroller : RowScroller<ArenaData, ArenaRecordCell>
{
    private readonly bool _isQuick;

    public ArenaRecordScroller(bool isQuick) : base(static () => new ArenaRecordCell())
    {
        _isQuick = isQuick;
        CellSize = ArenaRecordCell.RowHeight;
        EmptyView = new EmptyState();
    }

    private static DataManager Player => DataManager.Instance;

    /// <summary>Whoever comes back from a match that was shown again finds the list where it was left.</summary>
    public override void ReloadData(bool keepPosition)
    {
        if (!Object.IsActive) return;
        Player.ArenaQuickReplaying = _isQuick;
        if (Player.ArenaReplaying)
        {
            Player.ArenaReplaying = false;
            (ScrollPos, keepPosition) = (Player.ArenaReplayScrollPosition, true);
        }
        base.ReloadData(keepPosition);
    }

    protected override IEnumerable<ArenaData> Load() =>
        (_isQuick ? Player.ArenaQuickDataList : Player.ArenaSaveData?.GetArenaData(eDefineArenaType.Arena) ?? []).AsEnumerable().Reverse();

    protected override void Show(ArenaRecordCell cell, ArenaData data) => cell.SetData(data, this);
}

/// <summary>A match against somebody, and what it did to the score.</summary>
public sealed class ArenaRecordCell : ListCell
{
    public const float RowHeight = 172f;

    private readonly Plate _ground = new("well.row") { Padding = new Edges(16f, 12f) };
    private readonly PlayerFace _face = new(136f);
    private readonly Label _resultText = new() { Size = 26f, Fit = TextFit.Shrink };
    private readonly Label _nameText = new() { Size = 34f, Color = "value", Fit = TextFit.Shrink };
    private readonly Label _levelText = new() { Kind = TextKind.Small };
    private readonly Image _rankIcon = new() { Width = 44f, Height = 44f };
    private readonly Label _scoreText = new() { Size = 32f, Color = "value" };
    private readonly Label _changeText = new() { Size = 28f };
    private ArenaData? _fight;
    private ArenaRecordScroller? _list;

    public ArenaRecordCell()
    {
        _ground.Add(new Row
        {
            Gap = 20f, ChildAnchor = Anchor.Middle,
            Children =
            [
                _face,
                new Column { Grow = 1f, Children = [_resultText, _nameText, _levelText] },
                new Column
                {
                    Width = 190f,
                    Children = [new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [_rankIcon, _scoreText] }, _changeText],
                },
                new RoundButton("meter", ButtonKind.Info) { Width = 88f, OnClick = OnClickStatistics },
                new RoundButton("auto", ButtonKind.Go) { Width = 88f, OnClick = OnClickReplay },
            ],
        });
        _ground.AddComponent(this);
    }

    public void SetData(ArenaData fight, ArenaRecordScroller list)
    {
        (_fight, _list) = (fight, list);
        Refresh();
    }

    public override void Refresh()
    {
        if (_fight is not { } fight) return;
        var enemy = ArenaSide.Enemy(fight);
        _face.Show(enemy.ProfileTID, enemy.FrameTID);
        (_resultText.Text, _resultText.Color) = fight.Win ? (Texts.Find("UI_Arena_Won"), "gain") : (Texts.Find("UI_Arena_Lost"), ScoreChange.ColourOf(-1));
        (_nameText.Text, _levelText.Text) = (enemy.Name, Texts.Format("UI_Common_Text_1", enemy.Level));
        _rankIcon.Icon = ArenaTiers.IconOf(ArenaTiers.Find(fight.Result.Rank, fight.Result.Score));
        _scoreText.Text = ArenaTiers.ScoreText(fight.Result.Score);
        (_changeText.Text, _changeText.Color) = (ScoreChange.TextOf(fight.ScoreDelta), ScoreChange.ColourOf(fight.ScoreDelta));
    }

    public void OnClickReplay()
    {
        if (_fight is { } fight) DataManager.Instance.ReplayArena(fight, _list?.ScrollPos ?? 0f);
    }

    public void OnClickStatistics()
    {
        DataManager.Instance.ArenaReplayData = _fight;
        EventManager.Instance.DispatchEvent(EventType.ArenaStatistics);
    }
}
