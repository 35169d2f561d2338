using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.View.Characters;
using static Honeymoor.Play.Tests.Play;

namespace Honeymoor.Play.Tests;

/// <summary>The loop of the field with both sides: boss, victory, next rank.</summary>
public sealed class RankTests
{
    private static WorldManager World => WorldManager.Instance;

    [Fact]
    public void A_fallen_boss_leads_to_the_next_rank_and_the_next_boss()
    {
        using var play = BeginWithBoss();
        play.Until(static () => Player.MapRank == 2);
        play.Until(static () => World.BossRemainTimerEnabled);
    }

    [Fact]
    public void A_lost_fight_lets_the_party_try_again()
    {
        using var play = BeginWithBoss();
        play.Until(static () => World.BossRemainTimerStarted);
        World.BossRemainTime = 0.01f;
        play.Until(static () => World.Pause);
        // The popup counts down by itself.
        play.Until(static () => World is { Pause: false, BossRemainTimerEnabled: false } && CharacterManager.Instance.IsMyLeaderAlive());
        Assert.Equal(1, Player.MapRank);
        Assert.False(World.IsAutoBossSummon);
    }

    [Fact]
    public void Bosses_come_without_asking_once_that_is_open()
    {
        using var play = Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        play.Game.Host.RunSeconds(8f);
        Assert.False(World.IsAutoBossSummon);

        QuestManager.Instance.QuestDataList.First(static quest => quest.QuestTable is { QuestType: eDefineQuestType.GuideQuest }).SetQuest(10_013, 0, 0);
        play.Until(static () =>
        {
            // Nothing that waits to be read is interrupted.
            UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.CloseAllPopup();
            return World.BossRemainTimerEnabled;
        });
        Assert.True(World.IsAutoBossSummon);
    }

    /// <summary>A new player who lets the bosses come by themselves.</summary>
    private static Play BeginWithBoss()
    {
        var play = Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        play.Game.Host.RunSeconds(1f);
        World.ChangeAutoBossSummon(true, raiseEvent: true);
        GameScene.ProcessAutoBossSummon();
        return play;
    }
}
