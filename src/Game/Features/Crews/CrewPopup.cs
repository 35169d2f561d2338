using System.Globalization;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Chat;
using Network;

namespace Honeymoor.Game.Features.Crews;

/// <summary>The player's crews: who is in them, and what they say. From here others are found, founded, led and left.</summary>
public sealed partial class CrewPopup : BasePopup
{
    private const float SlideSeconds = 0.2f;

    private readonly ChatWait _wait = new();
    private Routine? _tabChangeRoutine;

    /// <summary>
    /// The crew whose tab is lit, for which the player speaks and acts. Until its members and lines have come, the screen still shows
    /// the selected one.
    /// </summary>
    private long _openCrewID;

    /// <summary>How many crews there were when the screen fell asleep with the field's; none while it was closed.</summary>
    private int? _countBeforeSleep;

    public CrewPopup()
    {
        nameTID = "UI_Crewchat_Title";
        IsFullScreen = true;
        _chatInput = new InputField { Limit = TableManager.Instance.Constants.CrewTextLengthMax, Grow = 1f };
        _chatInput.Submitted += OnClickEnter;
        _chatInput.Selected += OnClickExpand;
        _emotPopup.OnClickEmoticon += EmotInput;
    }

    /// <summary>Members and earlier lines are fetched first.</summary>
    public override bool CanOpenDirectly => false;

    private static DataManager Player => DataManager.Instance;

    private static CrewData Crews => Player.CrewData;

    private CrewDataElement? OpenCrew => Crews.GetCrewDataByCrewID(_openCrewID);

    private static Client Client => NetworkManager.Instance.Client;

    private static TableConstant Constants => TableManager.Instance.Constants;

    public override IEnumerator<Wait> WaitForOpenPopup()
    {
        if (WaitForOpen) yield break;
        WaitForOpen = true;
        if ((Crews.GetSelectedCrewData() ?? Crews.GetCrewData(0)) is { } crew)
        {
            Crews.SelectedCrewID = crew.CrewID;
            yield return Wait.For(Fetch(crew));
        }
        WaitForOpen = false;
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        _crewTab.SelectSilently(Crews.GetSelectedIdx());
        _chatScroller.SetClickEvent(OnClickThumbnail);
        ReloadData();
        SetFolded(Crews.Fold);
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            // After a lost connection it is the same player again.
            case EventType.BrevansList when !Client.IsReconnectFlow:
                ClosePopup();
                break;
            case EventType.ShowCreateCrewPopup:
                _crewCreatePopup.OpenPopup();
                break;
            case EventType.ShowJoinCrewPopup:
                _crewJoinPopup.SetData(GameEvents.ShowJoinCrewPopup.Read(data));
                _crewJoinPopup.OpenPopup();
                break;
            case EventType.ShowCrewListPopup:
                StartRoutine(UIManager.OpenPopup(_crewListPopup));
                break;
            case EventType.ShowCrewMemberDetailPopup:
                _crewMemberDetailPopup.OpenPopup();
                break;
            case EventType.UpdateCrewPopup:
                ShowChangedCrews();
                break;
            case EventType.UpdateCrewTab:
                TurnTo(GameEvents.UpdateCrewTab.Read(data));
                break;
            case EventType.UpdateCrewChat:
                ShowNewLines();
                break;
            case EventType.UpdateCrewMember:
                if (GameEvents.UpdateCrewMember.Read(data)) _crewMemberDetailPopup.ClosePopup();
                ShowChangedMembers();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    public void OnClickTab(int tab) => ReloadTab(Crews.GetCrewData(tab));

    /// <summary>Shows a crew once its members, and the first time its earlier lines, are there.</summary>
    public void ReloadTab(CrewDataElement? crewData)
    {
        _tabChangeRoutine?.Stop();
        _tabChangeRoutine = null;
        // Now, as the player may open one of them for the next crew while that is on its way.
        foreach (var popup in (BasePopup[])[_crewListPopup, _crewSettingPopup, _crewCreatePopup, _crewJoinPopup]) popup.ClosePopup();
        if (crewData is null)
        {
            ReloadData();
            return;
        }
        _openCrewID = crewData.CrewID;
        // Nothing of the crew has come yet, but its place is taken.
        _emptyView.SetActive(false);
        _tabChangeRoutine = StartRoutine(WaitForReload(crewData));
    }

    public override void ReloadData()
    {
        base.ReloadData();
        var crew = Crews.GetCrewData(_crewTab.Selected);
        Crews.SelectedCrewID = _openCrewID = crew?.CrewID ?? 0;
        Show(crew is not null);
        // Another crew may have moved up into the place of one that the player left.
        if (crew is { Init: false }) ReloadTab(crew);
    }

    public override void SetText()
    {
        base.SetText();
        RefreshMemberCount();
    }

    public void OnClickAddCrew() => _crewAddPopup.OpenPopup();

    public void OnClickOpenSettingPopup()
    {
        if (OpenCrew is not { } crew) return;
        _crewSettingPopup.SetData(crew.CrewID);
        _crewSettingPopup.OpenPopup();
    }

    /// <summary>The chat takes the room of the members.</summary>
    public void OnClickExpand() => SetFolded(isFolded: false);

    public void OnClickFold() => SetFolded(isFolded: true);

    public void OnClickEnter(string text) => ChatInput(ChatHelper.ConvertValidateString(_chatInput, text));

    public void EmotInput(long tID)
    {
        if (tID == 0) return;
        if (!_wait.CanChat(Clock.Time)) ToastMessage.Show("UI_Chat_SystemMessage_2");
        else if (OpenCrew is not { } crew) ToastMessage.Show("UI_Chat_SubText_3");
        else if (Client.ReqCrewChatEmot(crew.CrewID, tID))
        {
            ShowNewest();
            _emotPopup.ClosePopup();
        }
    }

    public void OnClickOpenEmotPopup()
    {
        if (_emotPopup.IsActive)
        {
            _emotPopup.ClosePopup();
            return;
        }
        OnClickExpand();
        _emotPopup.OpenPopup();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_countBeforeSleep is { } count) StartRoutine(CatchUp(count));
    }

    protected override void OnDisabled()
    {
        _emotPopup.ClosePopup();
        base.OnDisabled();
        _tabChangeRoutine = null;
        _countBeforeSleep = Object.ActiveSelf ? Crews.JoinedCrewCount : null;
        EventManager.InstanceOrNone?.DispatchEvent(EventType.UpdateCrewChat);
    }

    private static void OnClickThumbnail(ChatDataElement chatData) => AskForMatch(chatData.PacketData.CrewID, chatData.PacketData.KID);

    /// <summary>Asks for all that is known of another member; the answer opens the screen about them.</summary>
    public static void AskForMatch(long crewID, long kID)
    {
        if (kID == Player.BrevansData.KID) return;
        Crews.CrewMatchData.SetCrewChatID(crewID);
        Client.Owe(() => Client.ReqCrewMatch(kID));
    }

    private static IEnumerator<Wait> Fetch(CrewDataElement crew)
    {
        var members = Client.Owe(() => Client.ReqCrewMemberList(crew.CrewID));
        while (members.IsUnderWay) yield return Wait.NextFrame;
        if (crew.Init) yield break;
        var lines = Client.Owe(() => Client.ReqCrewMessageList(crew.CrewID));
        while (lines.IsUnderWay) yield return Wait.NextFrame;
    }

    private IEnumerator<Wait> WaitForReload(CrewDataElement crewData)
    {
        yield return Wait.For(Fetch(crewData));
        _tabChangeRoutine = null;
        // The crew may be gone by now, and the selected one is another.
        Crews.SelectedCrewID = _openCrewID = Crews.GetCrewData(_crewTab.Selected)?.CrewID ?? 0;
        Show(Crews.SelectedCrewID != 0);
        _crewMemberDetailPopup.CloseIfSentAway();
    }

    /// <summary>Shows what has happened behind a story. Whoever was reading or filling in a form goes on with it.</summary>
    private IEnumerator<Wait> CatchUp(int countBefore)
    {
        // What lies on this screen wakes after it.
        yield return Wait.NextFrame;
        if (Crews.JoinedCrewCount > countBefore) TurnTo(Crews.GetCrewData(Crews.JoinedCrewCount - 1)!.CrewID);
        if (Crews.JoinedCrewCount != countBefore)
        {
            ShowChangedCrews();
        }
        else if (OpenCrew is { } open && (!open.Init || open.CrewID != Crews.SelectedCrewID))
        {
            _crewTab.SelectSilently(Crews.GetIdx(open.CrewID));
            _tabChangeRoutine = StartRoutine(WaitForReload(open));
        }
        else
        {
            ShowNewLines();
            ShowChangedMembers();
            _crewMemberDetailPopup.CloseIfSentAway();
            EventManager.Instance.DispatchEvent(EventType.UpdateCrewSettingPopup);
        }
    }

    private void TurnTo(long crewID)
    {
        Crews.SelectedCrewID = _openCrewID = crewID;
        _crewTab.SelectSilently(Crews.GetSelectedIdx());
    }

    private void ShowChangedCrews()
    {
        // The open crew moves up when one before it is gone. In place of a shown one that is gone it is shown at once.
        if (OpenCrew is { } open) _crewTab.SelectSilently(Crews.GetIdx(open.CrewID));
        RefreshTabs();
        ReloadTab(Crews.GetSelectedCrewData() is null ? null : OpenCrew);
    }

    private void ShowChangedMembers()
    {
        _crewMemberScroller.ReloadData(keepPosition: true);
        RefreshMemberCount();
    }

    private void ShowNewLines()
    {
        // While the shown crew comes anew, its old lines stay, and where the player has stopped reading.
        if (_tabChangeRoutine is null || _openCrewID != Crews.SelectedCrewID)
        {
            Crews.UpdateUnread();
            ReloadChat();
        }
        RefreshTabs();
    }

    private void Show(bool hasCrew)
    {
        _emptyView.SetActive(!hasCrew);
        _chatView.SetActive(hasCrew);
        _settingButton.SetActive(hasCrew);
        _foldButton.SetActive(hasCrew);
        _memberPlate.SetActive(hasCrew && _crewMemberView.ActiveSelf);
        _crewMemberScroller.ReloadData(keepPosition: false);
        _chatScroller.ReserveReadKey();
        _chatScroller.MoveToLast();
        ReloadChat();
        RefreshMemberCount();
        Crews.UpdateUnread();
        RefreshTabs();
    }

    private void ReloadChat()
    {
        _chatScroller.ReloadData(keepPosition: true);
        _silence.SetActive(_chatScroller.GetNumberOfCells() == 0);
    }

    private void ChatInput(string text)
    {
        if (string.IsNullOrWhiteSpace(text)) ToastMessage.Show("UI_Chat_SubText_2");
        else if (OpenCrew is not { } crew) ToastMessage.Show("UI_Chat_SubText_3");
        else if (!_wait.CanChat(Clock.Time)) ToastMessage.Show("UI_Chat_SystemMessage_2");
        else if (Client.ReqCrewChat(crew.CrewID, text))
        {
            _chatInput.Text = "";
            ShowNewest();
        }
    }

    private void ShowNewest()
    {
        _chatScroller.Stop();
        _chatScroller.MoveToLast();
        _chatInput.Focus();
    }

    private void SetFolded(bool isFolded)
    {
        if (_crewMemberView.ActiveSelf == isFolded) return;
        _crewMemberView.SetActive(isFolded);
        _memberPlate.SetActive(isFolded && Crews.SelectedCrewID != 0);
        _foldButton.Icon = isFolded ? "down" : "up";
        _tray.Animate(isFolded ? -MembersHeight : MembersHeight, 0f, SlideSeconds, y => _tray.LocalPosition = new(0f, y, 0f)).With(Ease.Out).InRealTime();
    }

    private void RefreshMemberCount()
    {
        if (Crews.GetSelectedCrewData() is { } crew)
            _memberListText.Text = Texts.Format("UI_Crewchat_List_Title", crew.Members?.Count ?? 0, Constants.Crew_Max_Member);
    }

    private void RefreshTabs()
    {
        for (var i = 0; i < _tabs.Length; i++)
        {
            var crew = Crews.GetCrewData(i);
            var count = crew?.UnreadChatCount ?? 0;
            _tabs[i].Text = crew is null ? "" : Engine.Drawing.Lettering.Markup.Plain(crew.CrewName);
            _tabs[i].Icon = crew is null ? "crew" : "";
            _tabs[i].HasDot = count > 0;
            _tabs[i].DotText = count.ToString(CultureInfo.InvariantCulture);
        }
    }
}
