/*
 * Asks the player to confirm before they leave a crew, or dissolve it if they lead it. SetData
 * must come before OpenPopup. Crew and Me are looked up by ID at each use, so a crew that has
 * vanished meanwhile ends in Fail, with a message and the popup closed.
 */
using Network;

namespace Honeymoor.Game.Features.Crews;

/// <summary>Asks before the player leaves a crew; with its leader the crew ends.</summary>
public sealed class CrewMemberLeavePopup : BasePopup
{
    /// <summary>
    /// Also shown by CrewMemberKickPopup when its member cannot be found.
    /// </summary>
    public const string LeaveErrorTID = "UI_Crewchat_Kick_Fail";

    private readonly CrewMemberCard _card = new();
    private long _crewid;

    public CrewMemberLeavePopup()
    {
        (nameTID, descTID, confirmTID) = ("UI_Crewchat_Leave", "UI_Crewchat_LeaveDesc", "UI_Crewchat_Leave");
    }

    public bool IsForMaster
    {
        // Runs after the constructor and replaces its texts; false leaves them as they are. Only
        // the wording depends on this: OnClickConfirm sends the same request either way.
        init => (nameTID, descTID, confirmTID) = value
            ? ("UI_Crewchat_Dissolve", "UI_Crewchat_DissolveDesc", "UI_Crewchat_Dissolve")
            : (nameTID, descTID, confirmTID);
    }

    private CrewDataElement? Crew => DataManager.Instance.CrewData.GetCrewDataByCrewID(_crewid);

    private CrewMemberData? Me => Crew?.GetCrewMemberData(DataManager.Instance.BrevansData.KID);

    public void SetData(long crewid) => _crewid = crewid;

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        // Both are needed: the crew may be gone, or still there without the player in it.
        if (Crew is not { } crew || Me is not { } me)
        {
            Fail();
            return;
        }
        // The leader was there from the first day.
        if (me.Grade == CrewGradeType.Master) _card.Show(me, crew.CrewName, "UI_Crewchat_CrewDelete_MakeDate");
        else _card.Show(me, me.Name, "UI_Crewchat_UserKick_JoinDate");
    }

    public override void OnClickConfirm()
    {
        // Checked again because the membership can end while the question is open; then no request
        // is sent.
        if (Me is null)
        {
            Fail();
            return;
        }
        // A local copy, so a later SetData cannot turn the request towards another crew.
        var crewID = _crewid;
        NetworkManager.Instance.Client.Owe(() => NetworkManager.Instance.Client.ReqLeaveCrew(crewID));
        base.OnClickConfirm();
    }

    protected override Control CreateLayout() =>
        Wire(new Dialog { Content = [_card, Description()], Buttons = [CancelButton(), ConfirmButton(ButtonKind.Danger)] });

    private void Fail()
    {
        ToastMessage.Show(LeaveErrorTID);
        ClosePopup();
    }
}
