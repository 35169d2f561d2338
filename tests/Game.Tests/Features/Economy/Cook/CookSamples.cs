/*
 * Shows the daily cook popup with some and with all meals eaten, and the popup for its reward.
 * Both popups go by the same constant, ADRewardID_DailyCook.
 */
using Honeymoor.Game.Features.Economy.Cook;
using Honeymoor.Game.Tests.Features.Economy.Rewards;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Economy.Cook;

public sealed class CookSamples : ScreenSamples
{
    public CookSamples()
    {
        Add<DailyCookPopup>(static view => Open(view, eaten: 2));
        Add<DailyCookPopup>("all eaten", static view => Open(view, eaten: 5));
        // AutoClose is off so that the popup doesn't close by itself while it is being shown.
        Add(canvas => canvas.Place(new DailyCookRewardPopup { AutoClose = false }),
            view => view.SetData(TableManager.Instance.Constants.ADRewardID_DailyCook, SampleRewards.Packet(items: 2)));
    }

    private static void Open(DailyCookPopup view, int eaten)
    {
        HuntingPlayer.Fill(rank: 34);
        // The last meal was an hour before the samples' fixed player time.
        DataManager.Instance.SetAdvData(TableManager.Instance.Constants.ADRewardID_DailyCook, eaten, HuntingPlayer.Now.AddHours(-1));
        view.OpenPopup();
    }
}
