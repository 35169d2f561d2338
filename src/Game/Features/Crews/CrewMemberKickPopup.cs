/*
 * Asks the leader to confirm before a member is sent away, and sends the request. SetData must
 * name crew and member before OpenPopup, which looks them up and closes again if the member is not
 * found. The request is remembered so that the member's detail popup can ask HasSentAway, once the
 * list has been renewed, whether it should close.
 */
using Network;

namespace Honeymoor.Game.Features.Crews;

/// <summary>Asks before the leader sends a member away.</summary>
public sealed class CrewMemberKickPopup : BasePopup
{
    private readonly CrewMemberCard _card = new();
    private long _crewid;
    private long _kid;
    /// <summary>
    /// Null until the first confirmation, and HasSentAway is false as long as it is.
    /// </summary>
    private OwedRequest? _request;

    public CrewMemberKickPopup()
    {
        (nameTID, descTID, confirmTID) = ("UI_Crewchat_Kick", "UI_Crewchat_KickDesc", "UI_Crewchat_Kick");
    }

    public void SetData(long crewid, long kid) => (_crewid, _kid) = (crewid, kid);

    /// <summary>The member is gone, though nobody here has heard the answer to the request. The list of the crew's members is there.</summary>
    public bool HasSentAway(long crewID, long kID) =>
        _request is { IsUnderWay: false } && (crewID, kID) == (_crewid, _kid) && DataManager.Instance.CrewData.GetCrewMemberData(crewID, kID) is null;

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        // Looked up on each reload, as the member may have left since the list was drawn.
        if (DataManager.Instance.CrewData.GetCrewMemberData(_crewid, _kid) is { } member)
        {
            _card.Show(member, member.Name, "UI_Crewchat_UserKick_JoinDate");
            return;
        }
        ToastMessage.Show(CrewMemberLeavePopup.LeaveErrorTID);
        ClosePopup();
    }

    public override void OnClickConfirm()
    {
        // Copied so that the request keeps its target even if SetData names another member
        // afterwards.
        var (crewID, kID) = (_crewid, _kid);
        _request = NetworkManager.Instance.Client.Owe(() => NetworkManager.Instance.Client.ReqKickCrew(crewID, kID));
        base.OnClickConfirm();
    }

    protected override Control CreateLayout() =>
        Wire(new Dialog { Content = [_card, Description()], Buttons = [CancelButton(), ConfirmButton(ButtonKind.Danger)] });
}
