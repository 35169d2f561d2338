using Honeymoor.Engine.Drawing.Surfaces;
using Network;

namespace Honeymoor.Game.Features.Economy.Roulette;

/// <summary>
/// The wheel of fortune. The server draws the prizes; the wheel only shows where its light comes to rest. Several spins are
/// a chain of single ones, which the player can end at any time.
/// </summary>
public sealed partial class RouletteEventPopup : BasePopup
{
    private const int SummonGroup = 0;
    private const int AutoGroup = 1;
    private const int GoldGroup = 2;

    /// <summary>The prizes of both wheels in the order in which they lie there.</summary>
    private readonly Dictionary<eDefineRouletteType, List<TableRouletteReward>> _tableData = [];
    private Random? _random;

    public RouletteEventPopup()
    {
        nameTID = "UI_Hud_Roulette";
        IsFullScreen = true;
        _eventButtonGroup = new ActivateOneObject(new(ActivatableType.None, _summonGroup), new(ActivatableType.None, _autoGroup),
            new(ActivatableType.None, _goldGroup));
        _eventButtonGroup.Clear();
    }

    /// <summary>The light runs on after a story for which the field slept.</summary>
    protected override bool HearsAsleep => true;

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    public override void OpenPopup()
    {
        if (IsActive) return;
        base.OpenPopup();
        _eventSkipRouletteResult.SetSilently(Player.SkipRouletteResult);
        ClearSpin();
        LayPrizes();
    }

    public override bool ClosePopup(string aniName = "")
    {
        var isClosed = base.ClosePopup(aniName);
        if (isClosed) ClearSpin();
        return isClosed;
    }

    public override void ReloadData()
    {
        _eventButtonGroup.SetActive(SummonGroup);
        ShowCosts();
        EnablePlayButtons();
        SetSelectItemCaseGroup(ECase.Off);
        _wheel.Calm();
    }

    public override void SetText()
    {
        base.SetText();
        ShowCosts();
    }

    public void OnClickRoulette(EButtonType button)
    {
        // A second tap before the answer would pay twice.
        if (_spin is not null || _request is not null) return;
        if (!RouletteRules.IsPlayable(button))
        {
            ToastMessage.Show("UI_Roulette_PhaseDesc");
            return;
        }
        (_playType, _playCount, _currentPlayCount) = (button, RouletteRules.CountOf(button), 0);
        DisablePlayButtons();
        _request = Client.Owe(Client.ReqPlayRoulette);
    }

    /// <summary>The spin that runs is the last.</summary>
    public void OnClickCancel()
    {
        _playCount = _currentPlayCount + 1;
        _eventButtonGroup.SetActive(SummonGroup);
    }

    /// <summary>Makes the wheel ready for the next player's choice.</summary>
    /// <param name="isClick">The player has looked at the golden wheel long enough.</param>
    public void OnClickReturn(bool isClick)
    {
        ClearSpin();
        LayPrizes();
        if (isClick) _wheel.PlayNormal();
    }

    public void SkipRouletteResult()
    {
        Player.SkipRouletteResult = !Player.SkipRouletteResult;
        _eventSkipRouletteResult.SetSilently(Player.SkipRouletteResult);
    }

    public void OnClickProbabilityInformation()
    {
        _eventProbabilityPopup.OpenPopup();
        _eventProbabilityPopup.SetData(Player.RouletteData.GroupId);
    }

    /// <summary>Closes what lies on the wheel first, then ends a chain, and only then closes the wheel.</summary>
    public override bool EscapePopup()
    {
        if (_eventRewardOnePopup.IsActive || _eventRewardAllPopup.IsActive)
        {
            (_eventRewardOnePopup.IsActive ? _eventRewardOnePopup : _eventRewardAllPopup).ClosePopup();
            return false;
        }
        if (_spin is not null && _playType != EButtonType.One && _currentPlayCount + 1 < _playCount)
        {
            OnClickCancel();
            return false;
        }
        return ClosePopup();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        switch (data.Type)
        {
            case EventType.RouletteResult:
                var (wheel, field, reward) = GameEvents.RouletteResult.Read(data);
                StartSpin(wheel, field, reward);
                break;
            // A new day has other prizes. While the wheel turns they wait for its end.
            case EventType.RouletteUpdate when _currentReward is null && _request is null:
                LayPrizes();
                break;
            case EventType.GoodsUpdate:
                ShowCosts();
                if (_spin is null && _request is null) EnablePlayButtons();
                break;
        }
    }

    protected override void OnStart()
    {
        foreach (var child in (BasePopup[])[_eventRewardOnePopup, _eventRewardAllPopup, _eventProbabilityPopup]) RegistChildPopup(child);
        base.OnStart();
        LayPrizes();
    }

    /// <summary>Today's prizes, ready to be won.</summary>
    private void LayPrizes()
    {
        SetTableData(Player.RouletteData.GroupId);
        ReloadData();
    }

    /// <summary>Lays the prizes of a group on both wheels, in another order each time.</summary>
    private void SetTableData(long group)
    {
        _random ??= new Random((int)Runtime.Clock.Frame);
        foreach (var type in (eDefineRouletteType[])[eDefineRouletteType.Normal, eDefineRouletteType.Gold])
        {
            List<TableRouletteReward> rows = [.. RouletteRules.FindRows(type, group)];
            for (var i = 0; i < rows.Count; i++)
            {
                var other = _random.Next(rows.Count);
                (rows[0], rows[other]) = (rows[other], rows[0]);
            }
            _tableData[type] = rows;
        }
    }

    private void SetSelectItemCaseGroup(ECase look) =>
        _wheel.Show(look, _tableData.GetValueOrDefault(look == ECase.Slot_2 ? eDefineRouletteType.Gold : eDefineRouletteType.Normal) ?? []);

    private void ShowCosts()
    {
        _eventGoodsCountText.SetData(RouletteRules.Goods);
        for (var i = 0; i < _eventButtonStates.Length; i++)
        {
            var button = (EButtonType)i;
            _eventButtonStates[i].Icon = IconGoods.IconOf(RouletteRules.Goods);
            _eventButtonStates[i].Text = button == EButtonType.Auto
                ? Texts.Find("UI_Roulette_Auto")
                : Texts.Format("UI_Roulette_Play_Text_1", RouletteRules.CountOf(button));
            // Whoever can't pay for one spin sees what that costs; 0 would look like a gift.
            _eventButtonStates[i].Under = Math.Max(RouletteRules.CostOf(button), RouletteRules.CostOf(EButtonType.One)).ToString("N0", Texts.Culture);
        }
    }

    /// <summary>A button that is off still answers taps, to say what is missing.</summary>
    private void EnablePlayButtons()
    {
        for (var i = 0; i < _eventButtonStates.Length; i++)
            _eventButtonStates[i].ShownState = RouletteRules.IsPlayable((EButtonType)i) ? null : SurfaceState.Disabled;
    }

    private void DisablePlayButtons()
    {
        foreach (var button in _eventButtonStates) button.ShownState = SurfaceState.Disabled;
    }
}
