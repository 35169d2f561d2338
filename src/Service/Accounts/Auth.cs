namespace Korvath.Service.Internal;

/// <summary>Nobody can sign in yet.</summary>
public sealed class Auth : IAuth, IAuthEvent, IInitialize, IReset
{
    public NotificationDelegate<IAuth>? OnAutoSignInEvent { get; set; }

    public NotificationDelegate<IAuth>? OnSignUpEvent { get; set; }

    public NotificationDelegate<IAuth>? OnSignInEvent { get; set; }

    public NotificationDelegate<IAuth>? OnSignOutEvent { get; set; }

    public void Initialize() { }

    public void Reset() { }
}

/// <inheritdoc cref="Auth"/>
public sealed class ChannelManager : IChannelManager, IInitialize, IReset
{
    public void Initialize() { }

    public void Reset() { }
}
