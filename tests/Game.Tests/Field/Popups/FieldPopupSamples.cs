using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Tests.Features.Economy.Rewards;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Field.Popups;

public sealed class ConnectionPopupSample : ScreenSample<ConnectionPopup>
{
    protected override void Show(TestGame game, ConnectionPopup view)
    {
        SamplePlayer.Enter();
        view.SetData(new TimeSpan(7, 34, 0), SampleRewards.Packet(items: 22));
        view.OpenPopup();
    }
}
