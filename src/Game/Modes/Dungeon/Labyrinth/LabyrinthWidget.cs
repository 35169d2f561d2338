using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Hud;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.Modes.Dungeon.Labyrinth;

/// <summary>
/// The screen over a run through the labyrinth: the floor, its clock, and who is left. Beside the trader and the way on, their
/// buttons rise.
/// </summary>
public sealed partial class LabyrinthWidget : HudWidget
{
    private readonly List<(TargetTracer Tracer, Portrait Face)> _targetTracerList = [];
    private int _shownSecond = -1;

    /// <param name="popupLayer">Where popups lie.</param>
    public LabyrinthWidget(Control popupLayer) : base(popupLayer) { }

    public required Action EnterNextFloor { get; init; }

    /// <summary>Has the run paid and leads back to the field.</summary>
    public required Action GoHome { get; init; }

    protected override IEnumerable<Action<HudWidget>> Features => HudFeatures.Fight;

    private static DataManager Player => DataManager.Instance;

    private static WorldManager World => WorldManager.Instance;

    /// <summary>Another room, with nobody to talk to yet.</summary>
    public void BeginFloor()
    {
        Hub.CloseAllPopup();
        _portalMenu.SetActive(false);
        _shopMenu.SetActive(false);
        SetAutoButton();
        SetStageName();
        UpdateMonsterCount();
    }

    public override void SetStageName() => stageNameText?.Text = Player.LabyrinthFloor.ToString(Texts.Culture);

    public void UpdateMonsterCount() =>
        _monsterCountText.Text = Texts.Format("UI_Maze_Left", CharacterManager.Instance.MonsterList.Count(static monster => monster.Exists() && monster.IsAlive()));

    public void OnClickAuto()
    {
        Player.AutoPlaying = !Player.AutoPlaying;
        SetAutoButton();
        CharacterManager.Instance.ResetHeroNextTarget();
    }

    public void OnClickGiveUp()
    {
        var popup = Hub.Own<LabyrinthReturnPopup>();
        popup.GoHome = GoHome;
        popup.OpenPopup();
    }

    public void OnClickTradePopup() => Hub.Own<LabyrinthTradePopup>().OpenPopup();

    public override void SetText()
    {
        base.SetText();
        UpdateMonsterCount();
    }

    protected override void AddReactions()
    {
        On(EventType.LeaderDeath, _ => Lose(isTimeOver: false));
        On(EventType.Labyrinth_TimeOut, _ => Lose(isTimeOver: true));
        On(GameEvents.LabyrinthApproachPortal, _portalMenu.SetActive);
        On(GameEvents.LabyrinthApproachShop, isNear =>
        {
            _shopMenu.SetActive(isNear);
            if (!isNear) Hub.Own<LabyrinthTradePopup>().ClosePopup();
        });
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (World.LabyrinthRemainTimerEnabled) SetTimeText(World.LabyrinthRemainTime);
        UpdateTargetTracers();
    }

    private void SetTimeText(float seconds)
    {
        const int minute = 60;
        var second = (int)MathF.Ceiling(seconds);
        if (second == _shownSecond) return;
        _shownSecond = second;
        _remainTimeText.Text = string.Create(Texts.Culture, $"{second / minute}:{second % minute:D2}");
    }

    /// <summary>However it closes, the run is over and is paid.</summary>
    private void Lose(bool isTimeOver)
    {
        if (Hub.IsPopupEnabled(HudPopup.GameOverPopup)) return;
        CloseAllPopup();
        var popup = Hub.Get(HudPopup.GameOverPopup);
        Hub.SetPopupEventHandler(popup);
        popup.AddOnClosed(GoHome);
        popup.OpenPopup(isTimeOver);
    }

    /// <summary>Points to the monsters that the player can't see.</summary>
    private void UpdateTargetTracers()
    {
        var used = 0;
        foreach (var monster in CharacterManager.Instance.MonsterList)
        {
            if (!monster.Exists() || !monster.IsAlive() || monster.CharacterTable is not { } row) continue;
            var (tracer, face) = TakeTracer(used);
            if (!tracer.Set(monster.Object)) continue;
            (face.FigureId, face.Skin) = (GameAssets.FigureIn(row.Template).Id, row.Skin);
            used++;
        }
        for (; used < _targetTracerList.Count; used++) _targetTracerList[used].Tracer.SetActive(false);
    }

    private (TargetTracer Tracer, Portrait Face) TakeTracer(int index)
    {
        if (index == _targetTracerList.Count)
        {
            var face = new Portrait { Width = 84f, Tier = 5, Anchor = Anchor.Center, TakesInput = false };
            // The camera looks at the rooms from far above, and whoever is in the picture is large enough.
            var tracer = new TargetTracer(face) { SeenFrom = float.MaxValue };
            _targetTracerList.Add((tracer, face));
            _tracers.Add(tracer);
        }
        return _targetTracerList[index];
    }
}
