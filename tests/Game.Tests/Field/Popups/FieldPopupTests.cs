/*
 * Drives the popups of a running field through their public methods, taps and keys, and checks
 * what they do to the managers and which events they raise. A FieldGame at rank 12 is built for
 * each test before its body runs, and popups are then placed on the root canvas. Tests advance
 * time by hand, so nothing moves between Run calls. Recorded events hold only what happens after
 * RecordEvents, which is why it is called just before the step under test. Dispose also fails a
 * test whose host has gathered errors.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Field;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Tests.Features.Economy.Rewards;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Field.Popups;

/// <summary>Popups over a field on which the party fights.</summary>
public sealed class FieldPopupTests : IDisposable
{
    /// <summary>
    /// The highest rank reached at the start. The texts and numbers expected below, such as 11
    /// after a lost fight or 13 for the next rank, are literals that depend on it.
    /// </summary>
    private const long Rank = 12;

    private readonly FieldGame _field = new(Rank);

    private static Control Canvas => UIManager.Instance.RootCanvas!;

    /// <summary>
    /// A fight lost by falling goes down one rank, from 12 to 11, while one lost to the clock stays
    /// at 12.
    /// </summary>
    [Theory]
    [InlineData(false, "MapRankChange(1, 11)")]
    [InlineData(true, "MapRankChange(1, 12)")]
    public void A_lost_fight_leads_back_by_itself(bool timeover, string expected)
    {
        var popup = Canvas.Place<GameOverPopup>();
        popup.OpenPopup(timeover);
        Assert.True(WorldManager.Instance.Pause);
        var events = _field.Game.RecordEvents();
        // Half a second more than the restart time lets the countdown run out without a press.
        _field.Run(TableManager.Instance.TableConstant!.GameOverRestartTime + 0.5f);
        Assert.False(popup.IsActive);
        // Comparing the whole filtered list also checks the order and the count: the heroes revive
        // once, and then the rank changes once.
        Assert.Equal(["HeroRevive", expected],
            events.Where(static line => line.StartsWith("HeroRevive", StringComparison.Ordinal) || line.StartsWith("MapRankChange", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_lost_fight_leads_only_to_what_is_open()
    {
        // The quest list decides which contents are unlocked, so it is set before the popup opens.
        QuestManager.Instance.SetQuestList([new QuestDataPacket { TID = 10_005 }]);
        var popup = Canvas.Place<GameOverPopup>();
        popup.OpenPopup(timeover: false);
        _field.Run(0.1f);
        var blocks = new List<ContentConditionBlock>();
        popup.Control.CollectComponents(blocks);
        // Sorting the numbers frees the test from the order in which the blocks lie in the tree.
        Assert.Equal([103L, 104L, 113L, 121L], blocks.Where(static block => block.IsBlock).Select(static block => block.ContentUnlockTID).Order());
    }

    [Fact]
    public void The_back_key_leads_back_too()
    {
        var popup = Canvas.Place<GameOverPopup>();
        popup.OpenPopup(timeover: false);
        var events = _field.Game.RecordEvents();
        popup.EscapePopup();
        // The back key keeps rank 12, whereas waiting after the same kind of defeat leads to 11.
        Assert.Contains("MapRankChange(1, 12)", events);
        Assert.False(WorldManager.Instance.Pause);
    }

    [Fact]
    public void The_meter_counts_what_the_heroes_do()
    {
        var meter = Canvas.Place<DamageLogPopup>();
        meter.OpenPopup();
        _field.Run(15f);
        // Row 0 is the sum over the party and the rows after it belong to the single heroes, hence
        // the Skip(1) below.
        var total = meter.Rows[0];
        Assert.True(total.TotalDamage > 0f && total.AttackCount >= total.HitCount);
        // Float sums drift with the order of adding, so a thousandth of the total is allowed.
        Assert.Equal(total.TotalDamage, meter.Rows.Skip(1).Sum(static row => row.TotalDamage), total.TotalDamage * 0.001f);
        Assert.Equal(total.TotalDamage, total.NormalDamage + total.CriticalDamage + total.SkillDamage, total.TotalDamage * 0.001f);
        meter.OnClickReset();
        meter.OnClickDescend();
        meter.Scroller.NormalisedPosition = 1f;
        _field.Run(15f);
        // Heroes overtake each other, and the player still reads the last ones.
        Assert.Equal(1f, meter.Scroller.NormalisedPosition);
        // Cells are put in order by their Index because their order in the collection need not be
        // the one on the screen.
        var bars = meter.Scroller.Cells.OrderBy(static cell => cell.Index).Select(static cell => cell.Control.Below().OfType<Gauge>().Single().Value).ToList();
        // Without a strict difference between the ends, a list of equal bars would pass the order
        // check that follows.
        Assert.True(bars[0] > bars[^1]);
        Assert.Equal(bars.OrderDescending(), bars);
        meter.ClosePopup();
        meter.OpenPopup();
        // Opening the meter anew starts it from zero, even though nobody pressed reset.
        Assert.Equal(0f, meter.Rows[0].TotalDamage);
    }

    [Fact]
    public void Sleep_saves_power_until_it_ends()
    {
        var (device, sleep) = (_field.Game.Runtime.Services.Get<Device>(), Canvas.Place<SleepModePopup>());
        sleep.OpenPopup();
        Assert.True(DataManager.Instance.IsSleepMode);
        Assert.Equal((30, 2), (device.FrameRate, device.DrawInterval));
        // The screen may also vanish with its scene.
        sleep.Object.SetActive(false);
        Assert.False(DataManager.Instance.IsSleepMode);
        Assert.Equal((DataManager.Instance.FrameRate, 1), (device.FrameRate, device.DrawInterval));
    }

    [Fact]
    public void What_was_found_asleep_opens_nothing_under_the_night()
    {
        var sleep = Canvas.Place<SleepModePopup>();
        sleep.OpenPopup();
        // The drop is raised once the popup is open, and half a second then lets its cells appear
        // before one of them is looked up and tapped.
        GameEvents.FakeDropUpdate.Raise(SampleRewards.Packet(items: 3));
        _field.Game.Host.RunSeconds(0.5f);
        var events = _field.Game.RecordEvents();
        var item = sleep.Control.Below().OfType<RewardCell>().First(static cell => cell.IsActive).CanvasBounds;
        _field.Game.Host.Tap(item.MidX, item.MidY);
        Assert.DoesNotContain(events, static line => line.StartsWith(nameof(EventType.RewardToolTip), StringComparison.Ordinal));
    }

    [Fact]
    public void A_rank_is_chosen_from_those_reached()
    {
        var popup = Canvas.Place<RankControlPopup>();
        popup.OpenPopup();
        _field.Game.Host.Run(2);
        // The present rank cannot be confirmed, since choosing it would change nothing.
        Assert.Equal((Rank, false), (popup.CurrentMapRank, popup.CanConfirm));
        popup.OnClickFirst();
        Assert.Equal((1L, true), (popup.CurrentMapRank, popup.CanConfirm));
        popup.OnClickNextMap();
        // Map 2 begins at rank 21, which is beyond the 12 reached, so it can be viewed but not
        // confirmed. Going back selects the present rank 12 again, not the rank 1 chosen before.
        Assert.Equal((21L, 2L, false), (popup.CurrentMapRank, popup.CurrentMapID, popup.CanConfirm));
        popup.OnClickPrevMap();
        Assert.Equal(Rank, popup.CurrentMapRank);
        popup.OnClickFirst();
        var events = _field.Game.RecordEvents();
        popup.OnClickConfirm();
        Assert.Contains("MapRankChange(1, 1)", events);
    }

    [Fact]
    public void Whoever_lives_at_a_rank_is_named_in_full()
    {
        var popup = Canvas.Place<RankControlPopup>();
        popup.OpenPopup();
        // Steps of 20 visit ranks 20, 40 and so on to 300, the last rank of each map if all are as
        // long as the first.
        for (var rank = 20; rank <= 300; rank += 20)
        {
            popup.UpdateSelectMapRank(rank);
            _field.Game.Host.Run(1);
            Assert.DoesNotContain(popup.Control.Below().OfType<Label>(), static label => label is { IsActive: true, IsCut: true });
        }
    }

    [Fact]
    public void A_rank_that_is_reached_meanwhile_can_be_chosen()
    {
        var popup = Canvas.Place<RankControlPopup>();
        popup.OpenPopup();
        _field.Game.Host.Run(2);
        var player = DataManager.Instance;
        // The player's data is changed completely before the event is raised, so that the open
        // popup finds rank 13 already reached when it reacts.
        player.SetMapRankUp(Rank, new RewardResultPacket());
        player.SetNextMapRank();
        player.BrevansData.MapRank = Rank + 1;
        GameEvents.MapRankUpdate.Raise(player.MapID, player.MapRank);
        Assert.Equal("plate.success", popup.Control.Below().OfType<PlateButton>().First(static button => button is { IsActive: true, Text: "13" }).Surface);
        Assert.True(popup.Control.Below().OfType<Button>().First(static button => button.Name == "Confirm").IsEnabled);
    }

    /// <summary>The dark that closes the choice of a rank lies under the map's close button.</summary>
    [Fact]
    public void A_double_tap_closes_only_the_map()
    {
        var ranks = Canvas.Place<RankControlPopup>();
        ranks.OpenPopup();
        // The map is a child of the rank popup, so both are open at once and the rank popup must
        // outlive it.
        var map = ranks.Object.GetComponentInChildren<WorldMapPopup>()!;
        map.OpenPopup();
        _field.Game.Host.RunSeconds(0.5f);
        // The bounds are read once, while the map is open, because both taps must hit the same
        // spot even after the button has gone.
        var close = map.Control.Below().OfType<RoundButton>().First(static button => button.Icon == "x").CanvasBounds;
        // Raw pointer events, one per frame, bring the second tap only two frames after the first,
        // while the map is closing.
        foreach (var action in (PointerAction[])[PointerAction.Down, PointerAction.Up, PointerAction.Down, PointerAction.Up])
        {
            _field.Game.Runtime.Input.Push(new PointerEvent(action, 0, close.MidX, close.MidY));
            _field.Game.Host.Run(1);
        }
        Assert.Equal((false, true), (map.IsActive, ranks.IsActive));
    }

    [Fact]
    public void Held_keys_move_the_map_of_the_world()
    {
        var map = Canvas.Place<WorldMapPopup>();
        map.OpenPopup();
        _field.Game.Host.RunSeconds(0.5f);
        var paper = map.Control.Below().OfType<WorldMapPaper>().Single();
        // Place and time are noted before the key goes down, so the distance is measured against
        // the time that the clock really counted for these 30 frames, with one unit of tolerance.
        var (place, time) = (paper.LocalPosition.Y, _field.Game.Runtime.Clock.RealTime);
        _field.Game.Runtime.Input.Press(Key.Up);
        _field.Game.Host.Run(30);
        var seconds = _field.Game.Runtime.Clock.RealTime - time;
        Assert.Equal(TableManager.Instance.Constants.WorldMapDeltaMove * seconds, paper.LocalPosition.Y - place, 1.0);
    }

    public void Dispose()
    {
        Assert.Empty(_field.Game.Host.Errors);
        _field.Dispose();
    }
}
