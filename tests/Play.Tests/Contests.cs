using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Economy.Events;
using Honeymoor.Game.Modes;

namespace Honeymoor.Play.Tests;

/// <summary>The ways that the boss rush and the chaos ruins have in common.</summary>
internal static class Contests
{
    private static Control Canvas => UIManager.Instance.RootCanvas!;

    private static SimulationScene? Scene => Canvas.GetComponentInChildren<SimulationScene>();

    /// <summary>Somebody who has all heroes of a level and some tickets.</summary>
    public static ReqAdminCommand[] GrownUp(eDefineGoods ticket, int level) =>
    [
        new() { Type = eAdminCommandType.AllHeroes, Variable1 = 1 }, new() { Type = eAdminCommandType.AllHeroLevel, Variable1 = level },
        new() { Type = eAdminCommandType.FieldMapRank, Variable1 = 200 }, new() { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)ticket, Variable2 = 5 },
    ];

    /// <summary>Does all steps of the guide before one, and looks at the reward of each.</summary>
    public static void ComeTo(this Play play, long step)
    {
        play.FollowGuide(step);
        play.CloseWhatComes();
    }

    /// <summary>Some news open by themselves, one after the other.</summary>
    public static void CloseWhatComes(this Play play)
    {
        for (var calm = 0; calm < 30; calm++)
        {
            play.Game.Host.Run(1);
            if (Find<BasePopup>() is not { } news) continue;
            news.ClosePopup();
            calm = 0;
        }
    }

    /// <summary>Sends the finest heroes.</summary>
    public static void FormParty(this Play play, eDefinePresetType type, int size = int.MaxValue)
    {
        Player.SetFormationData(type, 0, "Clean plate club", [.. Player.HeroDataList.OrderByDescending(static hero => hero.CharacterTable!.Tier)
            .Take(Math.Min(size, Player.MaxTeamCapacity)).Select(static (hero, slot) => (hero.TID, (short)slot))]);
        var party = Player.GetFormationData(type, 0);
        Client.Owe(() => Client.ReqSavePreset(type, 0, party.Name, party.ToSlotList()));
        play.Settle();
    }

    /// <summary>From the field to a lobby: the button of the events, then the poster.</summary>
    public static void TapEvent<T>(this Play play, string poster) where T : LobbyPopup
    {
        play.Tap(FindControl<RoundButton>(Canvas, static button => button.Caption == Texts.Find("UI_Hud_Events"))!);
        play.Until(static () => Find<ContentsEventPopup>() is not null);
        play.Settle();
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(FindControl<Pressable>(Canvas, row => row.Name == "Event" && FindControl<Label>(row, label => label.Text == poster) is not null)!);
        play.Until(static () => Find<T>() is not null);
        play.Game.Host.RunSeconds(1f);
    }

    /// <summary>Starts with a button of the lobby and waits for the first blow.</summary>
    public static void TapStart(this Play play, Func<Button, bool> which)
    {
        play.Tap(FindControl<Button>(Canvas, which)!);
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
    }

    /// <summary>Skips what is left, looks at the result and goes back to the lobby.</summary>
    public static void TapToEnd<TResult, TLobby>(this Play play, Action seen) where TResult : BasePopup where TLobby : LobbyPopup
    {
        play.Tap(FindControl<Button>(Canvas, static button => button.Icon == "haste")!);
        play.Until(static () => Find<TResult>() is not null);
        play.Game.Host.RunSeconds(0.5f);
        seen();
        play.Tap(FindControl<RoundButton>(Find<TResult>()!.Control, static button => button.Icon == "x")!);
        play.Until(static () => Find<TLobby>() is not null);
        play.Game.Host.RunSeconds(1f);
    }
}
