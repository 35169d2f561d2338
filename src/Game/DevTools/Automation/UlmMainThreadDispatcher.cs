/*
 * Works through the agent's questions on the game's thread, to which PushMessage posts them.
 * ProcessMessage lets Answer choose a group by message type and sends the text back under the
 * question's id. An asynchronous action is answered twice: at once with whether it was accepted,
 * and later, through SendRoutineProcessResult, with its end under the agent's key. Between the
 * two, _running tells a health check that the action is still going on.
 */
namespace Honeymoor.Game.DevTools.Automation;

/// <summary>Answers the agent's questions, and runs what takes several frames.</summary>
public sealed class UlmMainThreadDispatcher(UlmInternal bridge) : Component
{
    private const string NoImplementation = "There is no implementation";
    private const string InvalidParameter = "Invalid parameter";

    /// <summary>
    /// Keys of the actions under way. It is a list, so a key started twice stays until both have
    /// ended.
    /// </summary>
    private readonly List<long> _running = [];

    /// <summary>The one of a game; it outlives every scene.</summary>
    public static UlmMainThreadDispatcher Of(Runtime runtime, UlmInternal bridge)
    {
        // Searched anew for each message. If one is found, it keeps the bridge it was made with
        // and the one passed in is ignored.
        foreach (var root in runtime.Scenes.Persistent.Roots)
        {
            if (root.GetComponent<UlmMainThreadDispatcher>() is { } known) return known;
        }
        return runtime.Scenes.Persistent.AddNew(nameof(UlmMainThreadDispatcher)).AddComponent(new UlmMainThreadDispatcher(bridge));
    }

    public void ProcessMessage(UlmMessage message) => bridge.SendMessage(message.MessageId, Answer(message));

    /// <summary>
    /// An unknown message type gives an empty text, which SendMessage doesn't send. An exception
    /// becomes the answer itself, so the agent hears of it instead of waiting.
    /// </summary>
    private string Answer(UlmMessage message)
    {
        try
        {
            return message.MessageType switch
            {
                UlmMessageType.Sdk => AnswerScreen(message),
                UlmMessageType.CustomSync => AnswerCustom(message),
                UlmMessageType.DynamicSdk => AnswerComponents(message),
                UlmMessageType.CustomAsync => JsonHelper.ToJson(Begin(message)),
                UlmMessageType.CustomAsyncHealthCheck => _running.Contains(message.Key) ? "True" : "False",
                _ => "",
            };
        }
        catch (Exception error)
        {
            var told = $"Exception occurred in onMessage - {error.Message}\n{error.StackTrace}";
            Runtime.Log.Info(told);
            return told;
        }
    }

    /// <summary>
    /// The scene's name goes out as bare text and the other results as JSON without blanks. For
    /// registered receivers the object's members are written small, as in
    /// {"sync":["a"],"async":[]}.
    /// </summary>
    private string AnswerScreen(UlmMessage message)
    {
        var (ui, text, area) = (bridge.UI, message.StringParam, message.Position);
        return message.Message switch
        {
            "GetScene" => ui.GetScene(),
            "GetSceneList" => JsonHelper.ToJson(ui.GetSceneList()),
            "GetUIHierachy" => JsonHelper.ToJson(ui.GetUIHierachy()),
            "GetUIHierachyAllComponents" => JsonHelper.ToJson(ui.GetUIHierachyAllComponents()),
            "GetGameObjectListByMarker" => JsonHelper.ToJson(ui.GetGameObjectListByMarker(text)),
            "GetGameObjectListByName" => JsonHelper.ToJson(ui.GetGameObjectListByName(text, area)),
            "GetGameObjectListByText" => JsonHelper.ToJson(ui.GetGameObjectListByText(text, area)),
            "GetGameObjectListBySprite" => JsonHelper.ToJson(ui.GetGameObjectListBySprite(text, area)),
            "GetGameObjectListByTexture" => JsonHelper.ToJson(ui.GetGameObjectListByTexture(text, area)),
            "GetGameObjectListByPosition" => JsonHelper.ToJson(ui.GetGameObjectListByPosition(area)),
            "GetRegisteredReceiver" => JsonHelper.ToJson(new { Sync = bridge.GetRegisteredSyncReceiverList(), Async = bridge.GetRegisteredAsyncReceiverList() }),
            _ => NoImplementation,
        };
    }

    /// <summary>
    /// GetComponentInfo uses only the first entry and needs it: a missing or empty list, or one
    /// that begins with null, gives InvalidParameter. The list questions get the types as they
    /// came, even null.
    /// </summary>
    private string AnswerComponents(UlmMessage message)
    {
        var (ui, types, area) = (bridge.UI, message.ComponentInfoList, message.Position);
        return message.Message switch
        {
            "GetAllComponentTypes" => JsonHelper.ToJson(ui.GetAllComponentTypes()),
            "GetComponentInfo" => types is [{ } first, ..] ? ui.GetComponentInfo(first[0]!) : InvalidParameter,
            "GetCustomObjectListByMarker" => JsonHelper.ToJson(ui.GetCustomObjectListByMarker(types, message.StringParam, area)),
            "GetCustomObjectListByName" => JsonHelper.ToJson(ui.GetCustomObjectListByName(types, message.StringParam, area)),
            "GetCustomObjectListByPosition" => JsonHelper.ToJson(ui.GetCustomObjectListByPosition(types, area)),
            "GetCustomObjectListByValue" => JsonHelper.ToJson(ui.GetCustomObjectListByValue(types, area)),
            _ => NoImplementation,
        };
    }

    /// <summary>
    /// The receiver runs to its end within this call, and the answer names its class and method
    /// beside its result. Unlike the answers above, this one is written in the spaced form. If no
    /// receiver is found, the answer is plain text and not JSON.
    /// </summary>
    private string AnswerCustom(UlmMessage message) => bridge.FindSync(message.Message) is not { } receiver ? NoImplementation
        : JsonHelper.Json(new UlmInvocationResult(receiver.Method.DeclaringType?.FullName ?? "", receiver.Method.Name, receiver(message.StringParam)));

    /// <summary>
    /// Tells only whether the action was accepted: 1 if no receiver has this name, 0 if its routine
    /// was started. For key 7 the agent gets the 0 now and the result for 7 in a separate message.
    /// </summary>
    private UlmAsyncCustomActionResult Begin(UlmMessage message)
    {
        if (bridge.FindAsync(message.Message) is not { } receiver) return new UlmAsyncCustomActionResult(1, NoImplementation);
        StartRoutine(Run(receiver, message.Key, message.StringParam));
        return new UlmAsyncCustomActionResult(0, "AsyncCustomAction enqueued to main thread");
    }

    private IEnumerator<Wait> Run(UlmAsyncMessageReceiver receiver, long key, string? parameter)
    {
        // An iterator's body runs only when it is advanced, so the key is listed from the
        // routine's first step and not from the call to Run.
        _running.Add(key);
        try
        {
            // The receiver is called inside the try, so the key is removed even if it throws
            // before its first wait. The message of success is sent only when the routine goes on
            // after this wait.
            yield return Wait.For(receiver(key, parameter));
            bridge.SendRoutineProcessResult(isFinish: true, key, "coroutine is finishied succesfully");
        }
        finally
        {
            // Also when it failed: nobody would ever hear of its end.
            _running.Remove(key);
        }
    }
}
