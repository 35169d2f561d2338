using Korvath.Service;

namespace Honeymoor.Game.DevTools.Automation;

/// <summary>What the agent can ask for.</summary>
public enum UlmMessageType
{
    /// <summary>What is on the screen.</summary>
    Sdk = 0,

    /// <summary>Something that a receiver answers at once.</summary>
    CustomSync = 1,

    /// <summary>The parts of objects by their type.</summary>
    DynamicSdk = 2,

    /// <summary>Something that a receiver does over several frames.</summary>
    CustomAsync = 3,

    /// <summary>Whether such an action is still running.</summary>
    CustomAsyncHealthCheck = 4,
}

/// <summary>One question of the agent.</summary>
/// <param name="MessageId">Goes back with the answer.</param>
/// <param name="Message">The name of a question, or of a receiver.</param>
public sealed record UlmMessage(int MessageId, UlmMessageType MessageType, string Message)
{
    public string? StringParam { get; init; }

    /// <summary>An area of the screen, as parts of its width and height: x, y, width and height.</summary>
    public double[]? Position { get; init; }

    /// <summary>The agent's own name for an action.</summary>
    public long Key { get; init; }

    /// <summary>Types, each with a member and its value where the question needs them.</summary>
    public IReadOnlyList<string?[]?>? ComponentInfoList { get; init; }
}

/// <summary>Takes questions from the agent, on a thread of its own.</summary>
internal sealed class UlmSdkMessageHandler(UlmInternal bridge)
{
    public AndroidListener Listener => new("com.korvath.ulm.OnMessageListener", "onMessage", OnMessage);

    /// <summary>What can't be read keeps its usual value, so that the rest still counts.</summary>
    private static T? Read<T>(Func<T?> read)
    {
        try
        {
            return read();
        }
        catch (Exception)
        {
            return default;
        }
    }

    private static List<string?[]?> ReadComponents(IAndroidObject parameter)
    {
        var size = parameter.Call<int>("getComponentInfoListSize");
        return [.. Enumerable.Range(0, size).Select(place => parameter.Call<string?[]?>("getComponentInfo", place))];
    }

    private void OnMessage(object?[] arguments)
    {
        if (arguments is not [int type, string message, IAndroidObject parameter]) return;
        using var _ = parameter;
        bridge.PushMessage(new UlmMessage(Read(() => parameter.Get<int>("messageId")), (UlmMessageType)type, message)
        {
            StringParam = Read(() => parameter.Get<string?>("strArg")),
            Position = Read(() => parameter.Get<float[]?>("position")) is { } position ? Array.ConvertAll(position, static part => (double)part) : null,
            Key = Read(() => parameter.Get<long>("key")),
            ComponentInfoList = Read(() => ReadComponents(parameter)),
        });
    }
}
