using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Modes;

/// <summary>The party of a mode, standing as in its formation. Places stay where they are, however many heroes there are.</summary>
public sealed class FormationStage : Control
{
    private const int RowLength = 3, RowCount = 5;

    private readonly FigureView[] _heroes;

    /// <param name="room">None for the usual one.</param>
    public FormationStage(Room? room = null) : base("Stage")
    {
        var (frontX, rowWay, placeWay, stagger, lastY, scale) = room ?? new Room();
        _heroes = [.. Enumerable.Range(0, RowLength * RowCount).Select(_ => new FigureView
        {
            Anchor = Anchor.At(0f, 0f), Pivot = new(0.5f, 1f), FacesRight = true, TakesInput = false, FigureScale = scale,
        })];
        Height = lastY + 40f;
        // Lower places lie over those behind them.
        for (var place = 0; place < RowLength; place++)
        {
            for (var row = 0; row < RowCount; row++)
            {
                var hero = _heroes[row * RowLength + place];
                hero.Offset = new(frontX - row * rowWay + (place == 1 ? stagger : 0f), lastY - (RowLength - 1 - place) * placeWay);
                Add(hero);
            }
        }
    }

    /// <summary>How a party stands, in canvas units.</summary>
    /// <param name="FrontX">The front row.</param>
    /// <param name="RowWay">From row to row.</param>
    /// <param name="PlaceWay">From place to place.</param>
    /// <param name="Stagger">By which the middle line stands further in front.</param>
    /// <param name="LastY">Where the line nearest to the eye stands.</param>
    public sealed record Room(
        float FrontX = 850f, float RowWay = 176f, float PlaceWay = 168f, float Stagger = 54f, float LastY = 500f, float FigureScale = 1f);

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
