namespace Honeymoor.Game.Features.Heroes.Runes;

/// <summary>A rune in the frame of its tier.</summary>
internal static class RuneSlot
{
    /// <param name="count">How many there are; left out for one that is worn.</param>
    public static void Show(this Slot slot, TableRune? rune, string count = "")
    {
        slot.Icon = rune is null ? "plus" : Path.GetFileName(rune.RuneIcon);
        slot.Tier = rune is null ? 0 : (int)rune.RuneTier + 1;
        slot.Count = count;
    }

    /// <summary>A small place on a hero's card for the rune that they carry.</summary>
    public static Slot OnCard() => new() { Width = 56f, Anchor = Anchor.MiddleRight, Offset = new(-6f, 0f), TakesInput = false };

    /// <summary>Shows the rune that a hero carries; nothing when they have none.</summary>
    public static void ShowWorn(this Slot slot, HeroData hero)
    {
        var rune = TableManager.Instance.Get<TableRune>(hero.RuneID);
        slot.SetActive(rune is not null);
        if (rune is not null) slot.Show(rune);
    }
}
