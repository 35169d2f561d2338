using Common;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Framework;
using Honeymoor.Game.Player;
using Honeymoor.Game.Tests.Features.Economy.Rewards;
using Honeymoor.Game.Tests.Player;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Tests.Field.Popups;

public sealed class ConnectionPopupSample : ScreenSample<ConnectionPopup>
{
    protected override void Show(TestGame game, ConnectionPopup view)
    {
        HuntingPlayer.Fill(rank: 34);
        view.SetData(new TimeSpan(7, 34, 0), SampleRewards.Packet(items: 22));
        view.OpenPopup();
    }
}

public sealed class AccountLevelUpPopupSample : ScreenSample<AccountLevelUpPopup>
{
    protected override void Show(TestGame game, AccountLevelUpPopup view)
    {
        // It would close by itself while the test looks at it.
        game.Runtime.Clock.Scale = 1f;
        view.SetData(41, 42, SampleRewards.Packet(items: 2));
        view.OpenPopup();
    }
}

public sealed class SleepModePopupSample : ScreenSample<SleepModePopup>
{
    protected override void Show(TestGame game, SleepModePopup view)
    {
        HuntingPlayer.Fill(rank: 34);
        view.OpenPopup();
        view.UpdateEvent(Event(SampleRewards.Packet(items: 20)));

        static Game.Framework.EventData Event(RewardResultPacket reward)
        {
            var data = new Game.Framework.EventData();
            data.Init(Game.Framework.EventType.FakeDropUpdate, [reward]);
            return data;
        }
    }
}

public sealed class GameOverPopupSample : ScreenSample<GameOverPopup>
{
    protected override void Show(TestGame game, GameOverPopup view)
    {
        HuntingPlayer.Fill(rank: 34);
        game.Runtime.Clock.Scale = 0.001f;
        view.OpenPopup(timeover: false);
    }
}

public sealed class BuffListPopupSample : ScreenSample<BuffListPopup>
{
    protected override void Show(TestGame game, BuffListPopup view)
    {
        SampleBuffs.Start();
        view.OpenPopup();
    }
}

public sealed class BuffPanelSample : ScreenSample<BuffPanel>
{
    protected override void Show(TestGame game, BuffPanel view)
    {
        SampleBuffs.Start();
        view.ReloadData();
    }
}

public sealed class QuickSlotSelectPopupSample : ScreenSample<QuickSlotSelectPopup>
{
    protected override void Show(TestGame game, QuickSlotSelectPopup view)
    {
        HuntingPlayer.Fill(rank: 34);
        view.OpenPopup();
    }
}

public sealed class WorldMapPopupSample : ScreenSample<WorldMapPopup>
{
    protected override void Show(TestGame game, WorldMapPopup view)
    {
        HuntingPlayer.Fill(rank: 34);
        view.OpenPopup();
    }
}

public sealed class RankControlPopupSample : ScreenSample<RankControlPopup>
{
    protected override void Show(TestGame game, RankControlPopup view)
    {
        HuntingPlayer.Fill(rank: 34);
        view.OpenPopup();
    }
}

public sealed class CutscenePopupSample : ScreenSample<CutscenePopup>
{
    protected override void Show(TestGame game, CutscenePopup view)
    {
        const long story = 7;
        // The words stay while the test looks at them.
        game.Runtime.Clock.Scale = 0.001f;
        PlayerGame.Add(new TableCutScene { ID = 1, GroupID = story, ImageLink = "views/evening-tree", ImageScale = 1.6f, LocationY = -300f, ImageEffect = CutsceneEffectType.Appear });
        PlayerGame.Add(new TableCutScene
        {
            ID = 2, GroupID = story, ImageLink = "figures/bram", ImageScale = 2.4f, LocationY = 260f, ImageEffect = CutsceneEffectType.Appear,
            TextBoxType = 1, TextBoxTime = 5f, TextBoxTellerName = "Hero_Name_1100601", TextBoxScript = "UI_GameOver_Desc",
        });
        view.OpenPopup();
        view.SetData(story);
    }
}

public sealed class CartoonEventPopupSample : ScreenSample<CartoonEventPopup>
{
    protected override CartoonEventPopup Place(Control canvas) => canvas.Place(new CartoonEventPopup { AutoClose = false });

    protected override void Show(TestGame game, CartoonEventPopup view) => view.Play(TableManager.Instance.Get<TableCartoonEvent>(4)!);
}

internal static class SampleBuffs
{
    public static void Start()
    {
        var player = DataManager.Instance;
        player.InitGlobalBuffs([(5002, player.CurrentServerTime.AddMinutes(12)), (5001, player.CurrentServerTime.AddHours(2))]);
    }
}
