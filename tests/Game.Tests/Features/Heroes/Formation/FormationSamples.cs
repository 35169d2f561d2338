using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Heroes.Formation;

public sealed class FormationPopupSample : ScreenSample<FormationPopup>
{
    protected override void Show(TestGame game, FormationPopup view)
    {
        GrownHeroes.Enter();
        view.OpenPopup();
    }
}

public sealed class FormationNamePopupSample : ScreenSample<FormationNamePopup>
{
    protected override void Show(TestGame game, FormationNamePopup view) => view.Open("Moon hunters", static _ => { });
}
