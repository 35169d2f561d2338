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
}
