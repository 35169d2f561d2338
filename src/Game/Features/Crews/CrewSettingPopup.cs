/*
 * Shows the join code of one crew, lets its leader change who may join, and leads to leaving it.
 * SetData has to name the crew before OpenPopup. Only the ID is kept: Crew and Me look up the data
 * at each use, so nothing here goes stale, and ReloadData closes the popup once either is missing.
 * Buttons and switches that change the crew go through Ask, which sends a request and then draws
 * the stored state again. A later UpdateCrewSettingPopup event redraws it once more.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Network;

namespace Honeymoor.Game.Features.Crews;

/// <summary>How to get into a crew, and out of it. Only the leader changes the way in.</summary>
public sealed class CrewSettingPopup : BasePopup
{
    private readonly Label _nameText = new() { Size = 44f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly Label _joinCodeText = new() { Size = 42f, Grow = 1f };
    private readonly RoundButton _copyButton = new("copy") { Name = "Copy" };
    private readonly RoundButton _refreshButton = new("auto") { Name = "Renew" };
    private readonly Toggle _joinCodeHideState = new();
    private readonly Toggle _joinBlockState = new();
    private readonly Column _masterGroup = new("Leader") { Gap = 14f };
    private readonly CrewMemberLeavePopup _masterLeavePopup = new() { IsForMaster = true };
    private readonly CrewMemberLeavePopup _memberLeavePopup = new();
    private long _crewid;

    public CrewSettingPopup()
    {
        nameTID = "UI_Crewchat_Settings";
        _copyButton.Clicked += OnClickCopyJoinCode;
        _refreshButton.Clicked += OnClickRefreshJoinCode;
        // The switch's new value is ignored. What to ask for is worked out from the crew's
        // JoinType, so the request starts from the stored state and not from what the switch
        // shows. The same holds for the block switch below.
        _joinCodeHideState.Changed += _ => OnClickChangeJoinCodeHide();
        _joinBlockState.Changed += _ => OnClickChangeJoinBlock();
    }

    private static CrewData Crews => DataManager.Instance.CrewData;

    private static Client Client => NetworkManager.Instance.Client;

    private CrewDataElement? Crew => Crews.GetCrewDataByCrewID(_crewid);

    /// <summary>
    /// The player's own entry in this crew, whose grade decides what may be seen and changed. It is
    /// null when the player isn't among the known members.
    /// </summary>
    private CrewMemberData? Me => Crews.GetCrewMemberData(_crewid, DataManager.Instance.BrevansData.KID);

    public void SetData(long crewid) => _crewid = crewid;

    /// <summary>
    /// The reload comes after the base call because it may close the popup again at once, if the
    /// crew has gone in the meantime.
    /// </summary>
    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        // Both are needed: the crew for its code and JoinType, the player's entry for the grade.
        // Without either there is nothing to show.
        if (Crew is not { } crew || Me is not { } me)
        {
            OnClickClose();
            return;
        }
        var isMaster = me.Grade == CrewGradeType.Master;
        // Of a crew that doesn't take everybody, only the leader sees the code.
        var isShown = isMaster || crew.JoinType == CrewJoinType.Open;
        _masterGroup.SetActive(isMaster);
        _refreshButton.SetActive(isMaster);
        _copyButton.SetActive(isShown);
        _nameText.Text = Markup.Plain(crew.CrewName);
        // One star for each character, so a code of six characters appears as six stars.
        _joinCodeText.Text = isShown ? crew.JoinCode : new string('*', crew.JoinCode.Length);
        // Set silently, as a Changed event from here would call Ask, which would send a request
        // and come back to this method.
        _joinCodeHideState.SetSilently(crew.JoinType != CrewJoinType.Open);
        // Unable counts as hidden too, and locks this switch. Open shows both switches off, Secret
        // only this one on, and Unable both on.
        _joinCodeHideState.IsEnabled = crew.JoinType != CrewJoinType.Unable;
        _joinBlockState.SetSilently(crew.JoinType == CrewJoinType.Unable);
    }

    /// <summary>The question goes with it, or it would come back with the next crew.</summary>
    public override bool ClosePopup(string aniName = "")
    {
        _masterLeavePopup.ClosePopup();
        _memberLeavePopup.ClosePopup();
        return base.ClosePopup(aniName);
    }

    public override void UpdateEvent(EventData data)
    {
        if (data.Type == EventType.UpdateCrewSettingPopup) ReloadData();
        else base.UpdateEvent(data);
    }

    public void OnClickRefreshJoinCode() => Ask(static crew => Client.ReqRefreshCrewInviteCode(crew.CrewID));

    /// <summary>A crew that takes nobody has no code to show.</summary>
    public void OnClickChangeJoinCodeHide() => Ask(static crew => crew.JoinType != CrewJoinType.Unable
        && Client.ReqChangeCrewJoinType(crew.CrewID, crew.JoinType == CrewJoinType.Open ? CrewJoinType.Secret : CrewJoinType.Open));

    /// <summary>
    /// Lifting the block leads to Open, whatever held before it. JoinType has room for one value,
    /// so a crew that goes from Secret to Unable comes back as Open and has to be hidden anew.
    /// </summary>
    public void OnClickChangeJoinBlock() => Ask(static crew =>
        Client.ReqChangeCrewJoinType(crew.CrewID, crew.JoinType == CrewJoinType.Unable ? CrewJoinType.Open : CrewJoinType.Unable));

    public void OnClickCopyJoinCode()
    {
        // When the crew is gone nothing is copied, and no message says that it was.
        if (Crew is not { } crew) return;
        Runtime.Services.Get<IClipboard>().Text = crew.JoinCode;
        ToastMessage.Show("UI_Copy_Message_1", isDone: true);
    }

    public void OnClickLeave()
    {
        // Looked up at the press, since the player may have left or been removed after the popup
        // was drawn. Then a message explains why it closes.
        if (Me is not { } me)
        {
            ToastMessage.Show(CrewMemberLeavePopup.LeaveErrorTID);
            ClosePopup();
            return;
        }
        // The grade is the present one, so a player who has become leader while this was open gets
        // the leader's question. SetData must come before OpenPopup, so that the question is about
        // this crew.
        var popup = me.Grade == CrewGradeType.Master ? _masterLeavePopup : _memberLeavePopup;
        popup.SetData(_crewid);
        popup.OpenPopup();
    }

    protected override Control CreateLayout()
    {
        _masterGroup.Add(Setting("UI_Crewchat_HideCode", _joinCodeHideState, "hide"));
        _masterGroup.Add(Setting("UI_Crewchat_Block", _joinBlockState, "lock"));
        return new Control
        {
            Children =
            [
                Wire(new Dialog
                {
                    Content =
                    [
                        _nameText, Text("UI_Crewchat_Code"),
                        new Plate("well.value")
                        {
                            Padding = new Edges(24f, 8f),
                            Children = [new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Children = [_joinCodeText, _copyButton, _refreshButton] }],
                        },
                        _masterGroup,
                    ],
                    Buttons = [Button("UI_Crewchat_Leave", OnClickLeave, ButtonKind.Danger)],
                }),
                _masterLeavePopup.AsControl(), _memberLeavePopup.AsControl(),
            ],
        };
    }

    /// <summary>Changes the crew, or closes when that is gone. Switches show what the server has agreed to.</summary>
    private void Ask(Func<CrewDataElement, bool> request)
    {
        // The request's result isn't used, as the redraw follows either way. If the leader of an
        // Open crew flips the hide switch, Secret is asked for, but the switch goes back to off
        // until the stored JoinType has changed. If the crew is gone, no request is sent and
        // ReloadData closes the popup.
        if (Crew is { } crew) request(crew);
        ReloadData();
    }
}
