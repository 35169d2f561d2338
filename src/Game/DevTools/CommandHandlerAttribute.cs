namespace Honeymoor.Game.DevTools;

/// <summary>Marks a static method that the developers' console offers under its own name.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CommandHandlerAttribute : Attribute;
