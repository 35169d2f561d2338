using System.Globalization;
using Common;
using Honeymoor.Game.Features.Economy.Summon;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Features.Economy.Roulette;

/// <summary>The prizes of a wheel with their chances, in a group that opens and closes.</summary>
public sealed class RouletteProbabilityScroller : Scroller
{
    private IReadOnlyList<TableRouletteReward> _rows = [];
    private eDefineRouletteType _type;
    private bool _isSpread;

    public RouletteProbabilityScroller()
    {
        CellSize = ProbabilityGroupCell.HeadHeight;
    }

    public void SetData(eDefineRouletteType type, long group)
    {
        (_type, _rows, _isSpread) = (type, RouletteRules.FindRows(type, group), true);
        ReloadData(keepPosition: false);
    }

    public override int GetNumberOfCells() => _rows.Count > 0 ? 1 : 0;

    public override float GetCellViewSize(int index) => CellSize + (_isSpread ? ProbabilityGroupCell.HeightOf(_rows.Count) : 0f);

    public override ListCell GetCellView(int index)
    {
        var cell = (RouletteProbabilityGroupCell)ListView.TakeCell(RouletteProbabilityGroupCell.Template);
        cell.OnSpreadGroupDelegate = isSpread =>
        {
            _isSpread = isSpread;
            ReloadData(keepPosition: true);
        };
        cell.SetData(_type, _rows, _isSpread);
        return cell;
    }
}

/// <summary>A wheel: how often it turns up, and the chance of each of its prizes.</summary>
public sealed class RouletteProbabilityGroupCell : ProbabilityGroupCell
{
    private const int Always = 10000;
    private const float PerCent = 0.01f;

    private readonly Label _titleText;
    private eDefineRouletteType _type;

    private RouletteProbabilityGroupCell(Label title) : base(title)
    {
        _titleText = title;
    }

    public static CellTemplate Template { get; } = new(static () => new RouletteProbabilityGroupCell(new Label { Size = 34f }).Control);

    public void SetData(eDefineRouletteType type, IReadOnlyList<TableRouletteReward> rows, bool isSpread)
    {
        _type = type;
        Refresh();
        var gold = TableManager.Instance.Constants.RouletteGoldPercent;
        var shown = rows.Select(static row => (Row: row, Package: TableManager.Instance.Get<TablePackage>(row.RewardPackageID))).Where(static entry => entry.Package is not null).ToList();
        var total = rows.Sum(static row => row.Percent);
        Show(((type == eDefineRouletteType.Gold ? gold : Always - gold) * PerCent).ToString("0.##", CultureInfo.CurrentCulture), isSpread, shown.Count, (cell, i) =>
            cell.SetData(shown[i].Package!, shown[i].Row.Percent * 100f / total, RouletteRules.TierOf(shown[i].Row)));
    }

    public override void Refresh() => _titleText.Text = RouletteEventProbabilityPopup.NameOf(_type);
}
