/*
 * Shows the reward tooltip for an item that has the button for probabilities.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Economy.Rewards;

public sealed class RewardToolTipSamples : ScreenSamples
{
    public RewardToolTipSamples()
    {
        Add<RewardToolTipPopup>(view =>
        {
            // Takes the first such row of the table; without one, First throws and the sample
            // fails.
            var item = TableManager.Instance.Rows<TableItem>().First(static row => row.IsViewProbBtn);
            view.SetData(eDefineMetaType.Item, item.ID, item.ItemDescriptionTID);
            view.OpenPopup();
        });
    }
}
