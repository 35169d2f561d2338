namespace Honeymoor.Game.DevTools;

/// <summary>Takes the object that carries it out of the scene as soon as it is made.</summary>
public sealed class ConsoleRemover : Component
{
    protected override void OnCreated() => Object.DestroyNow();
}
