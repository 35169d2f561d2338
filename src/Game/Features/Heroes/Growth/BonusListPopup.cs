/*
 * Adds up the bonuses that a derived class supplies and lists one line for each kind. ReloadData
 * rebuilds the lines from scratch, both on opening and on SetText, and CreateList sets the same
 * column of lines into the dialog.
 */
using Honeymoor.Game.Features.Heroes.Power;

namespace Honeymoor.Game.Features.Heroes.Growth;

/// <summary>What many small bonuses add together.</summary>
public abstract class BonusListPopup : BasePopup
{
    private readonly Column _lines = new() { Gap = 12f };
    private readonly EmptyState _empty = new();

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        // The loop runs over a copy, as destroying a line may change Children.
        foreach (var line in _lines.Children.ToArray()) line.Destroy();
        // Type and LinkedID must both match: amounts 2 and 3 under one key become a single line of
        // 5.
        foreach (var bonus in Bonuses.GroupBy(static bonus => (bonus.Type, bonus.LinkedID), static bonus => bonus.Amount))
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

    /// <summary>Equal ones are added up.</summary>
    private protected abstract IEnumerable<GrowthBonus> Bonuses { get; }

    /// <param name="adviceTID">How the first bonus is earned.</param>
    protected Control CreateList(string missingTID, string adviceTID)
    {
        Localized(missingTID, _empty.Missing);
        Localized(adviceTID, _empty.Advice);
        return Wire(new Dialog { Content = [Description(), new ScrollView("Stats") { Grow = 1f, Content = _lines }, _empty] });
    }
}
