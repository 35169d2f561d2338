/*
 * Runs the costume draw: it shows the rewards, the price and the time left, and asks for a draw
 * when the player can pay. ReloadData finds the current draw and its step, and keeps the table
 * rows that SetText, RefreshTime and OnClickConfirm work with. What was drawn stays in the
 * player's data, and the events about it lead back to ReloadData. OnFrame refreshes the time and
 * the button, which is off while a request is under way.
 */
using System.Globalization;
using Honeymoor.Game.Features.Economy.Rewards;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.CostumeDraws;

/// <summary>The draw for one very good coat. Each draw has its price and its rewards, and what was won doesn't come again.</summary>
public sealed partial class LegendCostumePopup : BasePopup
{
    private readonly Func<bool> _isRewardShown;
    /// <summary>
    /// Null while no row was found for the current draw; the methods that use it check for that.
    /// </summary>
    private TableGachaCostume? _gachaCostumeTable;
    private TableGachaCostumeCost? _gachaCostumeCostTable;
    /// <summary>
    /// Stays set after the request has ended, so IsDrawing asks for its state and not only whether
    /// it exists.
    /// </summary>
    private OwedRequest? _draw;

    /// <param name="isRewardShown">While a reward is presented, this screen stays below it.</param>
    public LegendCostumePopup(Func<bool> isRewardShown)
    {
        _isRewardShown = isRewardShown;
        IsFullScreen = true;
        RegistChildPopup(_probPopup);
        RegistChildPopup(_ticketPopup);
    }

    private static DataManager Player => DataManager.Instance;

    private static GachaCostumeData Draws => Player.GachaCostumeData;

    private static Client Client => NetworkManager.Instance.Client;

    private static GachaCostumeRewardDataGroup? Rewards => TableManager.Instance.Group<GachaCostumeRewardDataGroup>();

    /// <summary>
    /// Also false without a table row, since null doesn't equal true.
    /// </summary>
    private bool IsOpen => _gachaCostumeTable?.IsOpen(Player.CurrentServerTime) == true;

    /// <summary>It is being asked for, so another tap is no other draw.</summary>
    private bool IsDrawing => _draw is { IsUnderWay: true };

    public override void OpenPopup()
    {
        if (Draws.GachaCostumeList.Count == 0) return;
        base.OpenPopup();
        ReloadData();
    }

    /// <summary>
    /// While the reward is shown this returns false without calling the base, so the screen stays
    /// open.
    /// </summary>
    public override bool ClosePopup(string aniName = "") => !_isRewardShown() && base.ClosePopup(aniName);

    public override void ReloadData()
    {
        // Events can arrive while the popup is closed, and then nothing is loaded. OpenPopup
        // therefore calls the base first and reloads after it.
        if (!IsActive) return;
        _gachaCostumeTable = TableManager.Instance.Get<TableGachaCostume>(Draws.GachaCostumeTID);
        if (_gachaCostumeTable is not { } row)
        {
            _summonButton.IsEnabled = false;
            _timeText.Text = Texts.Find("UI_Gacha_Warning_Message_1");
            _timeGauge.Value = 1f;
            return;
        }
        // Marks this draw as seen, once for each ID. The value is written before the event goes
        // out, so that listeners read the new one.
        if (Player.GachaCostumeNewTID != row.ID)
        {
            Player.GachaCostumeNewTID = row.ID;
            EventManager.Instance.DispatchEvent(EventType.GachaCostumeNewMark);
        }
        // Steps count from 0. With five rewards and two draws made, the last step is 4 and the
        // present one 2; after all five draws, 5 is cut back to 4, so the page still has a step to
        // show.
        var last = (Rewards?.FindGachaMaxCount(row.ID) ?? 0) - 1;
        var step = Math.Min(Draws.GetGachaCount(row.ID), last);
        var costs = TableManager.Instance.Group<GachaCostumeCostDataGroup>();
        // A step without a price of its own falls back on that of the last step.
        _gachaCostumeCostTable = costs?.FindData(row.ID, step) ?? costs?.FindData(row.ID, last);
        ShowRewards(row, Rewards?.FindData(row.ID, step) ?? []);
        _skipButton.SetSilently(Player.SkipGachaCostumeResult);
        if (TableManager.Instance.Get<TableCharacter>(row.CharacterID) is { } hero) _heroSkeleton.SetSkeleton(hero.GetFullImage(), row.Skin, HeroScale);
        _illustSkeleton.SetSkeleton(row.Skeleton, scale: AdmirerScale);
        if (GameAssets.PictureIn(row.BackGround) is { Length: > 0 } ground) _illustImage.Picture = ground;
        // Comes last because it needs the cost row chosen above and the title and tier that
        // ShowRewards has set.
        SetText();
    }

    public override void SetText()
    {
        base.SetText();
        if (_gachaCostumeCostTable is not { } cost) return;
        // ShowRewards stores the tier plus one, so one is taken off again here.
        _tier.ShowTier(_tier.Tier - 1);
        // Has RefreshTime write the text again even within the same minute.
        _shownMinutes = -1;
        // A price of 0 changes the caption and leaves out the icon and the number.
        var isFree = cost.PriceGoodsValue == 0;
        _credit.SetData((eDefineGoods)cost.PriceGoodsID);
        _summonButton.Text = Texts.Find(isFree ? "UI_Shop_Button_1" : "UI_GachaCostume_Consume");
        _summonButton.Icon = isFree ? "" : IconGoods.IconOf((eDefineGoods)cost.PriceGoodsID);
        _summonButton.Under = isFree ? "" : cost.PriceGoodsValue.ToString(CultureInfo.InvariantCulture);
        RefreshTime();
    }

    /// <summary>Draws, or offers what is missing for it.</summary>
    public override void OnClickConfirm()
    {
        // Nothing happens while a request is under way, without the table rows, or when all
        // rewards are won.
        if (IsDrawing || _gachaCostumeTable is not { } row || _gachaCostumeCostTable is not { } cost || !Draws.HasLeft(row.ID)) return;
        // Owning exactly the price is enough. The request uses the local row, so a reload in the
        // meantime doesn't change which draw it names.
        if (Player.BrevansData.GetGoods((eDefineGoods)cost.PriceGoodsID) >= cost.PriceGoodsValue) _draw = Client.Owe(() => Client.ReqGachaCostume(row.ID));
        else _ticketPopup.OpenPopup(row, cost);
    }

    public void OnClickProb() => _probPopup.OpenPopup(_gachaCostumeTable?.ID ?? 0);

    public void OnClickSkip() => Player.SkipGachaCostumeResult = _skipButton.IsOn;

    public override void UpdateEvent(EventData data)
    {
        // These two events are dealt with here alone; the base gets the others.
        if (data.Type is EventType.GachaCostumeUpdate or EventType.GachaCostumeReward) ReloadData();
        else base.UpdateEvent(data);
    }

    protected override void OnFrame() => RefreshTime();

    private void ShowRewards(TableGachaCostume row, List<TableGachaCostumeReward> rewards)
    {
        // The coat has a cell of its own in the middle, so it is left out of the small ones.
        var others = rewards.FindAll(static reward => !reward.LegendCostume);
        for (var i = 0; i < _rewardCells.Length; i++)
        {
            _rewardCells[i].SetActive(i < others.Count);
            if (i < others.Count) _rewardCells[i].SetData(row.ID, others[i]);
        }
        // Looked up for the whole draw and not for the step, so the coat stays in view whichever
        // rewards the step brings.
        if (Rewards?.FindCostumeData(row.ID) is not { } legend || TableManager.Instance.Get<TablePackage>(legend.PackageID) is not { } package) return;
        _legendReward.SetData(row.ID, legend);
        if (RewardLook.Find(package.GetMetaType(0), package.GetMetaID(0)) is not { } look) return;
        nameTID = look.Name;
        // A look without a tier counts as 0 and is stored as 1.
        _tier.Tier = (look.Tier ?? 0) + 1;
    }

    /// <summary>The end of the window shows by itself: then the player's state has no draw any more, and says so.</summary>
    private void RefreshTime()
    {
        if (_gachaCostumeTable is not { } row || !IsOpen) return;
        var (now, left) = (Player.CurrentServerTime, row.EndDay - Player.CurrentServerTime);
        // The text shows nothing finer than minutes, so it changes only with them: 1 day, 2 hours
        // and 5 minutes are 1565.
        if (_shownMinutes != (long)left.TotalMinutes)
        {
            _shownMinutes = (long)left.TotalMinutes;
            _timeText.Text = Texts.Format("UI_Gacha_TimeLimit_1", left.Days, left.Hours, left.Minutes);
        }
        // The part of the window that has passed, from 0 to 1: three days into twelve give 0.25.
        _timeGauge.Value = (float)((now - row.StartDay) / (row.EndDay - row.StartDay));
        // Set on each frame while the draw is open, so the button comes back by itself once the
        // request has ended and something is left to win.
        _summonButton.IsEnabled = !IsDrawing && Draws.HasLeft(row.ID);
    }
}
