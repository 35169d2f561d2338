/*
 * Shows a summon's rewards in a scrolled grid and runs the countdown to the next automatic summon.
 * SetData sorts the packs, covers the buttons and sets the clock to zero; OnFrame counts while the
 * client is idle, then either sends the next summon or gives the buttons back through EndSummon.
 * The price of an automatic run is shared through UIManager.AutoSummongData, and _autoSummonData
 * holds this result's copy of it. OpenPopup has to come before SetData, since opening clears that
 * copy and the toggle.
 */
using Network;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>The result of a summon all at once, the best first. It can go on by itself, with a moment to look at each result.</summary>
public sealed partial class SummonResultScrolledPopup : BaseScrollerPopup
{
    private readonly SummonAgain _again = new();
    private List<List<RewardResultPacket.Reward>> _packs = [];
    private TableGacha? _banner;
    private TableGachaPrice? _autoSummonData;
    private bool _tryAutoSummon;
    private bool _enableCellEffect;

    /// <summary>The next summon was asked for, and its result isn't there.</summary>
    private bool _isAsked;
    /// <summary>
    /// Seconds of idle time since this result came. Once it reaches RestartDelay it stays there
    /// until SetData, so each result makes its attempt once.
    /// </summary>
    private float _currentClosingTick;

    public SummonResultScrolledPopup()
    {
        nameTID = "UI_SummonResult_Title";
        CellSize = 206f;
        ToastPlace = _goods;
        Scroller.CellShown += (cell, isShown) =>
        {
            if (isShown && _enableCellEffect) ((SummonResultCellView)cell).PlayEffect();
        };
    }

    private static Client Client => NetworkManager.Instance.Client;

    private IEnumerable<SummonPurchaseButton> AllPurchaseButtons => [.. _purchaseButtonList, _largePurchaseButton];

    private static float RestartDelay => TableManager.Instance.Constants.GachaAutoDelay_Restart_2;

    /// <summary>
    /// The shared price in UIManager is left alone here, so that SetData can still pick up a run
    /// that is going on.
    /// </summary>
    public override void OpenPopup()
    {
        if (IsActive) return;
        RefreshAutoSummonButtonState(false);
        _autoSummonData = null;
        base.OpenPopup();
    }

    /// <summary>
    /// Without a result or a table row nothing changes, and the former result stays. A null price
    /// counts as an ordinary summon and shows the row with the two smaller buttons.
    /// </summary>
    public void SetData(GachaRewardResultPacket? result, GachaData? banner, TableGachaPrice? price)
    {
        if (result is null || banner?.GachaTableData is not { } row) return;
        (_currentClosingTick, _banner, _isAsked) = (0f, row, false);
        var isLarge = price?.DefineSummonType == eDefineSummonType.SummonCount_300;
        _purchaseButtons.SetActive(!isLarge);
        _largePurchaseButtons.SetActive(isLarge);
        // Tier decides first, then new before known, then the larger amount, then the lower TID. A
        // new hero of tier 4 thus comes after a known one of tier 5. A pack without a hero or pet
        // counts as Tier_0.
        _packs = [.. result.RewardPacks
            .OrderByDescending(static pack => FindDraw(pack) is { } draw ? SummonRules.TierOf(draw) : eDefineTier.Tier_0)
            .ThenByDescending(static pack => FindDraw(pack)?.IsNew).ThenByDescending(static pack => FindDraw(pack)?.Amount)
            .ThenBy(static pack => FindDraw(pack)?.TID)];
        // The copy and the toggle are set before RefreshCostData, whose callback tests
        // _tryAutoSummon and may replace the shared price.
        _autoSummonData = UIManager.Instance.AutoSummongData;
        RefreshAutoSummonButtonState(_autoSummonData is not null);
        RefreshCostData();
        _autoSummonProgressState.SetActive(_tryAutoSummon);
        CoverButtons(true);
        UISoundPlay.Play(UISoundPlay.Reward);
        // The flag is up just for the reload and the forced layout, so cells that scrolling brings
        // in later appear without the effect.
        _enableCellEffect = true;
        ReloadData();
        // A list that isn't laid out yet takes its cells with the next picture.
        Control.LayOutNow();
        _enableCellEffect = false;
    }

    public override bool ClosePopup(string aniName = "")
    {
        UIManager.Instance.AutoSummongData = null;
        _again.TakeBack();
        return base.ClosePopup(aniName);
    }

    /// <summary>
    /// Rounds up to whole rows: if Width were 5, 11 packs would give (11 + 4) / 5 = 3 rows, and no
    /// packs 4 / 5 = 0.
    /// </summary>
    public override int GetNumberOfCells() => (_packs.Count + SummonResultCellView.Width - 1) / SummonResultCellView.Width;

    public override ListCell GetCellView(int index)
    {
        var cell = (SummonResultCellView)Scroller.TakeCell(SummonResultCellView.Template);
        cell.SetData(_packs, index * SummonResultCellView.Width);
        return cell;
    }

    public void OnToggleAutoSummon()
    {
        RefreshAutoSummonButtonState(!_tryAutoSummon);
        // During the countdown a change touches just the toggle and its field. Afterwards the
        // shared price follows _autoSummonData, which is null once EndSummon has run.
        if (_currentClosingTick >= RestartDelay) UIManager.Instance.AutoSummongData = _autoSummonData;
    }

    /// <summary>
    /// The buttons stay covered for now: a countdown that still runs finds no shared price at its
    /// end, and EndSummon then uncovers them.
    /// </summary>
    public void OnClickCancelAutoSummon()
    {
        _again.TakeBack();
        RefreshAutoSummonButtonState(false);
        _autoSummonData = UIManager.Instance.AutoSummongData = null;
        _autoSummonProgressState.SetActive(false);
    }

    public override void SetText()
    {
        base.SetText();
        RefreshCostData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.GoodsUpdate or EventType.QuestUpdate) RefreshCostData();
    }

    /// <summary>The draw of a pack is its hero or pet; whatever else it holds came with it.</summary>
    internal static RewardResultPacket.Reward? FindDraw(List<RewardResultPacket.Reward> pack) =>
        pack.Find(static reward => reward.Type is eDefineMetaType.Hero or eDefineMetaType.Pet);

    protected override void OnFrame()
    {
        // SetData clears _isAsked when a result arrives. If the request is over and the flag still
        // stands, no result came, and the run ends. The toggle goes off first because EndSummon
        // would otherwise keep the price.
        if (_isAsked && !_again.IsUnderWay)
        {
            RefreshAutoSummonButtonState(false);
            EndSummon();
        }
        // With a delay of 1 second and frames of 0.4, the tick goes 0.4, 0.8, 1.2; the third frame
        // makes the attempt, and later frames return here.
        if (!Client.IsIdle || _currentClosingTick >= RestartDelay) return;
        _currentClosingTick += Clock.RealDelta;
        if (_currentClosingTick >= RestartDelay && !TrySummonNext()) EndSummon();
    }

    /// <summary>The player has the word again.</summary>
    private void EndSummon()
    {
        _isAsked = false;
        CoverButtons(false);
        foreach (var button in AllPurchaseButtons) button.WaitForCalm();
        UIManager.Instance.AutoSummongData = _tryAutoSummon ? _autoSummonData : null;
        _autoSummonData = null;
        _autoSummonProgressState.SetActive(false);
    }

    /// <summary>Keeps taps from the buttons, which look like it.</summary>
    private void CoverButtons(bool isCovered)
    {
        _blockMaskObj.SetActive(isCovered);
        foreach (var button in AllPurchaseButtons) button.IsCovered = isCovered;
    }

    /// <summary>True when the next summon is on its way.</summary>
    private bool TrySummonNext()
    {
        if (UIManager.Instance.AutoSummongData is null || _banner is null) return false;
        var outcome = _again.Go(_banner, _autoSummonData);
        // Any outcome but Sent makes OnFrame call EndSummon. Switching the toggle off here makes
        // it drop the shared price as well.
        if (outcome == SummonAgain.Outcome.Stopped) RefreshAutoSummonButtonState(false);
        return _isAsked = outcome == SummonAgain.Outcome.Sent;
    }

    private void RefreshAutoSummonButtonState(bool on)
    {
        _tryAutoSummon = on;
        _autoSummonButton.SetSilently(on);
    }

    private void RefreshCostData()
    {
        if (_banner is null) return;
        _again.Refresh(_banner, AllPurchaseButtons, price =>
        {
            if (_tryAutoSummon) UIManager.Instance.AutoSummongData = price;
        });
    }
}
