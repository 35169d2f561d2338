using System.Text.Json;
using Honeymoor.Game.Features.Economy.Shows;
using Honeymoor.Game.Field;
using Honeymoor.Server.Platform;
using Korvath.Service;

namespace Honeymoor.Play.Tests;

/// <summary>What the publisher hears of a game that is played.</summary>
public sealed class HeardTests
{
    private static readonly string[] BossKeys =
    [
        "ServerGroup", "MapTID", "Rank", "BrevansLv", "Deck", "StageResult", "CombatPower", "InfluenceTID", "Attack", "Defense", "Health", "TopMapRank",
    ];

    [Fact]
    public void Lost_fights_and_shows_are_told_as_they_happen()
    {
        using var play = Play.Begin(isHunting: true);
        var logs = Listen(play);
        WorldManager.Instance.BossRemainTimerEnabled = true;
        play.Game.Runtime.ReportLostBoss(FightEnd.TimeOut);
        var boss = Wait(play, logs, 3, 13);
        Assert.Equal(BossKeys, boss.EnumerateObject().Select(static member => member.Name));
        Assert.Equal((Play.Player.MapID, 3), (boss.GetProperty("MapTID").GetInt64(), boss.GetProperty("StageResult").GetInt32()));
        var hero = JsonDocument.Parse(boss.GetProperty("Deck").GetString()!).RootElement.GetProperty("Heroes")[0];
        Assert.Equal(
            ["HeroTID", "Slot", "Level", "Grade", "RuneTID", "CostumeTID", "StatusDeltas"], hero.EnumerateObject().Select(static member => member.Name));

        List<string> told = [];
        AdManager.Instance.ShowRewardVideo(_ => told.Add("first"), null, 7, 1, "Kitchen");
        Assert.True(WorldManager.Instance.Pause);
        Screen.Find<PuppetShowPopup>()!.OnClickClose();
        play.Until(static () => !WorldManager.Instance.Pause);
        AdManager.Instance.ShowRewardVideo(
            _ =>
            {
                told.Add("second");
                AdManager.Instance.ShowRewardVideo(_ => told.Add("third"), null, 7, 3, "Kitchen");
            },
            null, 7, 2, "Kitchen");
        play.Until(() => told.Count == 1);
        Assert.True(WorldManager.Instance.Pause);
        play.Until(() => told.Count == 2);
        Assert.Equal(["second", "third"], told);
        Assert.False(WorldManager.Instance.Pause);
        Wait(play, logs, 12, 2);
        play.Until(() => Of(logs, 12, 1).Count(static log => log.GetProperty("AdEventName").GetString() == "RewardedVideoAdRewardedEvent") == 2);
    }

    /// <summary>Begins the service beside the game, asking the platform within the program.</summary>
    private static LogRoute Listen(Play play)
    {
        var runtime = play.Game.Runtime;
        var platform = play.Server.Server.Platform;
        if (runtime.Services.Find<ServiceHost>() is null)
        {
            const string host = "https://platform.invalid";
            runtime.Services.Add(new ServiceSettings
            {
                Hosts = new Dictionary<string, string> { ["alpha"] = host, ["dev"] = host, ["real"] = host }, Handler = new PlatformHandler(platform),
            });
            ServiceHost.Begin(runtime);
        }
        var isStarted = false;
        ServiceFactory.GetService().Initialize(_ => isStarted = true);
        play.Until(() => isStarted);
        return platform.Logs;
    }

    private static JsonElement Wait(Play play, LogRoute logs, int logID, int detailID)
    {
        play.Until(() => Of(logs, logID, detailID).Any());
        return Of(logs, logID, detailID).First();
    }

    private static IEnumerable<JsonElement> Of(LogRoute logs, int logID, int detailID) => logs.Records
        .Where(log => log.GetProperty("I_LogId").GetInt32() == logID && log.GetProperty("I_LogDetailId").GetInt32() == detailID)
        .Select(static log => log.GetProperty("I_LogDes"));
}
