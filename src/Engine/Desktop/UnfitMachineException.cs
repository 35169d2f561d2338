namespace Honeymoor.Engine;

/// <summary>The machine lacks what every game needs to show itself.</summary>
/// <param name="message">What the system says about it.</param>
internal sealed class UnfitMachineException(string message, bool lacksDesktop) : Exception(message)
{
    /// <summary>There is no place for a window; else a library is missing.</summary>
    public bool LacksDesktop { get; } = lacksDesktop;
}
