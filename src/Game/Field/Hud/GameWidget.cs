using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Field.Hud;

/// <summary>
/// The screen over the field: the party, its boss, the player's goals and the way to every other part of the game. Those
/// parts join in by themselves, see <see cref="HudFeatures.Field"/>.
/// </summary>
public partial class GameWidget : HudWidget
{
    /// <param name="popupLayer">Where popups lie.</param>
    public GameWidget(Control popupLayer) : base(popupLayer)
    {
        _eventMonsterButton = new EventMonsterButton { OnClick = () => OnClickSuppressionMission() };
        _quickSlot = new QuickSlot { OnClickEmpty = () => OnClickQuickSlotSelect() };
        _offers = new OfferButtons(Hub);
        _chat = new Features.Chat.ChatPanel(Hub);
        _profile = new ProfilePanel { OnClick = () => OnClickProfile() };
        Hub.Changed += UpdateMenuOnView;
        Hub.Menu = _menus;
    }

    /// <summary>A boss is being introduced. His name stands where speakers do, so they wait for its end.</summary>
    public Func<bool>? IsBossIntroduced { get => _portraitDialog.IsCovered; init => _portraitDialog.IsCovered = value; }

    protected override IEnumerable<Action<HudWidget>> Features => HudFeatures.Field;

    protected override Control Covered => _main;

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
        _bossGauges.Hide();
        _right.SetActive(true);
        _targetTraceEnabled = false;
        UpdateTargetTracers();
        _quests.Control.SetActive(true);
        _totalCurrency.OnTotalCurrencyEnabled(false);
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
        if (_totalCurrency.IsUnfolded)
        {
            _totalCurrency.OnTotalCurrencyEnabled(false);
            return false;
        }
        if (!base.EscapeWidget()) return false;
        if (!_menuPanel.ActiveSelf) return true;
        _menuPanel.SetActive(false);
        return false;
    }

    protected override void OnStart()
    {
        base.OnStart();
        AddRedDots();
        RefreshPreset();
        UpdateMenuOnView();
        RefreshGuide();
    }

    protected override void OnFrame()
    {
        UpdateTargetTracers();
        _offers.OnFrame();
        TellNext();
        ShowReward();
        if (!_hasOpened) return;
        ShowOpened();
        UpdateRedDot(EventType.ContentsOpen);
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
            if (!Hub.IsOnView(menu)) continue;
            ShowEntries(menu);
            _totalCurrency.OnTotalCurrencyEnabled(false);
        }
    }
}
