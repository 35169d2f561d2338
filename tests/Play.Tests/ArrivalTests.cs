using Honeymoor.Game.View.Characters;
using static Honeymoor.Play.Tests.Play;

namespace Honeymoor.Play.Tests;

/// <summary>What stands on the field when the player comes there.</summary>
public sealed class ArrivalTests
{
    private const long BramAtLevel100 = 17061;

    /// <summary>Everything that strengthens heroes is known before the first of them appears, however slowly it comes.</summary>
    [Fact]
    public void The_party_arrives_with_all_its_strength()
    {
        using var play = Begin(
            async server =>
            {
                await using var player = await server.Join("Lumo");
                foreach (var command in (ReqAdminCommand[])
                    [new() { Type = eAdminCommandType.AllHeroLevel, Variable1 = 120 }, new() { Type = eAdminCommandType.AllAncientRelic, Variable1 = 5 }])
                {
                    await player.Ask<AnsAdminCommand>(command);
                }
                await player.Ask<AnsCollectionReward>(new ReqCollectionReward { LevelTIDs = [BramAtLevel100] });
                server.Server.Faults.Delay = TimeSpan.FromMilliseconds(100);
                return "Lumo";
            },
            isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is { SimulationCharacter: not null });
        play.Server.Server.Faults.Delay = TimeSpan.Zero;
        play.Settle();
        var arrived = Stats();
        EventManager.Instance.DispatchEvent(EventType.HeroSpawn);
        Assert.Equal(Stats(), arrived);

        static float[] Stats()
        {
            var stat = CharacterManager.Instance.MyLeader!.SimulationCharacter!.Stat;
            // Sums in another order differ in their last digits.
            return [.. Enum.GetValues<eDefineStatType>().Select(type => MathF.Round(stat.GetStat(type), 1))];
        }
    }
}
