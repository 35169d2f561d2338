using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using static Honeymoor.Play.Tests.Play;

namespace Honeymoor.Play.Tests;

/// <summary>The loop of the field with both sides: boss, victory, next rank.</summary>
public sealed class RankTests
{
    private static WorldManager World => WorldManager.Instance;

    [Fact]
    public async Task AFallenBossLeadsToTheNextRankAndTheNextBoss()
    {
        await using var play = await BeginWithBoss();
        play.Until(static () => Player.MapRank == 2);
        play.Until(static () => World.BossRemainTimerEnabled);
    }

    [Fact]
    public async Task ALostFightLetsThePartyTryAgain()
    {
        await using var play = await BeginWithBoss();
        play.Until(static () => World.BossRemainTimerStarted);
        World.BossRemainTime = 0.01f;
        play.Until(static () => World.Pause);
        // The popup counts down by itself.
        play.Until(static () => World is { Pause: false, BossRemainTimerEnabled: false } && CharacterManager.Instance.IsMyLeaderAlive());
        Assert.Equal(1, Player.MapRank);
        Assert.False(World.IsAutoBossSummon);
    }

    /// <summary>A new player who lets the bosses come by themselves.</summary>
    private static async Task<Play> BeginWithBoss()
    {
        var play = await Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        play.Game.Host.RunSeconds(1f);
        World.ChangeAutoBossSummon(true, raiseEvent: true);
        GameScene.ProcessAutoBossSummon();
        return play;
    }
}
