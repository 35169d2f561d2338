using Common;
using Honeymoor.Game.Features.Economy.Unlocks;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Player;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Field.Hud;

/// <summary>
/// The screen over the field: the party, its boss, the player's goals and the way to every other part of the game. Those
/// parts join in by themselves, see <see cref="HudFeatures"/>.
/// </summary>
public partial class GameWidget : BaseWidget
{
    private int _fullScreenPopups;

    /// <param name="popupLayer">Where popups lie. It sleeps with the screen.</param>
    public GameWidget(Control popupLayer)
    {
        _popupLayer = popupLayer;
        _eventMonsterButton = new EventMonsterButton { OnClick = () => OnClickSuppressionMission() };
        _quickSlot = new QuickSlot { OnClickEmpty = () => OnClickQuickSlotSelect() };
        Hub = new PopupHub(this, _popupLayer, () => CloseAllPopup());
        _offers = new OfferButtons(Hub);
        _profile = new ProfilePanel { OnClick = () => OnClickProfile() };
        Hub.Changed += UpdateMenuOnView;
    }

    /// <summary>One of them shows, by the kind of the fight.</summary>
    private BossHPGauge[] BossGauges => [_bossHPGauge, _bossTimerGauge, _eventSummonGauge];

    /// <summary>All popups over the field.</summary>
    public PopupHub Hub { get; }

    private static DataManager Player => DataManager.Instance;

    private static Network.Client Client => Network.NetworkManager.Instance.Client;

    private static WorldManager World => WorldManager.Instance;

    /// <summary>Runs whenever the field has prepared a rank.</summary>
    public override void InitializeWidget()
    {
        SetStageName();
        SetAutoButton();
        SetBossButton();
        UpdateAutoBossSummonStates();
        foreach (var gauge in BossGauges) gauge.Object.SetActive(false);
        _right.SetActive(true);
        _targetTraceEnabled = false;
        UpdateTargetTracers();
        _quests.Control.SetActive(true);
        World.EventMonsterSummonTID = 0;
        ShowPortraitDialog(false, 0);
        _offers.Reset();
        RefreshStatus();
        if (World.MapTable is not { MapType: eDefineMapType.Field }) return;
        if (World.MapTablePrev is null or { MapType: eDefineMapType.Field }) BeginRank();
        OpenReservedPopup();
    }

    public override void SetMapObject(BaseMap? map, bool isEntered)
    {
        base.SetMapObject(map, isEntered);
        _eventMonsterButton.SetCombat(false);
        _quickSlot.ReloadData();
    }

    public override bool EscapeWidget()
    {
        if (!base.EscapeWidget()) return false;
        if (!_menuPanel.ActiveSelf) return true;
        _menuPanel.SetActive(false);
        return false;
    }

    public override void CloseAllPopup() => Hub.CloseAllPopup();

    /// <summary>Whether something is open that others have to wait for.</summary>
    public virtual bool IsAnyPopupEnabled() => Hub.IsAnyEnabled(PopupRules.Counted);

    protected override void OnStart()
    {
        AddReactions();
        Hub.Add(HudPopup.ContentsOpenPopup, () => new ContentsOpenPopup(IsThere) { GroupID = FieldPopups.NewsGroup });
        foreach (var join in HudFeatures.All) join(this);
        AddUsualReactions();
        AddRedDots();
        RefreshPreset();
        base.OnStart();
        UpdateMenuOnView();
        RefreshGuide();
        StartRoutine(BeginAutoBossSummon());
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _popupLayer.SetActive(true);
    }

    protected override void OnDisabled()
    {
        if (_popupLayer.Exists()) _popupLayer.SetActive(false);
        base.OnDisabled();
    }

    protected override void OnFrame()
    {
        UpdateTargetTracers();
        _offers.OnFrame();
    }

    /// <summary>Tells the story of the very beginning, once, and counts the rank for the quests.</summary>
    private static void BeginRank()
    {
        if (Player.BrevansData.TutorialTID == 0)
        {
            UIManager.Instance.PlayDialogEvent(eDefineDialogEventType.GameStart, Player.MapID, Player.MapRank);
            Client.ReqTutorialComplete(Player.BrevansData.TutorialTID);
        }
        QuestManager.Instance.UpdateQuest(eDefineConditionType.RankMove, 0, 1, Player.MapRank);
    }

    private void UpdateMenuOnView()
    {
        // The fight goes on behind a menu, but more quietly.
        var loudness = Hub.IsOnView(MenuToggle.BottomMenuClose) ? TableManager.Instance.Constants.DecreaseBackgroundSFX : 1f;
        SoundManager.Instance.SetEffectVolume(Player.EffectVolume * loudness);
        foreach (var (toggle, button) in _menuButtons) button.IsSelected = Hub.IsOnView(toggle);
        _closeAllButton.IsEnabled = Hub.IsOnView(MenuToggle.BottomMenuClose);
        _backButton.IsEnabled = Hub.IsOnView(MenuToggle.Back);
        foreach (var menu in Menus)
        {
            if (Hub.IsOnView(menu)) ShowEntries(menu);
        }
    }

    /// <summary>What a full screen covers needn't be drawn. Several may lie on each other.</summary>
    private void CountFullScreenPopup(int change)
    {
        _fullScreenPopups = Math.Max(0, _fullScreenPopups + change);
        _main.Opacity = _fullScreenPopups > 0 ? 0f : 1f;
    }
}
