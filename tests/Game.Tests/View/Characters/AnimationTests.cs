/*
 * Checks how a character's actions and its skeleton's animations go together: which clip an action
 * plays, when the action ends, how fast clips run, and also costumes and the display over the
 * head. The tests start animations directly on characters that were never woken by Fight, so no
 * decision of their own gets in between. Time passes only while the host runs frames.
 */
using Action = Orv.CharacterActionType;

namespace Honeymoor.Game.Tests.View.Characters;

public sealed class AnimationTests : IDisposable
{
    private readonly Battlefield _field = new();

    [Theory]
    [InlineData(Action.Idle, "idle", true)]
    [InlineData(Action.Chase, "move", true)]
    [InlineData(Action.Move, "move", true)]
    [InlineData(Action.Attack, "smash", false)]
    [InlineData(Action.Appear, "appear", false)]
    [InlineData(Action.Stiff, "stiff", false)]
    [InlineData(Action.Victory, "win", false)]
    public void Each_action_has_its_animation(Action action, string clip, bool loops)
    {
        var hero = _field.AddHero(Battlefield.Bram);
        // The name counts for the attack, which plays "smash"; the other actions here come with
        // clips of their own.
        hero.PlaySkeletonAnimation(action, "Smash");

        var entry = hero.Skeleton!.Player!.Entry!;
        Assert.Equal((clip, loops, action), (entry.Clip.Name, entry.Loops, hero.ActionType));
        Assert.Equal(action == Action.Appear, hero.Appeared);

        _field.Game.Host.RunSeconds(0.1f);
        // Asking again for what is already playing must not start it anew, so the time reached so
        // far stays.
        hero.PlaySkeletonAnimation(action, "Smash");
        Assert.True(entry.TrackTime > 0f);
        hero.PlaySkeletonAnimation(action, "Smash", forced: true);
        // With force the clip begins again at 0 in the same entry. Looping clips are left out of
        // this check.
        Assert.True(loops || entry.TrackTime == 0f);
    }

    [Fact]
    public void An_action_ends_with_its_animation()
    {
        var hero = _field.AddHero(Battlefield.Bram);
        // No clip has this name, so the character falls back to idling, though the action is still
        // a stun.
        hero.PlaySkeletonAnimation(Action.Stun, "Nonsense");
        Assert.Equal("idle", hero.GetCurrentAnimationName());

        _field.Game.Host.RunSeconds(hero.GetCurrentAnimationTotalPlayTime() + 0.1f);
        Assert.Equal(Action.None, hero.ActionType);
    }

    [Fact]
    public void Skills_loop_for_their_time_and_end_with_the_shot()
    {
        var hero = _field.AddHero(Battlefield.Bram);
        // Twice as fast as usual.
        hero.SimulationCharacter!.Stat.AttachStatusDelta(eDefineStatType.AttackSpeed, 10000f, isMultiply: false);
        hero.PlaySkeletonAnimation(Action.Attack, "Cast", forced: true);
        // The seconds are meant for usual speed: at double speed 1.5 becomes 0.75.
        hero.ReserveSkeletonAnimation("Idle", 1.5f);
        // With 0 seconds the clip plays once for its own length, here halved by the speed.
        hero.ReserveSkeletonAnimation("Shoot", 0f);

        List<(string Clip, float Seconds)> played = [];
        while (hero.ActionType == Action.Attack)
        {
            var name = hero.GetCurrentAnimationName();
            // A new part begins when the clip's name changes; otherwise the frame's sixtieth of a
            // second is added to the last part.
            if (played.Count == 0 || played[^1].Clip != name) played.Add((name, 0f));
            _field.Game.Host.Run(1);
            played[^1] = (name, played[^1].Seconds + Battlefield.Frame);
        }
        Assert.Equal(["cast", "idle", "shoot"], played.Select(static part => part.Clip));
        // Time is measured in whole frames, so three of them, 0.05 seconds, are allowed either
        // way.
        Assert.Equal(0.75f, played[1].Seconds, 0.05f);
        Assert.Equal(hero.GetAnimationTime("Shoot") / 2f, played[2].Seconds, 0.05f);
    }

    [Fact]
    public void Feet_keep_step_with_the_walk()
    {
        var (leader, pet) = (_field.AddHero(Battlefield.Bram), _field.AddPet());
        pet.SetFollowTarget(leader);
        // The pet is given a speed measured by the leader's usual one and must also come out at
        // 1.5, so its feet go by the leader's pace.
        var usual = leader.GetSrcStat_Lv1(eDefineStatType.MoveSpeed);
        foreach (var walker in (ReadOnlySpan<Orv.Character>)[leader, pet])
        {
            walker.PlaySkeletonAnimation(Action.Move);
            walker.SetSpeed(usual * 1.5f);
        }
        _field.Game.Host.Run(1);

        Assert.Equal(1.5f, leader.Skeleton!.Player!.Speed, 4);
        Assert.Equal(1.5f, pet.Skeleton!.Player!.Speed, 4);
    }

    [Fact]
    public void Costumes_are_worn()
    {
        var costume = TableManager.Instance.Rows<TableCharacterCostume>().First(static row => row.CharacterID == Battlefield.Bram);
        var hero = _field.AddHero(Battlefield.Bram);
        Assert.Equal("A", hero.GetSkeletonSkinName());

        hero.HeroData!.CostumeID = costume.ID;
        // Puts on what the hero's data says, so CostumeID has to be set before.
        hero.UpdateSkeletonSkin();
        Assert.Equal(costume.Skin, hero.Skeleton!.Player!.Skin);
    }

    [Fact]
    public void The_display_shows_near_the_leader_only()
    {
        _field.AddHero(Battlefield.Bram);
        var distance = TableManager.Instance.Constants.HudDistance;
        // The leader stands at x 0, so these two are one unit inside and one unit outside the
        // limit.
        var (near, far) = (_field.AddMonster(x: distance - 1f), _field.AddMonster(x: distance + 1f));
        _field.Game.Host.Run(5);

        Assert.Equal((true, false), (near.Hud!.Object.ActiveSelf, far.Hud!.Object.ActiveSelf));
        far.Object.Position = near.Position;
        // The display needn't follow at once; a little over a second is allowed for it to appear.
        _field.Game.Host.RunSeconds(1.1f);
        Assert.True(far.Hud.Object.ActiveSelf);
    }

    public void Dispose() => _field.Dispose();
}
