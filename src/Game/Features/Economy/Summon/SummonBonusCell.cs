/*
 * Shows one milestone with its reward, a progress bar and the count it takes, and lets the player
 * claim it. SetData stores the row, the guest's record and the previous milestone, then Refresh
 * derives everything visible from them, so Refresh alone is enough after the record has changed. A
 * tap on the reward runs Claim, which only queues a request; the cell looks claimed once the
 * record says so and Refresh runs again.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Network;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>A milestone of a guest: how far it is, and what it brings.</summary>
public sealed class SummonBonusCell : ListCell
{
    public const float Height = 206f;

    private readonly ClaimCell _rewardItem = new() { FrameSize = 110f, Anchor = Anchor.TopCenter };
    private readonly Gauge _progressFilledImage = new("luck") { Height = 18f };
    private readonly Label _countText = new() { Size = 28f, Align = TextAlign.Center };
    private readonly Image _bonusCompleteObj = new("check")
    {
        Width = 70f, Height = 70f, Anchor = Anchor.TopCenter, Offset = new(0f, 20f), Floats = true, TakesInput = false,
    };
    private TableGachaBonus? _tableData;
    private GachaData? _gachaData;
    private int _beginCount;

    public SummonBonusCell()
    {
        _rewardItem.Claim = Claim;
        new Control
        {
            Children = [new Column { Gap = 4f, Children = [_rewardItem, _progressFilledImage, _countText] }, _bonusCompleteObj],
        }.AddComponent(this);
    }

    /// <param name="beginCount">The milestone before, where the way to this one begins.</param>
    public void SetData(TableGachaBonus row, GachaData record, int beginCount)
    {
        (_tableData, _gachaData, _beginCount) = (row, record, beginCount);
        Refresh();
    }

    public override void Refresh()
    {
        // A refresh may come before SetData; there is nothing to show then.
        if (_tableData is not { } row || _gachaData is not { } record) return;
        if (TableManager.Instance.Get<TablePackage>(row.PackageID) is { } package)
            _rewardItem.SetData(package);
        var isClaimable = record.IsClaimable(row);
        _rewardItem.IsGrey = record.IsClaimed(row);
        _rewardItem.ShowBadge(isClaimable);
        _bonusCompleteObj.SetActive(record.IsClaimed(row));
        _countText.Text = row.GachaCount.ToString(CultureInfo.InvariantCulture);
        _countText.Color = isClaimable ? "butter" : "white";
        // Measures only the stretch since the previous milestone: with 100 before, 150 here and
        // 120 reached, it gives 20 / 50 = 0.4. Below the start it stays at 0, and the divisor is
        // at least 1 even if both milestones are equal. Past the milestone the value exceeds 1.
        _progressFilledImage.Value = (float)Math.Max(0L, record.Exp - _beginCount) / Math.Max(1, row.GachaCount - _beginCount);
    }

    /// <summary>False when there is nothing to claim.</summary>
    private bool Claim()
    {
        if (_tableData is not { } row || _gachaData is not { } record || !record.IsClaimable(row)) return false;
        var client = NetworkManager.Instance.Client;
        // Asked again when the request is run, since it can stay owed for a while and the
        // milestone may have been claimed in the meantime.
        client.Owe(() => record.IsClaimable(row) && client.ReqGachaBonusReward(row.ID));
        return true;
    }
}
