namespace Korvath.Service;

/// <summary>The publisher's own accounts, which are known by an e-mail address.</summary>
public interface IEmailAuth : IAutoSignIn, IIDProviderSignOut
{
    /// <summary>Opens the page on which the player changes the account.</summary>
    void ManageAccount(ResultDelegate<IResult>? listener);

    /// <summary>Asks now and then for a second address, for players who forget how they got in.</summary>
    void SetRecovery(ResultDelegate<IResult>? listener);

    IEmailAuthConfiguration GetConfiguration();

    IEmailAuthExtension GetExtension();
}

public interface IEmailAuthExtension : IIDProvider<EmailAuthSignInResponse, KVEmailCredential>
{
    IEmailAuthApi GetServer();

    /// <summary>Shows a dialog of the game's own in place of the page; none brings the page back.</summary>
    void OverrideShowDialogMethod(EmailAuthShowDialogMethod? method);
}

/// <summary>Under which names the account server knows the game. They can be set until the service starts.</summary>
public interface IEmailAuthConfiguration
{
    /// <summary>The name for this kind of device.</summary>
    string? GetClientId();

    string? GetClientIdWindows();

    bool SetClientIdWindows(string? clientId);

    string? GetClientIdAndroid();

    bool SetClientIdAndroid(string? clientId);

    string? GetClientIdIos();

    bool SetClientIdIos(string? clientId);
}

/// <summary>The account server's calls. Each tells its listener once.</summary>
public interface IEmailAuthApi
{
    /// <summary>Gets new tokens for those of an earlier sign-in.</summary>
    void GetAccessToken(string? refreshToken, ResultDelegate<IResult, IEmailAuthApiGetAccessTokenResponse?>? listener);

    void GetAccessToken(string? userId, string? password, ResultDelegate<IResult, IEmailAuthApiGetAccessTokenResponse?>? listener);

    void GetAccount(string? accessToken, ResultDelegate<IResult, IEmailAuthApiGetAccountResponse?>? listener);

    /// <summary>Asks whether an address has an account.</summary>
    void GetUser(string? mailAddress, ResultDelegate<IResult, EmailAuthApiGetUserResponse>? listener);
}

public interface IEmailAuthApiGetAccessTokenResponse
{
    string? AccessToken { get; }
    string? TokenType { get; }
    string? RefreshToken { get; }
    string? ExpiresIn { get; }
    string? AuthenticationToken { get; }
    string? Scope { get; }
    string? UserKey { get; }
}

public interface IEmailAuthApiGetAccountResponse
{
    string? UserKey { get; }
    string? ServiceCode { get; }
    string? MailAddress { get; }
    string? PasswordYn { get; }
    string? ModificationDate { get; }
    string? JoinDate { get; }
    string? Status { get; }

    /// <summary>The second address; empty when the player gave none.</summary>
    string? SubMailAddress { get; }
}
