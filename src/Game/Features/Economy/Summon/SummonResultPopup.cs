using Network;
using eCardState = Honeymoor.Game.Features.Economy.Summon.SummonResultItem.eCardState;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>
/// The result of a summon as cards that the player turns, one by one or all in a row, the best one last. It closes only when
/// all lie face up. Summons can go on by themselves until the chosen goods run out.
/// </summary>
public sealed partial class SummonResultPopup : BasePopup
{
    /// <summary>Heroes from this tier on have a presentation of their own.</summary>
    private const eDefineTier PresentedTier = eDefineTier.Tier_5;

    private readonly SummonAgain _again = new();
    private readonly List<SummonResultItem> _itemList = [];
    private readonly HashSet<long> _newHeroList = [];
    private Random? _random;
    private TableGacha? _banner;
    private bool _tryCardOpen;
    private bool _tryAllCardOpen;
    private bool _tryAutoSummon;
    private bool _tryAutoSummonNext;
    private bool _showNewHero;
    private bool _isDealing;
    private bool _isHurried;

    public SummonResultPopup()
    {
        nameTID = "UI_SummonResult_Title";
        ToastPlace = _end;
    }

    /// <summary>Seconds between two cards as they are dealt.</summary>
    public float CardPlacementInterval { get; init; } = 0.04f;

    /// <summary>Seconds between two cards as all are turned.</summary>
    public float CardOpenInterval { get; init; } = 0.09f;

    /// <summary>The cards of this result in the order in which they are dealt and turned.</summary>
    public IReadOnlyList<SummonResultItem> ItemList => _itemList;

    /// <summary>All lie face up, and the player may go on.</summary>
    public bool IsFinished => _resultContainer.ActiveSelf;

    private static Client Client => NetworkManager.Instance.Client;

    private bool IsAllDone => _itemList.TrueForAll(static card => card.IsSettled);

    public override void OpenPopup()
    {
        _tryAutoSummonNext = false;
        if (IsActive) return;
        base.OpenPopup();
        _tryAutoSummon = UIManager.Instance.AutoSummongData is not null;
        _autoSummonButton.SetSilently(_tryAutoSummon);
        _allCardOpenButton.SetActive(false);
    }

    /// <summary>Deals the cards of a result. Whatever the last one was still doing ends.</summary>
    public void SetData(GachaRewardResultPacket? result, GachaData? banner)
    {
        _tryAutoSummonNext = false;
        if (result is null || banner?.GachaTableData is not { } row) return;
        _banner = row;
        _tryCardOpen = _tryAllCardOpen = _showNewHero = _isHurried = false;
        _newHeroList.Clear();
        _resultContainer.SetActive(false);
        _tierLabel.Opacity = 0f;
        RefreshCostData();
        SetCards(result.RewardPacks);
        StopRoutines();
        _isDealing = true;
        StartRoutine(OnEntrySummonCardResult());
    }

    public void OnClickOpenAllCard()
    {
        if (!_tryCardOpen && !_tryAllCardOpen && !_isDealing) StartRoutine(OnCardAllOpen());
    }

    /// <summary>A tap beside the cards: what moves comes to its end, what waits begins.</summary>
    public void OnClickSkip()
    {
        if (!_isDealing && !_tryAllCardOpen)
        {
            if (!IsFinished) OnClickOpenAllCard();
            return;
        }
        _isHurried = true;
        foreach (var card in _itemList) card.Hurry();
    }

    public void OnToggleAutoSummon() => RefreshAutoSummonButtonState(!_tryAutoSummon);

    public void OnClickCancelAutoSummon()
    {
        _again.TakeBack();
        RefreshAutoSummonButtonState(false);
        _autoSummonProgressContainer.SetActive(false);
    }

    /// <summary>Automatic summons end with the first attempt. Cards must lie face up.</summary>
    public override bool ClosePopup(string aniName = "")
    {
        if (_tryAutoSummon)
        {
            OnClickCancelAutoSummon();
            return false;
        }
        return IsAllDone && GiveWay();
    }

    /// <summary>Closes whatever goes on, for another view of the results.</summary>
    internal bool GiveWay()
    {
        UIManager.Instance.AutoSummongData = null;
        _tryAutoSummon = _tryAutoSummonNext = _isDealing = _tryAllCardOpen = false;
        _again.TakeBack();
        StopRoutines();
        return base.ClosePopup();
    }

    public override void SetText()
    {
        base.SetText();
        RefreshCostData();
    }

    public override void UpdateEvent(EventData data)
    {
        if (data.Type == EventType.EndSummonCardOpen) _showNewHero = false;
        else if (data.Type is EventType.GoodsUpdate or EventType.QuestUpdate) RefreshCostData();
        else base.UpdateEvent(data);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // A story that the field had to tell put the cards to sleep, which ends whatever moves them.
        if (_isDealing) StartRoutine(OnEntrySummonCardResult());
        else if (_tryAllCardOpen) StartRoutine(OnCardAllOpen());
    }

    protected override void OnLateFrame()
    {
        if (_tryAutoSummonNext && !_again.IsUnderWay) EndAutoSummon();
    }

    /// <summary>Deals the cards to their places.</summary>
    private IEnumerator<Wait> OnEntrySummonCardResult()
    {
        _autoSummonProgressContainer.SetActive(_tryAutoSummon);
        _allCardOpenButton.SetActive(false);
        foreach (var card in _itemList)
        {
            if (card.TID == 0 || card.CardState != eCardState.None) continue;
            card.SetCardState(eCardState.Entry);
            if (!_isHurried) yield return ResourceManager.GetWaitForSeconds(CardPlacementInterval);
        }
        _isDealing = false;
        if (_tryAutoSummon || _isHurried) OnClickOpenAllCard();
        else _allCardOpenButton.SetActive(true);
    }

    private void OnTryCardOpen(int index)
    {
        if (_tryAllCardOpen || _tryAutoSummon || _showNewHero || _itemList.ElementAtOrDefault(index) is not { IsCardOpen: false } card) return;
        StartRoutine(ProcessTryCardOpen(card));
    }

    /// <summary>Turns a card. A great hero then has the stage until the player has seen enough.</summary>
    private IEnumerator<Wait> ProcessTryCardOpen(SummonResultItem card)
    {
        _tryCardOpen = true;
        card.SetCardState(card.IsFake && !_isHurried ? eCardState.Faking : eCardState.UnFold);
        var isPresented = card is { MetaType: eDefineMetaType.Hero, Tier: >= PresentedTier } && (card.IsNew || !DataManager.Instance.SkipNewHeroPlay);
        _showNewHero = isPresented;
        // Only the first card of a new hero says so.
        if (card.IsNew && !_newHeroList.Add(card.TID)) card.SetNew(false);
        if (!isPresented) yield break;
        yield return Wait.Until(() => card.CardState == eCardState.Done);
        GameEvents.ShowSummonNewHero.Raise(card.TID, card.IsNew);
        yield return Wait.Until(() => !_showNewHero);
        yield return ResourceManager.GetWaitForSeconds(CardOpenInterval);
    }

    private IEnumerator<Wait> OnCardAllOpen()
    {
        _tryAllCardOpen = true;
        var constants = TableManager.Instance.Constants;
        if (_tryAutoSummon && constants.GachaAutoDelay_Open > 0f) yield return ResourceManager.GetWaitForSeconds(constants.GachaAutoDelay_Open);
        _allCardOpenButton.SetActive(false);
        foreach (var card in _itemList)
        {
            if (card.IsCardOpen || card.TID == 0) continue;
            // The best one has the eyes of all.
            if (card == _itemList[^1]) yield return Wait.Until(() => _itemList.TrueForAll(other => other == card || other.IsSettled));
            yield return Wait.For(ProcessTryCardOpen(card));
            if (!_isHurried) yield return ResourceManager.GetWaitForSeconds(CardOpenInterval);
        }
        yield return Wait.Until(() => IsAllDone);
        if (_tryAutoSummon && constants.GachaAutoDelay_Restart > 0f) yield return ResourceManager.GetWaitForSeconds(constants.GachaAutoDelay_Restart);
        if (_tryAutoSummon) yield return Wait.Until(static () => Client.IsIdle);
        _tryAllCardOpen = _tryCardOpen = false;
        TryAutoSummonNext();
    }

    private void OnCardFoldComplete()
    {
        if (_itemList.Count > 0 && _itemList[^1].CardState == eCardState.Done) _tierLabel.Opacity = 1f;
        if (_tryAllCardOpen) return;
        _tryCardOpen = false;
        if (IsAllDone && !_tryAutoSummon) ShowEnd();
    }

    private void ShowEnd()
    {
        _resultContainer.SetActive(true);
        _allCardOpenButton.SetActive(false);
        foreach (var button in _purchaseButtons) button.WaitForCalm();
    }

    private void TryAutoSummonNext()
    {
        _tryAutoSummonNext = _tryAutoSummon && _banner is not null && _again.Go(_banner, UIManager.Instance.AutoSummongData) == SummonAgain.Outcome.Sent;
        if (!_tryAutoSummonNext) EndAutoSummon();
    }

    private void EndAutoSummon()
    {
        _tryAutoSummonNext = false;
        OnClickCancelAutoSummon();
        UIManager.Instance.AutoSummongData = null;
        ShowEnd();
    }

    private void RefreshAutoSummonButtonState(bool on)
    {
        _tryAutoSummon = on;
        _autoSummonButton.SetSilently(on);
    }

    private void RefreshCostData()
    {
        if (_banner is null) return;
        _again.Refresh(_banner, _purchaseButtons, static price => UIManager.Instance.AutoSummongData = price);
        _mileage.SetData(_banner);
    }
}
