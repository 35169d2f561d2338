/*
 * Sets up a player with grown heroes and shows the hero screens for them: list, details, skills,
 * pictures, upgrades, level reset and revival. GrownHeroes.Enter fills the shared DataManager and
 * also serves the samples and tests of other hero screens, so a change to it shows there too. The
 * views here look up Odo or Yun in that data or in the tables.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Heroes.Details;
using Honeymoor.Game.Features.Heroes.Growth;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Heroes;

/// <summary>A player whose heroes have grown to different heights.</summary>
internal static class GrownHeroes
{
    public const long Odo = 1102501;
    public const long Yun = 1103601;

    public static void Enter()
    {
        HuntingPlayer.Fill(rank: 34);
        // Yun is added because the illustration sample shows them.
        var ids = HuntingPlayer.Party.Append(1101301).Append(Yun);
        // Heroes fall off along the list: the first has level 42, grade 9 and stack 0, the second
        // 37, 8 and 7. The list must stay below ten heroes, as the tenth would get level -3.
        DataManager.Instance.SetHeroDataList(
            [.. ids.Select(static (id, i) => new HeroDataPacket { TID = id, Level = 42 - 5 * i, Grade = (short)(9 - i), Stack = 7 * i })]);
        DataManager.Instance.BrevansData.SetGoods(eDefineGoods.HeroExp, 1_234_567);
    }
}

public sealed class HeroScreenSamples : ScreenSamples
{
    public HeroScreenSamples() : base(GrownHeroes.Enter)
    {
        Add<HeroListPopup>(view =>
        {
            // Set before opening, so that the list is built with heroes the player does not own as
            // well.
            DataManager.Instance.ShowExistHeroOnly = false;
            view.OpenPopup();
        });
        Add<HeroInformationPopup>(view =>
        {
            view.OpenPopup();
            view.SetData(DataManager.Instance.FindHeroData(GrownHeroes.Odo));
        });
        // The panel is no popup and brings no frame of its own, so a plate of fixed size holds it
        // in the middle.
        Add(canvas =>
        {
            var view = new HeroSkillPanel();
            canvas.Add(new Plate("sheet") { Width = 1032f, Height = 450f, Padding = 38f, Anchor = Anchor.Center, Children = [view.AsControl()] });
            return view;
        }, view => view.SetData(TableManager.Instance.Get<TableCharacter>(GrownHeroes.Odo)!));
        Add<SkillTooltip>(view =>
        {
            // Takes the skill with the longest description among those with a state name, the
            // hardest one to fit into the tooltip.
            view.SetData(TableManager.Instance.Rows<TableSkill>().Where(static skill => skill.StateName.Length > 0)
                .MaxBy(static skill => Texts.Find(skill.SkillDescTID).Length));
            // The tooltip opens at a control, so an empty one is put beside it in the same parent
            // first.
            var place = new Control { Anchor = Anchor.Center, Width = 100f, Height = 100f };
            view.Control.ParentControl!.Add(place);
            view.Open(place);
        });
        Add<HeroIllustPopup>(view =>
        {
            view.SetData(GrownHeroes.Yun);
            view.OpenPopup();
        });
        Add<HeroUpgradeResultPopup>(view =>
        {
            view.SetData(GrownHeroes.Odo);
            view.OpenPopup();
        });
        Add<HeroUpgradeListPopup>(view =>
        {
            view.SetData(DataManager.Instance.HeroDataList.Select(static hero => hero.TID));
            view.OpenPopup();
        });
        Add<HeroLevelResetPopup>(view =>
        {
            view.SetData(GrownHeroes.Odo);
            view.OpenPopup();
        });
        Add<HeroPopup>(view => view.SetPopupEnabled(true, DataManager.Instance.FindHeroData(GrownHeroes.Odo)));
        Add<HeroRevivePopup>(view => view.SetPopupEnabled(true, DataManager.Instance.FindHeroData(GrownHeroes.Odo)));
    }
}
