/*
 * Brings the party back to an earlier map, sets its leader beside the first NPC there, and checks
 * that three potions are handed over.
 */
namespace Honeymoor.Play.Tests;

/// <summary>Beaten lords stay where they were, and are good company.</summary>
public sealed class NeighbourTests
{
    [Fact]
    public void The_party_is_given_something_when_it_comes_by()
    {
        const long grumbark = 51301201;
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 21 }), isHunting: true);
        Assert.True(Client.ReqEnterMap(1, 20));
        play.Until(static () => Player.MapID == 1 && CharacterManager.Instance.NpcList.Count > 0);
        // Counted before the meeting, so that only the gift makes the difference.
        var potions = Player.FindItemData(2101)!.StackCount;

        CharacterManager.Instance.MyLeader!.WarpNavMesh(CharacterManager.Instance.NpcList[0].Position);
        // A cooldown that ends later than the server's present time shows that the NPC has
        // responded.
        play.Until(static () => Player.GetNpcData(grumbark)!.CoolTime > Player.CurrentServerTime);
        play.Settle();

        Assert.Equal(potions + 3, Player.FindItemData(2101)!.StackCount);
    }
}
