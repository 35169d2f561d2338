/*
 * Carries a chain of spins from the server's answer to the last prize. OnClickRoulette sends the
 * first request and UpdateEvent passes the result to StartSpin, which makes a RouletteSpin.
 * OnFrame advances it and moves the light, and Begin acts on each new step. EndSpin then asks for
 * the next spin or ends the chain, and OnLateFrame ends it when a request is over without a
 * result. _spin and _request together tell whether the wheel is busy: while either is set, new
 * taps are refused.
 */
using Honeymoor.Game.Field;
using Network;

namespace Honeymoor.Game.Features.Economy.Roulette;

public sealed partial class RouletteEventPopup
{
    /// <summary>Seconds for which the prizes of one spin of a chain are shown.</summary>
    private const float RewardOnePopupAutoCancelTime = 2f;
    private const string PassingSound = "10040";

    private readonly RewardData _totalRewardData = new();
    private RewardData _currentRewardData = new();
    /// <summary>
    /// Stays set after a single golden spin until ClearSpin, and so keeps a RouletteUpdate from
    /// laying new prizes while the player still looks at this one.
    /// </summary>
    private TableRouletteReward? _currentReward;
    private eDefineRouletteType _rouletteType;
    private EButtonType _playType;
    private int _playCount;
    /// <summary>
    /// Spins of the chain that are over: 3 during the fourth of 10, which ShowChain writes as
    /// (4/10).
    /// </summary>
    private int _currentPlayCount;
    private bool _skipResult;

    /// <summary>None while the wheel stands still.</summary>
    private RouletteSpin? _spin;
    private Routine? _autoClose;

    /// <summary>The spin that was asked for; none once its result is there.</summary>
    private OwedRequest? _request;

    private bool IsGold => _rouletteType == eDefineRouletteType.Gold;

    /// <summary>How the wheel shows the present prize.</summary>
    private ECase PrizeCase => IsGold ? ECase.Slot_2 : _currentReward is { } row && RouletteRules.IsHigh(row) ? ECase.Slot_1 : ECase.Slot_0;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_spin is not { } spin) return;
        if (spin.Step == EStep.Step_5 && !_eventRewardOnePopup.IsActive)
        {
            // Whoever has closed the prize needn't wait for the time it could have been looked at.
            EndSpin();
            return;
        }
        var hasBegun = spin.Advance(Clock.Delta);
        if (spin.Cell != _wheel.Selected)
        {
            _wheel.Select(spin.Cell);
            SoundManager.Instance.PlayUISound(PassingSound);
        }
        if (hasBegun) Begin(spin.Step);
    }

    /// <summary>A spin that was refused, or whose answer got lost, may have been paid: the chain ends with it.</summary>
    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (_request is { IsUnderWay: false }) EndChain();
    }

    private void StartSpin(eDefineRouletteType type, long tID, RewardResultPacket rewards)
    {
        if (TableManager.Instance.Get<TableRouletteReward>(tID) is not { } row) return;
        _request = null;
        (_rouletteType, _currentReward) = (type, row);
        _currentRewardData = new RewardData(rewards);
        _totalRewardData.Add(rewards);
        // The prizes of another day may have come with the answer.
        if (_currentPlayCount > 0 || _tableData.GetValueOrDefault(type)?.Contains(row) != true) SetTableData(Player.RouletteData.GroupId);
        // A golden spin starts on the ordinary wheel too; unless it is skipped, the golden one
        // comes with Flip.
        SetSelectItemCaseGroup(ECase.Slot_0);
        ShowChain();
        if (_playType != EButtonType.One) _eventButtonGroup.SetActive(AutoGroup);
        // An answer can come after ClearSpin, when LayPrizes has already turned the buttons on
        // again.
        DisablePlayButtons();
        _skipResult = Player.SkipRouletteResult;
        // IndexOf gives -1 for a row that isn't on the wheel; the light then stops at place 0.
        _spin = new RouletteSpin(type, Math.Max(0, _tableData[type].IndexOf(row)), RouletteWheel.Cells, _skipResult);
        if (!_skipResult) return;
        // A skipped spin is made at the end of Step_3, so Begin gets nothing before Step_4 and the
        // look of the prize is set here.
        SetSelectItemCaseGroup(PrizeCase);
        if (IsGold) _wheel.PlaySpecial(isSkipped: true);
    }

    private void Begin(EStep step)
    {
        switch (step)
        {
            case EStep.Step_1:
                SetSelectItemCaseGroup(ECase.Slot_1);
                break;
            case EStep.Step_2:
                _wheel.HasRays = true;
                _wheel.PlaySpecial(isSkipped: false);
                break;
            case EStep.Step_3 when IsGold:
                _wheel.Flip(() => SetSelectItemCaseGroup(ECase.Slot_2));
                break;
            case EStep.Step_3:
                SetSelectItemCaseGroup(PrizeCase);
                break;
            case EStep.Step_4:
                _wheel.Land(PrizeCase);
                break;
            case EStep.Step_5:
                ShowRewards();
                break;
            case EStep.End:
                EndSpin();
                break;
        }
    }

    private void ShowRewards()
    {
        _eventRewardOnePopup.ClosePopup();
        _eventRewardOnePopup.SetReward(_currentRewardData);
        _eventRewardOnePopup.OpenPopup();
        // Whoever leaves before is told of it on the field.
        WorldManager.Instance.News.TakeBack(EventType.RouletteResult);
        if (_playType == EButtonType.One) return;
        _autoClose?.Stop();
        // Step_5 lasts 2.5 seconds (11.33 - 8.83 rounds of one second). Closing after 2, or after
        // 1 when skipping, lets OnFrame end the spin sooner.
        _autoClose = StartRoutine(CloseRewards(_skipResult ? RewardOnePopupAutoCancelTime / 2f : RewardOnePopupAutoCancelTime));
    }

    private IEnumerator<Wait> CloseRewards(float seconds)
    {
        yield return ResourceManager.GetWaitForSeconds(seconds);
        _eventRewardOnePopup.ClosePopup();
    }

    private void EndSpin()
    {
        _spin = null;
        _currentPlayCount++;
        _wheel.Calm();
        // OnClickCancel works through this test: pressed in the fourth spin it sets _playCount to
        // 4, and 4 < 4 fails, which ends the chain.
        if (_currentPlayCount < _playCount)
        {
            ShowChain();
            SetSelectItemCaseGroup(ECase.Slot_0);
            if (IsGold) _wheel.PlayNormal();
            _request = Client.Owe(Client.ReqPlayRoulette);
            return;
        }
        if (_playType == EButtonType.One && IsGold)
        {
            _eventButtonGroup.SetActive(GoldGroup);
            return;
        }
        EndChain();
    }

    private void EndChain()
    {
        if (_currentPlayCount > 1)
        {
            _eventRewardOnePopup.ClosePopup();
            // Comes before OnClickReturn, whose ClearSpin empties the sum and the count.
            _eventRewardAllPopup.SetReward(_totalRewardData);
            _eventRewardAllPopup.OpenPopup();
        }
        OnClickReturn(isClick: false);
    }

    private void ShowChain() => _eventAutoCountText.Text = $"({_currentPlayCount + 1}/{_playCount})";

    private void ClearSpin()
    {
        _spin = null;
        // A request still under way stays in _request and blocks new taps until its answer comes
        // or OnLateFrame finds it over.
        _request?.TakeBack();
        // One that went out still brings its prize.
        if (_request is { IsUnderWay: false }) _request = null;
        _currentReward = null;
        (_playType, _playCount, _currentPlayCount) = (EButtonType.One, 0, 0);
        _totalRewardData.Clear();
    }
}
