/*
 * Drives a PopupHub on a real root canvas. The constructor loads an empty scene, hands the hub an
 * owner and that canvas, and registers a factory per popup id; a test then opens or closes by id,
 * lets frames pass and reads back which popups are enabled and which menu toggles are on view.
 * TowerLobbyPopup is registered with SlowPopup, which needs frames before it can open, while the
 * others use the plain Popup.
 */
using Honeymoor.Engine;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Tests.Field.Hud;

public sealed class PopupHubTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();
    private readonly PopupHub _hub;
    private readonly Owner _screen;

    public PopupHubTests()
    {
        BaseScene.Register<EmptyScene>(_game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        _game.Host.Run(2);
        var canvas = UIManager.Instance.RootCanvas!;
        _screen = _game.Add(new Owner());
        // The lambda reads _hub only when it is called, so it may name the field that this very
        // statement assigns. Calling it inside the PopupHub constructor would hit null.
        _hub = new PopupHub(_screen, canvas, () => _hub!.CloseAllPopup());
        foreach (var id in new[] { HudPopup.HeroListPopup, HudPopup.RelicPopup, HudPopup.HeroInformationPopup, HudPopup.InfluencePopup, HudPopup.CutscenePopup })
        {
            _hub.Add(id, static () => new Popup());
        }
        _hub.Add(HudPopup.TowerLobbyPopup, static () => new SlowPopup());
    }

    [Fact]
    public void One_menu_shows_at_a_time_and_lights_its_buttons()
    {
        _hub.OpenPopup(HudPopup.HeroListPopup);
        _game.Host.Run(2);
        // OnView walks the enum, so the expected toggles stand in the order of their enum values,
        // not in the order they were lit.
        Assert.Equal([MenuToggle.Hero, MenuToggle.HeroList, MenuToggle.BottomMenuClose], OnView());
        _hub.OpenPopup(HudPopup.RelicPopup);
        _game.Host.RunSeconds(0.5f);
        Assert.Equal([MenuToggle.Upgrade, MenuToggle.Relic, MenuToggle.BottomMenuClose], OnView());
        _hub.OpenUnlessOpen<Popup>(HudPopup.HeroInformationPopup);
        Assert.Contains(MenuToggle.Back, OnView());
        Assert.True(_hub.IsAnyEnabled(PopupRules.HoldsNews));
        _hub.ToggleMenu(HudPopup.RelicPopup);
        _game.Host.RunSeconds(0.5f);
        Assert.Empty(OnView());
    }

    [Fact]
    public void A_popup_that_needs_time_opens_once_however_often_it_is_asked_for()
    {
        var target = new Target();
        _hub.OpenPopup(HudPopup.TowerLobbyPopup, target);
        _hub.OpenPopup(HudPopup.TowerLobbyPopup, target);
        Assert.True(_hub.IsPopupEnabled(HudPopup.TowerLobbyPopup));
        // A popup that is still waiting already counts as enabled although it isn't active. That
        // is how the second request is recognised as a repeat, and the target is updated once.
        Assert.False(_hub.Get(HudPopup.TowerLobbyPopup).IsActive);
        _game.Host.Run(5);
        Assert.True(_hub.Get(HudPopup.TowerLobbyPopup).IsActive);
        Assert.Equal(1, target.Updates);
    }

    [Fact]
    public void A_popup_whose_screen_fell_asleep_before_it_was_ready_can_be_asked_for_again()
    {
        _hub.OpenPopup(HudPopup.TowerLobbyPopup);
        // The owner goes to sleep within the three frames that SlowPopup waits. The pending
        // opening must be forgotten, or the hub would go on reporting it as enabled and refuse the
        // next request.
        _screen.Object.SetActive(false);
        _game.Host.Run(5);
        _screen.Object.SetActive(true);
        Assert.False(_hub.IsPopupEnabled(HudPopup.TowerLobbyPopup));
        _hub.OpenPopup(HudPopup.TowerLobbyPopup);
        _game.Host.Run(5);
        Assert.True(_hub.Get(HudPopup.TowerLobbyPopup).IsActive);
    }

    [Fact]
    public void What_has_no_use_or_others_in_line_stays_as_it_is()
    {
        _hub.OpenPopup(HudPopup.InfluencePopup);
        Assert.False(_hub.IsPopupEnabled(HudPopup.InfluencePopup));

        var (first, second) = (_hub.Get(HudPopup.HeroInformationPopup), _hub.Get(HudPopup.HeroListPopup));
        // Popups of one group show one after another: the first is active and the second waits in
        // line.
        first.GroupID = second.GroupID = 7;
        first.OpenPopup();
        second.OpenPopup();
        Assert.True(_hub.ClosePopup(HudPopup.HeroInformationPopup));
        // ClosePopup returned true, yet the first popup stays active because another one waits
        // behind it in the group.
        Assert.Equal((true, false), (first.IsActive, second.IsActive));
        // With the line emptied, CloseAllPopup can take the first popup down; the cutscene is
        // expected to survive it.
        UIManager.Instance.FlushPopupQueue(7);
        _hub.Get(HudPopup.CutscenePopup).OpenPopup();
        _hub.CloseAllPopup();
        _game.Host.RunSeconds(0.5f);
        Assert.Equal((false, true), (first.IsActive, _hub.IsPopupEnabled(HudPopup.CutscenePopup)));
    }

    public void Dispose()
    {
        Assert.Empty(_game.Host.Errors);
        _game.Dispose();
    }

    /// <summary>
    /// None is left out, so an empty result means that no button is lit.
    /// </summary>
    private MenuToggle[] OnView() => [.. Enum.GetValues<MenuToggle>().Where(toggle => toggle != MenuToggle.None && _hub.IsOnView(toggle))];

    private sealed class EmptyScene : BaseScene;

    private sealed class Owner : Component;

    private sealed class Popup : BasePopup;

    private sealed class SlowPopup : BasePopup
    {
        /// <summary>
        /// False sends the opening through WaitForOpenPopup, whose three frames fit into the five
        /// that the tests run.
        /// </summary>
        public override bool CanOpenDirectly => false;

        public override IEnumerator<Wait> WaitForOpenPopup()
        {
            WaitForOpen = true;
            for (var i = 0; i < 3; i++) yield return Wait.NextFrame;
            WaitForOpen = false;
        }
    }

    private sealed class Target : IGuideTarget
    {
        public int Updates { get; private set; }

        public void SetValueTID(long tID) { }

        public bool IsValueTID(Common.eDefineConditionType conditionType) => true;

        public void UpdateQuest() => Updates++;
    }
}
