/*
 * Types service commands into the developer console of a running game and checks what a phone
 * double has noted. The double is added as the Android service when the play begins, and the
 * command handlers are registered before the first line is typed. Questions go through a table of
 * typed line and expected note; local pushes, commands that leave no note and the popup are
 * checked afterwards.
 */
using Honeymoor.Game.DevTools;
using Honeymoor.Service.Tests;
using Korvath.Service;

namespace Honeymoor.Play.Tests;

/// <summary>What developers ask the publisher's service by typing.</summary>
public sealed class ServiceCommandTests
{
    [Fact]
    public void Each_question_is_asked_by_its_name_and_its_answer_noted()
    {
        var phone = new PhoneDouble();
        using var play = Begin(isHunting: true, equip: runtime => runtime.Services.Add<IAndroid>(phone));
        play.EnterField();
        var console = DeveloperTools.Begin(play.Game.Runtime).Console;
        ZED5ConsoleCommand.RegisterCommandHandlers();
        (string Typed, string Noted)[] questions =
        [
            ("ZED5_LogPID", "LogPid: PID ***"),
            ("ZED5_TryGetLinkedChannel 20", "TryGetLinkedChannel: Result False"),
            ("ZED5_AutoSignIn", "AutoSignIn: Result {\"totalCode\":0,"),
            ("ZED5_SignInGuest", "SignInGuest: Result {\"totalCode\":0,"),
            ("ZED5_FetchChannel", " ChannelCode 20"),
            ("ZED5_GetWithdrawStatus", " Response None "),
            ("ZED5_CheckIdentityVerification", "CheckIdentityVerification: Result "),
            ("ZED5_RequestAdvertisingIdAndPermissionState", "RequestAdvertisingIdAndPermissionState: Result "),
            ("ZED5_SetPushAllow 1 1", " PushType Game, AllowType On"),
            ("ZED5_SetForegroundPush 2 true", "SetForegroundPush: PushType Night, Enabled False"),
            ("ZED5_GetNotificationSetting", "GetNotificationSetting: Result Granted"),
            ("ZED5_SetLocalPush \"Come back\" \"The soup is ready.\" 60 5", "SetLocalPush: DelaySec 60, GroupID 5, NotificationID "),
            ("ZED5_SetLocalPushTable 1002 300", "SetLocalPush: GroupID 1002, DelaySec 300"),
            ("ZED5_LeaveBreadcrumb here", "here"),
        ];
        foreach (var (typed, noted) in questions)
        {
            // Otherwise a note left by an earlier question could pass for the answer to this one.
            phone.Steps.Clear();
            Assert.True(console.Run(typed), typed);
            play.Until(() => phone.Steps.Any(step => step.Contains(noted, StringComparison.Ordinal)));
        }
        // Title and text change places on the way, and so do delay and group: typed as 60 5,
        // planned as 5|60.
        Assert.Contains("The soup is ready.|Come back|5|60|||{}|||", phone.Planned.Values);
        // A single table command for group 1002 plans three pushes.
        Assert.Equal(3, phone.Planned.Values.Count(static plan => plan.Contains("|1002|300|", StringComparison.Ordinal)));

        Assert.Contains("here", console.Lines);
        phone.Steps.Clear();
        Assert.True(console.Run("ZED5_SendGameLog 1 2 text 0"));
        Assert.True(console.Run("ZED5_LogHandledException"));
        // An unknown command is refused with false, while the two before it run; none of the three
        // may reach the phone.
        Assert.False(console.Run("ZED5_ShowToast hello Soon"));
        Assert.Empty(phone.Steps);
        Assert.True(console.Run("ZED5_ShowPopup Title \"A question\""));
        Assert.True(ServiceFactory.GetService().ContainsUi());
        play.Game.Host.RunSeconds(1f);
        play.Game.Host.SavePicture("pictures/Workshop/ServicePopup.png");
    }
}
