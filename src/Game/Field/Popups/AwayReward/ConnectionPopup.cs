/*
 * Shows the reward for time away and claims it from the server. SetData comes first, since
 * OpenPopup runs the gauge to a share of the time stored there. Closing sends the claim, unless
 * the finished show has already sent the doubled one; _isClaimed keeps the two ways from both
 * succeeding.
 */
using Honeymoor.Game.Features.Economy.Shows;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Popups;

/// <summary>
/// What the party earned while the player was away. Closing it, whatever closes it, takes the reward; a short show doubles
/// it. Each opening takes it once.
/// </summary>
public sealed partial class ConnectionPopup : BasePopup
{
    private readonly RewardData _rewardData = new();
    private TimeSpan _afkTime;
    /// <summary>
    /// Holds the result of the request, so one that returned false leaves the claim open for
    /// another try.
    /// </summary>
    private bool _isClaimed;

    public ConnectionPopup()
    {
        nameTID = "UI_Offline_Title";
    }

    private static TableConstant? Constant => TableManager.Instance.TableConstant;

    private static Client Client => NetworkManager.Instance.Client;

    public void SetData(TimeSpan afkTime, RewardResultPacket msg)
    {
        _afkTime = afkTime;
        _rewardData.Clear();
        _rewardData.Add(msg);
        ShowRewards();
        SetText();
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        _isClaimed = false;
        _camp.Gather();
        _time.RunTo(Share);
    }

    public override bool ClosePopup(string aniName = "")
    {
        // When the base refuses to close, nothing may be claimed yet.
        if (!base.ClosePopup(aniName)) return false;
        // A player with advertisement removal gets the show's reward without a show.
        if (!_isClaimed) _isClaimed = DataManager.Instance.GetADRemoveData() is null ? Client.ReqAfkReward() : Client.ReqAfkAdvReward();
        return true;
    }

    public void OnClickAdvReward()
    {
        var ladder = Constant?.ADRewardID_AFKReward ?? 0;
        var step = TableManager.Instance.Group<AdRewardDataGroup>()?.FindData(ladder)?.FirstOrDefault();
        AdManager.Instance.ShowRewardVideo(OnAdvRewardComplete, null, ladder, step?.Order ?? 0, step?.Your_placement_name ?? "");
    }

    /// <summary>The show has ended; it may have outlasted the popup, which then has taken the plain reward.</summary>
    public void OnAdvRewardComplete(bool isAdRemove)
    {
        if (_isClaimed) return;
        // Must come before closing, or ClosePopup would send its own claim first. If this request
        // returns false, ClosePopup still tries.
        _isClaimed = Client.ReqAfkAdvReward();
        ClosePopup();
    }

    public static void ShowRewardToolTip(eDefineGoods type)
    {
        if (TableManager.Instance.Get<TableGoods>((long)type) is { } row)
            GameEvents.RewardToolTip.Raise((int)eDefineMetaType.Goods, row.ID, row.GoodsDesc);
    }

    public override void SetText()
    {
        base.SetText();
        foreach (var (type, value) in _values) value.Show(_rewardData.GetGoods(type));
        // Whole hours run past a day: 26 hours and 5 minutes give 26 and 5, where Hours would give
        // 2.
        _timeText.Text = Texts.Format("UI_Offline_Time", (int)_afkTime.TotalHours, _afkTime.Minutes);
        _limitText.Text = Texts.Format("UI_Offline_Limit", (Constant?.MaxAfkMinute ?? 0) / 60);
        // The bonus comes on top of the reward itself, so a bonus of 1 is shown as 2.
        _doubleButton.Text = Texts.Format("UI_Offline_Bonus_2", (Constant?.AFKBonusValue ?? 0f) + 1f);
        var price = TableManager.Instance.Context.Group<AFKRubyCostDataGroup>()?.GetTableFromMinute((int)_afkTime.TotalMinutes)?.RubyCost ?? 0;
        _doubleButton.Under = Texts.Format("UI_Offline_Show", price);
    }

    /// <summary>The part of the longest time that counts.</summary>
    private float Share => Constant is { MaxAfkMinute: > 0 and var most } ? (float)_afkTime.TotalMinutes / most : 0f;

    private void ShowRewards()
    {
        var lines = _rewardData.ToSeperateList(RewardData.COMMON_SEPERATE_COUNT);
        // Emptiness is judged before the values are taken out below. A reward of gold alone
        // therefore shows the value row and hides both the empty view and the grid.
        _emptyView.SetActive(lines.Count == 0);
        _valueRow.SetActive(lines.Count > 0);
        lines.RemoveAll(static line => line.MetaType == eDefineMetaType.Goods && IsValue((eDefineGoods)line.TID));
        _items.SetActive(lines.Count > 0);
        _items.Show(lines);
        // With advertisement removal, closing claims the larger reward anyway, so the plain button
        // goes.
        _confirmButton.SetActive(DataManager.Instance.GetADRemoveData() is null);
    }

    private void ShowAll()
    {
        // Hands over the whole reward, including the goods that the grid leaves out.
        _allRewards.SetReward(_rewardData);
        _allRewards.OpenPopup();
    }
}
