namespace Korvath.Service.Core.Utility;

/// <summary>The one instance of a type in a running game, made on first use.</summary>
public class SingletonLazy<T> where T : class, new()
{
    public static T Instance => ServiceHost.Current.Part<T>();

    /// <summary>True once the instance is completely made.</summary>
    public static bool Exists => ServiceHost.CurrentOrNone?.HasPart<T>() ?? false;

    /// <summary>Forgets the instance; the next use makes another one.</summary>
    public static void ClearInstance() => ServiceHost.CurrentOrNone?.ForgetPart<T>();
}
