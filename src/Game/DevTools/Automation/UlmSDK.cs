namespace Honeymoor.Game.DevTools.Automation;

/// <summary>Answers a question that the game itself has no word for.</summary>
public delegate UlmResult UlmMessageReceiver(string? parameter);

/// <summary>Does something that takes several frames; the key names it to the one who asked.</summary>
public delegate IEnumerator<Wait> UlmAsyncMessageReceiver(long key, string? parameter);

/// <summary>
/// The way in for a program that tests the game from outside: it asks what is on the screen, and calls what the game offers
/// under a name. Without such a program on the device nothing of this does anything.
/// </summary>
public static class UlmSDK
{
    /// <summary>Meets the agent, if there is one.</summary>
    /// <returns>Whether it will ask.</returns>
    public static bool Init() => UlmInternal.GetInstance().Init();

    /// <summary>Offers a receiver under a name, in place of an earlier one.</summary>
    public static bool RegisterReceiver(string name, UlmMessageReceiver? receiver) => UlmInternal.GetInstance().RegisterDelegate(name, receiver);

    /// <inheritdoc cref="RegisterReceiver(string, UlmMessageReceiver)"/>
    public static bool RegisterReceiver(string name, UlmAsyncMessageReceiver? receiver) => UlmInternal.GetInstance().RegisterDelegate(name, receiver);

    public static bool UnregisterReceiver(string name, UlmMessageReceiver? receiver) => UlmInternal.GetInstance().UnregisterReceiver(name, receiver);

    public static bool UnregisterReceiver(string name, UlmAsyncMessageReceiver? receiver) => UlmInternal.GetInstance().UnregisterReceiver(name, receiver);

    /// <summary>Tells how a running action is getting on.</summary>
    public static void SendAsyncCustomResult(long key, string result) => UlmInternal.GetInstance().SendRoutineProcessResult(isFinish: false, key, result);
}
