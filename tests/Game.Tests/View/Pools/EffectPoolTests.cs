/*
 * Exercises the pool that hands out effects: which prefab is shown for a skin and costume, when no
 * effect comes back, and how a finished one is reused. A new Battlefield is built for each test,
 * since xunit makes an instance per test, and Dispose ends it afterwards. The tests reach the pool
 * through the ResourceManager singleton, so they need that field alive while they run.
 */
using System.Numerics;
using Honeymoor.Engine;
using Honeymoor.Game.Tests.Player;
using Honeymoor.Game.View.Pools;

namespace Honeymoor.Game.Tests.View.Pools;

public sealed class EffectPoolTests : IDisposable
{
    private readonly Battlefield _field = new();

    private static EffectPool Pool => ResourceManager.Instance.EffectPool;

    /// <summary>A costume goes before a skin, and what hasn't been drawn falls back to the row's own.</summary>
    [Theory]
    [InlineData("test/Blow_A", "B", 0, "test/Blow_B")]
    [InlineData("test/Blow_A.prefab", "B", 0, "test/Blow_B.prefab")]
    [InlineData("test/Blow_A", "C", 0, "test/Blow_A")]
    [InlineData("test/Plain", "B", 0, "test/Plain")]
    [InlineData("test/Blow_A", "B", 991, "test/Blow_D")]
    [InlineData("test/Blow_A", "B", 992, "test/Blow_A")]
    public void Effects_dress_like_those_who_cause_them(string template, string skin, long costume, string shown)
    {
        // Nothing is registered for skin C, so that case falls back to test/Blow_A. The names with
        // .prefab are registered too, as the skin must go in before the ending.
        foreach (var name in (ReadOnlySpan<string>)["test/Blow_A", "test/Blow_B", "test/Blow_A.prefab", "test/Blow_B.prefab", "test/Plain", "test/Blow_D"])
            Pool.AddData(() => new SceneObject(name), name);
        // Both rows carry 991, but in different tables: one is the effect played, the other a
        // costume with skin D. Costume 992 has no row, and that case expects the plain template
        // even though skin B could be drawn.
        PlayerGame.Add(new TableEffect { ID = 991, Template = template });
        PlayerGame.Add(new TableCharacterCostume { ID = 991, Skin = "D" });

        Assert.Equal(shown, Pool.PlayEffect(991, true, Vector3.Zero, null, null, skin, costume)?.Object.Name);
    }

    /// <summary>What is missing falls back to the usual one, which nobody would notice.</summary>
    [Fact]
    public void Costumes_that_change_a_skill_have_its_effect_drawn()
    {
        var assets = _field.Game.Runtime.Services.Get<Assets>();
        var own = TableManager.Instance.Rows<TableCharacterCostume>().Where(static row => row.ChangeActiveSkill).ToArray();
        // Assert.All passes on an empty list, so without this line the test could succeed having
        // checked nothing.
        Assert.NotEmpty(own);
        Assert.All(own, row => Assert.True(assets.Knows($"{Core.AssetDirectory}effects/ready_{row.Skin}"), row.Skin));
        var missiles = new[] { "orb", "arrow", "dagger" };
        Assert.All(own.Where(static row => row.ChangeProjecttile), row => Assert.Contains(missiles, missile => assets.Knows($"{Core.AssetDirectory}effects/{missile}_{row.Skin}")));
    }

    [Fact]
    public void Without_effects_none_is_made()
    {
        DataManager.Instance.LoadData();
        _field.Game.Host.Run(1);
        DataManager.Instance.EnableEffect = false;
        Assert.Null(Pool.PlayEffect(1, true, Vector3.Zero, null, null, null, 0));

        DataManager.Instance.EnableEffect = true;
        // The overload that takes text reads "1" as the effect's number, while text that is no
        // number gives null and doesn't throw.
        Assert.NotNull(Pool.PlayEffect("1", true, Vector3.Zero, null));
        Assert.Null(Pool.PlayEffect("one", true, Vector3.Zero, null));
    }

    [Fact]
    public void What_hangs_on_an_object_goes_back_with_it()
    {
        var hero = _field.AddHero(Battlefield.Bram);
        var looping = TableManager.Instance.Rows<TableEffect>().First(static row => row.Loop).ID;
        var (carried, left) = (hero.PlayEffect(looping, true, 0)!, hero.PlayWorldEffect(looping, true, 0)!);
        hero.SetPause(true);
        hero.ReturnResource();

        Assert.Equal((false, true), (carried.Object.IsActive, left.Object.IsActive));
        // Getting the very same instance back proves that the carried effect returned to the pool
        // and wasn't merely switched off.
        Assert.Same(carried, Pool.PlayEffect(looping, true, Vector3.Zero, null, null, null, 0));
    }

    public void Dispose() => _field.Dispose();
}
