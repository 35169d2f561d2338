using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>Ancient relics that have just come.</summary>
public sealed class AncientRelicRewardPopup : CommonRewardPopup
{
    protected override RewardCell MakeCell() => new RelicAncientRewardCell();
}

/// <summary>An ancient relic with a padlock when the player wanted it kept as soon as it comes.</summary>
internal sealed class RelicAncientRewardCell : RewardCell
{
    private readonly Image _reserveLock = new("lock-next") { Width = 52f, Height = 52f, Floats = true, Anchor = Anchor.TopRight, TakesInput = false };

    public RelicAncientRewardCell()
    {
        Add(_reserveLock);
    }

    public override void SetDataWithoutCount(eDefineMetaType type, long tID, bool showName = false, bool showDescription = false)
    {
        base.SetDataWithoutCount(type, tID, showName, showDescription);
        _reserveLock.SetActive(DataManager.Instance.BrevansSaveData?.HasAncientRelicReserveLock(tID) == true);
    }
}
