namespace Honeymoor.Game.Field;

/// <summary>The publisher's service as the field needs it. Its bridge puts itself under this type into the services of the running game.</summary>
public interface IFieldService
{
    /// <summary>Plans the messages that call the player back.</summary>
    void SetLocalPush();

    void CancelAllLocalPush();

    /// <summary>Asks which messages the player wants.</summary>
    void GetPushAllow();

    /// <summary>Once in a run of the game; else, and after a failure, it counts as closed at once.</summary>
    void ShowForumIntroWebView(Action closed);

    void ShowPromotionWebView(int location);

    /// <summary>Whether a page would open now. Its button shows only then.</summary>
    bool HasPage(PublisherPage page);

    void ShowPage(PublisherPage page);

    /// <summary>Closes the last window of the service; false when none is open.</summary>
    bool CloseLastUI();
}
