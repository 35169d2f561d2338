namespace Honeymoor.Game.DevTools.Automation;

/// <summary>A name that stays with an object, whatever it is called or says, for tests from outside.</summary>
public sealed class UlmMarker(string marker) : Component
{
    public string Marker => marker;
}
