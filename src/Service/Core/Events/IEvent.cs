namespace Korvath.Service;

/// <summary>What happens to the game, for modules that are no components.</summary>
public interface IEvent
{
    /// <summary>Raised once a frame.</summary>
    NotificationDelegate? OnUpdateEvent { get; set; }

    /// <summary>The player turned to something else.</summary>
    NotificationDelegate? OnPauseEvent { get; set; }

    NotificationDelegate? OnResumeEvent { get; set; }

    NotificationDelegate? OnQuitEvent { get; set; }

    /// <summary>A link of the SDK's own scheme wants something; raised by the module that got it.</summary>
    NotificationDelegate<Uri>? OnDeepLinkEvent { get; set; }
}
