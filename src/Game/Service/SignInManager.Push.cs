using Korvath.Service;
using Korvath.Service.Core.Utility;

namespace Honeymoor.Game.Service;

// Whoever signs in may get messages while the game is closed. Whatever comes of it, the way into the game goes on.
public sealed partial class SignInManager
{
    /// <summary>Asks the player, tells the publisher where to send messages, and lets them show in the game, too.</summary>
    public IEnumerator<Wait> RegisterPushToken()
    {
        yield return Wait.For(RequestNotificationPermission());
        var push = Service.GetPush();
        if (!push.IsRegistered())
        {
            var register = Ask(push.RegisterPush);
            yield return register;
            Bridge.LogResult("SignInManager::RegisterPushToken", register.Result);
        }
        if (push.IsRegistered()) Bridge.SetForegroundPush();
    }

    public IEnumerator<Wait> RequestNotificationPermission(Action? granted = null)
    {
        var request = new ResultDelegateToYieldInstruction<NotificationPermission>(
            (Action<ResultDelegate<NotificationPermission>>)Service.GetPush().RequestNotificationPermission);
        yield return request;
        Bridge.LogResult("SignInManager::RequestNotificationPermission", $"{request.Result}");
        if (request.Result == NotificationPermission.Denied) Bridge.SetPushOff();
        else if (request.Result == NotificationPermission.Granted) granted?.Invoke();
    }
}
