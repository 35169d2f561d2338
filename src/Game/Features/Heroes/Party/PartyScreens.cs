using Honeymoor.Game.Hud;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.Features.Heroes.Party;

/// <summary>What a tap on somebody who fights opens.</summary>
internal static class PartyScreens
{
    /// <summary>The fighter itself, whose record replays know; beside <see cref="GameEvents.OpenPartyDetailPopup"/>.</summary>
    public static readonly GameEvent<Orv.Character> OpenFighter = new(EventType.OpenPartyDetailPopup);

    public static void JoinFight(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.PartyDetailPopup, static () => new PartyDetailPopup());
        hud.On(EventType.OpenPartyDetailPopup, data =>
        {
            // Replays know the fighter, the party's row only whose record it shows.
            if (!OpenFighter.TryRead(data, out var fighter)) fighter = CharacterManager.Instance.FindMyHero(GameEvents.OpenPartyDetailPopup.Read(data).TID);
            if (fighter is not null) hud.Hub.Get<PartyDetailPopup>(HudPopup.PartyDetailPopup).Toggle(fighter);
        });
    }

    /// <summary>Heroes grow on the field only.</summary>
    public static void JoinField(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.PartyPopup, static () => new PartyPopup());
        hud.On(GameEvents.PartyInfoPanel, hero =>
        {
            if (!hud.Hub.IsPopupEnabled(HudPopup.PartyPopup)) hud.Hub.OpenPopup(HudPopup.PartyPopup);
            hud.Hub.Get<PartyPopup>(HudPopup.PartyPopup).ShowHero(hero);
        });
    }
}
