namespace Honeymoor.Game.Framework;

public abstract partial class BasePopup
{
    /// <summary>Plays an animation of the popup, in real time. False when it has none of that name.</summary>
    protected virtual bool PlayAnimation(string name, Action? ended = null) => false;
}
