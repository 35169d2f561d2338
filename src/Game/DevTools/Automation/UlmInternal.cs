using Korvath.Service;

namespace Honeymoor.Game.DevTools.Automation;

/// <summary>The game's side of the agent: who answers to which name, and the way back to whoever asked.</summary>
public sealed partial class UlmInternal(Runtime runtime)
{
    private const string AgentClass = "com.korvath.ulm.Ulm";
    private const string HelperClass = "com.korvath.ulm.UlmHelper";

    private IAndroidObject? _ulmClass;
    private UlmMessageHandler? _ulmMessageHandler;
    private bool _isInitialized;

    public UlmUIHelper UI { get; } = new(runtime);

    /// <summary>On a desktop a stand-in, which a game for developers brings along.</summary>
    private IAndroid? Android => (IAndroid?)runtime.Services.Find<AutomationAgent>() ?? runtime.Services.Find<IAndroid>();

    private IAndroidObject? UlmClass => _ulmClass ??= Android?.FindClass(AgentClass);

    /// <summary>The one of the running game, made on first use.</summary>
    public static UlmInternal GetInstance()
    {
        var runtime = GlobalManager.Instance.Runtime;
        return runtime.Services.GetOrMake(runtime, static runtime => new UlmInternal(runtime));
    }

    /// <summary>Whether there is an agent on the device.</summary>
    public bool IsAvailable() => UlmClass is not null;

    /// <inheritdoc cref="UlmSDK.Init"/>
    public bool Init()
    {
        if (_isInitialized || UlmClass is not { } agent) return _isInitialized;
        try
        {
            if (_ulmMessageHandler is null) RegisterDeclaredMethods(_ulmMessageHandler = new UlmMessageHandler());
            using var activity = Android!.CurrentActivity;
            _isInitialized = agent.Call<bool>("initialize", activity, new UlmSdkMessageHandler(this).Listener);
            Log($"[ULM SDK] Init Result : {_isInitialized}");
            if (_isInitialized) UpdateScreenSize(activity);
        }
        catch (Exception)
        {
            Log("[ULM SDK] Can't find Ulm SDK on Android. Stop Initializing");
        }
        return _isInitialized;
    }

    /// <summary>Answers a question; an empty answer stays here.</summary>
    public void SendMessage(int messageId, string reply)
    {
        if (reply.Length > 0) UlmClass?.Call("sendMessage", messageId, reply);
    }

    public void SendRoutineProcessResult(bool isFinish, long key, string result)
    {
        if (UlmClass is { } agent) agent.Call("sendAsyncMessage", JsonHelper.ToJson(new UlmAsyncResult(isFinish, key, result)));
        else Log("ulmClass is null");
    }

    /// <summary>Hands a question on to the game's thread; called on any.</summary>
    internal void PushMessage(UlmMessage message) => runtime.MainThread.Post(() => UlmMainThreadDispatcher.Of(runtime, this).ProcessMessage(message));

    private void Log(string text) => runtime.Log.Info(text);

    /// <summary>Phones may draw on fewer pixels than they have.</summary>
    private void UpdateScreenSize(IAndroidObject? activity)
    {
        try
        {
            using var helper = Android!.FindClass(HelperClass);
            using var size = helper?.Call<IAndroidObject?>("getDevicePhysicalScreenSize", activity);
            if (size is null) Log("[ULM SDK] Failed to get physical screen resolution info.");
            else UI.SetPhysicalSize(size.Get<int>("x"), size.Get<int>("y"));
        }
        catch (Exception error)
        {
            Log($"[ULM SDK] Failed to update screen resolution info.\n{error.Message}\n{error.StackTrace}");
        }
    }
}

/// <summary>Offers a method of the <see cref="UlmMessageHandler"/> to the agent.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class UlmCustomAPIAttribute(string methodName) : Attribute
{
    public string MethodName => methodName;
}

/// <summary>The methods that the game declares for the agent. There are none: receivers come and go while it runs.</summary>
public class UlmMessageHandler;
