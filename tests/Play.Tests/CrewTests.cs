/*
 * Plays through the life of crews: founding, joining by code or from the neighbours' list,
 * talking, sending members away, leaving, and friendly matches. The player acts through the real
 * screens, while a guest named Pebbin sends bare requests to the same server as another member.
 * Many tests slow the network, cut the connection, restart the server or tell a story between a
 * request and its answer, and then check that the screen and the crew data still agree. Crew data
 * is replaced by new objects after a reconnect, so the tests keep crew numbers or wait for the new
 * object before they look. The helpers at the end open the crews' screen, join a neighbours' crew
 * and read a crew's lines.
 */
using System.Globalization;
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Chat;
using Honeymoor.Game.Features.Crews;
using Honeymoor.Game.Modes.Competitive.Arena;

namespace Honeymoor.Play.Tests;

public sealed class CrewTests
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "crews");

    [Fact]
    public void A_secret_crew_is_founded_joined_by_code_talked_in_and_left()
    {
        // The rubies are there to pay for founding a crew. Tests in which somebody founds one hand
        // them out first.
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 }), isHunting: true);
        play.EnterField();
        var crews = Open(play);
        Save(play, "none");

        play.Tap(FindControl<RoundButton>(crews.Control, static button => button.Name == "Add")!);
        play.Tap(FindButton(Find<CrewAddPopup>()!.Control, "Found a crew")!);
        var form = Find<CrewCreatePopup>()!;
        // The name is sent as typed input and not set on the field, so the form must have put the
        // focus there by itself.
        play.Game.Runtime.Input.Push(new TextEvent("TeapotGuard", IsComposing: false));
        play.Game.Host.Run(1);
        form.OnClickSecret();
        play.Game.Host.RunSeconds(0.5f);
        // Choosing a secret crew brings up a message with one button, which would lie over the
        // form when "Found a crew" is tapped.
        SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.OneButton)!.ClosePopup();
        Save(play, "create");
        play.Tap(FindButton(form.Control, "Found a crew")!);
        // Init turns true when the details of the crew have arrived, which is later than the
        // crew's first appearance in the list.
        play.Until(static () => Player.CrewData.GetCrewData(0) is { Init: true });
        play.Settle();
        play.Game.Host.RunSeconds(0.5f);
        Assert.Null(Find<CrewCreatePopup>());
        var crew = Player.CrewData.GetCrewData(0)!;
        Assert.Equal(("TeapotGuard", CrewJoinType.Secret, true), (crew.CrewName, crew.JoinType, Player.CrewData.HasMaster));

        using var pebbin = Guest.Join(play, "Pebbin");
        // A secret crew can't be joined by its number alone: the request without a code is turned
        // down.
        Assert.Single(pebbin.Everything(new ReqJoinCrew { CrewID = crew.CrewID }).OfType<AnsNak>());
        var code = pebbin.Ask<AnsSearchCrew>(new ReqSearchCrew { JoinCode = crew.JoinCode }).CrewData.JoinCode;
        pebbin.Ask<AnsJoinCrew>(new ReqJoinCrew { CrewID = crew.CrewID, JoinCode = code });
        play.Until(() => crew.Members is { Count: 2 });

        // The markup must reach the other side as plain text, unchanged, and the picture shows how
        // it is drawn.
        pebbin.Everything(new ReqChat { CrewID = crew.CrewID, Message = "<size=200>Who took my spoon?" });
        play.Until(() => Lines(play, crew.CrewID).Any(static line => line.Message == "<size=200>Who took my spoon?"));
        crews.OnClickExpand();
        play.Game.Host.RunSeconds(0.5f);
        FindControl<InputField>(crews.Control)!.Text = "It walked. I saw it.";
        play.Tap(FindControl<Button>(crews.Control, static button => button.Name == "Send")!);
        play.Until(() => Lines(play, crew.CrewID).Any(static line => line.Message == "It walked. I saw it."));
        // The guest reads what was sent to it when it asks for something, so a harmless request
        // collects the waiting messages.
        Assert.Contains(pebbin.Everything(new ReqKeepAlive()).OfType<NtfChat>(), static message => message.Chat.Message == "It walked. I saw it.");
        crews.OnClickOpenEmotPopup();
        play.Game.Host.RunSeconds(0.5f);
        Save(play, "stickers");
        Find<EmotPopup>()!.ClosePopup();
        crews.OnClickFold();
        play.Game.Host.RunSeconds(0.5f);
        Save(play, "crew");

        // Leads to the details of this member, from which the match, and also the sending away,
        // are started.
        CrewPopup.AskForMatch(crew.CrewID, pebbin.KID);
        play.Until(static () => Find<CrewMemberDetailPopup>() is not null);
        play.Game.Host.RunSeconds(0.5f);
        Save(play, "member");
        Find<CrewMemberDetailPopup>()!.OnClickMemberKick();
        play.Game.Host.RunSeconds(0.5f);
        // The founder is at index 0 and the guest at index 1. The date is read now, because the
        // member is gone from the list after the next step, and it must stand on the crew's screen
        // as well as in the question.
        var joined = crew.Members![1].JoinDate.ToString("yy.MM.dd", CultureInfo.InvariantCulture);
        Assert.All([crews.Control, Find<CrewMemberKickPopup>()!.Control], shown =>
            Assert.NotNull(FindControl<Label>(shown, label => label.Text.EndsWith(joined, StringComparison.Ordinal))));
        play.Tap(FindButton(Find<CrewMemberKickPopup>()!.Control, "Send away")!);
        play.Until(() => crew.Members is { Count: 1 });
        Assert.Contains(pebbin.Everything(new ReqKeepAlive()).OfType<NtfDeleteCrewMember>(), message => message.DeleteKID == pebbin.KID);
        play.Until(static () => Find<CrewMemberDetailPopup>() is null);

        crews.OnClickOpenSettingPopup();
        play.Game.Host.RunSeconds(0.5f);
        Save(play, "settings");
        Find<CrewSettingPopup>()!.OnClickLeave();
        play.Game.Host.RunSeconds(0.5f);
        // The founder is the last member, so leaving is offered as dissolving the crew.
        play.Tap(FindButton(Find<CrewMemberLeavePopup>()!.Control, "Dissolve crew")!);
        play.Until(static () => Player.CrewData.JoinedCrewCount == 0);
    }

    /// <summary>
    /// A cut at the answer comes after the server has sent the member away, and a cut at the
    /// request comes before it could. The screen has to follow what the server really did: gone in
    /// the first case, still there in the second.
    /// </summary>
    [Theory]
    [InlineData(nameof(AnsKickCrew), true)]
    [InlineData(nameof(ReqKickCrew), false)]
    public void Who_was_sent_away_is_gone_from_the_screen_though_the_answer_was_lost(string cut, bool isGone)
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 }), isHunting: true);
        play.EnterField();
        Assert.True(Client.ReqCreateCrew("TeapotGuard", CrewJoinType.Open));
        play.Settle();
        var crew = Player.CrewData.GetCrewData(0)!;
        // Kept apart from the crew object, which is replaced after the reconnect.
        var crewID = crew.CrewID;
        using var pebbin = Guest.Join(play, "Pebbin");
        pebbin.Ask<AnsJoinCrew>(new ReqJoinCrew { CrewID = crewID });
        Open(play);
        // The details are open before the cut, so the test sees whether they close with the member
        // or stay.
        CrewPopup.AskForMatch(crewID, pebbin.KID);
        play.Until(static () => Find<CrewMemberDetailPopup>() is not null);
        var details = Find<CrewMemberDetailPopup>()!;
        details.OnClickMemberKick();
        play.Game.Host.RunSeconds(0.5f);
        play.Server.Server.Faults.CutAt(cut);
        play.Tap(FindButton(Find<CrewMemberKickPopup>()!.Control, "Send away")!);
        // Checking earlier would read the crew as it was before the connection was lost.
        UntilFetchedAnew(play, crew);
        play.Game.Host.RunSeconds(0.5f);
        // With the answer cut this expects no member and closed details; with the request cut, a
        // member and open details.
        Assert.Equal((isGone, !isGone), (Player.CrewData.GetCrewMemberData(crewID, pebbin.KID) is null, details.IsActive));
    }

    /// <summary>The crew itself is shown later, when its members and lines have come.</summary>
    [Fact]
    public void Whoever_turns_to_another_crew_speaks_and_acts_there_at_once()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 }), isHunting: true);
        play.EnterField();
        Assert.True(Client.ReqCreateCrew("TeapotGuard", CrewJoinType.Open));
        play.Settle();
        Client.ReqRecommendCrewList();
        play.Settle();
        // The player's own open crew may be among the recommended ones, so it is passed over.
        Client.ReqJoinCrew(Player.CrewData.RecommendCrews.First(static crew => crew.CrewName != "TeapotGuard").CrewID);
        play.Until(static () => Player.CrewData.JoinedCrewCount == 2);
        // Crews are listed in the order they were joined: the founded one at 0, the neighbours' at
        // 1.
        var (own, other) = (Player.CrewData.GetCrewData(0)!, Player.CrewData.GetCrewData(1)!);
        var crews = Open(play);
        Assert.Equal(own.CrewID, Player.CrewData.SelectedCrewID);

        // From here on answers come late, so the selected crew in the data lags behind the tab on
        // the screen.
        Client.NetworkDelay = 1f;
        play.Tap(FindControl<Tab>(crews.Control, static tab => tab.Icon == "crew")!);
        Assert.NotNull(FindControl<EmptyState>(crews.Control));
        play.Tap(FindControl<Tab>(crews.Control, tab => tab.Text == own.CrewName)!);
        // The empty page has to go at the tap itself, not when the crew's lines arrive.
        Assert.Null(FindControl<EmptyState>(crews.Control));
        play.Until(() => Player.CrewData.SelectedCrewID == own.CrewID);
        play.Tap(FindControl<Tab>(crews.Control, tab => tab.Text == other.CrewName)!);
        FindControl<InputField>(crews.Control)!.Text = "Who took my spoon?";
        play.Tap(FindControl<Button>(crews.Control, static button => button.Name == "Send")!);
        play.Tap(FindControl<RoundButton>(crews.Control, static button => button.Name == "Settings")!);
        // The old crew is still the selected one in the data, so what was just sent and opened has
        // to be aimed by the chosen tab.
        Assert.Equal(own.CrewID, Player.CrewData.SelectedCrewID);
        // The line must land in the crew whose tab was tapped, although it was sent before that
        // crew was selected.
        play.Until(() => Lines(play, other.CrewID).Any(static line => line.Message == "Who took my spoon?"));
        play.Until(() => Player.CrewData.SelectedCrewID == other.CrewID);
        play.Game.Host.RunSeconds(1f);
        Save(play, "turned");

        // The settings were opened in the same gap, so this checks that they belong to the
        // neighbours' crew: leaving there must not cost the player the founded one.
        play.Tap(FindButton(Find<CrewSettingPopup>()!.Control, "Leave crew")!);
        play.Tap(FindButton(Find<CrewMemberLeavePopup>()!.Control, "Leave crew")!);
        play.Until(static () => Player.CrewData.JoinedCrewCount == 1);
        Assert.Same(own, Player.CrewData.GetCrewData(0));
        // Entries without text are passed over. Any line with text here would mean that the
        // message went to the wrong crew.
        Assert.DoesNotContain(Lines(play, own.CrewID), static line => line.Message.Length > 0);
    }

    [Fact]
    public void Whoever_is_sent_away_from_one_crew_stays_with_the_other()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 }), isHunting: true);
        play.EnterField();
        using var pebbin = Guest.Join(play, "Pebbin");
        pebbin.Everything(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 });
        var left = pebbin.Ask<AnsCreateCrew>(new ReqCreateCrew { CrewName = "SpoonThieves", JoinType = (byte)CrewJoinType.Open }).CrewID;
        Client.ReqJoinCrew(left);
        play.Until(static () => Player.CrewData.JoinedCrewCount == 1);
        Assert.True(Client.ReqCreateCrew("TeapotGuard", CrewJoinType.Open));
        play.Until(static () => Player.CrewData.JoinedCrewCount == 2);
        // The crew was founded after joining the other, so it stands at index 1. When the first
        // crew goes it moves to 0, and a selection remembered by index would point past the end.
        var own = Player.CrewData.GetCrewData(1)!;
        var crews = Open(play);
        play.Tap(FindControl<Tab>(crews.Control, static tab => tab.Text == "TeapotGuard")!);
        play.Until(() => Player.CrewData.SelectedCrewID == own.CrewID);

        Client.NetworkDelay = 1f;
        pebbin.Ask<AnsKickCrew>(new ReqKickCrew { CrewID = left, KID = Player.BrevansData.KID });
        play.Until(static () => Player.CrewData.JoinedCrewCount == 1);
        // Looks three times with a second between, because delayed answers are still coming in and
        // a late one could turn the screen to another crew.
        for (var i = 0; i < 3; i++)
        {
            Assert.Equal(("TeapotGuard", own.CrewID), (FindControl<Tab>(crews.Control, static tab => tab.IsSelected)!.Text, Player.CrewData.SelectedCrewID));
            play.Game.Host.RunSeconds(1f);
            play.Settle();
        }
    }

    [Fact]
    public void A_crew_found_by_its_code_takes_the_keyboard()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        using var pebbin = Guest.Join(play, "Pebbin");
        pebbin.Everything(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 });
        // A secret crew is reached through its code, which the founder gets with the answer.
        var code = pebbin.Ask<AnsCreateCrew>(new ReqCreateCrew { CrewName = "TeapotGuard", JoinType = (byte)CrewJoinType.Secret }).JoinCode;
        Open(play);
        EventManager.Instance.DispatchEvent(EventType.ShowCrewListPopup);
        play.Until(static () => Find<CrewListPopup>() is not null);
        var field = FindControl<InputField>(Find<CrewListPopup>()!.Control)!;
        play.Tap(field);
        field.Text = code;
        // Enter in the search field looks for the code, and the crew that is found opens its own
        // popup.
        Press(Key.Enter);
        play.Until(static () => Find<CrewJoinPopup>() is not null);
        play.Game.Host.RunSeconds(0.5f);
        // The space bar has to work the popup and close it. If the search field still held the
        // keyboard, the key would go there and the popup would stay.
        Press(Key.Space);
        Assert.Null(Find<CrewJoinPopup>());

        // Holds the key for one frame and lets go, so that the next press counts as a new one.
        void Press(Key key)
        {
            play.Game.Runtime.Input.Press(key);
            play.Game.Host.Run(1);
            play.Game.Runtime.Input.ReleaseAll();
        }
    }

    [Fact]
    public void A_story_that_begins_before_the_answers_come_closes_no_way_for_good()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        JoinNeighbours(play);
        var field = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
        // Keeps the answers away long enough for a story to begin between the tap and the screen
        // it opens.
        Client.NetworkDelay = 1f;

        field.OnClickCrewChat();
        play.TellStory();
        Assert.Null(Find<CrewPopup>());
        // The first tap came to nothing because of the story. A second one has to work, so no
        // request may be left marked as pending.
        field.OnClickCrewChat();
        play.Until(static () => Find<CrewPopup>() is not null);

        Player.CrewData.RecommendRefreshTime = default;
        EventManager.Instance.DispatchEvent(EventType.ShowCrewListPopup);
        play.TellStory();
        Assert.Null(Find<CrewListPopup>());
        Player.CrewData.RecommendRefreshTime = default;
        // The list is emptied and its refresh time reset before the last try, so the crews found
        // at the end were fetched by that try and not left over.
        Player.CrewData.RecommendCrews.Clear();
        EventManager.Instance.DispatchEvent(EventType.ShowCrewListPopup);
        play.Until(static () => Find<CrewListPopup>() is not null);
        Assert.NotEmpty(Player.CrewData.RecommendCrews);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_said_behind_a_story_is_there_after_it(bool isConnectionLost)
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        JoinNeighbours(play);
        var crewID = Player.CrewData.GetCrewData(0)!.CrewID;
        using var pebbin = Guest.Join(play, "Pebbin");
        pebbin.Ask<AnsJoinCrew>(new ReqJoinCrew { CrewID = crewID });
        Say(30);
        var crews = Open(play);
        crews.OnClickExpand();
        var list = crews.Control.GetComponentInChildren<ChatScroller>()!;
        // Scrolls away from the end of the list, so that the place where the player was reading
        // can be lost and the check below means something.
        list.ListView.NormalisedPosition = 0.6f;
        play.Tap(FindControl<RoundButton>(crews.Control, static button => button.Name == "Settings")!);
        // The number of cells and the topmost line are noted just before the story, to compare
        // with afterwards.
        var (count, read) = (list.GetNumberOfCells(), ReadLine());

        play.TellStory(() =>
        {
            Say(10);
            if (isConnectionLost) play.Reconnect();
            play.Settle();
            // The crews' screen is hidden by the story, so all ten new lines count as unread.
            Assert.Equal(10, Player.CrewData.GetUnreadChatCount());
        });
        // One cell marks where the player had stopped reading.
        play.Until(() => list.GetNumberOfCells() == count + 10 && list.ReadCellIndex >= 0);
        Assert.Equal(0, Player.CrewData.GetUnreadChatCount());
        Assert.NotNull(Find<CrewSettingPopup>());
        // After a lost connection the lines are fetched anew, and the exact place is not asked
        // for.
        if (!isConnectionLost) Assert.Equal(read, ReadLine());
        Save(play, "after-story");

        void Say(int lines)
        {
            for (var i = 0; i < lines; i++)
            {
                // A second passes between two lines, so their times follow the order in which they
                // were said.
                play.Server.Clock.Advance(TimeSpan.FromSeconds(1));
                pebbin.Everything(new ReqChat { CrewID = crewID, Message = $"{lines - i} spoons" });
            }
        }

        (string, float) ReadLine()
        {
            // The topmost visible cell, with its text and its place in the list. The place is
            // rounded, so a shift of a fraction doesn't count. The cell must hold one of the
            // spoken lines, all of which end in "spoons".
            var cell = list.ListView.CellAt(list.ListView.FirstVisible)!.Control;
            return (FindControl<Label>(cell, static label => label.Text.EndsWith("spoons", StringComparison.Ordinal))!.Text, MathF.Round(cell.LocalPosition.Y));
        }
    }

    [Fact]
    public void What_was_asked_for_just_before_a_story_is_done_after_it()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 }), isHunting: true);
        play.EnterField();
        JoinNeighbours(play);
        var crews = Open(play);
        EventManager.Instance.DispatchEvent(EventType.ShowCreateCrewPopup);
        play.Game.Host.RunSeconds(0.5f);
        var form = Find<CrewCreatePopup>()!;
        FindControl<InputField>(form.Control)!.Text = "TeapotGuard";
        // The text was set by code, so the form is told of the change as if it had been typed.
        form.OnNameChanged();
        Client.NetworkDelay = 1f;
        play.Tap(FindButton(form.Control, "Found a crew")!);
        play.TellStory();
        play.Game.Host.RunSeconds(0.5f);
        Assert.Null(Find<CrewCreatePopup>());
        // The player now has two crews, and the new one has to be in front although the old one
        // was open when the story began.
        Assert.Equal("TeapotGuard", FindControl<Tab>(crews.Control, static tab => tab.IsSelected)!.Text);
        play.Until(static () => Player.CrewData.GetSelectedCrewData() is { CrewName: "TeapotGuard", Init: true });

        crews.OnClickOpenSettingPopup();
        play.Game.Host.RunSeconds(0.5f);
        var secret = FindControl<Toggle>(Find<CrewSettingPopup>()!.Control)!;
        play.Tap(secret);
        // The toggle doesn't turn at the tap but when the server has agreed, and here that answer
        // comes during the story.
        Assert.False(secret.IsOn);
        play.TellStory();
        play.Game.Host.RunSeconds(0.5f);
        Assert.True(secret.IsOn);
        // Opened again, because the guest joins below without a code.
        Client.ReqChangeCrewJoinType(Player.CrewData.SelectedCrewID, CrewJoinType.Open);
        Find<CrewSettingPopup>()!.ClosePopup();
        play.Settle();

        using var pebbin = Guest.Join(play, "Pebbin");
        var crewID = Player.CrewData.SelectedCrewID;
        pebbin.Ask<AnsJoinCrew>(new ReqJoinCrew { CrewID = crewID });
        CrewPopup.AskForMatch(crewID, pebbin.KID);
        play.Until(static () => Find<CrewMemberDetailPopup>() is not null);
        Find<CrewMemberDetailPopup>()!.OnClickMemberKick();
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(FindButton(Find<CrewMemberKickPopup>()!.Control, "Send away")!);
        play.TellStory();
        play.Game.Host.RunSeconds(0.5f);
        // The details belong to a member who is gone by now, so they must not come back with the
        // other screens after the story.
        Assert.Null(Find<CrewMemberDetailPopup>());
    }

    [Fact]
    public void The_dot_on_the_field_follows_what_was_said_while_the_connection_was_lost()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        using var pebbin = Guest.Join(play, "Pebbin");
        pebbin.Everything(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 });
        var crewID = pebbin.Ask<AnsCreateCrew>(new ReqCreateCrew { CrewName = "SpoonThieves", JoinType = (byte)CrewJoinType.Open }).CrewID;
        Client.ReqJoinCrew(crewID);
        play.Until(static () => Player.CrewData.JoinedCrewCount == 1);
        // Opening the screen once marks the crew's lines as read, so the button starts without a
        // dot.
        Open(play).ClosePopup();
        var button = FindControl<RoundButton>(UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Control, static button => button.Icon == "crew")!;
        Assert.False(button.HasDot);

        Client.DisconnectClient(reconnectEnabled: true);
        // Said while the client is cut off, so no message reaches it and the count has to come
        // from what is fetched on its return.
        pebbin.Everything(new ReqChat { CrewID = crewID, Message = "Who took my spoon?" });
        play.Until(static () => Client.IsIdle);
        play.Settle();
        Assert.Equal((true, "1"), (button.HasDot, button.DotText));
        // Being sent away has to clear the dot too, since its unread line belongs to a crew the
        // player no longer has.
        pebbin.Ask<AnsKickCrew>(new ReqKickCrew { CrewID = crewID, KID = Player.BrevansData.KID });
        play.Until(static () => Player.CrewData.JoinedCrewCount == 0);
        Assert.False(button.HasDot);
    }

    [Fact]
    public void Stickers_close_with_the_crews_screen()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        JoinNeighbours(play);
        var crews = Open(play);
        play.Tap(FindControl<RoundButton>(crews.Control, static button => button.Name == "Stickers")!);
        Assert.NotNull(Find<EmotPopup>());
        crews.OnClickClose();
        Open(play);
        // The stickers were left open when the crews' screen was closed, and must not be there
        // when it opens again.
        Assert.Null(Find<EmotPopup>());
    }

    [Fact]
    public void A_friendly_match_leads_back_to_the_crew_and_changes_nothing()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 }), isHunting: true);
        play.EnterField();
        // Neighbours' crews take anybody.
        Client.ReqRecommendCrewList();
        play.Settle();
        var open = Player.CrewData.RecommendCrews[0];
        Client.ReqJoinCrew(open.CrewID);
        play.Until(static () => Player.CrewData.JoinedCrewCount == 1);
        Open(play);
        Save(play, "neighbours");
        var crew = Player.CrewData.GetCrewData(0)!;
        Assert.NotEmpty(Lines(play, crew.CrewID));
        // Members whose number is below zero are the neighbours, so this picks one of them as the
        // opponent.
        CrewPopup.AskForMatch(crew.CrewID, crew.Members!.Find(static member => member.KID < 0)!.KID);
        play.Until(static () => Find<CrewMemberDetailPopup>() is not null);
        play.Game.Host.RunSeconds(0.5f);
        Client.ReqArenaDetail(eDefineArenaType.Arena);
        play.Settle();
        // Plain values taken out before the match, to compare with what the server reports after
        // it.
        var (score, rank) = (Player.ArenaTotalData.Score, Player.ArenaTotalData.Rank);

        play.Tap(FindButton(Find<CrewMemberDetailPopup>()!.Control, "Friendly match")!);
        play.Until(static () => UIManager.Instance.RootCanvas?.GetComponentInChildren<ArenaScene>() is { State: Game.Modes.SimulationScene.Phase.Running });
        play.Game.Host.RunSeconds(2f);
        Save(play, "match");
        // The first escape ends the fight and brings the result; the second, below, leaves the
        // result and leads back to the crew.
        UIManager.Instance.RootCanvas!.GetComponentInChildren<ArenaScene>()!.EscapeScene();
        play.Until(static () => Find<ArenaResultPopup>() is not null);
        play.Game.Host.RunSeconds(2f);
        Save(play, "result");
        UIManager.Instance.RootCanvas!.GetComponentInChildren<ArenaScene>()!.EscapeScene();
        play.Until(static () => Find<CrewPopup>() is not null);
        // Asked for again, so that the comparison uses the server's numbers and not those fetched
        // before the match.
        Client.ReqArenaDetail(eDefineArenaType.Arena);
        play.Settle();
        Assert.Equal((score, rank), (Player.ArenaTotalData.Score, Player.ArenaTotalData.Rank));
    }

    [Fact]
    public void No_line_is_missing_or_double_after_a_cut_connection_or_a_new_start()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        Client.ReqRecommendCrewList();
        play.Settle();
        Client.ReqJoinCrew(Player.CrewData.RecommendCrews[0].CrewID);
        play.Until(static () => Player.CrewData.JoinedCrewCount == 1);
        var crew = Player.CrewData.GetCrewData(0)!;
        var crewID = crew.CrewID;
        Open(play);
        using var pebbin = Guest.Join(play, "Pebbin");
        pebbin.Ask<AnsJoinCrew>(new ReqJoinCrew { CrewID = crewID });
        Say("one");
        play.Until(() => Texts().Contains("one"));

        Do(() => play.Server.Restart());
        UntilFetchedAnew(play, crew);
        // The restart ended the guest's first connection, so the same player comes back over a new
        // one.
        using var back = Guest.Return(play, "Pebbin");
        back.Everything(new ReqChat { CrewID = crewID, Message = "two" });
        play.Until(() => Texts().Contains("two"));
        // The list must match exactly: a lost "one" or a line fetched twice would both fail here.
        Assert.Equal(["one", "two"], Texts());

        // Who looks away has something to read later.
        Find<CrewPopup>()!.ClosePopup();
        back.Everything(new ReqChat { CrewID = crewID, Message = "three" });
        play.Until(static () => Player.CrewData.GetUnreadChatCount() == 1);

        void Say(string text) => pebbin.Everything(new ReqChat { CrewID = crewID, Message = text });
        // Leaves out entries without text, so that the lists hold just what was said.
        List<string> Texts() => [.. Lines(play, crewID).Select(static line => line.Message).Where(static text => text.Length > 0)];
    }

    private static void Save(Play play, string name) => play.Game.Host.SavePicture(Path.Combine(Pictures, name + ".png"));

    /// <summary>
    /// Copies the packets out of the chat data. A crew whose chat isn't there yet gives an empty
    /// list, so this can be asked again and again while waiting.
    /// </summary>
    private static List<ChatDataPacket> Lines(Play play, long crewID) =>
        [.. (play.Game.Runtime.Services.Get<ChatData>().GetCrewChatData(crewID) ?? []).Select(static chat => chat.PacketData)];

    /// <summary>The player is back after a lost connection. The crews come some time later, and the one on the screen is then fetched.</summary>
    private static void UntilFetchedAnew(Play play, CrewDataElement before) =>
        play.Until(() => Client.IsIdle && Player.CrewData.GetCrewDataByCrewID(before.CrewID) is { Init: true } crew && crew != before);

    /// <summary>
    /// Joins the first recommended crew. The list has to be fetched first, and the wait for a count
    /// of exactly 1 means that the player must not be in a crew yet.
    /// </summary>
    private static void JoinNeighbours(Play play)
    {
        Client.ReqRecommendCrewList();
        play.Settle();
        Client.ReqJoinCrew(Player.CrewData.RecommendCrews[0].CrewID);
        play.Until(static () => Player.CrewData.JoinedCrewCount == 1);
    }

    /// <summary>
    /// Opens the crews' screen with the button on the field, so the player must have entered the
    /// field. It settles after the popup has come, so that the crew's members and lines are there,
    /// and then gives the popup half a second to finish opening.
    /// </summary>
    private static CrewPopup Open(Play play)
    {
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickCrewChat();
        play.Until(static () => Find<CrewPopup>() is not null);
        play.Settle();
        play.Game.Host.RunSeconds(0.5f);
        return Find<CrewPopup>()!;
    }
}
