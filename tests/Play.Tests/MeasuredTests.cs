/*
 * Plays from just below the tenth level to the twelfth map rank and checks which events the
 * measuring services are told, and in which order. Three Measurement objects are registered under
 * three interfaces before play begins, and each writes down what it is told. The test then reaches
 * the milestones one by one (level, first hero summons, rank) and compares the lists at the end.
 */
using Honeymoor.Game.Features.Economy.Summon;
using Honeymoor.Game.Field;
using Honeymoor.Game.Service;
using Honeymoor.Game.Tests;

namespace Honeymoor.Play.Tests;

/// <summary>What services of measurement would hear, if there were any, of somebody who plays.</summary>
public sealed class MeasuredTests
{
    /// <summary>One short of the tenth level.</summary>
    private const long Experience = 118_484;

    private const long FirstSummons = 10_005;

    [Fact]
    public void Each_milestone_is_counted_when_it_is_reached()
    {
        var (first, second, analytics) = (new Measurement(), new Measurement(), new Measurement());
        // Level and rank both start just short of a milestone, so that play itself crosses them:
        // rank 11 becomes 12 with one more boss.
        using var play = Begin(
            With(Command(eAdminCommandType.IncreaseExp, Experience), Command(eAdminCommandType.FieldMapRank, 11), Command(eAdminCommandType.AllHeroLevel, 200)),
            isHunting: true, equip: runtime =>
            {
                // A recorder for each interface keeps the lists apart, so that they can be
                // compared with each other.
                runtime.Services.Add<IAttribution>(first);
                runtime.Services.Add<ISecondAttribution>(second);
                runtime.Services.Add<IAnalytics>(analytics);
            });
        play.EnterField();
        play.Until(() => first.Told.Contains("level_achieved_10"));
        Assert.Equal(10, Player.BrevansData.Level);

        play.FollowGuide(FirstSummons);
        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
        // The summon popup is opened only after dialogue and quest reward are gone from the
        // screen.
        play.Until(() => UIManager.Instance.DialogEventTID == 0 && !hud.Hub.IsPopupEnabled(HudPopup.QuestRewardPopup), 0.1f);
        hud.OpenGuideQuestShortcut(eDefineUiMoveType.SummonPopup, 102);
        var summons = hud.Hub.Get<SummonPopup>(HudPopup.SummonPopup);
        // Shows that following the guide hasn't raised the event already, so the purchase below
        // must be what raises it.
        Assert.DoesNotContain("gacha_hero_first", first.Told);
        summons.Object.Below().OfType<SummonPurchaseButton>().First(static button => button.Price is { DefineSummonType: eDefineSummonType.SummonCount_10 }).OnClickTryPurchase();
        play.Until(() => first.Told.Contains("gacha_hero_first"));
        hud.CloseAllPopup();

        WorldManager.Instance.ChangeAutoBossSummon(true, raiseEvent: true);
        GameScene.ProcessAutoBossSummon();
        play.Until(static () => Player.MapRank == 12);
        // The whole list is compared, so an event that is missing, repeated or out of order fails
        // the test.
        Assert.Equal(["init", "user Lumo", "user Lumo", "create_pid", "level_achieved_10", "gacha_hero_first", "rank_up_12"], first.Told);
        // The second service hears the same without the leading "init". Below, Except also removes
        // duplicates, which is why the analytics list goes through Distinct: "user Lumo" counts
        // once on both sides.
        Assert.Equal(first.Told[1..], second.Told);
        // The first summon is of interest to whoever brought the player, and to nobody else.
        Assert.Equal(second.Told.Except(["gacha_hero_first"]), analytics.Told.Distinct());
    }

    private static ReqAdminCommand Command(eAdminCommandType type, long number) => new() { Type = type, Variable1 = number };

    /// <summary>
    /// One list takes the calls of all interfaces, which keeps their order. Only names are written
    /// down, so the values sent along aren't tested.
    /// </summary>
    private sealed class Measurement : IAttribution, ISecondAttribution, IAnalytics
    {
        public List<string> Told { get; } = [];

        public void Init(string developerKey, string applicationID) => Told.Add("init");

        public void SetUserID(string playerID) => Told.Add($"user {playerID}");

        public void SendEvent(string name, IReadOnlyDictionary<string, string>? values) => Told.Add(name);

        public void SendEvent(string name, IReadOnlyList<string> values) => Told.Add(name);

        public void LogEvent(string name, IReadOnlyList<(string Name, string Value)> values) => Told.Add(name);
    }
}
