/*
 * Shows one banner with its name, summon level, progress to the next level, two purchase buttons
 * and two buttons that ask for more information. SetData stores the banner, or null for an empty
 * place, and Refresh reads the level data afresh, so it can be called whenever progress changes.
 * The information buttons don't open anything themselves: they raise a game event with the
 * banner's ID.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>A banner with its summon level and its prices. The one in the middle stands out.</summary>
public sealed class SummonCategoryCellView : ListCell
{
    private const float UnselectedOpacity = 0.3f;

    private readonly Label _nameText = new() { Size = 34f, Align = TextAlign.Center };
    private readonly Label _summonLevel = new() { Size = 28f, Color = "butter", Align = TextAlign.Center };
    private readonly Gauge _summonExpGauge = new("exp") { Height = 28f };
    private readonly SummonPurchaseButton[] _purchaseButtons = [new(eDefineSummonType.SummonCount_1), new(eDefineSummonType.SummonCount_10)];
    /// <summary>
    /// Holds all that is visible, so an empty place can hide it while the cell itself goes on
    /// taking up room in the list.
    /// </summary>
    private readonly Plate _container;
    private TableGacha? _gachaTable;

    private SummonCategoryCellView()
    {
        _container = new Plate("plate.raised")
        {
            Padding = new Edges(20f),
            Children =
            [
                new Column
                {
                    Gap = 14f,
                    Children =
                    [
                        _nameText, _summonLevel, _summonExpGauge, .. _purchaseButtons,
                        new Row
                        {
                            Gap = 20f, Gather = 0.5f,
                            Children =
                            [
                                new RoundButton("gift") { OnClick = () => Ask(GameEvents.ShowSummonLevelInformation) },
                                new RoundButton("info") { OnClick = () => Ask(GameEvents.ShowSummonProbability) },
                            ],
                        },
                    ],
                },
            ],
        };
        new Control { Children = [_container] }.AddComponent(this);
    }

    /// <summary>
    /// The only way to make these cells, as the constructor is private; the list takes its cells
    /// through it.
    /// </summary>
    public static CellTemplate Template { get; } = new(static () => new SummonCategoryCellView().Control);

    /// <param name="gachaTable">None for the places at the ends.</param>
    public void SetData(TableGacha? gachaTable)
    {
        _gachaTable = gachaTable;
        // Set on every call, because a cell that stood for an empty place may be given a banner
        // next.
        _container.SetActive(gachaTable is not null);
        Refresh();
    }

    public void SetSelected(bool isSelected) => _container.Opacity = isSelected ? 1f : UnselectedOpacity;

    public override void Refresh()
    {
        if (_gachaTable is not { } row) return;
        var line = DataManager.Instance.GetGachaTypeData(row.DefineGachaType);
        // Without data for this type the cell shows level 1 and 0/0. The needed count is also 0
        // where the level has no row of its own.
        var (exp, needed) = (line?.Exp ?? 0, line?.LevelTableData?.LevelUpGachaCount ?? 0);
        _nameText.Text = Texts.Find(row.GachaName);
        _summonLevel.Text = Texts.Format("UI_Common_Text_1", line?.Level ?? 1);
        _summonExpGauge.Text = $"{exp}/{needed}";
        // 30 of 120 fills a quarter. With nothing needed the bar is full, which also avoids
        // dividing by zero.
        _summonExpGauge.Value = needed == 0 ? 1f : (float)exp / needed;
        foreach (var button in _purchaseButtons) button.SetData(row.ID, inactiveWhenPriceCondition: false);
    }

    private void Ask(GameEvent<long> what)
    {
        // An empty place has no ID to send.
        if (_gachaTable is not null) what.Raise(_gachaTable.ID);
    }
}
