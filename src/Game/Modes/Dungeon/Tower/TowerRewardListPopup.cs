/*
 * Wraps the scroller with the tower's floors in a full-screen page and passes reloads on to it.
 */
namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>All of the tower, with what each floor brings.</summary>
public sealed class TowerRewardListPopup : BasePopup
{
    private readonly TowerRewardListScroller _scroller = new();

    public TowerRewardListPopup()
    {
        nameTID = "UI_Tower_Rewards";
        IsFullScreen = true;
    }

    public override void OpenPopup()
    {
        if (IsActive) return;
        base.OpenPopup();
        // Comes after the base call, because ReloadData returns at once while the popup isn't
        // active.
        ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        base.ReloadData();
        _scroller.ReloadData();
    }

    protected override Control CreateLayout()
    {
        // The negative margins let the list reach 24 beyond the page's content on three sides.
        var list = _scroller.AsControl();
        (list.Grow, list.Margin) = (1f, new Edges(-24f, 0f, -24f, -24f));
        return Wire(new Page { Backdrop = new Painting("tower-sky") { Anchor = Anchor.Bottom, GoesOn = true }, Content = [list] });
    }
}
