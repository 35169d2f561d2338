/*
 * Sends the player's crew requests and carries the answers into `Player.CrewData`. A request
 * returns what `Send` says, and the crew data follows the answer. Handlers store first and raise
 * their event afterwards, so popups that redraw on it find the new state. Creating a crew is the
 * exception in that half of its data is kept at the request and the rest comes with the answer.
 */
namespace Network;

/// <summary>Crews, their members and their chat.</summary>
public sealed partial class Client
{
    private static CrewData Crews => Player.CrewData;

    public bool ReqCrewMatch(long kID) => Send(new ReqCrewMatch { KID = kID });

    public bool ReqCreateCrew(string name, CrewJoinType joinType)
    {
        // The name and join type are kept only once the request is out, because `AnsCreateCrew`
        // takes just the ID and join code from the answer. A request that isn't sent leaves the
        // reserved values as they were.
        if (!Send(new ReqCreateCrew { CrewName = name, JoinType = (byte)joinType })) return false;
        (Crews.ReservedCrewName, Crews.ReservedJoinType) = (name, joinType);
        return true;
    }

    /// <param name="joinCode">Lets the player into a secret crew.</param>
    public bool ReqJoinCrew(long crewID, string joinCode = "") => Send(new ReqJoinCrew { CrewID = crewID, JoinCode = joinCode });

    public bool ReqRefreshCrewInviteCode(long crewID) => Send(new ReqRefreshCrewInviteCode { CrewID = crewID });

    public bool ReqChangeCrewJoinType(long crewID, CrewJoinType joinType) => Send(new ReqChangeCrewJoinType { CrewID = crewID, JoinType = (byte)joinType });

    public bool ReqCrewMessageList(long crewID) => Send(new ReqCrewMessageList { CrewID = crewID });

    public bool ReqKickCrew(long crewID, long kID) => Send(new ReqKickCrew { CrewID = crewID, KID = kID });

    public bool ReqLeaveCrew(long crewID) => Send(new ReqLeaveCrew { CrewID = crewID });

    public bool ReqRecommendCrewList() => Send(new ReqRecommendCrewList());

    public bool ReqSearchCrew(string name) => Send(new ReqSearchCrew { CrewName = name });

    /// <summary>
    /// Uses the same packet as the search by name, with only the code filled in. `AnsSearchCrew`
    /// tells the two apart by the search type in the answer.
    /// </summary>
    public bool ReqSearchCrewWithCode(string code) => Send(new ReqSearchCrew { JoinCode = code });

    public bool ReqCrewMemberList(long crewID) => Send(new ReqCrewMemberList { CrewID = crewID });

    /// <summary>
    /// Banned words are replaced before the text leaves the client. Crew ID 0 means the world's
    /// chat, which `ReqChat` uses.
    /// </summary>
    public bool ReqCrewChat(long crewID, string message) => Send(new ReqChat { Message = Tables.TableBannedText.ReplaceChat(message), CrewID = crewID });

    public bool ReqCrewChatEmot(long crewID, long tID) => Send(new ReqChat { EmoticonTID = tID, CrewID = crewID });

    private void AnsCrewMatch(AnsCrewMatch message)
    {
        Crews.CrewMatchData.CopyFrom(message.Data);
        Raise(EventType.ShowCrewMemberDetailPopup);
    }

    private void AnsCreateCrew(AnsCreateCrew message)
    {
        (Crews.ReservedCrewID, Crews.ReservedJoinCode) = (message.CrewID, message.JoinCode);
        // Needs all four reserved values: name and join type from `ReqCreateCrew`, ID and join
        // code from the line above. The player enters the new crew as its master.
        Crews.CreateCrewUsingReserved(CrewGradeType.Master);
        GameEvents.UpdateCrewTab.Raise(message.CrewID);
        Raise(EventType.UpdateCrewPopup);
    }

    private void AnsJoinCrew(AnsJoinCrew message)
    {
        Crews.Append(message.CrewData, message.CrewMemberList);
        GameEvents.UpdateCrewTab.Raise(message.CrewData.CrewID);
        Raise(EventType.UpdateCrewPopup);
    }

    private void NtfMyCrewList(NtfMyOrloList message)
    {
        Crews.Update(message.CrewMemberList);
        // The flag is the one `RemoveMember` calls `byMe`; false says that the change doesn't come
        // from a kick by this player.
        GameEvents.UpdateCrewMember.Raise(false);
    }

    private void AnsCrewMemberList(AnsCrewMemberList message) => Crews.Update(message.CrewMemberList);

    private void AnsRefreshCrewInviteCode(AnsRefreshCrewInviteCode message)
    {
        Crews.UpdateJoinCode(message.CrewID, message.JoinCode);
        Raise(EventType.UpdateCrewSettingPopup);
    }

    private void AnsChangeCrewJoinType(AnsChangeCrewJoinType message)
    {
        Crews.UpdateJoinType(message.CrewID, (CrewJoinType)message.JoinType);
        Raise(EventType.UpdateCrewSettingPopup);
    }

    private void NtfChangeCrewJoinInfo(NtfChangeCrewJoinInfo message)
    {
        Crews.UpdateJoinInfo(message.CrewID, message.JoinCode, (CrewJoinType)message.JoinType);
        Raise(EventType.UpdateCrewSettingPopup);
    }

    /// <summary>At the login only who wrote when, enough to count what the player hasn't read.</summary>
    private void AnsCrewMessageListLogin(AnsCrewMessageListLogin message)
    {
        // Sorts the message's own list, oldest first, and the same message then goes to the count.
        message.ChatList.Sort(static (a, b) => a.ChatTime.CompareTo(b.ChatTime));
        Crews.CalcUnreadChatCount(message);
        Raise(EventType.UpdateCrewChat);
    }

    /// <summary>
    /// Sorted oldest first into a new list. `OrderBy` is stable, so lines with the same time keep
    /// the order in which the server sent them.
    /// </summary>
    private void AnsCrewMessageList(AnsCrewMessageList message) => ChatData.SetCrewChatList(message.CrewID, [.. message.ChatList.OrderBy(static line => line.ChatTime)]);

    private void AnsKickCrew(AnsKickCrew message) => RemoveMember(message.CrewID, message.DeleteKID, byMe: true);

    private void AnsLeaveCrew(AnsLeaveCrew message) => RemoveCrew(message.CrewID);

    private void NtfDeleteCrewMember(NtfDeleteCrewMember message)
    {
        // If the removed member is the player, the whole crew goes, just as after leaving it;
        // otherwise only that member is taken out.
        if (message.DeleteKID == Player.BrevansID) RemoveCrew(message.CrewID);
        else RemoveMember(message.CrewID, message.DeleteKID, byMe: false);
    }

    private static void RemoveCrew(long crewID)
    {
        Crews.Delete(crewID);
        Raise(EventType.UpdateCrewPopup);
    }

    private static void RemoveMember(long crewID, long kID, bool byMe)
    {
        // For a crew the player doesn't have there is nothing to remove, and no event is raised.
        if (Crews.GetCrewDataByCrewID(crewID) is not { } crew) return;
        crew.Delete(kID);
        GameEvents.UpdateCrewMember.Raise(byMe);
    }

    private void AnsRecommendCrewList(AnsRecommendCrewList message)
    {
        Crews.SetRecommandCrews(message.CrewList);
        Raise(EventType.UpdateCrewSearchPopup);
    }

    private void AnsSearchCrew(AnsSearchCrew message)
    {
        const byte byName = 0;
        const byte byInviteCode = 1;
        // An unknown search type is dropped before it can replace the crews found earlier.
        if (message.SearchType is not (byName or byInviteCode)) return;
        Crews.SetRecommandCrew(message.CrewData);
        // A search by name refreshes the list on screen. A search by code opens the join popup for
        // the first crew found, and shows nothing if the list is empty.
        if (message.SearchType == byName) Raise(EventType.UpdateCrewSearchPopup);
        else if (Crews.RecommendCrews is [var found, ..]) GameEvents.ShowJoinCrewPopup.Raise(found);
    }

    private void NtfCrewList(NtfCrewList message)
    {
        Crews.SetData(message.CrewList);
        Raise(EventType.UpdateCrewSettingPopup);
        // After a lost connection the crews come without their chats, which whoever shows one has to ask for again.
        Raise(EventType.UpdateCrewPopup);
    }
}
