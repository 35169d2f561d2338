using Honeymoor.Game.View.Maps;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Field;

/// <summary>The controls over a map, as its scene needs them.</summary>
public interface IMapWidget
{
    SceneObject Object { get; }

    /// <summary>Binds the controls to the map that has been entered.</summary>
    void SetMapObject(BaseMap? map, bool isEntered);

    /// <summary>The back key: closes what is open. True when there was nothing, so that the key goes on to others.</summary>
    bool EscapeWidget();
}

/// <summary>Shows the story in pictures that some maps begin with.</summary>
public interface ICartoonPopup
{
    /// <summary>Playing, or waiting for the player to close it.</summary>
    bool IsShown { get; }

    void Play(Shared.StaticData.Infos.TableCartoonEvent cartoon);
}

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

    /// <summary>Closes the last window of the service; false when none is open.</summary>
    bool CloseLastUI();
}
