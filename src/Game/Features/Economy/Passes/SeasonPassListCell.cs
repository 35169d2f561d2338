using Honeymoor.Engine.Drawing.Lettering;
using Network;

namespace Honeymoor.Game.Features.Economy.Passes;

/// <summary>A step of a pass: what it asks for stands on the stalk, and a reward hangs on the bough at each side.</summary>
public sealed class SeasonPassListCell : ListCell, IDataCell<TablePassOrder?>
{
    public const float RowHeight = 186f;

    private const float Width = 1032f;

    /// <summary>From the stalk to the middle of a reward.</summary>
    private const float Bough = 304f;

    private readonly Control _container = new("Step") { Width = Width, Anchor = Anchor.CenterColumn };
    private readonly Painting _stalk = new("pass-ahead") { Anchor = Anchor.Fill };
    private readonly Plate _orderPlate = new("plate.menu") { Width = 168f, Height = 72f, Corner = 30f, Anchor = Anchor.Center };
    private readonly Label _orderText = new() { Size = 40f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly PassReward[] _rewardInfos;
    private readonly FigureView _climber = new("snailor") { FigureScale = 0.76f, LocalTurn = 40f, Floats = true, Anchor = Anchor.TopCenter, TakesInput = false };
    private TablePassOrder? _row;

    public SeasonPassListCell()
    {
        _rewardInfos = [new PassReward(-Bough, () => OnClickReward(0)), new PassReward(Bough, () => OnClickReward(1))];
        _orderPlate.Add(_orderText);
        foreach (var part in (Control[])[_stalk, .. _rewardInfos, _orderPlate, _climber, .. _rewardInfos.Select(static reward => reward.Tooltip)]) _container.Add(part);
        new Control { Children = [_container] }.AddComponent(this);
    }

    /// <summary>Told which reward wants to be explained, by step and row; step 0 for none.</summary>
    public Action<int, int>? OnTooltipClicked { get; set; }

    private PassData? Pass => _row is null ? null : DataManager.Instance.GetPassData(_row.PassID);

    public void SetData(TablePassOrder? data)
    {
        _row = data;
        _container.SetActive(data is not null);
        Refresh();
    }

    public override void Refresh()
    {
        if (_row is not { } row || Pass is not { } pass) return;
        var isReached = pass.ConditionCheckCount >= row.ConditionValue;
        var isTip = isReached && row.Order == pass.ReachedStep;
        // Each stretch winds the other way than the one before.
        var side = row.Order % 2 == 0 ? -1f : 1f;
        _stalk.Picture = isTip ? "pass-tip" : isReached ? "pass-stalk" : "pass-ahead";
        _stalk.LocalScale = new(side, 1f, 1f);
        _climber.SetActive(isTip);
        _climber.Offset = new(side * 26f, -36f);
        _climber.LocalScale = new(side, 1f, 1f);
        _climber.LocalTurn = side * 40f;
        _orderPlate.Surface = isReached ? "plate.honey" : "plate.menu";
        _orderText.Color = isReached ? "#5A2A08" : "haze";
        _orderText.Text = row.ConditionValue.ToString("N0", Texts.Culture);
        _rewardInfos[0].Show(row.FreeRewardType, row.FreeReward, StateOf(isReached, pass.Step1));
        _rewardInfos[1].Show(row.PassRewardType, row.PassReward, pass.Unlocked ? StateOf(isReached, pass.Step2) : ActivatableType.Type4);
        _rewardInfos[0].Explain(row.FreeRewardType, row.FreeRewardTitleTID, row.FreeRewardDescTID, row.FreeRewardLinkedID, row.FreeRewardValue);
        _rewardInfos[1].Explain(row.PassRewardType, row.PassRewardTitleTID, row.PassRewardDescTID, row.PassRewardLinkedID, row.PassRewardValue);
    }

    public void ShowTooltip(int order, int step)
    {
        for (var i = 0; i < _rewardInfos.Length; i++) _rewardInfos[i].Tooltip.SetActive(order != 0 && _row?.Order == order && step == i);
        // The note hangs over the step above.
        if (order != 0 && _row?.Order == order) Control.SiblingIndex = int.MaxValue;
    }

    /// <summary>Claims a reward that is due. A bonus that isn't is explained here; other rewards explain themselves.</summary>
    /// <param name="track">0 for the free row, 1 for the one that is bought.</param>
    /// <returns>Whether there was something to do.</returns>
    public bool OnClickReward(int track)
    {
        if (_row is not { } row || Pass is null) return false;
        if (IsDue(row, track))
        {
            var client = NetworkManager.Instance.Client;
            client.Owe(() => IsDue(row, track) && Pass is { } pass && client.ReqPassReward(
                pass.TID, track == 0 ? row.Order : pass.Step1, track == 1 ? row.Order : pass.Step2, pass.Unlocked));
            return true;
        }
        if ((track == 0 ? row.FreeRewardType : row.PassRewardType) != eDefinePassRewardType.StatusDelta) return false;
        var isOpen = _rewardInfos[track].Tooltip.ActiveSelf;
        OnTooltipClicked?.Invoke(isOpen ? 0 : row.Order, track);
        return true;
    }

    private ActivatableType StateOf(bool isReached, int claimed) =>
        !isReached ? ActivatableType.Type1 : claimed < _row!.Order ? ActivatableType.Type2 : ActivatableType.Type3;

    private static bool IsDue(TablePassOrder row, int track) =>
        DataManager.Instance.GetPassData(row.PassID) is { } pass && pass.ConditionCheckCount >= row.ConditionValue
        && (track == 0 ? pass.Step1 < row.Order : pass.Unlocked && pass.Step2 < row.Order);
}
