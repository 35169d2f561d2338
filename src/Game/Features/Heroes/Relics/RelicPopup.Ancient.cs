using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Relics;

public sealed partial class RelicPopup
{
    /// <summary>Ancient relics that the player wanted kept as soon as they come, and that are still loose.</summary>
    private readonly List<long> _reserveLocks = [];
    private bool _isFixing;

    /// <summary>Levels of one level-up of an ancient relic.</summary>
    internal int AncientLevelStep => _ancientMultiToggle.IsOn ? AncientRelicMultiUpgradeCount : 1;

    private const int AncientRelicMultiUpgradeCount = 10;

    private static List<RelicData> AncientRelics => Player.GetRelicListByType(eDefineRelicType.AncientRelic);

    /// <summary>Each relic that the player holds makes the next one dearer.</summary>
    private void RefreshAncientSummonInfo()
    {
        if (!IsAncient || Tables.Group<AncientRelicGachaCostDataGroup>() is not { } costs) return;
        var (held, goods) = (AncientRelics.Count, costs.GetGoodsType());
        var (least, money) = (Tables.Constants.RelicAllGachaMinValue, Player.BrevansData.GetGoods(goods));
        var (count, total) = (0, 0L);
        if (costs.GetTableByConditionQuantity(held) is not null)
        {
            foreach (var row in Tables.Rows<TableAncientRelicGachaCost>().Where(row => row.ConditionQuantityheld >= held))
            {
                if (money < total + row.GoodsValue && count >= least) break;
                total += row.GoodsValue;
                count++;
            }
        }
        var isComplete = count == 0;
        _ancientCompleteText.SetActive(isComplete);
        _ancientSummonOnceButton.Button.SetActive(!isComplete);
        _ancientSummonAllButton.Button.SetActive(!isComplete);
        _ancientSummonOnceButton.SetData(goods, costs.GetTableByConditionQuantity(held)?.GoodsValue ?? 0, 1);
        _ancientSummonAllButton.SetData(goods, total, isComplete ? least : count);
        _ancientStage.Show();
    }

    /// <summary>The stone sneezes first; the request goes out when it has.</summary>
    private void OnClickAncientSummon(RelicSummonButton button)
    {
        if (_ancientStage.Animator.GetAnimatorEnable()) return;
        if (button.Price == 0 || AncientRelics.Count >= Tables.Rows<TableAncientRelicGachaCost>().Count) ToastMessage.Show("UI_AncientRelic_13");
        else if (!button.IsAffordable) ToastMessage.Show("UI_AncientRelic_3");
        else _ancientStage.Animator.PlayAnimation(button.SummonCount, count => Ask(0, () => Client.ReqAncientRelicPickUp(count)));
    }

    private void OnClickAncientRelicReset()
    {
        if (AncientRelics.Count == 0) ToastMessage.Show("UI_AncientRelic_2");
        else _ancientResetPopup.OpenPopup();
    }

    /// <summary>Those that came while the screen was closed.</summary>
    private void ReserveFixes()
    {
        foreach (var relic in AncientRelics.OfType<AncientRelicData>())
        {
            if (relic is { Level: 1, IsFix: false } && Player.BrevansSaveData?.HasAncientRelicReserveLock(relic.TID) == true) ReserveFix(relic.TID);
        }
    }

    private void ReserveFix(long tID)
    {
        if (!_reserveLocks.Contains(tID)) _reserveLocks.Add(tID);
        ProcessReserveLocks();
    }

    private void OnFixed(long tID)
    {
        _reserveLocks.Remove(tID);
        _isFixing = false;
        ProcessReserveLocks();
    }

    /// <summary>Keeps the first of them; the answer leads to the next.</summary>
    private void ProcessReserveLocks()
    {
        if (_isFixing || _reserveLocks.Count == 0) return;
        _isFixing = true;
        var tID = _reserveLocks[0];
        Client.Owe(() =>
        {
            // The relic may have been given back meanwhile, or the connection lost.
            var isSent = _reserveLocks.Contains(tID) && Player.GetRelicData(eDefineRelicType.AncientRelic, tID) is not null
                && Client.ReqAncientRelicFix(tID, isFix: true);
            if (!isSent) ResetData();
            return isSent;
        });
    }
}
