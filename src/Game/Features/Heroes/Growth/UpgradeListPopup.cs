using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Heroes.Growth;

/// <summary>All who have reached a new grade at once. It closes by itself.</summary>
public abstract class UpgradeListPopup : BasePopup
{
    private const int DataCountPerCell = 6;
    private const float CardWidth = 134f;

    private readonly Grid _cards = new() { Columns = DataCountPerCell, ColumnGap = 10f, RowGap = 12f, Anchor = Anchor.TopCenter, Margin = new Edges(0f, 12f) };

    protected UpgradeListPopup()
    {
        nameTID = "UI_HeroUpgrade_Title";
    }

    protected void ShowCards<T>(IEnumerable<T> grown, Action<HeroCard, T> fill)
    {
        foreach (var card in _cards.Children.ToArray()) card.Destroy();
        var count = 0;
        foreach (var one in grown)
        {
            var card = new HeroCard { TakesInput = false };
            fill(card, one);
            _cards.Add(card);
            count++;
        }
        // Cards of the last time may still be on their way out, so the children don't tell.
        _cards.Columns = Math.Clamp(count, 1, DataCountPerCell);
        _cards.Width = _cards.Columns * (CardWidth + _cards.ColumnGap) - _cards.ColumnGap;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(this.CloseLater());
    }

    protected override Control CreateLayout() =>
        Wire(new Dialog { Content = [new ScrollView("Grown") { Grow = 1f, Content = new Control { Children = [_cards] } }] });
}
