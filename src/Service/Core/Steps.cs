namespace Korvath.Service;

/// <summary>Keeps one failure from stopping what has to go on.</summary>
internal static class Steps
{
    /// <summary>Runs steps to their end, or to the first error, which is logged and told.</summary>
    public static IEnumerator<Wait> Guard(IEnumerator<Wait> steps, Action<Exception> failed)
    {
        using (steps)
        {
            while (true)
            {
                try
                {
                    if (!steps.MoveNext()) yield break;
                }
                catch (Exception error)
                {
                    Report(error);
                    failed(error);
                    yield break;
                }
                yield return steps.Current;
            }
        }
    }

    /// <summary>Calls a listener whose error must not keep the next one from hearing.</summary>
    public static void Call(Action listener)
    {
        try
        {
            listener();
        }
        catch (Exception error)
        {
            Report(error);
        }
    }

    /// <summary>For the log alone: the game goes on, and its player needn't know.</summary>
    private static void Report(Exception error) => ServiceHost.CurrentOrNone?.Runtime.Log.Error($"The service: {error}");
}
