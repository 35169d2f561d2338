using System.Numerics;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>Shows what the player has just received, equal things added up, and closes by itself after a while. One instance serves many occasions.</summary>
public partial class CommonRewardPopup : BasePopup
{
    private const float RevealSeconds = 0.18f;
    private const float RevealStep = 0.03f;

    /// <summary>Grows to the largest number of rewards there ever was; those not in use are hidden.</summary>
    private readonly List<RewardCell> _cellList = [];
    private string? _descriptionText;

    public CommonRewardPopup()
    {
        nameTID = "UI_Reward_Title";
    }

    public bool AutoClose { get; init; } = true;

    /// <summary>Heard as the rewards spring up. 0 where nobody has got anything yet.</summary>
    public long SoundTID { get; set; } = UISoundPlay.Reward;

    protected IReadOnlyList<RewardCell> CellList => _cellList;

    public void SetTitle(string titleTID)
    {
        nameTID = titleTID;
        nameText?.Text = Texts.Find(titleTID);
    }

    public void SetDescription(string tID)
    {
        (descTID, _descriptionText) = (tID, null);
        ShowDescription();
    }

    /// <summary>Shows a text that is ready, until the next <see cref="SetDescription"/>.</summary>
    public void SetDescriptionText(string text)
    {
        _descriptionText = text;
        ShowDescription();
    }

    public override void SetText()
    {
        base.SetText();
        ShowDescription();
    }

    public void ResetCells()
    {
        foreach (var cell in _cellList)
        {
            cell.Reset();
            cell.SetActive(false);
        }
        _scroll.NormalisedPosition = 0f;
        _scroll.SetActive(false);
    }

    /// <summary>Shows a bundle in place of what was shown. Whoever calls it opens the popup, before or after.</summary>
    public virtual void SetReward(RewardData? rewardData)
    {
        if (rewardData is null) return;
        ResetCells();
        foreach (var reward in rewardData.ToList())
        {
            if (reward.MetaType != eDefineMetaType.Stat)
            {
                SetReward(reward.MetaType, reward.TID, reward.GetAmount());
                continue;
            }
            for (var i = 0; i < Math.Min(reward.GetAmount(), RewardData.MostLines); i++) SetReward(reward.MetaType, reward.TID, 1);
        }
        if (IsActive) Reveal();
    }

    /// <summary>Adds one reward, to the cell that shows the same already if there is one.</summary>
    public RewardCell? SetReward(eDefineMetaType type, long id, long count)
    {
        if (type == eDefineMetaType.None) return null;
        // Stats can't be counted, so each has a cell of its own.
        var cell = _cellList.Find(cell => !cell.ActiveSelf || (type != eDefineMetaType.Stat && cell.IsData(type, id)));
        if (cell is { ActiveSelf: true })
        {
            cell.AddCount(count);
            return cell;
        }
        if (cell is null)
        {
            _cellList.Add(cell = MakeCell());
            _grid.Add(cell);
        }
        cell.SetActive(true);
        _scroll.SetActive(true);
        cell.SetDataWithoutCount(type, id);
        cell.SetCount(count);
        FitColumns();
        return cell;
    }

    /// <summary>For rewards that have marks of their own.</summary>
    protected virtual RewardCell MakeCell() => new();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Reveal();
        if (AutoClose) StartRoutine(this.CloseLater());
    }

    private void ShowDescription()
    {
        if (descText is not Control label) return;
        descText.Text = _descriptionText ?? Texts.Find(descTID);
        label.SetActive(descText.Text.Length > 0);
    }

    /// <summary>The rewards spring up one after the other.</summary>
    private void Reveal()
    {
        UISoundPlay.Play(SoundTID);
        for (var i = 0; i < _cellList.Count && _cellList[i].ActiveSelf; i++)
        {
            var cell = _cellList[i];
            cell.StopTweens();
            cell.LocalScale = new Vector3(0.3f, 0.3f, 1f);
            cell.ScaleTo(1f, RevealSeconds).With(Ease.OutBack).After(RevealStep * Math.Min(i, 15)).InRealTime();
        }
    }
}
