namespace Korvath.Service.Internal;

/// <summary>Lets the display rules of the pages follow the player who signs in.</summary>
public sealed class AuthAndPlayerToWebView(
    IAuthEvent auth, IPlayer player, IPlayerExtension playerExtension, IWebViewSetPlayerId webView, IWebViewUserData userData) : IInitialize, IReset
{
    public void Initialize()
    {
        Reset();
        auth.OnAutoSignInEvent += OnSignIn;
        auth.OnSignUpEvent += OnSignUp;
        auth.OnSignInEvent += OnSignIn;
        auth.OnSignOutEvent += OnSignOut;
    }

    public void Reset()
    {
        auth.OnAutoSignInEvent -= OnSignIn;
        auth.OnSignUpEvent -= OnSignUp;
        auth.OnSignInEvent -= OnSignIn;
        auth.OnSignOutEvent -= OnSignOut;
    }

    private void OnSignIn(IAuth sender)
    {
        OnSignUp(sender);
        var count = userData.GetCurrentSkipCount();
        // Somebody with an account elsewhere isn't new, and gets past the limit at once.
        if (player.GetLinkedChannels().Length > 0) count = Math.Max(count, userData.GetSkipCount());
        userData.SetCurrentSkipCount(count + 1);
    }

    private void OnSignUp(IAuth sender)
    {
        webView.SetPlayerId(player.GetPlayerId());
        ClearOfAnother();
    }

    private void OnSignOut(IAuth sender) => ClearOfAnother();

    private void ClearOfAnother()
    {
        var hashed = playerExtension.GetHashedPlayerId();
        if (hashed != userData.GetHashedPlayerId()) userData.Clear(hashed);
    }
}
