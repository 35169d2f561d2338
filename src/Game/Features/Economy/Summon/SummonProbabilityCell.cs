/*
 * Fills a small control with a reward's icon, its chance beneath and a star in the corner for
 * featured ones. The overloads form a chain: the two that take a package read type and ID from it
 * and end in the last one, which writes icon and chance, and then add what they know besides.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>A thing that a summon may bring, with its chance in percent.</summary>
public sealed class SummonProbabilityCell : Control
{
    private readonly RewardCell _rewardCell = new() { FrameSize = 132f };
    private readonly Label _probabilityText = new() { Size = 28f, Align = TextAlign.Center };
    private readonly Image _pickUpState = new("star") { Width = 44f, Height = 44f, Floats = true, Anchor = Anchor.TopRight, TakesInput = false };

    public SummonProbabilityCell() : base("Chance")
    {
        Add(new Column { Gap = 4f, Children = [_rewardCell, _probabilityText] });
        Add(_pickUpState);
    }

    /// <summary>Shows also how many there are, in the frame of another tier than the thing's own.</summary>
    public void SetData(TablePackage package, float probability, int tier)
    {
        SetData(package, isFeatured: false, probability);
        _rewardCell.SetCount(package.GetMetaValue(0));
        _rewardCell.SetCustomTier(tier);
    }

    public void SetData(TablePackage package, bool isFeatured, float probability, bool showName = false)
    {
        SetData(package.GetMetaType(0), package.GetMetaID(0), probability, showName);
        // Must follow the call above, which hides the star.
        _pickUpState.SetActive(isFeatured);
    }

    public void SetData(eDefineMetaType type, long tID, float probability, bool showName = false)
    {
        _rewardCell.SetDataWithoutCount(type, tID, showName);
        _pickUpState.SetActive(false);
        // Up to four decimals, without trailing zeros: 12.5 gives "12.5%", and 0.00004 gives "0%".
        _probabilityText.Text = probability.ToString("0.####", Texts.Culture) + "%";
    }
}
