using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>A relic in the frame of its tier, with its level. One that is still in the ground is dark.</summary>
internal sealed class RelicIcon : RewardCell
{
    private readonly Plate _shade = new("well.dark") { Opacity = 0.5f, Anchor = Anchor.Fill, TakesInput = false };

    public RelicIcon()
    {
        Frame.Add(_shade);
    }

    public void Show(RelicData relic)
    {
        var type = relic.RelicType == eDefineRelicType.AncientRelic ? eDefineMetaType.AncientRelic : eDefineMetaType.Relic;
        SetDataWithoutCount(type, relic.TID);
        Frame.Count = relic.Level > 0 ? Texts.Format("UI_Common_Text_1", relic.Level) : "";
        _shade.SetActive(relic.Level == 0);
        IsGrey = relic.Level == 0;
        if (IsGrey) Frame.Tier = 1;
        else if (RewardLook.Find(type, relic.TID) is { Tier: { } tier }) Frame.Tier = tier + 1;
    }
}
