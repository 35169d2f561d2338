/*
 * Presents the first NPC in a reward as a figure with name and description. MonsterLabPopup keeps
 * two of these, one for rewards received and one for tooltips, and calls SetReward before opening
 * either.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

/// <summary>Somebody whom the studies have won over: he comes himself, in place of a list of rewards.</summary>
public sealed class MonsterLabNpcRewardPopup : CommonRewardPopup
{
    private const float FigureHeight = 340f;

    private readonly FigureView _figure = new() { Height = FigureHeight, Anchor = Anchor.BottomCenter };
    private readonly Label _nameText = new() { Size = 46f, Align = TextAlign.Center };
    private readonly Label _descriptionText = new() { Kind = TextKind.Body, Size = 32f, Fit = TextFit.Wrap, Align = TextAlign.Center };

    public override void SetReward(RewardData? rewardData)
    {
        // Null data, a reward without an NPC or an unknown character leaves the content untouched.
        // Of several NPCs, only the first is shown.
        if (rewardData?.GetList(eDefineMetaType.NPC) is not [{ } first, ..] || TableManager.Instance.Get<TableCharacter>(first.TID) is not { } row) return;
        _figure.Show(row, FigureHeight);
        _nameText.Text = Texts.Find(row.NameTID);
        _descriptionText.Text = Texts.Find(row.NPCDescriptionTID);
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [_figure, _nameText, _descriptionText] });
}
