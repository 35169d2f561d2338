using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Hud;

/// <summary>The controls over a map, as its scene needs them.</summary>
public interface IMapWidget
{
    SceneObject Object { get; }

    /// <summary>Binds the controls to the map that has been entered.</summary>
    void SetMapObject(BaseMap? map, bool isEntered);

    /// <summary>The back key: closes what is open. True when there was nothing, so that the key goes on to others.</summary>
    bool EscapeWidget();
}
