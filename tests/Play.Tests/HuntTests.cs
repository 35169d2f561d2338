/*
 * Leaves the party to hunt by itself and checks two things: that what falls is paid for exactly
 * once through a disturbance, and that heroes stay within the width of the screen. The first test
 * compares the drop pool's running number with what Loot has counted, after Disturb has upset the
 * connection, the server, the disk or the clock. The second places four heroes in chosen columns
 * and looks at each frame while the leader is steered right and left.
 */
using Honeymoor.Engine;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Pools;
using Honeymoor.Server.Tests;

namespace Honeymoor.Play.Tests;

/// <summary>Nobody touches anything: the party hunts, the server pays, whatever happens around them.</summary>
public sealed class HuntTests
{
    /// <summary>
    /// The running number of the drop pool, which the test compares as a count of falls.
    /// </summary>
    private static int Falls => ResourceManager.Instance.DropItemPool.DropItemSerial;

    [Theory]
    [InlineData("the connection ends")]
    [InlineData("the server dies")]
    [InlineData("the disk is full")]
    [InlineData("the clock is set back")]
    [InlineData("the machine sleeps")]
    public void The_hunt_goes_on_when(string happens)
    {
        using var play = Begin(isHunting: true);
        var loot = new Loot();
        play.Until(() => loot.Falls > 0);
        var map = WorldManager.Instance.MapTable;

        Do(() => Disturb(play.Server, happens));
        var before = Falls;
        // Two more falls are asked for: from 7 the wait ends at 9.
        play.Until(() => Falls > before + 1);
        // Done in each case, though it matters just for the full disk. One more fall must follow,
        // so the hunt has to go on after the repair too.
        Do(() => play.Server.Server.Faults.SetDiskFull(false));
        before = Falls;
        play.Until(() => Falls > before);

        // The pause keeps new falls from coming while the payments catch up. The wait takes "at
        // least as many" and the check "exactly as many", so a fall that is paid twice fails with
        // the message instead of waiting in vain.
        WorldManager.Instance.SetForcedPause(true);
        play.Until(() => Client.IsIdle && loot.Falls >= Falls);
        play.Settle();
        Assert.True(loot.Falls == Falls, $"When {happens}, {Falls} falls are paid for {loot.Falls} times.");
        Assert.Same(map, WorldManager.Instance.MapTable);
    }

    /// <summary>Those of the last column shoot from afar, while the others go to meet whoever comes from both sides.</summary>
    [Fact]
    public void The_whole_party_stays_in_the_picture_wherever_it_goes()
    {
        const long wim = 1100101, jory = 1100401, hattie = 1100501, liri = 1101501;
        const short middleOfFirstColumn = 1, middleOfLastColumn = 13;
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 },
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 28 },
            new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 20 }), isHunting: true);
        play.EnterField();
        play.GoTo(20);
        play.PutOnField((wim, middleOfFirstColumn), (jory, middleOfFirstColumn + 1), (hattie, middleOfLastColumn), (liri, middleOfLastColumn + 1));
        // Nobody may die, or the watch would lose the hero it is about.
        CharacterManager.Instance.EnableInvincibility = true;
        Watch(20f);
        foreach (var way in (Key[])[Key.Right, Key.Left])
        {
            play.Game.Runtime.Input.Press(way);
            Watch(4f);
            play.Game.Runtime.Input.Release(way);
            Watch(4f);
        }

        void Watch(float seconds)
        {
            // Counts its own parameter down in steps of a thirtieth of a second, so 4 seconds are
            // about 120 frames. Each frame is checked, so a hero who steps out for a moment is
            // noticed.
            for (; seconds > 0f; seconds -= 1f / 30f)
            {
                play.Game.Host.Run(1, 1f / 30f);
                foreach (var hero in CharacterManager.Instance.MyHeroList)
                    Assert.InRange(CameraManager.Instance.MainCamera!.Project(hero.Skeleton!.Anchor).X, 0f, Engine.Screen.Width);
            }
        }
    }

    /// <summary>
    /// The texts are those of the test's data and have to match them letter by letter; an unknown
    /// one throws, so a misspelt case cannot pass as a quiet hunt.
    /// </summary>
    private static async Task Disturb(TestServer server, string how)
    {
        switch (how)
        {
            case "the connection ends":
                // Names the message at which the connection is to break, so the cut meets a
                // payment and not an idle moment.
                server.Server.Faults.CutAt(nameof(AnsDrop));
                break;
            case "the server dies":
                await server.Kill();
                break;
            case "the disk is full":
                await server.Server.Faults.SetDiskFull(true);
                break;
            case "the clock is set back":
                server.Clock.Advance(TimeSpan.FromHours(-3));
                break;
            case "the machine sleeps":
                server.Clock.Advance(TimeSpan.FromHours(3));
                break;
            default:
                throw new ArgumentException(how, nameof(how));
        }
    }
}
