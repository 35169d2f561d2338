/*
 * Wraps a HeroCard and keeps the hero of the last SetData, which a tap raises in an event; SetData
 * must therefore run before the first tap.
 */
namespace Honeymoor.Game.Features.Heroes.Roster;

/// <summary>A hero of the list. A tap opens their page.</summary>
public sealed class HeroListCard : Control
{
    private readonly HeroCard _card = new();
    private HeroData? _data;

    public HeroListCard() : base("Hero")
    {
        _card.Clicked += () => GameEvents.ShowHeroInformation.Raise(_data!);
        Add(_card);
    }

    public void SetData(HeroData hero, bool isInTeam)
    {
        _data = hero;
        _card.Show(hero);
        _card.IsInTeam = isInTeam;
        _card.HasDot = hero.IsUpgradable();
    }
}
