namespace Korvath.Service;

/// <summary>Signs players up and in.</summary>
public interface IAuth;

public interface IAuthEvent
{
    NotificationDelegate<IAuth>? OnAutoSignInEvent { get; set; }
    NotificationDelegate<IAuth>? OnSignUpEvent { get; set; }
    NotificationDelegate<IAuth>? OnSignInEvent { get; set; }
    NotificationDelegate<IAuth>? OnSignOutEvent { get; set; }
}

/// <summary>The game's way to sign in by channel.</summary>
public interface IChannelManager;

/// <summary>A way to sign in, such as an account elsewhere.</summary>
public interface IIDProvider
{
    string ChannelKey { get; }
    int ChannelCode { get; }

    /// <summary>Its place among the others: low numbers first.</summary>
    int Tier { get; }
}
