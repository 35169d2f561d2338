/*
 * Lists the wheels of a group with the chances of their prizes, under heads that open and close.
 * SetData keeps the wheels that have rows and reloads, and Show fills a cell for a wheel. When a
 * head is opened or closed, the cell's callback changes _closed and reloads, as the height of a
 * cell depends on it.
 */
using Honeymoor.Game.Features.Economy.Summon;

namespace Honeymoor.Game.Features.Economy.Roulette;

/// <summary>Wheels with the chances of their prizes, each in a group that opens and closes.</summary>
public sealed class RouletteProbabilityScroller : RowScroller<eDefineRouletteType, RouletteProbabilityGroupCell>
{
    private readonly HashSet<eDefineRouletteType> _closed = [];
    private IReadOnlyList<eDefineRouletteType> _types = [];
    private long _group;

    public RouletteProbabilityScroller() : base(static () => new RouletteProbabilityGroupCell(new Label { Size = 34f }))
    {
        CellSize = ProbabilityGroupCell.HeadHeight;
    }

    /// <summary>Shows wheels of a group, all of them open.</summary>
    public void SetData(long group, params IEnumerable<eDefineRouletteType> types)
    {
        (_group, _types) = (group, [.. types.Where(type => RouletteRules.FindRows(type, group).Count > 0)]);
        _closed.Clear();
        ReloadData(keepPosition: false);
    }

    /// <summary>
    /// The height follows _closed: the head alone for a closed wheel, the head and the room for its
    /// rows for an open one.
    /// </summary>
    public override float GetCellViewSize(int index) =>
        CellSize + (_closed.Contains(DataList[index]) ? 0f : ProbabilityGroupCell.HeightOf(RouletteRules.FindRows(DataList[index], _group).Count));

    protected override IEnumerable<eDefineRouletteType> Load() => _types;

    protected override void Show(RouletteProbabilityGroupCell cell, eDefineRouletteType data)
    {
        // Assigned, not added: a cell that is shown again for another wheel then answers only for
        // that one.
        cell.OnSpreadGroupDelegate = isSpread =>
        {
            if (isSpread) _closed.Remove(data);
            else _closed.Add(data);
            ReloadData(keepPosition: true);
        };
        cell.SetData(data, RouletteRules.FindRows(data, _group), !_closed.Contains(data));
    }
}

/// <summary>A wheel: how often it turns up, and the chance of each of its prizes.</summary>
public sealed class RouletteProbabilityGroupCell : ProbabilityGroupCell
{
    /// <summary>
    /// The chances of both wheels together, in hundredths of a percent: with 250 for gold, the
    /// ordinary wheel gets 9750, shown as 97.5.
    /// </summary>
    private const int Always = 10000;
    private const float PerCent = 0.01f;

    private readonly Label _titleText;
    private eDefineRouletteType _type;

    public RouletteProbabilityGroupCell(Label title) : base(title)
    {
        _titleText = title;
    }

    public void SetData(eDefineRouletteType type, IReadOnlyList<TableRouletteReward> rows, bool isSpread)
    {
        _type = type;
        Refresh();
        var gold = TableManager.Instance.Constants.RouletteGoldPercent;
        var shown = rows.Select(static row => (Row: row, Package: TableManager.Instance.Get<TablePackage>(row.RewardPackageID)))
            .Where(static entry => entry.Package is not null).ToList();
        // Counts the rows without a package too, though they aren't shown: of 50, 30 and 20 with
        // the last left out, the others still read 50 and 30.
        var total = rows.Sum(static row => row.Percent);
        Show(((type == eDefineRouletteType.Gold ? gold : Always - gold) * PerCent).ToString("0.##", Texts.Culture), isSpread,
            shown.Count, (cell, i) =>
            cell.SetData(shown[i].Package!, shown[i].Row.Percent * 100f / total, RouletteRules.TierOf(shown[i].Row)));
    }

    public override void Refresh() => _titleText.Text = RouletteEventProbabilityPopup.NameOf(_type);
}
