/*
 * Lays out the statistics: a tab for damage and one for healing, and below them a column of
 * fighters for each side. Show sorts a team by the chosen value and hands the top rows to its
 * StatisticsSide, which fills the cells and picks the two figures on the sheet's edge. Cells and
 * figures are made once and filled again at each change, so whatever depends on the entry must be
 * set or hidden each time. The gauges of both sides share one measure, the most that anybody has
 * done.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>On the sheet's edge the best of each side cheers beside the one with the least, who sleeps.</summary>
public sealed partial class ArenaStatisticsPopup
{
    /// <summary>
    /// Both the number of cells made for a side and the number of fighters taken for it, so an
    /// entry always finds its cell.
    /// </summary>
    private const int MostRows = 10;

    private readonly TabBar _tabs = new() { Width = 580f, Anchor = Anchor.TopCenter };
    private readonly Label _myTitle = new() { Size = 34f, Align = TextAlign.Center, Color = "value", Fit = TextFit.Shrink };
    private readonly Label _enemyTitle = new() { Size = 34f, Align = TextAlign.Center, Color = "value", Fit = TextFit.Shrink };
    private readonly StatisticsSide _mine = new(isMine: true), _enemies = new(isMine: false);

    protected override Control CreateLayout()
    {
        _tabs.Add(Tab("UI_Arena_Damage", "attack"));
        _tabs.Add(Tab("UI_Arena_Healing", "regen"));
        _tabs.Changed += _ => ReloadData();
        var dialog = Wire(new Dialog
        {
            SheetWidth = 1040f,
            Gap = 16f,
            Content =
            [
                _tabs,
                new Row { Gap = 12f, Even = true, Children = [_myTitle, _enemyTitle] },
                new Row { Gap = 12f, Even = true, Children = [_mine.Rows, _enemies.Rows] },
            ],
        });
        dialog.Ribbon.SetActive(false);
        // Leaves room for those who stand on it.
        dialog.Sheet.Offset = new(0f, 104f);
        dialog.Sheet.Padding = new Edges(22f, 34f, 22f, 28f);
        dialog.CloseButton.Offset = new(-12f, -30f);
        // Added to the sheet itself and not to its content, so they can stand on its edge. From
        // left to right they are my best, my least, their least and their best.
        foreach (var figure in (Control[])[_mine.Best, _mine.Least, _enemies.Least, _enemies.Best]) dialog.Sheet.Add(figure);
        return dialog;
    }

    /// <summary>
    /// Equal values keep the order in which Statistics yields them. The cut to ten comes after
    /// sorting, so in a larger team the one shown as the least is the tenth and not the very last.
    /// </summary>
    private void Show(StatisticsSide side, TeamType team, Func<ArenaStatisticsCellData, float> value, float most) =>
        side.Show([.. Statistics.Of(team).OrderByDescending(value).Take(MostRows)], value, most);

    /// <summary>The fighters of one side, the best first.</summary>
    private sealed class StatisticsSide
    {
        private readonly ArenaStatisticsCell[] _cells;

        public StatisticsSide(bool isMine)
        {
            _cells = [.. Enumerable.Range(0, MostRows).Select(_ => new ArenaStatisticsCell(isMine))];
            Rows = new Column { Gap = 8f, Children = _cells };
            // The sides mirror each other roughly: the best stands further out and larger, the
            // least nearer the middle, and both look inwards.
            Best = Figure(isMine ? 0.17f : 0.84f, 1.1f, isMine);
            Least = Figure(isMine ? 0.33f : 0.69f, 0.9f, isMine);
        }

        public Column Rows { get; }

        public FigureView Best { get; }

        public FigureView Least { get; }

        public void Show(List<ArenaStatisticsCellData> entries, Func<ArenaStatisticsCellData, float> value, float most)
        {
            for (var i = 0; i < _cells.Length; i++)
            {
                _cells[i].SetActive(i < entries.Count);
                // Cells past the end are only hidden and keep their old contents until they are
                // needed again.
                if (i < entries.Count) _cells[i].SetData(entries[i], value(entries[i]), most, i);
            }
            ShowFigure(Best, entries.FirstOrDefault(), isBest: true);
            // A lone fighter is already the best, and would otherwise cheer and sleep at once.
            ShowFigure(Least, entries.Count > 1 ? entries[^1] : null, isBest: false);
        }

        /// <summary>
        /// The pivot is at the feet, so a figure of either scale stands on the same line, 30 above
        /// the sheet's top.
        /// </summary>
        private static FigureView Figure(float x, float scale, bool facesRight) => new()
        {
            Floats = true, Anchor = Anchor.At(x, 0f), Pivot = new(0.5f, 1f), Offset = new(0f, -30f), FigureScale = scale, FacesRight = facesRight, TakesInput = false,
        };

        private static void ShowFigure(FigureView view, ArenaStatisticsCellData? entry, bool isBest)
        {
            view.SetActive(entry is not null);
            // With nobody to show, the figure has just been hidden and needs no new looks.
            if (entry is null) return;
            (view.Id, view.Skin) = ArenaStatisticsCell.FigureOf(entry);
            (view.Clip, view.Mood) = isBest ? ("Victory", "happy") : ("Idle", "closed");
        }
    }
}

/// <summary>One fighter with the grade, and how much that was beside the best of all.</summary>
internal sealed class ArenaStatisticsCell : Control
{
    /// <summary>
    /// Seconds by which each row starts after the one above it, and in which a gauge fills.
    /// </summary>
    private const float StepTime = 0.03f, GrowTime = 0.3f;

    private readonly Plate _ground = new("well.row") { Corner = 30f, Padding = new Edges(10f, 8f) };
    private readonly Portrait _icon = new() { Width = 100f, TakesInput = false };
    private readonly Label _nameText = new() { Size = 29f, Fit = TextFit.Shrink, Color = "value", Grow = 1f };
    private readonly Label _valueText = new() { Size = 32f, Color = "value" };
    private readonly Gauge _gauge;
    private readonly HeroGradeView _grade = new(starSize: 21f);
    private readonly Label _levelText = new() { Kind = TextKind.Small, Size = 24f };

    public ArenaStatisticsCell(bool isMine) : base("Cell")
    {
        Height = 120f;
        // The enemy's gauge is mirrored like the rest of the cell, whose parts are added in
        // reverse order below.
        _gauge = new Gauge(isMine ? "hero" : "foe") { Height = 20f, IsMirrored = !isMine };
        _nameText.Align = isMine ? TextAlign.Left : TextAlign.Right;
        Row names = new() { Gap = 10f, ChildAnchor = Anchor.Middle }, grades = new() { ChildAnchor = Anchor.Middle };
        var space = new Control { Grow = 1f };
        foreach (var part in isMine ? (Control[])[_nameText, _valueText] : [_valueText, _nameText]) names.Add(part);
        foreach (var part in isMine ? (Control[])[_grade, space, _levelText] : [_levelText, space, _grade]) grades.Add(part);
        var texts = new Column { Grow = 1f, Gap = 4f, Children = [names, _gauge, grades] };
        var row = new Row { Gap = 14f, ChildAnchor = Anchor.Middle };
        foreach (var part in isMine ? (Control[])[_icon, texts] : [texts, _icon]) row.Add(part);
        _ground.Add(row);
        Add(_ground);
    }

    /// <summary>
    /// The figure and its skin are derived from the name of the icon that goes with the costume
    /// worn; without an icon an empty name is looked up.
    /// </summary>
    public static (string Id, string Skin) FigureOf(ArenaStatisticsCellData entry) => GameAssets.FigureIn(
        entry.Character.Info.GetIcon(TableManager.Instance.Get<TableCharacterCostume>(entry.Character.CostumeTID)) ?? "");

    /// <param name="most">The most that anybody in the match has done.</param>
    public void SetData(ArenaStatisticsCellData entry, float value, float most, int place)
    {
        var character = entry.Character;
        // Set either way, because a cell may have held another fighter before, under the other tab
        // or in another match.
        _ground.Surface = place == 0 ? "well.now" : "well.row";
        (_icon.FigureId, _icon.Skin) = FigureOf(entry);
        // The table counts tiers one lower than the portrait: 0 there is 1 here.
        _icon.Tier = character.Info.Tier + 1;
        _nameText.Text = Texts.Find(character.Info.NameTID);
        _valueText.Text = value.ToString("N0", Texts.Culture);
        _grade.SetGrade(character.Grade);
        _levelText.Text = Texts.Format("UI_Common_Text_1", character.Level);
        // An animation still running from the last tab would go on writing its own values to the
        // gauge.
        this.StopTweens();
        _gauge.Value = 0f;
        // If nobody has done anything, most is 0: the division is avoided and the gauge stays
        // empty. Otherwise 300 of 1200 fills a quarter; in the third row, place 2, it starts after
        // 0.06 seconds and is done at 0.36.
        if (most > 0f) this.Animate(0f, value / most, GrowTime, part => _gauge.Value = part).After(place * StepTime).InRealTime();
    }
}
