using Common;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Heroes.Details;
using Honeymoor.Game.Features.Heroes.Growth;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Framework;
using Honeymoor.Game.Player;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Tests.Features.Heroes;

/// <summary>A player whose heroes have grown to different heights.</summary>
internal static class GrownHeroes
{
    public const long Odo = 1102501;
    public const long Yun = 1103601;

    public static void Enter()
    {
        HuntingPlayer.Fill(rank: 34);
        var ids = HuntingPlayer.Party.Append(1101301).Append(Yun);
        DataManager.Instance.SetHeroDataList([.. ids.Select(static (id, i) => new HeroDataPacket { TID = id, Level = 42 - 5 * i, Grade = (short)(9 - i), Stack = 7 * i })]);
        DataManager.Instance.BrevansData.SetGoods(eDefineGoods.HeroExp, 1_234_567);
    }
}

public sealed class HeroListPopupSample : ScreenSample<HeroListPopup>
{
    protected override void Show(TestGame game, HeroListPopup view)
    {
        GrownHeroes.Enter();
        DataManager.Instance.ShowExistHeroOnly = false;
        view.OpenPopup();
    }
}

public sealed class HeroInformationPopupSample : ScreenSample<HeroInformationPopup>
{
    protected override void Show(TestGame game, HeroInformationPopup view)
    {
        GrownHeroes.Enter();
        view.OpenPopup();
        view.SetData(DataManager.Instance.FindHeroData(GrownHeroes.Odo));
    }
}

public sealed class HeroSkillPanelSample : ScreenSample<HeroSkillPanel>
{
    protected override HeroSkillPanel Place(Control canvas)
    {
        var view = new HeroSkillPanel();
        canvas.Add(new Plate("sheet") { Width = 1032f, Height = 450f, Padding = 38f, Anchor = Anchor.Center, Children = [view.AsControl()] });
        return view;
    }

    protected override void Show(TestGame game, HeroSkillPanel view) => view.SetData(TableManager.Instance.Get<TableCharacter>(GrownHeroes.Odo)!);
}

public sealed class SkillTooltipSample : ScreenSample<SkillTooltip>
{
    protected override void Show(TestGame game, SkillTooltip view)
    {
        view.SetData(TableManager.Instance.Rows<TableSkill>().Where(static skill => skill.StateName.Length > 0).MaxBy(static skill => Texts.Find(skill.SkillDescTID).Length));
        var place = new Control { Anchor = Anchor.Center, Width = 100f, Height = 100f };
        view.Control.ParentControl!.Add(place);
        view.Open(place);
    }
}

public sealed class HeroIllustPopupSample : ScreenSample<HeroIllustPopup>
{
    protected override void Show(TestGame game, HeroIllustPopup view)
    {
        view.SetData(GrownHeroes.Yun);
        view.OpenPopup();
    }
}

public sealed class HeroUpgradeResultPopupSample : ScreenSample<HeroUpgradeResultPopup>
{
    protected override void Show(TestGame game, HeroUpgradeResultPopup view)
    {
        GrownHeroes.Enter();
        view.SetData(GrownHeroes.Odo);
        view.OpenPopup();
    }
}

public sealed class HeroUpgradeListPopupSample : ScreenSample<HeroUpgradeListPopup>
{
    protected override void Show(TestGame game, HeroUpgradeListPopup view)
    {
        GrownHeroes.Enter();
        view.SetData(DataManager.Instance.HeroDataList.Select(static hero => hero.TID));
        view.OpenPopup();
    }
}

public sealed class HeroLevelResetPopupSample : ScreenSample<HeroLevelResetPopup>
{
    protected override void Show(TestGame game, HeroLevelResetPopup view)
    {
        GrownHeroes.Enter();
        view.SetData(GrownHeroes.Odo);
        view.OpenPopup();
    }
}

public sealed class HeroPopupSample : ScreenSample<HeroPopup>
{
    protected override void Show(TestGame game, HeroPopup view)
    {
        GrownHeroes.Enter();
        view.SetPopupEnabled(true, DataManager.Instance.FindHeroData(GrownHeroes.Odo));
    }
}

public sealed class HeroRevivePopupSample : ScreenSample<HeroRevivePopup>
{
    protected override void Show(TestGame game, HeroRevivePopup view)
    {
        GrownHeroes.Enter();
        view.SetPopupEnabled(true, DataManager.Instance.FindHeroData(GrownHeroes.Odo));
    }
}
