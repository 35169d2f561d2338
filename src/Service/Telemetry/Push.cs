namespace Korvath.Service.Internal;

/// <summary>No messages are sent yet; what the player wants shows in the trace.</summary>
public sealed class Push : IPush, IInitializeAsync, IResetAsync
{
    public bool IsRegistered => false;

    public void SetInitialPushAllow(AllowType notice, AllowType game, AllowType night) =>
        DebugLog.Log("Korvath.Service.IPush", "SetInitialPushAllow(notice, game, night)", "Param", $"{notice}, {game}, {night}");

    public void Initialize(ResultDelegate? listener) => listener?.Invoke();

    public void Reset(ResultDelegate? listener) => listener?.Invoke();
}
