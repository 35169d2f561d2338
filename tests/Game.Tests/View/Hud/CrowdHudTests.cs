using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.View.Hud;
using Orv;

namespace Honeymoor.Game.Tests.View.Hud;

public sealed class CrowdHudTests
{
    private static FieldGame Watch()
    {
        var field = new FieldGame(rank: 5);
        // What is offered on a new day hides the field.
        field.Run(2f);
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.CloseAllPopup();
        field.Run(1f);
        field.Game.Host.TakePicture().Dispose();
        Assert.Equal(0, field.Game.Runtime.CountHiddenParts());
        return field;
    }

    /// <summary>A hidden window is never drawn, perhaps for a whole night.</summary>
    [Fact]
    public void Numbers_that_nobody_sees_do_not_pile_up()
    {
        using var field = Watch();
        field.Run(5f, draw: true);
        field.Run(10f);
        var waiting = CrowdHud.Current!.Waiting;
        field.Run(30f);
        Assert.InRange(CrowdHud.Current.Waiting, 0, waiting);
    }

    /// <summary>A number that nobody is there for waits.</summary>
    [Fact]
    public void Nothing_shows_of_those_who_have_not_come_yet_or_have_gone()
    {
        using var field = Watch();
        var (hud, hero) = (CrowdHud.Current!, FieldGame.Characters.MyLeader!);
        hero.ResetSkeleton();
        field.Game.Host.TakePicture().Dispose();
        hud.Say(hero.SimulationCharacter!.Serial, DamageType.Heal, 5f, lane: 0, right: true, isLethal: false);
        field.Game.Host.TakePicture().Dispose();
        Assert.Equal(1, hud.Waiting);
        hero.PlaySkeletonAnimation(CharacterActionType.Appear);
        field.Game.Host.TakePicture().Dispose();
        Assert.Equal(1, hud.Waiting);
        hero.SetAnimationPlayTime(hero.GetCurrentAnimationTotalPlayTime() / 2f);
        field.Game.Host.TakePicture().Dispose();
        Assert.Equal(0, hud.Waiting);

        hud.Say(serial: -1, DamageType.Heal, 5f, lane: 0, right: true, isLethal: false);
        Assert.Equal(1, hud.Waiting);
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdate);
        Assert.Equal(0, hud.Waiting);
    }
}
