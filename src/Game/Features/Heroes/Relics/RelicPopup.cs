using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Roster;
using Network;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>All relics of the game in two tabs: those that are dug up and grow by their own copies, and the ancient ones.</summary>
public sealed partial class RelicPopup : BasePopup
{
    /// <summary>What the player wants of a relic, or of the summon under 0, and can't be asked for yet.</summary>
    private readonly Dictionary<long, OwedRequest> _wishes = [];

    public RelicPopup()
    {
        nameTID = "UI_Hud_Relic";
        IsFullScreen = true;
        _relicFilter = new HeroListFilter { HasKeywords = false, Lead = [_relicOwnedToggle, Switch("UI_Relic_Owned")] };
        _ancientFilter = new HeroListFilter
        {
            HasKeywords = false, HasTiers = false,
            Lead =
            [
                _ancientOwnedToggle, Switch("UI_Relic_Owned"), _ancientMultiToggle, Switch("UI_Relic_TenLevels"),
                Localized("UI_Relic_Reset", _ancientResetButton),
            ],
        };
        _summonOnceButton = new RelicSummonButton(() => OnClickSummon(_summonOnceButton!));
        _summonAllButton = new RelicSummonButton(() => OnClickSummon(_summonAllButton!));
        _ancientSummonOnceButton = new RelicSummonButton(() => OnClickAncientSummon(_ancientSummonOnceButton!));
        _ancientSummonAllButton = new RelicSummonButton(() => OnClickAncientSummon(_ancientSummonAllButton!));
        _relicScroller = new RelicScroller(this, eDefineRelicType.Relic);
        _ancientScroller = new RelicScroller(this, eDefineRelicType.AncientRelic);
        foreach (var popup in ChildPopups) RegistChildPopup(popup);
    }

    public eDefineRelicType CurrentRelicType { get; private set; } = eDefineRelicType.Relic;

    /// <summary>A relic changed while the screen was open: the fighters hear of it when it closes.</summary>
    public bool IsDirty { get; private set; }

    protected override bool HearsAsleep => true;

    private static DataManager Player => DataManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    private bool IsAncient => CurrentRelicType == eDefineRelicType.AncientRelic;

    public override void OpenPopup()
    {
        base.OpenPopup();
        foreach (var filter in (HeroListFilter[])[_relicFilter, _ancientFilter]) filter.SetData(0, eDefineKeyword.Keyword_All, isAscendingOrder: true);
        IsDirty = false;
        ResetData();
        ShowTab(CurrentRelicType);
        ReloadData();
        ReserveFixes();
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        RefreshSummonInfo();
        RefreshTryAllLevelUpInfo();
        RefreshAncientSummonInfo();
        RefreshScroller(keepPosition: true);
        RefreshRedDot();
        _ancientResetButton.IsEnabled = Player.GetRelicListByType(eDefineRelicType.AncientRelic).Count > 0;
        base.ReloadData();
    }

    /// <summary>Stays while relics rise one after the other, or wait to be kept.</summary>
    public override bool ClosePopup(string aniName = "")
    {
        if (IsTryAllLevelUp || _reserveLocks.Count > 0 || !base.ClosePopup(aniName)) return false;
        if (IsDirty) EventManager.Instance.DispatchEvent(EventType.ApplyRelicStat);
        IsDirty = false;
        // Answers that are still on their way may change more relics.
        if (!Client.IsIdle) Client.Owe(static () =>
        {
            EventManager.Instance.DispatchEvent(EventType.ApplyRelicStat);
            return false;
        });
        _ancientStage.Animator.SetAnimatorDisable();
        return true;
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.GoodsUpdate:
                RefreshSummonInfo();
                RefreshAncientSummonInfo();
                RefreshRedDot();
                if (IsAncient) _ancientScroller.RefreshActiveCellViews();
                break;
            case EventType.RelicUpdate or EventType.AncientRelicUpdate:
                IsDirty = true;
                break;
            case EventType.BrevansSelect:
                // Back after a lost connection: what was asked for last may have been done.
                ReloadData();
                break;
            case EventType.RelicUpgradeSuccess:
                OnTried(GameEvents.RelicUpgradeSuccess.Read(data));
                RefreshSummonInfo();
                ProcessTryAllLevelUp();
                break;
            case EventType.RelicUpgradeFailed:
                OnTried(GameEvents.RelicUpgradeFailed.Read(data));
                ProcessTryAllLevelUp();
                break;
            case EventType.RelicDecompose:
                _decompositionPopup.SetInformation(GameEvents.RelicDecompose.Read(data));
                ReloadData();
                break;
            case EventType.RelicPickUp:
                ShowFinds(GameEvents.RelicPickUp.Read(data));
                break;
            case EventType.RelicSummonLevelUp:
                var (from, to) = GameEvents.RelicSummonLevelUp.Read(data);
                _summonGradePopup.SetData(from, to);
                _summonGradePopup.OpenPopup();
                break;
            case EventType.RelicReset:
                ResetData();
                RefreshTryAllLevelUpInfo();
                break;
            case EventType.AncientRelicPickUp:
                Show(_ancientRewardPopup, GameEvents.AncientRelicPickUp.Read(data));
                break;
            case EventType.AncientRelicReset:
                IsDirty = true;
                Show(_ancientResetRewardPopup, GameEvents.AncientRelicReset.Read(data));
                break;
            case EventType.AncientRelicFix:
                OnFixed(GameEvents.AncientRelicFix.Read(data));
                break;
            case EventType.AncientRelicReserveFix:
                ReserveFix(GameEvents.AncientRelicReserveFix.Read(data));
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    /// <summary>
    /// Asks for something about a relic as soon as the client is idle. The relic is locked from then on until the answer, and
    /// one wish for each waits at a time.
    /// </summary>
    /// <param name="request">Checks once more whether it still makes sense, and asks.</param>
    internal void Ask(RelicData relic, Func<bool> request)
    {
        if (!relic.IsLock) Ask(relic.TID, () => relic.IsLock = request());
    }

    private void Ask(long about, Func<bool> request)
    {
        if (_wishes.TryGetValue(about, out var wish) && wish.IsOwed) return;
        _wishes[about] = Client.Owe(request);
    }

    private void OnClickTab(int index)
    {
        var type = index == 0 ? eDefineRelicType.Relic : eDefineRelicType.AncientRelic;
        // The ancient ones have to wait until all others have risen.
        if (IsTryAllLevelUp) type = eDefineRelicType.Relic;
        if (type == CurrentRelicType) _tabs.SelectSilently(IsAncient ? 1 : 0);
        else ShowTab(type);
    }

    private void ShowTab(eDefineRelicType type)
    {
        CurrentRelicType = type;
        _ancientStage.Animator.SetAnimatorDisable();
        _tabs.SelectSilently(IsAncient ? 1 : 0);
        foreach (var control in _relicControls) control.SetActive(!IsAncient);
        foreach (var control in _ancientControls) control.SetActive(IsAncient);
        RefreshSummonInfo();
        RefreshAncientSummonInfo();
        RefreshScroller(keepPosition: false);
    }

    private void RefreshScroller(bool keepPosition)
    {
        var isOwnedOnly = Player.BrevansSaveData?.HasRelicShowOwnedOnly(CurrentRelicType) == true;
        (IsAncient ? _ancientOwnedToggle : _relicOwnedToggle).SetSilently(isOwnedOnly);
        var (scroller, filter) = IsAncient ? (_ancientScroller, _ancientFilter) : (_relicScroller, _relicFilter);
        // The filter counts the choice of all tiers before the first of them.
        scroller.SetData(isOwnedOnly, filter.Tier == 0 ? null : filter.Tier - 1, filter.IsAscendingOrder, keepPosition);
    }

    private void OnToggleShowOwnedRelic()
    {
        Player.BrevansSaveData?.ToggleRelicShowOwnedOnly(CurrentRelicType);
        RefreshScroller(keepPosition: false);
    }

    private void RefreshRedDot()
    {
        _relicTab.HasDot = Player.HasUpgradableRelic(eDefineRelicType.Relic);
        if (!_ancientBlock.CheckBlockCondition()) _ancientTab.HasDot = Player.HasUpgradableRelic(eDefineRelicType.AncientRelic);
    }

    private void Show(CommonRewardPopup popup, RewardData reward)
    {
        popup.SetReward(reward);
        popup.OpenPopup();
        ReloadData();
    }

    /// <summary>Nothing that was asked for will be answered any more.</summary>
    private void ResetData()
    {
        EndTryAllLevelUp();
        _reserveLocks.Clear();
        _isFixing = false;
    }
}
