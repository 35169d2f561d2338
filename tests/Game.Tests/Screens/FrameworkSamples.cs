/*
 * Registers four small views of the framework with sample data, so that ScreenTests can open them
 * by type name. The constructor only stores delegates through Add; each runs when a test opens its
 * screen, after the view has been placed. No shared player is passed to the base class, so a
 * sample that needs one makes it and registers it before filling the view.
 */
namespace Honeymoor.Game.Tests.Screens;

public sealed class FrameworkSamples : ScreenSamples
{
    public FrameworkSamples()
    {
        // The scene has its boxes already.
        Add<SystemMessagePopup>(static _ => SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.TwoButton)!,
            view => SystemMessagePopup.Show(SystemMessagePopup.ButtonType.TwoButton, "System_PopupTitle_1", "System_AccountMessage_4", "System_Popup_11",
                "System_Popup_12"));
        Add<CostText>((game, view) =>
        {
            var player = new TestPlayer();
            // The player has less than the price below, 350,000 against 1,250,000, so the sample
            // shows a cost out of reach.
            player.Goods[eDefineGoods.Gold] = 350_000;
            game.Runtime.Services.Add<IPlayerState>(player);
            view.SetCost(eDefineGoods.Gold, 1_250_000);
        });
        Add<IconGoods>((game, view) =>
        {
            game.Runtime.Services.Add<IPlayerState>(new TestPlayer());
            view.SetData(eDefineGoods.Ruby);
        });
        Add<PortraitDialog>((game, view) =>
        {
            // Long enough for the first line to stay while the test looks at it.
            var longest = TableManager.Instance.GetGroup<TablePortrait>()!.GetList().MaxBy(row => Texts.Find(row.TextBoxScript).Length)!;
            game.Runtime.Clock.Scale = 0.001f;
            view.PlayCutscene(longest.GroupID);
        });
    }
}
