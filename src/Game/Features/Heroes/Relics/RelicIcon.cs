using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>A relic in the frame of its tier, with its level.</summary>
internal sealed class RelicIcon : RewardCell
{
    public void Show(RelicData relic)
    {
        SetDataWithoutCount(relic.RelicType == eDefineRelicType.AncientRelic ? eDefineMetaType.AncientRelic : eDefineMetaType.Relic, relic.TID);
        Frame.Count = relic.Level > 0 ? Texts.Format("UI_Common_Text_1", relic.Level) : "";
        IsGrey = relic.Level == 0;
        Frame.Opacity = IsGrey ? 0.6f : 1f;
    }
}
