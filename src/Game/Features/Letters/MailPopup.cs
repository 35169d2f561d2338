using System.Globalization;
using Honeymoor.Game.Features.Economy.Shows;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Letters;

/// <summary>The mail box: letters with a puppet show, letters with presents, and those that the player has emptied.</summary>
public sealed partial class MailPopup : BasePopup
{
    private readonly List<MailData> _mailList = [];
    private MailData? _mailData;
    private Routine? _claiming;

    public MailPopup()
    {
        nameTID = "UI_Mail_Title";
        _scroller = new MailScroller(_mailList, SetMail, ReloadData);
    }

    /// <summary>What the box holds, in the order of the list.</summary>
    public IReadOnlyList<MailData> MailList => _mailList;

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    private bool IsClaiming => _claiming is { IsDone: false };

    public override void OpenPopup()
    {
        _mailData = null;
        base.OpenPopup();
        ReloadData(keepPosition: false);
    }

    public override void ReloadData() => ReloadData(keepPosition: true);

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.MailUpdate or EventType.MailReward:
                ReloadData();
                break;
            case EventType.AdvRewared:
                OnClickReturn();
                break;
            // Back after a lost connection, and with it perhaps the answer to a claim.
            case EventType.BrevansSelect:
                AskForLetters();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    /// <summary>Opens a letter, which is then read.</summary>
    public void SetMail(MailData mail)
    {
        _mailData = mail;
        if (mail.State == MailStateType.Unread) MarkAsRead(mail);
        ShowView();
        _letter.Show(mail);
    }

    public void OnClickReward()
    {
        if (_mailData is { } mail && !IsClaiming) _claiming = StartRoutine(Claim(mail));
    }

    public void OnClickAdvReward()
    {
        if (_mailData is not null && FindStep(_mailData.AdvRewardGroupID) is { } step) PuppetShowRewards.Earn(step);
    }

    public void OnClickRewardAll()
    {
        if (!IsClaiming) _claiming = StartRoutine(ClaimAll());
    }

    public void OnClickDelete() => Ask(_mailData);

    public void OnClickDeleteAll()
    {
        if (_mailList.Exists(static mail => mail.State == MailStateType.Reward)) Ask(null);
    }

    /// <summary>Back to the list.</summary>
    public void OnClickReturn()
    {
        _mailData = null;
        ReloadData();
    }

    public override bool EscapePopup()
    {
        if (_mailData is null) return base.EscapePopup();
        OnClickReturn();
        return false;
    }

    public override void OnClickClose()
    {
        if (_mailData is null) base.OnClickClose();
        else OnClickReturn();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Also after a story, for which the field slept: the post came all the same.
        AskForLetters();
        if (HasStarted) ReloadData();
    }

    protected override void OnFrame()
    {
        // One that expires while it is open leads back to the list.
        if (_mailData is { } mail && mail.IsExpired()) OnClickReturn();
    }

    /// <summary>The step of a ladder of shows that a letter offers; none when all were watched.</summary>
    private static TableADReward? FindStep(long ladder)
    {
        if (!Player.IsAdRewardable(ladder)) return null;
        var step = Math.Max(1, Player.GetAdvData(ladder).Step);
        return TableManager.Instance.Group<AdRewardDataGroup>()!.FindData(ladder)!.Find(row => row.Order == step);
    }

    private static void AskForLetters()
    {
        Player.HasNewMail = false;
        Client.Owe(static () => Client.ReqMail());
    }

    private static void MarkAsRead(MailData mail)
    {
        if (mail.AdvRewardGroupID == 0)
        {
            Client.Owe(() => Client.ReqReadMail(mail.ID));
            return;
        }
        if (Player.ReadAdvMailList.Contains((mail.AdvClientID, mail.AdvRewardGroupID))) return;
        Player.ReadAdvMailList.Add((mail.AdvClientID, mail.AdvRewardGroupID));
        EventManager.Instance.DispatchEvent(EventType.MailUpdate);
    }

    private void ReloadData(bool keepPosition)
    {
        if (!IsActive) return;
        if (Player.HasNewMail) AskForLetters();
        CheckMailData();
        // A letter that was claimed meanwhile has moved into the archive.
        if (_mailData is { AdvRewardGroupID: 0 } open) _mailData = _mailList.Find(mail => mail.ID == open.ID);
        ShowView();
        if (_mailData is not null) _letter.Show(_mailData);
        else _scroller.ReloadData(keepPosition);
        _countText.Text = _mailList.Count.ToString(CultureInfo.InvariantCulture);
        _allRewardButton.IsEnabled = _mailList.Exists(static mail =>
            mail.State != MailStateType.Reward && (mail.AdvRewardGroupID == 0 || Player.GetADRemoveData() is not null));
        _allRewardButton.HasDot = _allRewardButton.IsEnabled;
        _deleteAllButton.IsEnabled = _mailList.Exists(static mail => mail.State == MailStateType.Reward);
    }

    private void CheckMailData()
    {
        Player.CheckMailExpire();
        _mailList.Clear();
        foreach (var schedule in TableManager.Instance.Rows<TableMailSchedule>())
        {
            if (!schedule.IsOpen(Player.CurrentServerTime) || FindStep(schedule.ADRewardGroupID) is not { } step) continue;
            var day = Player.GenerateAdvMailID();
            _mailList.Add(new MailData
            {
                AdvClientID = day,
                TID = schedule.MailID,
                PackageTID = step.PackageID,
                State = Player.ReadAdvMailList.Contains((day, schedule.ADRewardGroupID)) ? MailStateType.Read : MailStateType.Unread,
                CreateTime = schedule.ScheduleStartDay,
                LimitTime = schedule.ScheduleEndDay,
                AdvRewardGroupID = schedule.ADRewardGroupID,
            });
        }
        _mailList.AddRange(Player.MailDataList);
        if (Player.MailSaveData is { } archive) _mailList.AddRange(archive.GetMailDataList());
    }

    private IEnumerator<Wait> Claim(MailData mail)
    {
        var request = Client.Owe(() => Client.ReqRewardMail(mail.ID));
        while (request.IsUnderWay) yield return Wait.NextFrame;
        // Its answer may have been lost once: the server has paid it, and would refuse it at every tap. One that is lost now was not refused.
        if (request.IsLost || Client.ErrorCode != eErrorCode.IlligalMailID || mail.State == MailStateType.Reward) yield break;
        Player.MailDataList.Remove(mail);
        OnClickReturn();
    }

    /// <summary>Claims a letter with a show, when shows needn't be watched, and then all presents with one request.</summary>
    private IEnumerator<Wait> ClaimAll()
    {
        var open = _mailList.Where(static mail => mail.State != MailStateType.Reward).ToList();
        if (Player.GetADRemoveData() is not null && open.FindLast(static mail => mail.AdvRewardGroupID != 0) is { } show)
        {
            var request = Client.Owe(() => Client.ReqAdvReward(show.AdvRewardGroupID));
            while (request.IsUnderWay) yield return Wait.NextFrame;
        }
        if (!open.Exists(static mail => mail.AdvRewardGroupID == 0)) yield break;
        var all = Client.Owe(static () => Client.ReqRewardAllMail());
        while (all.IsUnderWay) yield return Wait.NextFrame;
    }

    /// <param name="mail">None for all that are empty.</param>
    private void Ask(MailData? mail)
    {
        _deletePopup.ClearEventHandler();
        _deletePopup.SetDeleteMode(mail is null);
        _deletePopup.AddOnConfirmClicked(() => Delete(mail));
        _deletePopup.OpenPopup();
    }

    private void Delete(MailData? mail)
    {
        if (mail is null) Player.DeleteAllMail();
        else Player.DeleteMail(mail.ID);
        OnClickReturn();
    }
}
