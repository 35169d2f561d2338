/*
 * Measures how loud the title screen and a hunt with five heroes are, and requires that the two
 * stay close together. Each run is a game of its own with the sounds registered by AddSounds, and
 * a Hearing made for that game listens to it. The title's loudness is the yardstick for the hunt,
 * so it is measured first.
 */
using Honeymoor.Engine;

namespace Honeymoor.Play.Tests;

/// <summary>What somebody hears who lets the game play beside their work.</summary>
public sealed class LoudnessTests
{
    [Fact]
    public void A_hunt_of_five_is_hardly_louder_than_the_title()
    {
        // Outlives the first game, which is disposed before the hunt begins.
        double title;
        using (var start = Open(equip: AddSounds)) title = new Hearing(start).Listen(start, seconds: 40).Loudness;

        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 },
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 30 },
            new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 30 }), isHunting: true, equip: AddSounds);
        play.EnterField();
        // Takes indexes 0, 7, 14, 21 and 28 in order of TID, so the same table gives the same five
        // heroes.
        play.PutOnField([.. Player.HeroDataList.OrderBy(static hero => hero.TID).Where(static (_, index) => index % 7 == 0).Take(5).Select(static hero => hero.TID)]);
        var (field, peak) = new Hearing(play).Listen(play, seconds: 60);
        TestContext.Current.TestOutputHelper!.WriteLine($"title {title:F1} LUFS, field {field:F1} LUFS, peak {peak:F2}");
        // A title at -20 LUFS lets the field lie between -23 and -18.
        Assert.InRange(field, title - 3, title + 2);
        Assert.InRange(peak, 0f, 0.9f);
    }

    private static void AddSounds(Runtime runtime) => GameAssets.RegisterSounds(runtime, Path.Combine(AppContext.BaseDirectory, "content"));
}
