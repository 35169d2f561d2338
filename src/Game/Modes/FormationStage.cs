using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Modes;

/// <summary>The party of a mode, standing as in its formation. Places stay where they are, however many heroes there are.</summary>
public sealed class FormationStage : Control
{
    private const int RowLength = 3, RowCount = 5;

    /// <summary>Canvas units from row to row, from place to place, and by which the middle line stands further in front.</summary>
    private const float RowWay = 176f, PlaceWay = 168f, Stagger = 54f, FrontX = 850f, LastY = 500f;

    private readonly FigureView[] _heroes = [.. Enumerable.Range(0, RowLength * RowCount).Select(static _ => new FigureView
    {
        Anchor = Anchor.At(0f, 0f), Pivot = new(0.5f, 1f), FacesRight = true, TakesInput = false,
    })];

    public FormationStage() : base("Stage")
    {
        Height = LastY + 40f;
        // Lower places lie over those behind them.
        for (var place = 0; place < RowLength; place++)
        {
            for (var row = 0; row < RowCount; row++)
            {
                var hero = _heroes[row * RowLength + place];
                hero.Offset = new(FrontX - row * RowWay + (place == 1 ? Stagger : 0f), LastY - (RowLength - 1 - place) * PlaceWay);
                Add(hero);
            }
        }
    }

    public void Show(FormationData formation, bool isNew)
    {
        foreach (var hero in _heroes) hero.SetActive(false);
        foreach (var (id, slot) in formation.HeroDict)
        {
            if (slot < 0 || slot >= _heroes.Length || DataManager.Instance.FindHeroData(id) is not { CharacterTable: { } row } data) continue;
            var hero = _heroes[slot];
            hero.SetActive(true);
            (hero.Id, hero.Skin) = HeroCards.FigureOf(data, row);
            if (isNew) hero.PlayOnce("Appear");
        }
    }
}
