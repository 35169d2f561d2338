/*
 * Draws one reward of a pass step and keeps its claim state, lock and explanatory note in line
 * with the data. The step's cell builds it with a position and a claim callback, then calls Show
 * and Explain on each refresh. Show sets the reward and the look of its state, while Explain only
 * writes the note's texts. The cell itself opens and closes the note.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Power;

namespace Honeymoor.Game.Features.Economy.Passes;

/// <summary>One of the two rewards of a step, as a stamp on its bough.</summary>
internal sealed class PassReward : Control
{
    private const float Side = 152f;

    private readonly ClaimCell _reward = new() { FrameSize = 124f, Anchor = Anchor.Center };
    private readonly Plate _claimed = new("inkStamp") { Width = 116f, Height = 116f, Anchor = Anchor.Center, LocalTurn = -12f, TakesInput = false, BlocksPointer = false };
    private readonly Image _lock = new("lock") { Width = 58f, Height = 58f, Anchor = Anchor.MiddleLeft, Offset = new(-41f, 6f), TakesInput = false };
    private readonly Label _tooltipTitleText = new() { Size = 30f, Color = "butter", Fit = TextFit.Shrink };
    private readonly Label _tooltipDescText = new() { Kind = TextKind.Body, Fit = TextFit.Wrap };

    /// <param name="x">Its place, from the stalk.</param>
    /// <param name="claim">What a tap does; false when that is nothing, so that the reward explains itself.</param>
    public PassReward(float x, Func<bool> claim) : base("Reward")
    {
        (Width, Height, Anchor, Offset) = (Side, Side, Anchor.Center, new(x, 0f));
        _reward.Claim = claim;
        foreach (var part in (Control[])[new Plate("postage"), _reward, _claimed, _lock]) Add(part);
        // The note is not added here: the step's cell adds it to its own container after both
        // rewards, so it is drawn over them. That is why its offset starts from x again. With x =
        // -304 it stands at about -292, slightly nearer the stalk than the reward.
        Tooltip = new Plate("plate.menu")
        {
            Name = "Note", Width = 420f, Corner = 28f, Padding = 22f, Anchor = Anchor.TopCenter, Pivot = new(0.5f, 1f), Offset = new(x * 0.96f, 16f),
            Children = [new Column { Gap = 6f, Children = [_tooltipTitleText, _tooltipDescText] }],
        };
        Tooltip.SetActive(false);
    }

    /// <summary>Explains a bonus that no reward cell can explain.</summary>
    public Plate Tooltip { get; }

    /// <param name="state">Not reached, due, claimed, or in the row that is closed.</param>
    public void Show(eDefinePassRewardType type, long packageID, ActivatableType state)
    {
        if (TableManager.Instance.Get<TablePackage>(packageID) is { } package)
        {
            _reward.SetDataWithoutCount(package.GetMetaType(0), package.GetMetaID(0));
            // A StatusDelta bonus gets no count on its frame; its value is written into the note
            // by Explain.
            if (type != eDefinePassRewardType.StatusDelta) _reward.SetCount(package.GetMetaValue(0));
        }
        // Type2 is the due state: badge, bright frame and upright stamp go together. Type3 is
        // claimed, so it is dimmed and stamped, and Type4 shows the lock. Type1 gets none of these
        // and is only tilted. Each property is set on every call because cells are shown again
        // with other rows.
        var isDue = state == ActivatableType.Type2;
        _reward.ShowBadge(isDue);
        _reward.IsReady = isDue;
        _reward.Opacity = state == ActivatableType.Type3 ? 0.5f : 1f;
        _claimed.SetActive(state == ActivatableType.Type3);
        _lock.SetActive(state == ActivatableType.Type4);
        LocalTurn = isDue ? 0f : 2.5f;
    }

    public void Explain(eDefinePassRewardType type, string titleTID, string descriptionTID, long bonusID, float value)
    {
        _tooltipTitleText.Text = Texts.Find(titleTID);
        // Only a StatusDelta whose bonus row is found fills the description with the stat's name
        // and value. Otherwise the text is shown without arguments.
        _tooltipDescText.Text = type == eDefinePassRewardType.StatusDelta && TableManager.Instance.Get<StatusDelta>(bonusID) is { } bonus
            ? Texts.Format(descriptionTID, CharacterStatTypeHelper.GetStatName(bonus.StatType),
                CharacterStatTypeHelper.GetDisplayStat(bonus.StatType, value, bonus.CalculationType, includeSymbol: true))
            : Texts.Find(descriptionTID);
    }
}
