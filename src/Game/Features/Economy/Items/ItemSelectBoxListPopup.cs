namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>Shows what a box offers to choose from, before the player has one.</summary>
public sealed class ItemSelectBoxListPopup : BasePopup
{
    private readonly ItemSelectBoxScroller _scroller = new();

    public ItemSelectBoxListPopup()
    {
        nameTID = "UI_SelectBox_List";
    }

    public void SetData(long groupID) => _scroller.SetData(groupID);

    public override void ReloadData() => _scroller.ReloadData();

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Height = 640f;
        return Wire(new Dialog { Content = [list] });
    }
}
