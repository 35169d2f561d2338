/*
 * Shows the list of albums under two tabs, one per collection type. Opening the popup and changing
 * the tab both run through SetCollectionType, which marks the tab and gives the scroller its type.
 * A plain reload keeps type and scroll position.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Collections;

/// <summary>All albums, of heroes or of pets. Those with something to claim stand first.</summary>
public sealed class CollectionPopup : BasePopup
{
    private readonly TabBar _tabList = new();
    private readonly CollectionBannerScroller _scroller = new();

    public CollectionPopup()
    {
        nameTID = "UI_Hud_Collection";
        IsFullScreen = true;
        _tabList.Changed += SetCollectionType;
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        // Starts with the first tab at each opening, whichever was chosen before.
        SetCollectionType(0);
    }

    public override void ReloadData() => _scroller.ReloadData(keepPosition: true);

    protected override Control CreateLayout()
    {
        _tabList.Add(Tab("UI_Collection_Heroes", "heroes"));
        _tabList.Add(Tab("UI_Hud_Pet", "pet"));
        var list = _scroller.AsControl();
        list.Grow = 1f;
        return Wire(new Page
        {
            HelpButton = HelpLink.Button(3061),
            Content = [_tabList, list],
            Foot = [Button("UI_Collection_Total", static () => EventManager.Instance.DispatchEvent(EventType.ShowCollectionEntireStat), icon: "album")],
        });
    }

    private void SetCollectionType(int tab)
    {
        _tabList.SelectSilently(tab);
        // The types count from 1 and the tabs from 0, so tab 0 is type 1 and tab 1 is type 2. The
        // tabs have to be added in the order of the enum.
        _scroller.SetData((eDefineCollectionType)(tab + 1));
    }
}
