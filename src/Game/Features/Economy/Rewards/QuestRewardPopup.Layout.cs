/*
 * Lays out the quest card, with a title, the reward amounts and the quest's name below, for
 * SetReward and SetText to fill.
 */
namespace Honeymoor.Game.Features.Economy.Rewards;

public sealed partial class QuestRewardPopup
{
    /// <summary>
    /// Rewards past the third are left out, as SetReward fills only these places.
    /// </summary>
    private const int MostRewards = 3;

    private readonly RewardAmount[] _rewards = [.. Enumerable.Range(0, MostRewards).Select(static _ => new RewardAmount { Color = "white" })];

    /// <summary>It fits between the rank's bar and the boss's, beside the buffs.</summary>
    private readonly Plate _card = new("plate.success")
    {
        Anchor = Anchor.TopRight, Margin = new Edges(0f, 206f, 24f, 0f), Width = 490f, Height = 82f, Corner = 26f, Padding = new Edges(20f, 4f),
    };

    protected override Control CreateLayout()
    {
        var name = new Label { Kind = TextKind.Small, Color = "white", Size = 24f };
        // The popup writes the quest's name through this field, and skips it while the field is
        // null.
        nameText = name;
        var title = Text("UI_QuestReward_Title", color: "butter");
        title.Grow = 1f;
        _card.Add(new Column
        {
            Gather = 0.5f,
            Children = [new Row { Gap = 14f, Height = 38f, ChildAnchor = Anchor.Middle, Children = [title, .. _rewards] }, name],
        });
        _card.Add(new TapArea(OnClickClose));
        return new SafeArea { Children = [_card] };
    }
}
