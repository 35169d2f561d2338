/*
 * Checks that fights, rewards, defeats and meals start the right sounds, with silent clips in
 * place of recordings. Listen registers the clips, a test then causes something in the game, and
 * the result is read from SoundManager by row ID or, through IsHeard, from the AudioPlayer by clip
 * name. Listen must run after Begin and before the event, or the sound has no clip from it to
 * play.
 */
using Honeymoor.Engine;
using Honeymoor.Game;
using Honeymoor.Game.Features.Economy.Items;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Field.Popups;

namespace Honeymoor.Play.Tests;

/// <summary>What a player hears of what happens.</summary>
public sealed class SoundTests
{
    /// <summary>
    /// IDs of rows in the table of sounds, written as strings because the clips are registered
    /// under such keys.
    /// </summary>
    private const string Skill = "114", Boss = "10009", Dish = "10019", Soup = "10020";

    /// <summary>A second of silence for each sound that the design knows: a game without a window makes none.</summary>
    internal static void Listen()
    {
        // The row's ID becomes the key that IsPlaying is asked for, while row.Sound becomes the
        // clip's name, which IsHeard compares.
        foreach (var row in TableManager.Instance.Rows<TableSound>())
            SoundManager.Instance.AddClip($"{row.ID}", row.Type, new AudioClip(row.Sound, new short[48_000]), row.Volume, row.Loop);
    }

    /// <param name="key">As the sheet of sounds names it.</param>
    internal static bool IsHeard(Play play, string key) =>
        play.Game.Runtime.Services.Get<AudioPlayer>().Playing.Any(sound => sound.IsPlaying && sound.Item.Clip.Name == $"sounds/{key}");

    [Fact]
    public void Skills_and_bosses_are_heard()
    {
        using var play = Begin(isHunting: true);
        Listen();
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        // No event is sent for the skill: the party fights by itself, and the wait lasts until a
        // skill is used.
        play.Until(static () => SoundManager.Instance.IsPlaying(Skill));
        EventManager.Instance.DispatchEvent(EventType.BossMonsterSpawn, 0, 0L);
        Assert.True(SoundManager.Instance.IsPlaying(Boss));
    }

    [Fact]
    public void Rewards_and_defeats_are_heard()
    {
        using var play = Begin(isHunting: true);
        Listen();
        play.EnterField();
        GameEvents.MailReward.Raise(RewardData.CreateByPackageID(247484988)!);
        Assert.True(IsHeard(play, "reward"));
        Find<CommonRewardPopup>()!.OnClickClose();
        EventManager.Instance.DispatchEvent(EventType.BossMonsterTimeOut);
        Assert.NotNull(Find<GameOverPopup>());
        Assert.True(IsHeard(play, "defeat"));
    }

    [Theory]
    [InlineData(2201, eDefineUiMoveType.InvenPopupCookTab, Dish)]
    [InlineData(2101, eDefineUiMoveType.InvenPopupPotionTab, Soup)]
    public void A_meal_is_heard(long item, eDefineUiMoveType tab, string sound)
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.AddItem, Variable1 = item, Variable2 = 77 }), isHunting: true);
        Listen();
        play.Until(static () => CharacterManager.Instance.MyLeader is not null && UIManager.Instance.DialogEventTID == 0);
        EventManager.Instance.DispatchEvent(EventType.QuestShortcut, (int)tab, 0L);
        play.Game.Host.RunSeconds(0.5f);
        var bag = Find<InventoryPopup>()!;
        // The slot is known by its count. 77 pieces were given, and a count that starts with 7 or
        // 8 still fits when a few were added or used, as with 75 or 80.
        play.Tap(FindControl<Slot>(bag.Control, static slot => slot.Count.StartsWith('7') || slot.Count.StartsWith('8'))!);
        play.Touch(FindControl<Button>(bag.Control, static button => button is { Kind: ButtonKind.Primary, IsEnabled: true })!);
        play.Until(() => SoundManager.Instance.IsPlaying(sound));
    }
}
