/*
 * Runs the field scene through idling, changes of map and rank, pauses and failed loads. FieldGame
 * sets up a running field for each test, and the tests then drive it through the singletons and by
 * letting game time pass. What they check is the state of the current map, its characters and the
 * popups.
 */
using Honeymoor.Engine;
using Honeymoor.Game.Field;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Field;

public sealed class GameSceneTests : IDisposable
{
    private readonly FieldGame _field = new();

    /// <summary>Seconds of rest before a touch, and after it.</summary>
    [Theory]
    [InlineData(1799f, 0f, false)]
    [InlineData(1799f, 1799f, false)]
    [InlineData(1801f, 0f, true)]
    public void Players_who_are_away_for_half_an_hour_save_power(float before, float after, bool sleeps)
    {
        // The limit is 1800 seconds. Two rests of 1799 make 3598 in all, yet nothing sleeps,
        // because the touch between them starts the count again.
        DataManager.Instance.LoadData();
        var events = _field.Game.RecordEvents();
        Rest(before);
        // As some touchpads report it, between two frames.
        foreach (var action in (PointerAction[])[PointerAction.Down, PointerAction.Up]) _field.Game.Runtime.Input.Push(new PointerEvent(action, 0, 540f, 900f));
        // A single frame takes in both the press and the release pushed above.
        _field.Game.Host.Run(1);
        Rest(after);
        Assert.Equal(sleeps, events.Contains(nameof(EventType.SleepModePopup)));
    }

    [Fact]
    public void A_map_is_left_before_the_next_one_is_entered()
    {
        // Kept from before the change, since FieldGame.Map gives the new map afterwards.
        var old = FieldGame.Map;
        _field.Enter(rank: 25);
        Assert.True(old.IsDestroyed);
        Assert.Equal(2, FieldGame.Map.Table!.ID);
        Assert.Empty(_field.Game.Host.Errors);
    }

    [Fact]
    public void Another_rank_of_the_map_begins_without_a_load()
    {
        var map = FieldGame.Map;
        DataManager.Instance.BrevansData.MapRank = 15;
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdate);
        _field.Run(1f);
        // The same object proves that nothing was loaded. The monsters must still be those of the
        // new rank, and the previous map row becomes equal to the present one.
        Assert.Same(map, FieldGame.Map);
        Assert.All(FieldGame.Characters.MonsterList, static monster => Assert.Contains(monster.Table!.ID, new[] { 1210301L, 1210401L }));
        Assert.Equal(WorldManager.Instance.MapTable, WorldManager.Instance.MapTablePrev);
    }

    [Fact]
    public void Who_plays_a_part_moves_on_when_the_scene_is_over()
    {
        var (world, hero) = (WorldManager.Instance, FieldGame.Characters.MyLeader!);
        world.SetSemiPause(true);
        world.AddSemiPaused(hero);
        Assert.Equal((true, false), (hero.SemiPaused, world.IsSemiPausePlayed()));
        world.SetForcedPause(true);
        // The scene ends while the forced pause still holds, so the hero stays paused until that
        // is lifted too.
        world.SetSemiPause(false);
        Assert.True(hero.SemiPaused);
        world.SetForcedPause(false);
        Assert.Equal((false, true), (hero.SemiPaused, world.IsSemiPausePlayed()));
    }

    [Theory]
    [InlineData(123456L, "")]
    [InlineData(2L, "maps/nowhere")]
    public void A_map_that_is_not_there_leads_back_to_the_one_before(long mapID, string template)
    {
        // The first case has no row, so the null-conditional assignments do nothing. The second
        // has a row, whose template is changed to one that does not exist.
        var row = TableManager.Instance.Get<TableMap>(mapID);
        var usual = row?.Template;
        try
        {
            row?.Template = template;
            WorldManager.Instance.LoadMap(mapID);
            _field.Run(1f);
        }
        finally
        {
            // The row belongs to the shared tables, so its template is put back even if the load
            // throws.
            row?.Template = usual!;
        }
        var message = SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.OneButton)!;
        Assert.Equal((true, false), (message.IsActive, FieldGame.Scene.IsLoadingPopupEnabled()));

        // Only after the message is closed does the test expect the way back to map 1, with a
        // living leader.
        message.ClosePopup();
        Assert.True(_field.RunUntil(static () => WorldManager.Instance.MapTable is { ID: 1 } && FieldGame.Characters.IsMyLeaderAlive()));
    }

    public void Dispose() => _field.Dispose();

    private void Rest(float seconds) => _field.Game.Host.RunSeconds(seconds, 0.25f);
}
