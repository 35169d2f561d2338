using System.Globalization;
using Common;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>The chance of a tier and, while the group is open, of each hero or pet in it. Featured ones stand first.</summary>
public sealed class SummonProbabilityGroupCell : ListCell
{
    public const float HeadHeight = 92f;

    private const int Columns = 5;
    private const float RowHeight = 190f;

    /// <summary>Percent for each unit of a rate.</summary>
    private const float Percent = 0.0001f;

    private readonly TierLabel _titleText = new() { Anchor = Anchor.MiddleLeft };
    private readonly Label _totalProbabilityText = new() { Size = 34f, Align = TextAlign.Right, Grow = 1f };
    private readonly Image _toggleStatus = new("down") { Width = 40f, Height = 40f };
    private readonly Grid _cellContainer = new("Rewards") { Columns = Columns, ColumnGap = 10f, RowGap = 24f, Margin = new Edges(0f, 14f, 0f, 0f) };
    private readonly List<SummonProbabilityCell> _elementList = [];
    private TableGachaTierRate? _tableData;
    private bool _isSpreadGroup;

    private SummonProbabilityGroupCell()
    {
        var head = new Control
        {
            Height = HeadHeight - 10f,
            Children =
            [
                new Plate("well.row") { Padding = new Edges(16f, 0f), Children = [new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [_titleText, _totalProbabilityText, _toggleStatus] }] },
                new TapArea(OnToggleSpread),
            ],
        };
        new Column { Children = [head, _cellContainer] }.AddComponent(this);
    }

    public static CellTemplate Template { get; } = new(static () => new SummonProbabilityGroupCell().Control);

    public Action<eDefineTier, bool>? OnSpreadGroupDelegate { get; set; }

    /// <summary>What an open group needs below its head.</summary>
    public static float HeightOf(int rewards) => (rewards + Columns - 1) / Columns * RowHeight + 20f;

    public void SetData(TableGachaTierRate tableData, List<TableGachaTierRateGroup> rewards, bool isSpread)
    {
        (_tableData, _isSpreadGroup) = (tableData, isSpread);
        _titleText.Tier = (int)tableData.DefineTier + 1;
        Refresh();
        _totalProbabilityText.Text = (Math.Max(0, tableData.RateValue) * Percent).ToString("N4", CultureInfo.CurrentCulture) + "%";
        _toggleStatus.IsGrey = !isSpread;
        _toggleStatus.LocalTurn = isSpread ? 0f : -90f;
        _cellContainer.SetActive(isSpread);
        if (isSpread) ShowRewards(rewards, tableData.RateValue);
    }

    public override void Refresh() => _titleText.Text = _tableData is null ? "" : TableManager.Instance.TextTableData.GetTierText(_tableData.DefineTier);

    public void OnToggleSpread() => OnSpreadGroupDelegate?.Invoke(_tableData?.DefineTier ?? eDefineTier.Tier_0, !_isSpreadGroup);

    private void ShowRewards(List<TableGachaTierRateGroup> rewards, int rate)
    {
        var shown = rewards
            .Select(static row => (Row: row, Package: TableManager.Instance.Get<TablePackage>(row.PackageID))).Where(static entry => entry.Package is not null)
            .OrderBy(static entry => entry.Row.PickUpOrder == 0).ThenBy(static entry => entry.Row.PickUpOrder)
            .ThenByDescending(static entry => entry.Row.RateValue).ThenBy(static entry => entry.Row.ID).ToList();
        var total = shown.Sum(static entry => entry.Row.RateValue);
        while (_elementList.Count < shown.Count)
        {
            _elementList.Add(new SummonProbabilityCell());
            _cellContainer.Add(_elementList[^1]);
        }
        for (var i = 0; i < _elementList.Count; i++)
        {
            _elementList[i].SetActive(i < shown.Count);
            if (i < shown.Count) _elementList[i].SetData(shown[i].Package!, shown[i].Row.PickUpOrder > 0, rate * Percent * ((float)shown[i].Row.RateValue / total));
        }
    }
}

/// <summary>A thing that a summon may bring, with its chance in percent.</summary>
public sealed class SummonProbabilityCell : Control
{
    private readonly RewardCell _rewardCell = new() { FrameSize = 132f };
    private readonly Label _probabilityText = new() { Kind = TextKind.Small, Align = TextAlign.Center };
    private readonly Image _pickUpState = new("star") { Width = 44f, Height = 44f, Floats = true, Anchor = Anchor.TopRight, TakesInput = false };

    public SummonProbabilityCell() : base("Chance")
    {
        Add(new Column { Gap = 4f, Children = [_rewardCell, _probabilityText] });
        Add(_pickUpState);
    }

    public void SetData(TablePackage package, bool isFeatured, float probability, bool showName = false)
    {
        _rewardCell.SetDataWithoutCount(package.GetMetaType(0), package.GetMetaID(0), showName);
        _pickUpState.SetActive(isFeatured);
        _probabilityText.Text = probability.ToString("0.####", CultureInfo.CurrentCulture) + "%";
    }
}
