using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Potentials;

/// <summary>Rolls the bonuses of one hero. Lines that the player locks stay; automatic rolls go on until one is good enough.</summary>
public sealed partial class PotentialPopup : BasePopup
{
    private const float WaitBetweenRolls = 0.5f;
    private const float SecondsBetweenHops = 0.06f;

    /// <summary>The best tier; its lines aren't thrown away without asking.</summary>
    private const int LegendTier = (int)eDefineTier.Tier_5;

    private HeroData? _data;
    private long _cost;
    private bool _isAllFixed;

    /// <summary>The lock that the server has not answered yet. No roll goes out before it has.</summary>
    private (int Index, bool Fix)? _askedFix;

    private Roll? _roll;
    private bool _stopAuto;
    private eDefineTier _selectedAutoTier;
    private IReadOnlyList<eDefineStatType> _selectedStatTypes = [];

    public PotentialPopup()
    {
        nameTID = "UI_Potential_Title";
        IsFullScreen = true;
        for (var i = 0; i < _potentials.Length; i++)
        {
            var index = i;
            _potentials[i].FixClicked += () => OnClickPotentialFix(index);
        }
    }

    public bool IsAuto { get; private set; }

    private static Client Client => NetworkManager.Instance.Client;

    private IReadOnlyList<(long TID, bool Fix)> Lines => DataManager.Instance.Potentials.GetValueOrDefault(_data?.TID ?? 0) ?? [];

    private bool HasNotFixedLegend => Lines.Any(static line => !line.Fix && TableManager.Instance.Get<TableHeroPotentialPower>(line.TID)?.Tier == LegendTier);

    private bool HasDice => DataManager.Instance.BrevansData.GetGoods(eDefineGoods.Dice) >= _cost;

    private bool IsRolling => _roll is { IsOver: false };

    public override void OpenPopup()
    {
        if (IsActive) return;
        (IsAuto, _askedFix, _roll) = (false, null, null);
        base.OpenPopup();
        RefreshAutoView();
    }

    public void SetData(HeroData data)
    {
        (_data, IsAuto) = (data, false);
        ReloadData();
    }

    public override void ReloadData()
    {
        if (_data is not { CharacterTable: not null } hero) return;
        _table.Show(hero);
        RefreshPotential(isRolled: false);
        RefreshCost();
        RefreshAutoView();
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // All that the power on the hero's card counts.
        if (data.Type is EventType.UpdatePotential or EventType.HeroUpdate or EventType.AccessoryLevelUp or EventType.Rune_Update && _data is { } hero)
            _table.Show(hero);
        if (data.Type == EventType.UpdatePotential)
        {
            _askedFix = null;
            var isRolled = _roll is { IsSent: true, IsOver: false };
            if (isRolled) _roll!.IsAnswered = true;
            RefreshPotential(isRolled);
            RefreshCost();
            if (isRolled) _table.Throw();
        }
        else if (data.Type == EventType.GoodsUpdate) RefreshButtons();
        else if (data.Type == EventType.PotentialAuto && !IsAuto)
        {
            (_selectedAutoTier, _selectedStatTypes) = GameEvents.PotentialAuto.Read(data);
            StartRoutine(RollOn());
        }
    }

    /// <summary>Asks for a lock, which shows once the server has set it. A roll that is on its way would change the line before.</summary>
    public void OnClickPotentialFix(int index)
    {
        if (IsAuto || IsRolling || _askedFix is not null || _data is not { } hero || _potentials[index].State != PotentialState.Filled) return;
        var fix = !_potentials[index].IsFixed;
        _askedFix = (index, fix);
        Client.Owe(() => Client.ReqHeroPotentialLockStatus(hero.TID, index, fix));
    }

    public void OnClickGivePotential()
    {
        if (IsRolling || !CanPress()) return;
        AskAboutLegend(HasNotFixedLegend, () => BeginRoll());
    }

    public void OnClickGiveAuto()
    {
        if (!IsRolling && CanPress()) GameEvents.ShowPotentialSetting.Raise(_cost, HasNotFixedLegend);
    }

    public void OnClickStopAuto()
    {
        _stopAuto = true;
        _roll?.TakeBack();
    }

    /// <summary>Whoever has a loose line of the best tier is asked before the dice fall.</summary>
    internal static void AskAboutLegend(bool hasNotFixedLegend, Action goOn)
    {
        if (!hasNotFixedLegend)
        {
            goOn();
            return;
        }
        SystemMessagePopup.Show(SystemMessagePopup.ButtonType.TwoButton, "UI_PotentialPower_Warning_1", "UI_PotentialPower_Warning_2", "UI_Common_Button_1",
            "UI_Common_Button_2")?.AddOnConfirmClicked(goOn);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // A refused lock, or one whose connection was lost, is no longer waited for.
        if (_askedFix is not null && Client.IsIdle) _askedFix = null;
        _roll?.Watch(Client);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _roll?.TakeBack();
        IsAuto = false;
    }

    private Roll? BeginRoll()
    {
        if (_data is not { } hero) return null;
        var (roll, asked) = (new Roll(), _askedFix);
        // A lock that was refused or got lost would cost the line that the player wants to keep.
        roll.Owed = Client.Owe(() => roll.IsSent = (asked is not { } lately || Lines.ElementAtOrDefault(lately.Index).Fix == lately.Fix)
            && Client.ReqHeroPotential(hero.TID));
        return _roll = roll;
    }

    private IEnumerator<Wait> RollOn()
    {
        (IsAuto, _stopAuto) = (true, false);
        RefreshAutoView();
        while (!_stopAuto && BeginRoll() is { } roll)
        {
            yield return Wait.Until(() => roll.IsOver);
            if (!roll.IsAnswered || HasAutoPotential() || _stopAuto) break;
            if (!HasDice)
            {
                ToastMessage.Show("UI_RandomDice_Auto_7");
                break;
            }
            yield return Wait.RealSeconds(WaitBetweenRolls);
        }
        IsAuto = false;
        RefreshAutoView();
    }

    /// <summary>Whether a loose line is good enough to stop at.</summary>
    private bool HasAutoPotential()
    {
        foreach (var (tID, isFixed) in Lines)
        {
            if (isFixed || TableManager.Instance.Get<TableHeroPotentialPower>(tID) is not { } row || row.Tier < (int)_selectedAutoTier) continue;
            if (_selectedStatTypes.Count == 0) return true;
            if (TableManager.Instance.Get<StatusDelta>(row.OptionID) is { } delta && _selectedStatTypes.Contains(delta.StatType)) return true;
        }
        return false;
    }

    private bool CanPress()
    {
        if (HasDice && !_isAllFixed) return true;
        ToastMessage.Show(_isAllFixed ? "UI_RandomDice_Text_8" : "UI_RandomDice_Text_7");
        return false;
    }

    private void RefreshPotential(bool isRolled)
    {
        if (_data is not { CharacterTable: { } character } hero || TableManager.Instance.Group<HeroGradeDataGroup>() is not { } grades
            || grades.FindTable(character.Tier, hero.Grade) is not { } grade) return;
        var lines = Lines;
        var opensAt = grades.GetGradeByPotential((eDefineTier)character.Tier) ?? [];
        // Thrown dice reach their rows one by one, the best one last. The fox throws its own straight in.
        var landing = IsAuto ? 0f : DiceTable.ThrowSeconds;
        var order = lines.Select(static (line, i) => (i, Tier: TierOf(line))).OrderBy(static die => die.Tier).Select(static die => die.i).ToList();
        for (var i = 0; i < _potentials.Length; i++)
        {
            if (i < lines.Count) _potentials[i].SetData(lines[i].TID, lines[i].Fix, isRolled ? landing + SecondsBetweenHops * order.IndexOf(i) : null);
            else if (i < grade.PotentialPowerSlot) _potentials[i].SetEmpty();
            else if (i < opensAt.Count) _potentials[i].SetLocked(opensAt[i]);
            else _potentials[i].SetDisabled();
        }
        _table.ShowDice(lines.Select(TierOf));
    }

    private static int TierOf((long TID, bool Fix) line) => TableManager.Instance.Get<TableHeroPotentialPower>(line.TID)?.Tier ?? 0;

    private void RefreshCost()
    {
        var open = _potentials.Where(static line => line.State is PotentialState.Filled or PotentialState.Empty).ToList();
        var fixedCount = open.Count(static line => line.IsFixed);
        _cost = TableManager.Instance.Rows<TableHeroPotentialPowerCost>().LastOrDefault(row => row.SlotFixValue == fixedCount)?.DiceCost ?? 0;
        _isAllFixed = fixedCount == open.Count;
        RefreshButtons();
    }

    /// <summary>One roll on its way: owed, sent, and answered or not.</summary>
    private sealed class Roll
    {
        private bool _isLost;

        public OwedRequest? Owed { get; set; }

        public bool IsSent { get; set; }

        public bool IsAnswered { get; set; }

        public bool IsOver => IsAnswered || _isLost;

        /// <summary>Without an answer it is over when nothing is waited for any more: it was refused, or never went out.</summary>
        public void Watch(Client client)
        {
            if (!IsOver && Owed is { IsOwed: false } && (!IsSent || client.IsIdle)) _isLost = true;
        }

        public void TakeBack() => Owed?.TakeBack();
    }
}
