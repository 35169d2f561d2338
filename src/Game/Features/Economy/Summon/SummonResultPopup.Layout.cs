/*
 * Builds the page of a summon's result and deals the draws to its cards. CreateLayout sets one
 * large card above a grid and, below them, an end area that holds the button to open all, the
 * auto-summon notice and the closing controls. SetCards sorts the draws from worst to best, sizes
 * the grid for their number, and fills _itemList so that index, draw and card agree. The cards are
 * made once and used again for each result.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Summon;

public sealed partial class SummonResultPopup
{
    /// <summary>A result of more cards than this has smaller ones.</summary>
    private const int FewCards = 11;
    private const int MostCards = 30;
    private const int TierCount = 6;
    private const float GridWidth = 1032f;

    private readonly SummonResultItem _best = new() { Anchor = Anchor.Center };
    /// <summary>
    /// One fewer than MostCards, as _best takes the remaining draw.
    /// </summary>
    private readonly SummonResultItem[] _others = [.. Enumerable.Range(1, MostCards - 1).Select(static _ => new SummonResultItem())];
    private readonly TierLabel _tierLabel = new() { Anchor = Anchor.Center };
    private readonly Grid _grid = new("Cards") { Width = GridWidth, Anchor = Anchor.Center };

    /// <summary>The place below the cards.</summary>
    private readonly Control _end = new() { Height = 480f };
    private readonly Button _allCardOpenButton = new(kind: ButtonKind.Special) { Anchor = Anchor.BottomCenter, Width = 420f, Height = 126f };
    private readonly Column _autoSummonProgressContainer = new() { Anchor = Anchor.Bottom, Gap = 20f, ChildAnchor = Anchor.Center };
    private readonly Column _resultContainer = new("End") { Anchor = Anchor.Bottom, Gap = 22f };
    private readonly Toggle _autoSummonButton = new();
    private readonly Label[] _tierCounts = [.. Enumerable.Range(0, TierCount).Select(static _ => new Label { Size = 30f })];
    private readonly SummonMileageGauge _mileage = new();
    private readonly Row _tierRow = new() { Gap = 34f, Gather = 0.5f, ChildAnchor = Anchor.Middle };
    private readonly SummonPurchaseButton[] _purchaseButtons = [new(eDefineSummonType.SummonCount_10), new(eDefineSummonType.SummonCount_30)];

    protected override Control CreateLayout()
    {
        var title = new Label { Kind = TextKind.Ribbon, Align = TextAlign.Center, Outline = 5f, Color = "white" };
        nameText = title;
        foreach (var card in _others) _grid.Add(card);
        FillEnd();
        return new Control
        {
            Children =
            [
                new Plate("page.summon"),
                new TapArea(OnClickSkip),
                new SafeArea
                {
                    Children =
                    [
                        new Column
                        {
                            Padding = new Edges(24f, 30f, 24f, 30f), Gap = 24f,
                            Children =
                            [
                                new Ribbon(title) { Anchor = Anchor.Center }, new Control { Grow = 1f }, _best, _tierLabel, _grid, new Control { Grow = 1f },
                                _end,
                            ],
                        },
                    ],
                },
            ],
        };
    }

    private void FillEnd()
    {
        Localized("UI_SummonResult_OpenAll", _allCardOpenButton);
        _allCardOpenButton.Clicked += OnClickOpenAllCard;
        _autoSummonButton.Changed += _ => OnToggleAutoSummon();
        _autoSummonProgressContainer.Add(Text("UI_SummonResult_AutoRuns"));
        _autoSummonProgressContainer.Add(Button("UI_SummonResult_Stop", OnClickCancelAutoSummon, ButtonKind.Danger));
        _autoSummonProgressContainer.SetActive(false);
        // From the best tier down. The label pictures count from 1 and the array from 0, hence the
        // difference of one.
        for (var tier = TierCount; tier > 0; tier--)
        {
            _tierRow.Add(new Row
            {
                Gap = 10f, ChildAnchor = Anchor.Middle,
                Children = [new Plate($"label.{tier}") { Width = 40f, Height = 40f, Corner = 14f }, _tierCounts[tier - 1]],
            });
        }
        _resultContainer.Add(new Plate("plate.plum")
        {
            Corner = 30f, Height = 72f, Anchor = Anchor.Center, Padding = new Edges(40f, 0f), Children = [_tierRow],
        });
        _mileage.TakesInput = false;
        _resultContainer.Add(_mileage);
        _resultContainer.Add(new Row { Gap = 14f, Even = true, Children = [.. _again.RequireGoodsList.Select(static goods => goods.AsControl())] });
        _resultContainer.Add(new Row { Gap = 14f, Gather = 0.5f, ChildAnchor = Anchor.Middle, Children = [Text("UI_SummonResult_Auto"), _autoSummonButton] });
        _resultContainer.Add(new Row
        {
            Gap = 18f, Even = true, Height = 126f,
            Children = [Button("UI_SummonResult_Done", OnClickClose, ButtonKind.Plain), .. _purchaseButtons],
        });
        // Hidden at first, like the auto-summon notice. Both share the fixed height of _end with
        // the button, so the cards above don't move when one gives way to another.
        _resultContainer.SetActive(false);
        _end.Add(_allCardOpenButton);
        _end.Add(_autoSummonProgressContainer);
        _end.Add(_resultContainer);
    }

    /// <summary>A row that isn't full stands in the middle.</summary>
    private void CentreLastRow(int cards)
    {
        // Seven cards in five columns leave two in the last row; with a step of 208 they shift by
        // 3 × 208 / 2 = 312. A full row gives 0, and no draws at all give -1, so neither shifts.
        var inLastRow = cards % _grid.Columns;
        var step = (GridWidth + _grid.ColumnGap) / _grid.Columns;
        // Goes through all cards, also unused ones, to clear the offsets of an earlier result.
        for (var i = 0; i < _others.Length; i++)
            _others[i].Offset = new(inLastRow > 0 && i >= cards - inLastRow ? (_grid.Columns - inLastRow) * step / 2f : 0f, 0f);
    }

    /// <summary>Gives each draw a card: the best one the large card, the others places by their worth.</summary>
    private void SetCards(IReadOnlyList<List<RewardResultPacket.Reward>> packs)
    {
        // Worst tier first and, within a tier, new ones after known ones, so the last draw is the
        // best. Taking from the end drops the least of them when there are more than 30. Empty
        // packs go first, since the sorting reads entry 0.
        var draws = packs.Where(static pack => pack.Count > 0).OrderBy(static pack => SummonRules.TierOf(pack[0])).ThenBy(static pack => pack[0].IsNew)
            .Take(^MostCards..).ToList();
        _random ??= new Random((int)Runtime.Clock.Frame);
        var areMany = draws.Count > FewCards;
        // Five columns make cards 200 wide, enough for all their letters; eight make them 123.75
        // wide, which the cards treat as small.
        _grid.Columns = areMany ? 8 : 5;
        (_grid.ColumnGap, _grid.RowGap) = areMany ? (6f, 10f) : (8f, 38f);
        // Needs the columns and the gap set above. The count leaves out the large card.
        CentreLastRow(draws.Count - 1);
        _best.Width = areMany ? 290f : draws.Count > 1 ? 340f : 480f;
        _best.Reset();
        _itemList.Clear();
        // Runs backwards so that the weakest draw lands last in the grid and the second best
        // first. With three draws, _others[1], _others[0] and _best get draws 0, 1 and 2.
        for (var i = _others.Length - 1; i >= 0; i--)
        {
            _others[i].Reset();
            _others[i].SetActive(i < draws.Count - 1);
            if (i < draws.Count - 1) _itemList.Add(_others[i]);
        }
        // Appended last to receive the best draw. Without draws it stays out, and the list is as
        // long as draws in either case.
        if (draws.Count > 0) _itemList.Add(_best);
        for (var i = 0; i < draws.Count; i++)
        {
            _itemList[i].SetData(draws[i][0], i, _random, OnCardFoldComplete, OnTryCardOpen);
            // The second entry of a pack is the extra; null when the pack has just one.
            _itemList[i].SetExtraData(draws[i].ElementAtOrDefault(1));
        }
        _tierLabel.ShowTier((int)_best.Tier);
        // Counts the draws that got a card, not the ones cut off above.
        CountTiers(draws);
    }

    private void CountTiers(List<List<RewardResultPacket.Reward>> draws)
    {
        for (var tier = 0; tier < TierCount; tier++)
        {
            var count = draws.Count(draw => (int)SummonRules.TierOf(draw[0]) == tier);
            _tierCounts[tier].Text = $"×{count}";
            // The parent is the small row with the tier's picture, so picture and number vanish
            // together when the count is 0.
            _tierCounts[tier].ParentControl!.SetActive(count > 0);
        }
    }
}
