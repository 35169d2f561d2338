using Honeymoor.Game.Field.Hud;

namespace Honeymoor.Game.Features.Heroes.Party;

/// <summary>Lets the heroes of the party grow without leaving the fight: the party in a row, and below it one of them.</summary>
public sealed class PartyPopup : BasePopup
{
    private readonly PartyPanel _cells = new() { IsForGrowth = true };
    private readonly PartyInfoPanel _infoPanel = new();

    public PartyPopup()
    {
        nameTID = "UI_Party_Title";
    }

    public void ShowHero(HeroData hero)
    {
        _infoPanel.Object.SetActive(true);
        _infoPanel.SetData(hero);
    }

    public override void OpenPopup()
    {
        if (IsActive) return;
        base.OpenPopup();
        _infoPanel.Object.SetActive(false);
        _cells.ReloadData();
    }

    protected override Control CreateLayout()
    {
        var info = _infoPanel.AsControl();
        info.SetActive(false);
        return Wire(new Dialog { SheetWidth = 1032f, Content = [_cells.AsControl(), info] });
    }
}
