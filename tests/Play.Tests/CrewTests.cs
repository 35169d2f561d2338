using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Chat;
using Honeymoor.Game.Features.Crews;
using Honeymoor.Game.Field.Hud;
using static Honeymoor.Play.Tests.Play;
using static Honeymoor.Play.Tests.Screen;

namespace Honeymoor.Play.Tests;

public sealed class CrewTests
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "crews");

    [Fact]
    public void A_secret_crew_is_founded_joined_by_code_talked_in_and_left()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 }), isHunting: true);
        play.EnterField();
        var crews = Open(play);
        Save(play, "none");

        play.Tap(FindControl<RoundButton>(crews.Control, static button => button.Name == "Add")!);
        play.Tap(FindButton(Find<CrewAddPopup>()!.Control, "Found a crew")!);
        var form = Find<CrewCreatePopup>()!;
        FindControl<InputField>(form.Control)!.Text = "TeapotGuard";
        form.OnNameChanged();
        form.OnClickSecret();
        play.Game.Host.RunSeconds(0.5f);
        SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.OneButton)!.ClosePopup();
        Save(play, "create");
        play.Tap(FindButton(form.Control, "Found a crew")!);
        play.Until(static () => Player.CrewData.GetCrewData(0) is { Init: true });
        play.Settle();
        play.Game.Host.RunSeconds(0.5f);
        Assert.Null(Find<CrewCreatePopup>());
        var crew = Player.CrewData.GetCrewData(0)!;
        Assert.Equal(("TeapotGuard", CrewJoinType.Secret, true), (crew.CrewName, crew.JoinType, Player.CrewData.HasMaster));

        using var pebbin = Guest.Join(play, "Pebbin");
        Assert.Single(pebbin.Everything(new ReqJoinCrew { CrewID = crew.CrewID }).OfType<AnsNak>());
        var code = pebbin.Ask<AnsSearchCrew>(new ReqSearchCrew { JoinCode = crew.JoinCode }).CrewData.JoinCode;
        pebbin.Ask<AnsJoinCrew>(new ReqJoinCrew { CrewID = crew.CrewID, JoinCode = code });
        play.Until(() => crew.Members is { Count: 2 });

        pebbin.Everything(new ReqChat { CrewID = crew.CrewID, Message = "<size=200>Who took my spoon?" });
        play.Until(() => Lines(play, crew.CrewID).Any(static line => line.Message == "<size=200>Who took my spoon?"));
        crews.OnClickExpand();
        play.Game.Host.RunSeconds(0.5f);
        FindControl<InputField>(crews.Control)!.Text = "It walked. I saw it.";
        play.Tap(FindControl<Button>(crews.Control, static button => button.Name == "Send")!);
        play.Until(() => Lines(play, crew.CrewID).Any(static line => line.Message == "It walked. I saw it."));
        Assert.Contains(pebbin.Everything(new ReqKeepAlive()).OfType<NtfChat>(), static message => message.Chat.Message == "It walked. I saw it.");
        crews.OnClickOpenEmotPopup();
        play.Game.Host.RunSeconds(0.5f);
        Save(play, "stickers");
        Find<EmotPopup>()!.ClosePopup();
        crews.OnClickFold();
        play.Game.Host.RunSeconds(0.5f);
        Save(play, "crew");

        CrewPopup.AskForMatch(crew.CrewID, pebbin.KID);
        play.Until(static () => Find<CrewMemberDetailPopup>() is not null);
        play.Game.Host.RunSeconds(0.5f);
        Save(play, "member");
        Find<CrewMemberDetailPopup>()!.OnClickMemberKick();
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(FindButton(Find<CrewMemberKickPopup>()!.Control, "Send away")!);
        play.Until(() => crew.Members is { Count: 1 });
        Assert.Contains(pebbin.Everything(new ReqKeepAlive()).OfType<NtfDeleteCrewMember>(), message => message.DeleteKID == pebbin.KID);
        play.Until(static () => Find<CrewMemberDetailPopup>() is null);

        crews.OnClickOpenSettingPopup();
        play.Game.Host.RunSeconds(0.5f);
        Save(play, "settings");
        Find<CrewSettingPopup>()!.OnClickLeave();
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(FindButton(Find<CrewMemberLeavePopup>()!.Control, "Dissolve crew")!);
        play.Until(static () => Player.CrewData.JoinedCrewCount == 0);
    }

    private static void Save(Play play, string name) => play.Game.Host.SavePicture(Path.Combine(Pictures, name + ".png"));

    private static List<ChatDataPacket> Lines(Play play, long crewID) =>
        [.. (play.Game.Runtime.Services.Get<ChatData>().GetCrewChatData(crewID) ?? []).Select(static chat => chat.PacketData)];

    private static CrewPopup Open(Play play)
    {
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickCrewChat();
        play.Until(static () => Find<CrewPopup>() is not null);
        play.Settle();
        play.Game.Host.RunSeconds(0.5f);
        return Find<CrewPopup>()!;
    }
}
