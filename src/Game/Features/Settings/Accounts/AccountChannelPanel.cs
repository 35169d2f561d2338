/*
 * Shows a door for each way to sign in and hides those that the configuration doesn't offer. The
 * constructor ties each door to a channel code and to what a click does: three choose an ID
 * provider, the guest's signs in directly. CreateLayout names the doors and puts them in the grid
 * once. After that RefreshActive does the work whenever the panel is enabled, reloaded or told of
 * an AccountChannelRefresh event: it shows, counts and arranges the doors and lets each one open
 * or close itself.
 */
using Honeymoor.Game.Service;
using Korvath.Service;

namespace Honeymoor.Game.Features.Settings.Accounts;

/// <summary>The doors of all channels that the configuration offers.</summary>
public sealed class AccountChannelPanel : BaseView
{
    private readonly AccountChannelButton _google;
    private readonly AccountChannelButton _apple;
    private readonly AccountChannelButton _email;
    private readonly AccountChannelButton _guest;
    private readonly Button _manageButton = new(kind: ButtonKind.Info) { Icon = "mail" };
    private readonly Grid _doors = new("Doors") { ColumnGap = 24f, RowGap = 34f };
    /// <summary>
    /// Must be at least 1, since it is the upper bound of a clamp whose lower bound is 1; a smaller
    /// number would throw.
    /// </summary>
    private readonly int _mostColumns;

    /// <param name="mostColumns">How many doors stand side by side.</param>
    /// <param name="doorHeight">Of the picture of each.</param>
    public AccountChannelPanel(int mostColumns, float doorHeight = 278f)
    {
        _mostColumns = mostColumns;
        _google = new AccountChannelButton("google", IDProviderConstants.GOOGLE_CHANNEL_CODE, doorHeight, SetCurrentIDProvider<IGoogleIDProvider>);
        _apple = new AccountChannelButton("apple", IDProviderConstants.APPLE_CHANNEL_CODE, doorHeight, SetCurrentIDProvider<IAppleIDProvider>);
        _email = new AccountChannelButton("email", IDProviderConstants.EMAIL_CHANNEL_CODE, doorHeight, SetCurrentIDProvider<IEmailAuth>);
        _guest = new AccountChannelButton("guest", IDProviderConstants.GUEST_CHANNEL_CODE, doorHeight, OnClickGuest);
    }

    /// <summary>Whether there are other doors than the guest's.</summary>
    public static bool IsOffered => DataManager.Instance.CDNConfig is { EnableSignInGoogle: true } or { EnableSignInApple: true } or { EnableSignInEmail: true };

    public override void ReloadData() => RefreshActive();

    /// <summary>
    /// Takes only the refresh of channels for itself and hands other events on to the base.
    /// </summary>
    public override void UpdateEvent(EventData data)
    {
        if (data.Type == EventType.AccountChannelRefresh) RefreshActive();
        else base.UpdateEvent(data);
    }

    /// <summary>Whoever plays already, as a guest or not, would lose their party to a new guest.</summary>
    public void OnClickGuest()
    {
        if (!SignInManager.Instance.IsChannelLinking()) SignInManager.Instance.SignIn(IDProviderConstants.GUEST_CHANNEL_CODE);
    }

    protected override Control CreateLayout()
    {
        Name(_google, "UI_Account_Google");
        Name(_apple, "UI_Account_Apple");
        Name(_email, "UI_Account_Email");
        Name(_guest, "UI_Account_Guest");
        foreach (var door in (Control[])[_google, _apple, _email, _guest]) _doors.Add(door);
        _manageButton.Clicked += OnClickManage;
        return new Column("Channels") { Gap = 24f, Children = [_doors, Localized("UI_Account_Manage", _manageButton)] };

        // Each door needs two texts, one for either side: "UI_Account_Google" while closed and
        // "UI_Account_Google_On" once open.
        void Name(AccountChannelButton door, string tid)
        {
            Localized(tid, door.OffText);
            Localized($"{tid}_On", door.OnText);
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        RefreshActive();
    }

    private static void OnClickManage() => SignInManager.Instance.RunAuthStep(SignInManager.EAuthStep.EMAILAUTH_MANAGEACCOUNT);

    /// <summary>
    /// The type argument alone tells the doors apart, which lets the constructor pass this method
    /// as a plain action.
    /// </summary>
    private static void SetCurrentIDProvider<T>() where T : class, IIDProvider => SignInManager.Instance.SetCurrentIDProvider<T>();

    private void RefreshActive()
    {
        // Without a configuration the flags of a new CDNConfig decide, so the code below needs no
        // check for null.
        var config = DataManager.Instance.CDNConfig ?? new CDNConfig();
        // Show raises this count, so the four calls must come before the columns and the padding
        // are worked out. With three doors and room for two there are two columns; with no door
        // the clamp still gives one.
        var count = 0;
        Show(_google, config.EnableSignInGoogle);
        Show(_apple, config.EnableSignInApple);
        Show(_email, config.EnableSignInEmail);
        Show(_guest, config.EnableSignInGuest);
        _manageButton.SetActive(config.EnableSignInEmail && SignInManager.Instance.EmailManageEnabled);
        // One door alone stands in the middle, as wide as it would be beside another.
        _doors.Columns = Math.Clamp(count, 1, _mostColumns);
        // Only a single door is pushed in from both sides; for two or more the grid has its full
        // width.
        var side = count == 1 ? 222f : 0f;
        _doors.Padding = new Edges(side, 0f, side, 0f);

        // A door that isn't offered leaves before it is counted, and its own state isn't asked
        // for.
        void Show(AccountChannelButton door, bool isOffered)
        {
            door.SetActive(isOffered);
            if (!isOffered) return;
            count++;
            door.RefreshActive();
        }
    }
}
