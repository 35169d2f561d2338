/*
 * Builds the two pages of the options popup, the device settings and the account, and connects
 * each control to what it changes. CreateLayout subscribes the handlers, while ReloadData later
 * fills the same controls silently, so that showing a value doesn't store it again. Volumes,
 * damage numbers and skill effects go through Store, which also updates the stage; sleep mode and
 * frame rate are stored directly, as the stage doesn't show them. Language buttons are not made
 * here but by OnClickLanguage, when the list is opened.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Field;
using Honeymoor.Game.Service;

namespace Honeymoor.Game.Features.Settings.Options;

public sealed partial class OptionPopup
{
    private const float RowGap = 9f;

    private readonly Slider _musicVolumeSlider = new() { Width = 500f };
    private readonly Slider _effectVolumeSlider = new() { Width = 500f };
    private readonly Toggle _sleepModeButton = new();
    private readonly Toggle _damageFontButton = new();
    private readonly Toggle _skillEffectButton = new();
    private readonly Button _languageButton = new(kind: ButtonKind.Plain) { Name = "Language", Width = 372f, Height = 72f };
    /// <summary>
    /// Grows on demand and is reused by position each time the language list is opened.
    /// </summary>
    private readonly List<Button> _languageButtons = [];
    /// <summary>
    /// The language that each button stands for at present. OnClickLanguage writes it anew whenever
    /// it fills the buttons.
    /// </summary>
    private readonly Dictionary<Button, int> _languageIDs = [];
    private readonly Grid _languages = new("Languages") { Columns = 2, ColumnGap = 18f, RowGap = 18f };
    private readonly Control _languageView = new("LanguageView") { Floats = true };
    private readonly TabBar _frameGroup = new() { Width = 526f, Height = 88f };
    private readonly Label _pidText = new() { Align = TextAlign.Right };
    private readonly Label _serverInfoText = new() { Align = TextAlign.Right };
    private readonly Button _noticeButton = new(kind: ButtonKind.Plain) { Name = "News", Icon = "quest", IsIconAbove = true, Height = 190f };
    /// <summary>
    /// Filled by PageButton; ReloadData goes through it to hide the buttons whose page the service
    /// doesn't have.
    /// </summary>
    private readonly Dictionary<PublisherPage, Button> _pageButtons = [];
    private readonly OptionStage _stage = new();
    private readonly ScrollView _contentsView = new("Settings") { Grow = 1f };
    private readonly AccountChannelPanel _channels = new(mostColumns: 4, doorHeight: 236f);
    private readonly Column _accountView = new("Account") { Gap = RowGap };
    private readonly TabBar _tabGroup = new();

    protected override Control CreateLayout()
    {
        // The order of the two tabs is fixed by SetView: the game tab has index 0 and the account
        // tab index 1, which is AccountPage.
        _tabGroup.Add(Tab("UI_Option_Game"));
        _tabGroup.Add(Tab("UI_Option_Account"));
        _tabGroup.Changed += SetView;
        _musicVolumeSlider.Changed += Store<float>(static value => Player.MusicVolume = value);
        _effectVolumeSlider.Changed += Store<float>(static value => Player.EffectVolume = value);
        _sleepModeButton.Changed += static isOn => Player.SleepMode = isOn;
        _damageFontButton.Changed += Store<bool>(static isOn => Player.DamageFont = isOn);
        _skillEffectButton.Changed += Store<bool>(static isOn => Player.SkillEffect = isOn);
        // The tab's index is also the index into FrameRates, so the second tab stores 45.
        // LayOutFrameRates adds the tabs in that same order.
        _frameGroup.Changed += static index => Player.FrameRate = FrameRates[index];
        _languageButton.Clicked += OnClickLanguage;
        _languageButton.Add(new Image("down") { Width = 34f, Height = 34f, Anchor = Anchor.MiddleRight, Offset = new(-26f, -4f) });
        _noticeButton.Clicked += static () => EventManager.Instance.DispatchEvent(EventType.ShowNotice);
        // Adds the three tabs that the handler above and ReloadData address by index.
        LayOutFrameRates();
        // Lies behind the plate with the languages; a tap that reaches it closes the list and
        // leaves the language as it is.
        _languageView.Add(new TapArea(() => _languageView.SetActive(false)));
        // Right above the button that opens it.
        _languageView.Add(new Plate { Anchor = Anchor.Bottom, Offset = new(0f, -112f), Padding = new Edges(34f), Children = [_languages] });
        _contentsView.Content = new Column
        {
            Gap = RowGap,
            Children =
            [
                _stage,
                Setting("UI_Option_Music", _musicVolumeSlider, "music"),
                Setting("UI_Option_Effect", _effectVolumeSlider, "sound"),
                Setting("UI_Option_Sleep", _sleepModeButton, "sleep"),
                Setting("UI_Option_Damage", _damageFontButton, "damage"),
                Setting("UI_Option_Skill", _skillEffectButton, "charm"),
                Setting("UI_Option_FrameRate", _frameGroup, "speed"),
                Setting("UI_Option_Language", _languageButton, "language"),
                CreatePushView(),
            ],
        };
        // ReloadData shows or hides this panel, depending on whether account channels are offered.
        _accountView.Add(_channels.AsControl());
        _accountView.Add(new Control { Height = 8f });
        _accountView.Add(Setting("UI_Option_ID", new Row
        {
            Gap = 16f,
            ChildAnchor = Anchor.Middle,
            Children = [_pidText, new RoundButton("copy") { Name = "Copy", Width = 72f, OnClick = OnClickCopyToClipboard }],
        }, "account"));
        _accountView.Add(Setting("UI_Option_Server", _serverInfoText, "villager"));
        _accountView.Add(new Grid
        {
            Columns = 4, ColumnGap = 12f, RowGap = 22f, Margin = new Edges(0f, 18f, 0f, 0f), Children =
            [
                Localized("UI_Option_News", _noticeButton),
                PageButton(PublisherPage.Coupon, "UI_Option_Coupon", "gift"), PageButton(PublisherPage.Guide, "UI_Option_Guide", "book"),
                PageButton(PublisherPage.Support, "UI_Option_Support", "info"), PageButton(PublisherPage.Forum, "UI_Hud_Forum", "chat"),
                PageButton(PublisherPage.Terms, "UI_Option_Terms", "seal"), PageButton(PublisherPage.Policy, "UI_Option_Policy", "scroll"),
                PageButton(PublisherPage.Privacy, "UI_Option_Privacy", "lock"),
            ],
        });
        // Both buttons only raise events, and whoever creates the popup decides what opens. The
        // lambdas read the event at the time of the tap, so handlers that subscribe after the
        // layout was built are called too, and without any nothing happens.
        _accountView.Add(new Grid
        {
            Columns = 2, ColumnGap = 12f, Margin = new Edges(0f, 18f, 0f, 0f), Children =
            [
                Button("UI_Account_LogOut", () => LogOutClicked?.Invoke(), ButtonKind.Plain),
                Button("UI_Account_Delete", () => DeleteClicked?.Invoke(), ButtonKind.Danger),
            ],
        });
        // The three views share one parent and so the same room. SetView keeps just one of the
        // first two active, and the language view comes last to lie over the settings.
        return Wire(new Dialog { SheetWidth = 1000f, Content = [_tabGroup, new Control { Grow = 1f, Children = [_contentsView, _accountView, _languageView] }] });
    }

    /// <summary>
    /// Makes the button for a page of the publisher and registers it in _pageButtons. Each page may
    /// be passed once only, because Add throws on a key that is already there.
    /// </summary>
    private Button PageButton(PublisherPage page, string tid, string icon)
    {
        var button = new Button(kind: ButtonKind.Plain) { Name = page.ToString(), Icon = icon, IsIconAbove = true, Height = 190f };
        button.Clicked += () => ZED5Manager.Instance.ShowPage(page);
        _pageButtons.Add(page, button);
        return Localized(tid, button);
    }

    private void AddLanguageButton()
    {
        var button = new Button { Height = 92f };
        // Looks the ID up at the time of the tap instead of capturing it, because the same button
        // can stand for another language after the list was filled again.
        button.Clicked += () => OnClickLanguage(_languageIDs[button]);
        _languageButtons.Add(button);
        _languages.Add(button);
    }

    /// <summary>A snail, a mouse and a hare look out of the three tabs.</summary>
    private void LayOutFrameRates()
    {
        (string Figure, float Scale, float Drop)[] runners = [("snailor", 0.66f, 6f), ("tickle", 0.82f, 6f), ("marn", 0.66f, 64f)];
        // Pairs rates and figures by index, so runners needs at least as many entries as
        // FrameRates: index 1 gives the tab for 45 with "tickle" at a scale of 0.82. A rate added
        // without a figure would run past the end of the array.
        for (var i = 0; i < FrameRates.Length; i++)
        {
            var (figure, scale, drop) = runners[i];
            _frameGroup.Add(new Tab(FrameRates[i].ToString(CultureInfo.InvariantCulture))
            {
                Padding = new Edges(76f, 0f, 0f, 0f),
                Children =
                [
                    new Control
                    {
                        // Ears stand out above the tab, feet end behind its edge.
                        Floats = true, ClipsChildren = true, Margin = new Edges(-76f, -34f, 0f, 5f), TakesInput = false,
                        Children = [new FigureView(figure) { FigureScale = scale, Anchor = Anchor.At(0.28f, 1f), Pivot = new(0.5f, 1f), Offset = new(0f, drop) }],
                    },
                ],
            });
        }
    }
}
