namespace Honeymoor.Game.Features.Heroes.Pets;

/// <summary>How pets appear wherever they are shown.</summary>
public static class PetCards
{
    /// <summary>Pets are lower than heroes.</summary>
    private const float Lift = 46f;

    /// <summary>Fills a card. A pet whom the player doesn't have is a dark shape with a name.</summary>
    public static void Show(this HeroCard card, PetData pet)
    {
        if (pet.Table is not { } row) return;
        (card.FigureId, card.Skin) = FigureOf(pet);
        card.Lift = Lift;
        card.Tier = (int)row.Tier + 1;
        card.Title = Texts.Find(row.PetName ?? "");
        card.IsUnknown = pet.Level == 0;
        card.Level = Texts.Format("UI_Common_Text_1", pet.Level);
        card.Stars = pet.Grade;
    }

    public static (string Id, string Skin) FigureOf(PetData pet) => GameAssets.FigureIn(pet.Table?.Template ?? "");
}
