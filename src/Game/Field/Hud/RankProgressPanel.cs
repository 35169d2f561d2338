/*
 * Shows the name of the player's map beside a bar that runs from the map's first rank to its last,
 * with the boss of the last rank at the end. ReloadData drives it: SetMap stores the map's limits
 * and finds its boss when the map has changed, then SetProgress places the current and highest
 * ranks between those limits. Rank events lead back to ReloadData, while SetText only renews the
 * name.
 */
using System.Globalization;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Hud;

/// <summary>The present map with its ranks: where the party fights, how far it ever got, and who waits at the end.</summary>
public sealed class RankProgressPanel : BasePanel
{
    private const float BossSize = 58f, MostBossWidth = 76f;

    private readonly Label _mapName = new() { Width = 236f };
    private readonly Label _currentRank = new() { Align = Engine.Drawing.Lettering.TextAlign.Center, Color = "butter" };
    private readonly Label _maxRank = new() { Align = Engine.Drawing.Lettering.TextAlign.Center };
    private readonly Gauge _progressBar = new() { Height = 20f };
    private readonly Image _progressHandle = new("star") { Height = 30f, Floats = true, Anchor = Anchor.MiddleLeft, Pivot = new(0.5f, 0.5f) };
    private readonly FigureView _boss = new() { Width = BossSize, Height = BossSize };
    private readonly Row _way;
    private readonly TapArea _tap = new();

    /// <summary>
    /// The row is made here and not in its field's initializer, because it takes in other instance
    /// fields, which an initializer can't refer to.
    /// </summary>
    public RankProgressPanel() => _way = new Row
    {
        Grow = 1f, Gap = 8f, ChildAnchor = Anchor.Middle,
        Children =
        [
            Number(_currentRank),
            new Control { Grow = 1f, Height = 30f, ChildAnchor = Anchor.Middle, Children = [_progressBar, _progressHandle] },
            Number(_maxRank),
            _boss,
        ],
    };

    public long MapID { get; private set; }

    public long StartRank { get; private set; }

    public long MaxRank { get; private set; }

    public Action? OnClick
    {
        init => _tap.Clicked += value;
    }

    public override void ReloadData()
    {
        // SetMap has to come first, since SetProgress measures against StartRank and MaxRank.
        // Name, limits and boss are looked up again only for another map.
        if (MapID != DataManager.Instance.MapID) SetMap();
        SetProgress(DataManager.Instance.MapRank, DataManager.Instance.MaxMapRank);
    }

    /// <summary>Shows the player's own map.</summary>
    public void SetMap()
    {
        MapID = DataManager.Instance.MapID;
        if (TableManager.Instance.Get<TableMap>(MapID) is not { } map) return;
        (StartRank, MaxRank) = (map.StartRank, map.MaxRank);
        _mapName.Text = Texts.Find(map.MapNameTID);
        // Where nobody fights there are no ranks.
        _way.SetActive(MaxRank > 0);
        // The boss is looked for at the map's last rank, and the first row found stands for it.
        // When there is none, the figure is left as it was.
        var bosses = TableManager.Instance.Group<RegionRankDataGroup>()?.FindTable(MapID, (short)eDefineUnitType.BossMonster, MaxRank);
        if (bosses is [{ } last, ..] && TableManager.Instance.Get<TableCharacter>(last.MobID) is { } boss) ShowBoss(boss);
    }

    public override void SetText()
    {
        base.SetText();
        _mapName.Text = Texts.Find(TableManager.Instance.Get<TableMap>(MapID)?.MapNameTID ?? "");
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.MapRankUpdate or EventType.MapRankUpdateComplete) ReloadData();
    }

    protected override Control CreateLayout() => new Plate
    {
        Height = 76f, Corner = 24f, Padding = new Edges(24f, 0f, 14f, 0f),
        Children =
        [
            new Row
            {
                Gap = 8f, ChildAnchor = Anchor.Middle,
                Children = [_mapName, _way],
            },
            _tap,
        ],
    };

    private static Plate Number(Label label) =>
        new("plate.raised") { Height = 46f, LeastWidth = 52f, Corner = 14f, Padding = new Edges(8f, 0f), BlocksPointer = false, Children = [label] };

    private void SetProgress(long current, long highest)
    {
        _currentRank.Text = current.ToString(CultureInfo.InvariantCulture);
        _maxRank.Text = MaxRank.ToString(CultureInfo.InvariantCulture);
        // From rank 1 to 11, a current rank of 6 gives (6 - 1) / (11 - 1) = 0.5, half the bar.
        _progressBar.Value = Part(current);
        // One tick for each step between ranks, up to ten: ranks 1 to 6 give 5, ranks 1 to 101
        // give 10.
        _progressBar.Ticks = (int)Math.Clamp(MaxRank - StartRank, 0, 10);
        // Back on a lower rank the way to the highest one stays pale behind a star.
        _progressBar.Before = Part(Math.Max(current, highest));
        _progressHandle.SetActive(current < highest);
        var part = _progressBar.Value;
        // Equal left and right anchors pin the star's centre to the end of the filled part, so it
        // follows the bar at any width without a position in pixels.
        _progressHandle.Anchor = new Anchor(part, 0.5f, part, 0.5f);
    }

    private void ShowBoss(TableCharacter boss)
    {
        (_boss.Id, _boss.Skin) = GameAssets.FigureIn(boss.Template);
        // Lords and their guards fill the same place, and wide wings spread no farther than the gaps beside it.
        if (_boss.Player is not { Figure: var figure }) return;
        var bounds = figure.BoundsOf(_boss.Skin);
        // The tighter limit wins: bounds 100 high and 200 wide allow 58 / 100 = 0.58 and 76 / 200
        // = 0.38, so 0.38 is taken. Dividing by the figure's own scale for this skin keeps that
        // scale from counting twice.
        _boss.FigureScale = MathF.Min(BossSize / bounds.Height, MostBossWidth / bounds.Width) / figure.ScaleOf(_boss.Skin);
    }

    /// <summary>A map of a single rank is complete as soon as it is reached.</summary>
    private float Part(long rank) => MaxRank > StartRank ? Math.Clamp((float)(rank - StartRank) / (MaxRank - StartRank), 0f, 1f) : rank >= MaxRank ? 1f : 0f;
}
