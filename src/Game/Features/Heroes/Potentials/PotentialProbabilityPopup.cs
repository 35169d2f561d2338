/*
 * Shows the tiers and their rates in a foldable list; every opening from the closed state unfolds
 * all tiers again, while a call on an open popup returns early and so keeps the player's folds.
 */
namespace Honeymoor.Game.Features.Heroes.Potentials;

/// <summary>How likely each line is. The tiers fold away.</summary>
public sealed class PotentialProbabilityPopup : BasePopup
{
    private readonly PotentialProbabilityScroller _scroller = new();

    public PotentialProbabilityPopup()
    {
        nameTID = "UI_Potential_Rates";
    }

    public override void OpenPopup()
    {
        if (IsActive) return;
        base.OpenPopup();
        _scroller.Unfold();
    }

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Height = 1240f;
        return Wire(new Dialog { Content = [list] });
    }
}
