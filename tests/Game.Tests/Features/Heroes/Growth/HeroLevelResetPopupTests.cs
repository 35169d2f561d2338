/*
 * Checks that resetting a hero's level promises back the experience spent on it, by adding up the
 * level table and looking for the sum among the popup's labels.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Heroes.Growth;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.Features.Heroes.Growth;

public sealed class HeroLevelResetPopupTests
{
    [Fact]
    public void All_experience_comes_back()
    {
        const long bram = 1100601;
        using var game = new TestGame().WithTables();
        DataManager.Instance.SetHeroDataList([new HeroDataPacket { TID = bram, Level = 60 }]);
        var popup = new HeroLevelResetPopup();
        game.Host.Scene.Add(popup.AsControl());
        popup.SetData(bram);

        var tiers = TableManager.Instance.Group<HeroTierDataGroup>()!;
        // A hero at level 60 has paid for the steps from levels 1 to 59, so the cost at 60 is left
        // out.
        var spent = Enumerable.Range(1, 59).Sum(level => tiers.FindTable(popup.HeroData!.CharacterTable!.Tier, level)!.HeroExpCost);
        // Guards against a sum so small that some other label might match it.
        Assert.True(spent > 1000);
        Assert.Contains(spent.ToString("N0", Texts.Culture), Shown(popup.Control));
    }

    private static IEnumerable<string> Shown(Control control) =>
        control.Children.OfType<Control>().SelectMany(Shown).Concat(control is Label label ? [label.Text] : []);
}
