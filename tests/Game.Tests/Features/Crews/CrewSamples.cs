/*
 * Builds crew screens for the ScreenSamples base around one shared state. Fill starts from the
 * chat samples' player, adds two joined crews, the members and chat of the first one, and two
 * recommended crews. The samples then open popups on that state, so the ids they pass must be ones
 * that Fill has set. Names ties members and chat lines together: both work out a person's name
 * from the same numbering of ids.
 */
using Honeymoor.Game.Features.Chat;
using Honeymoor.Game.Features.Crews;
using Honeymoor.Game.Tests.Features.Chat;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Crews;

public sealed class CrewSamples : ScreenSamples
{
    private const long Guard = 7;

    /// <summary>
    /// Position 0 is the player with id 1; position i above that has the id -i - 1, so Marla at 1
    /// is -2 and Wim at 6 is -7. A new order renames members and speakers alike.
    /// </summary>
    private static readonly string[] Names = ["Ayla", "Marla Quickstep", "Fern Teapot", "Otis Underhill", "Gus Mossback", "Lotte Thimble", "Wim"];

    public CrewSamples() : base(Fill)
    {
        Add<CrewPopup>(static view => view.OpenPopup());
        Add<CrewJoinPopup>(static view =>
        {
            view.SetData(Crews.RecommendCrews[0]);
            view.OpenPopup();
        });
        Add<CrewSettingPopup>(static view =>
        {
            view.SetData(Guard);
            view.OpenPopup();
        });
        Add<CrewMemberLeavePopup>(static view =>
        {
            view.SetData(Guard);
            view.OpenPopup();
        });
        Add<CrewMemberKickPopup>(static view =>
        {
            view.SetData(Guard, -2);
            view.OpenPopup();
        });
        Add<CrewMemberDetailPopup>(static view =>
        {
            // The match needs both the crew and the member; -2 and Names[1] are the same person by
            // the numbering of Names.
            Crews.CrewMatchData.SetCrewChatID(Guard);
            Crews.CrewMatchData.CopyFrom(new CrewMatchDataPacket { KID = -2, Profile = 3, Level = 12, Name = Names[1], Score = 2210, Rank = 31 });
            view.OpenPopup();
        });
    }

    private static CrewData Crews => DataManager.Instance.CrewData;

    private static void Fill()
    {
        ChatSamples.Fill();
        // The crews must be there before anything below looks one up by id, since the lookups take
        // the result as not null.
        Crews.SetData([Crew(Guard, "TeapotGuard"), Crew(8, "Schlafmützen")]);
        // Rank and join date go down the list in even steps: the master has 1204 and joined 40
        // days ago, the seventh member has 484 and joined 34 days ago.
        Crews.Update([.. Names.Select(static (name, i) => new CrewMemberDataPacket
        {
            CrewID = Guard, KID = i == 0 ? 1 : -i - 1, Name = name, WorldID = 1001, TopRank = 1204 - i * 120, ProfileTID = i + 1,
            Grade = (byte)(i == 0 ? CrewGradeType.Master : CrewGradeType.Common), JoinDate = HuntingPlayer.Now.AddDays(i - 40),
        })]);
        Crews.SetRecommandCrews([Crew(9, "Mossback"), Crew(10, "Thimble")]);
        var chat = GlobalManager.Instance.Runtime.Services.Get<ChatData>();
        chat.SetCrewChatList(Guard,
        [
            Say(-2, 14, "Who took my spoon? It was in the arena an hour ago."), Say(-5, 9, "", sticker: 104), Say(1, 8, "It walked. I saw it."),
            Say(-4, 2, "Grumbark at eight? He has been calling us names again."), Say(-6, 0, "I bring soup."),
        ]);
        // The same sender and the same 14 minutes as the first line of the chat above, so the
        // unread mark refers to a line that exists.
        Crews.GetCrewDataByCrewID(Guard)!.UpdateUnread(-2, HuntingPlayer.Now.AddMinutes(-14));
        for (var i = 0; i < 12; i++) Crews.GetCrewDataByCrewID(8)!.IncreaseUnread();
        Crews.SelectedCrewID = Guard;
    }

    /// <summary>
    /// Turns an id back into its place in Names: -5 gives 4, Gus Mossback, and a positive id gives
    /// the player at 0. An id below -7 would run past the end of the array.
    /// </summary>
    private static ChatDataPacket Say(long kID, int minutes, string message, long sticker = 0) =>
        ChatSamples.Line(kID, Names[kID > 0 ? 0 : -kID - 1], message, sticker, minutes, Guard);

    private static CrewDataPacket Crew(long id, string name) => new()
    {
        CrewID = id, CrewName = name, JoinCode = "N5XBMX", JoinType = (byte)CrewJoinType.Open, MasterName = Names[1], MemberCount = 12,
    };
}
