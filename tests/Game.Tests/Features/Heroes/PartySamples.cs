using Honeymoor.Game.Features.Heroes.Party;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Heroes;

public sealed class PartySamples : ScreenSamples
{
    public PartySamples() : base(GrownHeroes.Enter)
    {
        Add<PartyDetailPopup>(view =>
        {
            view.SetData(TableManager.Instance.Get<TableCharacter>(GrownHeroes.Odo), 42, 6);
            view.OpenPopup();
        });
        Add<PartyPopup>(view =>
        {
            view.OpenPopup();
            view.ShowHero(DataManager.Instance.FindHeroData(GrownHeroes.Odo)!);
        });
        Add(canvas =>
        {
            var view = new PartyInfoPanel();
            canvas.Add(new Engine.Ui.Plate("sheet") { Width = 1032f, Padding = 40f, Anchor = Engine.Ui.Anchor.Center, Children = [view.AsControl()] });
            return view;
        }, view => view.SetData(DataManager.Instance.FindHeroData(GrownHeroes.Odo)!));
    }
}
