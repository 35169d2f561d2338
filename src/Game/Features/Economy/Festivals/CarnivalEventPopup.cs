/*
 * Runs the festival popup for one row of the event table. SetData picks the row, notes its days
 * and fills the view through ReloadData; without a row the refreshing methods do nothing. From
 * then on OnFrame counts down, and once the end is reached it sends out the expiry event, which
 * UpdateEvent answers by closing the popup. UpdateEvent also shows rewards and keeps the dots and
 * the claim button in step with the player's data.
 */
using System.Globalization;
using Honeymoor.Game.Field;
using Honeymoor.Game.Hud;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Festivals;

/// <summary>A festival: errands that earn its coins, and the stall that takes them, until the last light is on.</summary>
public sealed partial class CarnivalEventPopup : BasePopup, IEventLobby
{
    /// <summary>
    /// Null until SetData finds a row, and null again when a later id has none.
    /// </summary>
    private TableCarnivalEvent? _tableData;

    /// <summary>Those of the festival on view. In the second in which a cycle's last one ends, the row's own are already those of the next cycle.</summary>
    private (DateTime Start, DateTime End) _days;

    /// <summary>
    /// The latest request to claim everything, kept so that further taps are ignored while it is
    /// under way.
    /// </summary>
    private OwedRequest? _claim;
    /// <summary>
    /// The time left is at least 0, so -1 matches no real value and makes the next RefreshTime
    /// write the text again.
    /// </summary>
    private long _shownSeconds = -1;

    public CarnivalEventPopup()
    {
        IsFullScreen = true;
        RegistChildPopup(_rewardPopup);
    }

    /// <summary>The list of events, from where the player came, opens again when the festival closes.</summary>
    public bool OpenContentsEventPopup { get; set; }

    private static DataManager Player => DataManager.Instance;

    public void SetData(long eventID)
    {
        _tableData = TableManager.Instance.Get<TableCarnivalEvent>(eventID);
        // Noted here and not in ReloadData, so a daily reset that reloads the open popup keeps the
        // days it was opened with.
        if (_tableData is { } row) _days = (row.StartDay, row.EndDay);
        _tabs.Selected = 0;
        ReloadData();
    }

    public override void OpenPopup()
    {
        OpenContentsEventPopup = false;
        base.OpenPopup();
    }

    public override bool EscapePopup()
    {
        // Set before the base call, so that whatever runs during closing already finds it true.
        // Expiry goes through ClosePopup alone and doesn't set it.
        OpenContentsEventPopup = true;
        return base.EscapePopup();
    }

    /// <summary>
    /// The base call is an argument, so it has run by the time AfterClosing gets its result.
    /// </summary>
    public override bool ClosePopup(string aniName = "") => this.AfterClosing(base.ClosePopup(aniName));

    public override void ReloadData()
    {
        if (_tableData is not { } row) return;
        _scene.Picture = GameAssets.PictureIn(row.BannerImage);
        nameTID = row.TitleTID;
        nameText?.Text = Texts.Find(row.TitleTID);
        _eventDescriptionText.Text = Texts.Find(row.DescTID);
        _missionScroller.SetData(row);
        _shopProductScroller.SetData(row);
        _shownSeconds = -1;
        RefreshTime();
        RefreshNotification();
        RefreshRequireGoods();
    }

    public override void SetText()
    {
        base.SetText();
        if (_tableData is { } row) _eventDescriptionText.Text = Texts.Find(row.DescTID);
        // The time text is built from a localized format, so it has to be written again even when
        // the second is the same.
        _shownSeconds = -1;
    }

    public void OnClickAllMissionRewardReceive()
    {
        // The id is copied into a local, so the request stays with this festival even if the popup
        // is given another row. The list of missions is read inside the lambda, when it runs; an
        // empty one gives false and sends nothing.
        if (_claim is { IsUnderWay: true } || _tableData is not { ID: var id }) return;
        var client = NetworkManager.Instance.Client;
        // Whatever is answered meanwhile may have brought some of them.
        _claim = client.Owe(() => Player.GetCarnivalData(id).GetRewardableMissionList() is { Count: > 0 } due && client.ReqCarnivalMissionRewards(due));
    }

    public override void UpdateEvent(EventData data)
    {
        // Types with a case of their own stop here; the base sees the rest.
        switch (data.Type)
        {
            case EventType.CarnivalMissionRewarded:
                ShowReward(data.Type, GameEvents.CarnivalMissionRewarded.Read(data));
                break;
            case EventType.CarnivalProductPurchased:
                ShowReward(data.Type, GameEvents.CarnivalProductPurchased.Read(data));
                break;
            case EventType.CarnivalMissionUpdate or EventType.GoodsUpdate:
                RefreshNotification();
                break;
            case EventType.CarnivalEventExpired:
                CloseAllChildPopup();
                ClosePopup();
                break;
            case EventType.DailyReset:
                ReloadData();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    protected override void OnFrame()
    {
        // Comes before the check for the end, so that the last frame shows zero and not the second
        // before it.
        RefreshTime();
        // What was claimed in the last second is still looked at.
        if (_tableData is null || Player.CurrentServerTime < _days.End || _rewardPopup.IsActive) return;
        ToastMessage.Show("UI_HeroEvent_Text_3");
        // Sent as an event and not closed directly, so that other listeners can hear of the end as
        // well.
        EventManager.Instance.DispatchEvent(EventType.CarnivalEventExpired);
    }

    private void ShowReward(EventType kind, RewardData reward)
    {
        _rewardPopup.SetReward(reward);
        _rewardPopup.OpenPopup();
        // When the festival has closed before the answer, the field tells of it.
        WorldManager.Instance.News.TakeBack(kind);
        // The claimed missions or the goods spent may have changed what is due, so the dots are
        // worked out anew.
        RefreshNotification();
    }

    private void RefreshTime()
    {
        if (_tableData is null) return;
        var now = Player.CurrentServerTime;
        // Stops at zero, so an end that has passed while the reward popup is open doesn't show
        // negative time.
        var left = _days.End > now ? _days.End - now : TimeSpan.Zero;
        var seconds = (long)left.TotalSeconds;
        // Called on each frame, but the text and the scene change only when a whole second has
        // gone by.
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        // Halfway through a festival of 14 days, 7 / 14 gives 0.5, and the scene lights 7 of its
        // 14 places. The clamp covers a clock before the start or after the end.
        _scene.Progress = (float)Math.Clamp((now - _days.Start) / (_days.End - _days.Start), 0d, 1d);
        // Exactly one day is not more than 1, so it takes the second form. TotalHours makes that
        // 24, 00, 00, where Hours would give 00.
        _eventRemainTimeText.Text = left.TotalDays > 1
            ? left.ToDaysAndHours()
            : Texts.Format("UI_Shop_PopUpPackage_Time_2", Two((int)left.TotalHours), Two(left.Minutes), Two(left.Seconds));

        static string Two(int number) => number.ToString("00", CultureInfo.InvariantCulture);
    }

    private void RefreshNotification()
    {
        if (_tableData is not { } row) return;
        var festival = Player.GetCarnivalData(row.ID);
        var isDue = festival.HasRewardableMission();
        _missionTab.HasDot = isDue;
        _receiveAllButton.IsEnabled = _receiveAllButton.HasDot = isDue;
        _shopTab.HasDot = festival.HasAvaliablePurchaseProduct();
    }

    private void RefreshRequireGoods()
    {
        // Gathers the different goods named as payment by the products: 5, 5 and 7 become 5 and 7.
        // Products paid with anything else are left out, and no products at all hides every
        // counter. The row can't be null here, as ReloadData has checked it.
        var goods = (TableManager.Instance.Group<EventShopProductDataGroup>()?.FindData(_tableData!.ID) ?? [])
            .Where(static product => product.PurchaseMetaType == eDefineMetaType.Goods).Select(static product => (eDefineGoods)product.PurchaseMetaID)
            .Distinct().ToList();
        for (var i = 0; i < _requireGoodsList.Length; i++)
        {
            _requireGoodsList[i].Object.SetActive(i < goods.Count);
            if (i < goods.Count) _requireGoodsList[i].SetData(goods[i]);
        }
    }
}
