using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Modes.Dungeon.Dungeons;
using Honeymoor.Game.Service;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.Field;

/// <summary>
/// The scene of the field and of dungeons. What lies over the map are its <see cref="Widget"/> and, once a dungeon was
/// entered, its <see cref="DungeonWidget"/>.
/// </summary>
public partial class GameScene : BattleScene
{
    public const string SceneName = "GameScene";

    private readonly Control _dungeonLayer = new("Dungeon");
    private readonly Control _dungeonPopups = new("Dungeon popups");

    public GameWidget? Widget { get; private set; }

    public DungeonWidget? DungeonWidget { get; private set; }

    public CustomJoystick? Joystick { get; set; }

    public CartoonEventPopup? CartoonEventPopup { get; private set; }

    private static bool IsDungeon => World.MapTable is { MapType: eDefineMapType.Dungeon };

    private static ZED5Manager Service => ZED5Manager.Instance;

    /// <summary>The ring that steers the party lies below all controls, so it takes only what they leave.</summary>
    protected override Control CreateLayout()
    {
        // Banners lie over the controls and below the popups. They also play in dungeons, where this screen sleeps.
        var popups = new Control("Popups");
        var hud = new GameWidget(popups) { IsBossIntroduced = () => BossAppearAnimator is { IsShown: true } };
        Widget = hud;
        Joystick = new CustomJoystick();
        CartoonEventPopup = new CartoonEventPopup();
        return new Control("Field")
        {
            Children =
            [
                Joystick,
                hud.AsControl(),
                _dungeonLayer,
                .. CreateBanners(),
                popups,
                _dungeonPopups,
                CartoonEventPopup.AsControl(),
                (SleepModePopup = new SleepModePopup()).AsControl(),
            ],
        };
    }

    protected override void OnCreated()
    {
        DataManager.Instance.SimulationPlaying = false;
        DataManager.Instance.RankRewardReqDateTime = DateTime.MinValue;
        base.OnCreated();
    }

    protected override void OnStart()
    {
        GlobalManager.Instance.GameNetworkDisconnected = false;
        World.Playing = true;
        World.Joystick = Joystick;
        Service.CancelAllLocalPush();
        Service.GetPushAllow();
        base.OnStart();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (DataManager.Instance.SleepMode) CheckForInput();
        UpdateBossRemainTime();
    }

    protected override void OnFocus(bool focused) => OnPause(!focused);

    /// <summary>Whoever leaves the game is called back once the reward for being away is full.</summary>
    protected override void OnPause(bool paused)
    {
        if (paused) Service.SetLocalPush();
        else Service.CancelAllLocalPush();
    }

    protected override void OnQuit()
    {
        Service.SetLocalPush();
        base.OnQuit();
    }
}
