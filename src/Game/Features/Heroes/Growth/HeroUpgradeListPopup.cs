using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Player;

namespace Honeymoor.Game.Features.Heroes.Growth;

/// <summary>All heroes that have reached a new grade at once, the best first. It closes by itself.</summary>
public sealed class HeroUpgradeListPopup : BasePopup
{
    private const int DataCountPerCell = 6;
    private const float CardWidth = 134f;

    private readonly Grid _cards = new() { Columns = DataCountPerCell, ColumnGap = 10f, RowGap = 12f, Anchor = Anchor.TopCenter, Margin = new Edges(0f, 12f) };

    public HeroUpgradeListPopup()
    {
        nameTID = "UI_HeroUpgrade_Title";
    }

    public void SetData(IEnumerable<long> tIDs)
    {
        foreach (var card in _cards.Children.ToArray()) card.Destroy();
        var heroes = tIDs.Select(DataManager.Instance.FindHeroData).OfType<HeroData>()
            .OrderByDescending(static hero => hero.CharacterTable?.Tier).ThenByDescending(static hero => hero.Grade).ThenByDescending(static hero => hero.Level).ThenBy(static hero => hero.TID);
        foreach (var hero in heroes)
        {
            var card = new HeroCard { TakesInput = false };
            card.Show(hero);
            _cards.Add(card);
        }
        _cards.Columns = Math.Clamp(_cards.Children.Count, 1, DataCountPerCell);
        _cards.Width = _cards.Columns * (CardWidth + _cards.ColumnGap) - _cards.ColumnGap;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(this.CloseLater());
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [new ScrollView("Heroes") { Grow = 1f, Content = new Control { Children = [_cards] } }] });
}
