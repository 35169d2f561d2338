/*
 * Lays up to three rewards in one centred row, sized by how many there are, and raises a tooltip
 * event when one is tapped. The parts are made once and filled again by each call of Show, which
 * switches off those without a reward.
 */
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Modes.Dungeon.Suppression;

/// <summary>What is paid for somebody wanted, in large print. A tap on a thing explains it.</summary>
public sealed class PosterPrice : Control
{
    private const int Most = 3;

    /// <summary>By how many things there are, so that thousands of one fit beside the others.</summary>
    private static readonly (float Picture, float Amount)[] Sizes = [(124f, 80f), (92f, 54f), (74f, 44f)];

    private readonly Part[] _parts = [.. Enumerable.Range(0, Most).Select(static _ => new Part())];

    public PosterPrice() : base("Price")
    {
        (Width, Height) = (500f, 124f);
        Add(new Row { Gap = 26f, Gather = 0.5f, ChildAnchor = Anchor.Middle, Anchor = Anchor.Middle, Children = [.. _parts] });
    }

    public void Show(IReadOnlyList<IRewardDataElement> rewards)
    {
        // Rewards after the third are left out. With none, count - 1 would be -1, but Sizes is
        // read only for parts below count.
        var count = Math.Min(rewards.Count, Most);
        for (var i = 0; i < Most; i++)
        {
            _parts[i].SetActive(i < count);
            // Two rewards take Sizes[1], so both get a picture of 92 and an amount of 54.
            if (i < count) _parts[i].Show(rewards[i], Sizes[count - 1]);
        }
    }

    private sealed class Part : RewardAmount
    {
        private IRewardDataElement? _reward;

        public Part()
        {
            Color = "#7A2A3A";
            Add(new TapArea(Explain));
        }

        public void Show(IRewardDataElement reward, (float Picture, float Amount) size)
        {
            // Kept for Explain, which runs at a later tap.
            _reward = reward;
            Show(reward, size.Picture, size.Amount);
        }

        private void Explain()
        {
            if (_reward is { } reward) GameEvents.RewardToolTip.Raise((int)reward.MetaType, reward.TID, RewardLook.Find(reward.MetaType, reward.TID)?.Description ?? "");
        }
    }
}
