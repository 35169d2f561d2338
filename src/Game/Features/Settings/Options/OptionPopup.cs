/*
 * Fills the options popup from the player data, switches its pages and handles the choice of a
 * language. Enabling it selects the account page, and OpenPopup then loads all values. Turning to
 * the settings page loads them again, so that page starts from what is stored. Values flow back
 * through the handlers that the layout connects, and those wrapped by Store also update the stage.
 */
using System.Globalization;
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Service;
using Network;

namespace Honeymoor.Game.Features.Settings.Options;

/// <summary>
/// The settings of this device on one page, the account on the other. Each control stores what it sets at once; opening the
/// popup only reads.
/// </summary>
public sealed partial class OptionPopup : BasePopup
{
    private const int AccountPage = 1;

    /// <summary>
    /// Its order is that of the tabs, and the index is used both to store a rate and to select its
    /// tab.
    /// </summary>
    private static readonly int[] FrameRates = [30, 45, 60];

    public OptionPopup()
    {
        nameTID = "UI_Hud_Option";
    }

    /// <summary>The player wants to leave the account, and may come back.</summary>
    public event Action? LogOutClicked;

    /// <summary>The player wants to give the account up.</summary>
    public event Action? DeleteClicked;

    private static DataManager Player => DataManager.Instance;

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        _musicVolumeSlider.SetSilently(Player.MusicVolume);
        _effectVolumeSlider.SetSilently(Player.EffectVolume);
        _sleepModeButton.SetSilently(Player.SleepMode);
        _damageFontButton.SetSilently(Player.DamageFont);
        _skillEffectButton.SetSilently(Player.SkillEffect);
        // A stored 60 selects index 2; a rate that isn't in the list gives -1.
        _frameGroup.SelectSilently(Array.IndexOf(FrameRates, Player.FrameRate));
        _languageButton.Text = Player.LanguageName;
        _languageView.SetActive(false);
        _pidText.Text = NetworkManager.Instance.Client.PID.ToString(CultureInfo.InvariantCulture);
        // Without a world the name of server 0 is asked for.
        _serverInfoText.Text = WorldManager.GetServerName(Player.World?.WorldID ?? 0);
        foreach (var (page, button) in _pageButtons) button.SetActive(ZED5Manager.Instance.HasPage(page));
        // Who can only be a guest has no doors to choose from.
        _channels.Control.SetActive(AccountChannelPanel.IsOffered);
        RefreshNoticeRedDot();
        RefreshPushes();
        Rehearse();
    }

    public override void UpdateEvent(EventData data)
    {
        // The dot depends on the notices as a whole, so it is checked again both when new ones
        // arrive and when one has been read.
        if (data.Type is EventType.NoticeUpdate or EventType.NoticeUnreadToRead) RefreshNoticeRedDot();
        else base.UpdateEvent(data);
    }

    public void SetView(int page)
    {
        // Silently, because this method itself handles the tab bar's Changed and would otherwise
        // be called again.
        _tabGroup.SelectSilently(page);
        _contentsView.SetActive(page != AccountPage);
        _accountView.SetActive(page == AccountPage);
        if (page == AccountPage) return;
        ReloadData();
        ResetContentsPos();
    }

    /// <summary>
    /// Opens the list of languages, with the present one highlighted. The overload with an ID
    /// handles the choice.
    /// </summary>
    public void OnClickLanguage()
    {
        var (index, rows) = (0, Languages.Offered.Where(Languages.CanBeRead));
        foreach (var row in rows)
        {
            // Adds a button only when the existing ones are used up: with two buttons and three
            // languages, the third round finds index 2 equal to the count and makes one more.
            if (index == _languageButtons.Count) AddLanguageButton();
            var button = _languageButtons[index++];
            (button.Text, button.Kind) = (row.Name, row.ID == Player.LanguageID ? ButtonKind.Primary : ButtonKind.Plain);
            _languageIDs[button] = (int)row.ID;
        }
        _languageView.SetActive(true);
        // Scrolls the settings back to the top, as the page is also shown from there.
        ResetContentsPos();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetView(AccountPage);
    }

    private void OnClickLanguage(int id)
    {
        // Stored first, because the line below reads the name back from the player data.
        Player.LanguageID = id;
        _languageButton.Text = Player.LanguageName;
        _languageView.SetActive(false);
    }

    private void RefreshNoticeRedDot() => _noticeButton.HasDot = RedDotChecks.Notice();

    private void ResetContentsPos() => _contentsView.ScrollPosition = 0d;

    private void OnClickCopyToClipboard()
    {
        Runtime.Services.Get<IClipboard>().Text = _pidText.Text;
        ToastMessage.Show("UI_Copy_Message_1", isDone: true);
    }

    /// <summary>The stage shows what the settings do.</summary>
    private void Rehearse() => _stage.Rehearse(Player.MusicVolume, Player.EffectVolume, Player.DamageFont, Player.SkillEffect);

    /// <summary>
    /// Wraps a setter so that the stage is updated after each change. The value has to be stored
    /// first, since Rehearse reads it from the player data.
    /// </summary>
    private Action<T> Store<T>(Action<T> set) => value =>
    {
        set(value);
        Rehearse();
    };
}
