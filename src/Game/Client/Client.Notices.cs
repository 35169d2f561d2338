namespace Network;

/// <summary>What the server tells every player: a new day, announcements, the end of a login.</summary>
public sealed partial class Client
{
    /// <summary>Mail texts up to this id stand for none.</summary>
    private const long LastUnusedMessageTID = 10;

    private void NtfDailyReset(NtfDailyReset message)
    {
        // The machine may have slept into the new day: what the night has brought comes before its news.
        if (IsInPlay) ReqAfkPrevReward();
        ReqFieldDailyRewardRank();
        Owe(ReqShopData);
        // Its season may have ended, or a new one begun.
        Owe(ReqBossRush);
        // Players who are up at midnight get the weekend's offers at once.
        if (Player.CurrentServerTime.AddHours(1).DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday)
            Player.PopUpPackageData.CheckWeekEndPackageCondition(Player.MaxMapRank);
        Raise(EventType.DailyReset);
    }

    private void NtfAnnouncement(NtfAnnouncement message)
    {
        Player.AnnounceData.CopyFrom(message.Announcement);
        Raise(EventType.AnnounceUpdate);
    }

    private void NtfBlockLogin(NtfBlockLogin message) => NtfKick(message);

    private void NtfKick(NtfKick message)
    {
        Global.Quitted = true;
        var textTID = message.MessageTID > LastUnusedMessageTID ? Tables.Get<TableMail>(message.MessageTID)?.MailDesc : null;
        if (SystemMessagePopup.Show(SystemMessagePopup.ButtonType.OneButton) is not { } popup)
        {
            Runtime.Quit();
            return;
        }
        popup.SetConfirmTID("System_Popup_11");
        popup.SetText();
        popup.SetForcedTitle(message.Reason);
        popup.SetForcedDesc(textTID is null ? message.Message : Texts.Find(textTID));
        popup.AddOnClosed(Runtime.Quit);
    }
}
