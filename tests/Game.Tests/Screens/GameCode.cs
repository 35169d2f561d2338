using System.Reflection;
using Honeymoor.Game.Boot;

namespace Honeymoor.Game.Tests.Screens;

/// <summary>Where screens and their texts are: the framework brings some of its own.</summary>
internal static class GameCode
{
    public static IReadOnlyList<Assembly> Assemblies { get; } = [typeof(BaseView).Assembly, typeof(ManagerSet).Assembly];
}
