/*
 * Gives screen samples of the party popups, of the party panel and of a full list of stats.
 * GrownHeroes.Enter prepares the player, whose hero Odo is shown in the first three. The two views
 * that are no popups are placed on a plate by their own function and filled in a second step, once
 * they are on the canvas.
 */
using Honeymoor.Game.Features.Heroes.Details;
using Honeymoor.Game.Features.Heroes.Party;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Heroes;

public sealed class PartySamples : ScreenSamples
{
    public PartySamples() : base(GrownHeroes.Enter)
    {
        Add<PartyDetailPopup>(view =>
        {
            // Level and grade are not looked up but handed over, here 42 and 6, so this view needs
            // a table row and no hero of the player.
            view.SetData(TableManager.Instance.Get<TableCharacter>(GrownHeroes.Odo), 42, 6);
            view.OpenPopup();
        });
        Add<PartyPopup>(view =>
        {
            view.OpenPopup();
            view.ShowHero(DataManager.Instance.FindHeroData(GrownHeroes.Odo)!);
        });
        Add(canvas =>
        {
            var view = new PartyInfoPanel();
            canvas.Add(new Engine.Ui.Plate("sheet") { Width = 1032f, Padding = 40f, Anchor = Engine.Ui.Anchor.Center, Children = [view.AsControl()] });
            return view;
        }, view => view.SetData(DataManager.Instance.FindHeroData(GrownHeroes.Odo)!));
        // As beside a fight in which much helps.
        Add(canvas =>
        {
            // The values are ready texts, so no hero or level has to be set, and ReloadData is
            // enough to show them. Long numbers and percentages stand side by side to try the
            // width of the columns.
            var view = new HeroStatScroller
            {
                OverrideStatList = new Dictionary<eDefineStatType, string>
                {
                    [eDefineStatType.Attack] = Grown("63690", "36300"),
                    [eDefineStatType.Health] = Grown("1922120", "1093620"),
                    [eDefineStatType.Defense] = Grown("73710", "40580"),
                    [eDefineStatType.AttackSpeed] = Grown("133", "33"),
                    [eDefineStatType.CriticalRate] = Grown("18.35%", "13.35%"),
                    [eDefineStatType.CriticalFactor] = Grown("188.75%", "38.75%"),
                    [eDefineStatType.Hit] = Grown("120", "20"),
                    [eDefineStatType.Dodge] = Grown("115", "20"),
                    [eDefineStatType.HealthRegen] = Grown("9480", "4860"),
                    [eDefineStatType.MoveSpeed] = Grown("24", "4"),
                },
            };
            canvas.Add(new Engine.Ui.Plate("sheet") { Width = 1032f, Height = 424f, Padding = new Engine.Ui.Edges(30f, 26f), Anchor = Engine.Ui.Anchor.Center, Children = [view.AsControl()] });
            return view;
        }, static view => view.ReloadData());

        // Puts the difference in colour behind the value: 133 and 33 read as 133(+33). Nothing is
        // added up, so the value must already hold the difference.
        static string Grown(string value, string difference) => $"{value}<color=#cfff71>(+{difference})</color>";
    }
}
