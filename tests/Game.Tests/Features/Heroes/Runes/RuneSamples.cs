/*
 * Provides the rune screens as samples, together with the player they need. RuneOwner.Enter starts
 * from GrownHeroes and then sets heroes and runes in the shared DataManager; RunePopupTests uses
 * it too, with a chosen number of heroes. The steps in RuneSamples pick runes by their place in
 * the inventory and so depend on the seven handed out here.
 */
using Honeymoor.Game.Features.Heroes.Runes;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Heroes.Runes;

/// <summary>A player who has every hero, and most of the runes.</summary>
internal static class RuneOwner
{
    /// <summary>
    /// The base class takes a delegate without parameters, which a method with an optional
    /// parameter couldn't serve as.
    /// </summary>
    public static void Enter() => Enter(heroes: int.MaxValue);

    public static void Enter(int heroes)
    {
        GrownHeroes.Enter();
        var player = DataManager.Instance;
        // Levels fall from 90 and grades repeat from 0 to 9: hero 12 gets level 78 and grade 2.
        player.SetHeroDataList([.. TableManager.Instance.Rows<TableCharacter>().Where(static row => row.IsHero).Take(heroes)
            .Select(static (row, i) => new HeroDataPacket { TID = row.ID, Level = 90 - i, Grade = (short)(i % 10) })]);
        player.SetRuneDataList([.. TableManager.Instance.Rows<TableRune>().Take(7).Select(static (rune, i) => new RuneDataPacket { TID = rune.ID, Stack = i + 1 })]);
        // One rune is worn from the start. This needs both lists in place and at least one hero.
        player.HeroDataList[0].RuneID = player.RuneInventory[2].TID;
    }
}

public sealed class RuneSamples : ScreenSamples
{
    public RuneSamples() : base(RuneOwner.Enter)
    {
        Add<RunePopup>(static view =>
        {
            view.OpenPopup();
            view.OnClickRune(DataManager.Instance.RuneInventory[3]);
        });
        // Same popup and same rune, but one click further; the name tells the two samples apart.
        Add<RunePopup>("Waiting", static view =>
        {
            view.OpenPopup();
            view.OnClickRune(DataManager.Instance.RuneInventory[3]);
            view.OnClickInfo();
        });
        Add<RuneReplacePopup>(static view =>
        {
            var runes = TableManager.Instance.Rows<TableRune>().ToList();
            // The first and last rows serve as the two runes, so they differ as long as the table
            // has more than one.
            view.Open(runes[0], runes[^1]);
        });
    }
}
