/*
 * Writes the platform log entry for a device registration. The registration routine calls it only
 * after the server has accepted, so a skipped or failed one leaves no entry.
 */
namespace Korvath.Service.Internal;

/// <inheritdoc cref="IPushLog"/>
public sealed class PushLog(IService service) : IPushLog
{
    private const int LOG_ID = 401;
    private const int DETAIL_ID_COMMON = 1;
    private const string EVENT_TYPE_REGISTER_PUSH = "UPDATE_DEVICE";

    public string SendRegisterPushLog() => service.GetLog().SendPlatformLog(LOG_ID, DETAIL_ID_COMMON, new Dictionary<string, object?>
    {
        ["GameCode"] = service.GetConfiguration().GetGameCode(),
        ["serviceGroupCode"] = "Push",
        ["serviceCode"] = "PushKit",
        ["eventType"] = EVENT_TYPE_REGISTER_PUSH,
    });
}
