/*
 * Registers a sample state for each of the field's popups, so that the base class can show them
 * with believable content. The base receives a delegate that fills a hunting player of rank 34,
 * and every Add pairs a view with a closure that feeds it data and opens it. Closures that need
 * the running game also take it as an argument, chiefly to slow its clock. SampleBuffs gives the
 * two buff views the same pair of running buffs.
 */
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Tests.Features.Economy.Rewards;
using Honeymoor.Game.Tests.Player;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Field.Popups;

internal static class SampleBuffs
{
    /// <summary>
    /// The end times are reckoned from the player's server time, so 12 minutes and 2 hours remain
    /// whatever that clock shows.
    /// </summary>
    public static void Start()
    {
        var player = DataManager.Instance;
        player.InitGlobalBuffs([(5002, player.CurrentServerTime.AddMinutes(12)), (5001, player.CurrentServerTime.AddHours(2))]);
    }
}

public sealed class FieldPopupSamples : ScreenSamples
{
    public FieldPopupSamples() : base(static () => HuntingPlayer.Fill(rank: 34))
    {
        Add<ConnectionPopup>(view =>
        {
            view.SetData(new TimeSpan(7, 34, 0), SampleRewards.Packet(items: 22));
            view.OpenPopup();
        });
        Add<AccountLevelUpPopup>((game, view) =>
        {
            // It would close by itself while the test looks at it.
            game.Runtime.Clock.Scale = 1f;
            view.SetData(41, 42, SampleRewards.Packet(items: 2));
            view.OpenPopup();
        });
        Add<SleepModePopup>(view =>
        {
            view.OpenPopup();
            view.UpdateEvent(Event(SampleRewards.Packet(items: 20)));

            static Honeymoor.Framework.EventData Event(RewardResultPacket reward)
            {
                var data = new Honeymoor.Framework.EventData();
                data.Init(Honeymoor.Framework.EventType.FakeDropUpdate, [reward]);
                return data;
            }
        });
        Add<GameOverPopup>((game, view) =>
        {
            // At a thousandth of the speed one game second lasts 1000 real ones, so the countdown
            // that leads back to the field hardly moves.
            game.Runtime.Clock.Scale = 0.001f;
            view.OpenPopup(timeover: false);
        });
        Add<BuffListPopup>(view =>
        {
            SampleBuffs.Start();
            view.OpenPopup();
        });
        Add<BuffPanel>(view =>
        {
            SampleBuffs.Start();
            view.ReloadData();
        });
        Add<QuickSlotSelectPopup>(static view => view.OpenPopup());
        Add<WorldMapPopup>(static view => view.OpenPopup());
        Add<IdleFieldPopup>(static view =>
        {
            view.SetPopupEnabled(true, DataManager.Instance.MapID, new WorldMapPopup());
            view.OnClickRank();
        });
        Add<ScenarioPopup>(static view => view.SetPopupEnabled(true, DataManager.Instance.MapID, new WorldMapPopup()));
        Add<AccountSlotOpenPopup>(static view => view.OpenPopup());
        Add<RankControlPopup>(static view => view.OpenPopup());
        Add<CutscenePopup>((game, view) =>
        {
            // Both rows below carry this group number, and SetData(story) asks for it, so the rows
            // must be in the table before that call.
            const long story = 7;
            // The words stay while the test looks at them.
            game.Runtime.Clock.Scale = 0.001f;
            PlayerGame.Add(new TableCutScene
            {
                ID = 1, GroupID = story, ImageLink = "views/evening-tree", ImageScale = 1.6f, LocationY = -300f, ImageEffect = CutsceneEffectType.Appear,
            });
            PlayerGame.Add(new TableCutScene
            {
                ID = 2, GroupID = story, ImageLink = "figures/bram", ImageScale = 2.4f, LocationY = 260f, ImageEffect = CutsceneEffectType.Appear,
                TextBoxType = 1, TextBoxTime = 5f, TextBoxTellerName = "Hero_Name_1100601", TextBoxScript = "UI_GameOver_Desc",
            });
            view.OpenPopup();
            view.SetData(story);
        });
        // AutoClose is off before the popup is placed, so it does not close by itself once the
        // second delegate plays the cartoon.
        Add(static canvas => canvas.Place(new CartoonEventPopup { AutoClose = false }),
            static view => view.Play(TableManager.Instance.Get<TableCartoonEvent>(4)!));
        Add<MonsterToolTipPopup>(static view =>
        {
            // MaxBy takes the region rank whose monster has the longest tooltip, the hardest case
            // for the layout. A row without a character or tooltip falls back to an empty key
            // instead of throwing.
            view.SetData(34, TableManager.Instance.Rows<TableRegionRank>()
                .MaxBy(static row => Texts.Find(TableManager.Instance.Get<TableCharacter>(row.MobID)?.BossTooltip ?? "").Length));
            view.OpenPopup();
        });
    }
}
