using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Heroes.Relics;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Heroes;

public sealed class RelicPopupTests
{
    /// <summary>The test of all screens sees the tab on which a screen opens.</summary>
    [Theory]
    [InlineData(960, PrefsManager.English)]
    [InlineData(1200, 15)]
    public void The_tab_of_ancient_relics_is_whole(int height, int language)
    {
        using var game = new TestGame().WithTables();
        BaseScene.Register<EmptyScene>(game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        game.Host.Resize(540, height);
        game.Host.Run(2);
        PrefsManager.SetLanguage(language);
        game.Wait(() => TableManager.Instance.LoadTextAsync());
        GrownRelics.Enter();
        var view = UIManager.Instance.RootCanvas!.Place<RelicPopup>();
        view.OpenPopup();
        game.Host.Run(2);
        view.Control.Below().OfType<TabBar>().First().Selected = 1;
        game.Host.RunSeconds(0.6f, 0.05f);
        game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", nameof(RelicPopup), $"Ancient {height}.png"));
        Assert.Empty(ScreenCheck.FindFaults(game));
    }

    private sealed class EmptyScene : BaseScene;
}
