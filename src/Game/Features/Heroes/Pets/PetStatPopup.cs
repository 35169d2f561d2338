using Honeymoor.Game.Features.Heroes.Power;

namespace Honeymoor.Game.Features.Heroes.Pets;

/// <summary>What all pets of the player add together.</summary>
public sealed class PetStatPopup : BasePopup
{
    private readonly Column _lines = new() { Gap = 12f };
    private readonly EmptyState _empty = new();

    public PetStatPopup()
    {
        nameTID = "UI_PetStat_Title";
        descTID = "UI_PetInfo_Stats";
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        foreach (var line in _lines.Children.ToArray()) line.Destroy();
        foreach (var bonus in GrowthBonuses.Pets().GroupBy(static bonus => (bonus.Type, bonus.LinkedID), static bonus => bonus.Amount))
        {
            var line = new StatLine();
            line.Show(new GrowthBonus(bonus.Key.Type, bonus.Key.LinkedID, bonus.Sum()));
            _lines.Add(line);
        }
        _empty.SetActive(_lines.Children.Count == 0);
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    protected override Control CreateLayout()
    {
        Localized("UI_HeroList_Empty", _empty.Missing);
        Localized("UI_PetInfo_NotOwned", _empty.Advice);
        return Wire(new Dialog { Content = [Description(), new ScrollView("Stats") { Grow = 1f, Content = _lines }, _empty] });
    }
}
