/*
 * Registers the three album popups with the hub and ties the events that open them. Every way to
 * an album's page goes through Show, which opens the page and then gives it the album.
 */
using Honeymoor.Game.Hud;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Collections;

/// <summary>The albums of heroes and pets.</summary>
internal static class CollectionScreens
{
    public static void Join(HudWidget hud)
    {
        var hub = hud.Hub;
        hub.Add(HudPopup.CollectionPopup, () =>
        {
            var list = new CollectionPopup();
            // What was claimed on an album's page changes the order of the albums, but not under the player's eyes.
            hub.Get(HudPopup.CollectionInformationPopup).OnClosed += list.ReloadData;
            return list;
        });
        hub.Add(HudPopup.CollectionInformationPopup, static () => new CollectionInformationPopup());
        hub.Add(HudPopup.CollectionEntireStatPopup, static () => new CollectionEntireStatPopup());

        hud.On(GameEvents.ShowCollectionInformation, id => Show(hub, id));
        hud.On(EventType.ShowCollectionEntireStat, _ => hub.OpenUnlessOpen<CollectionEntireStatPopup>(HudPopup.CollectionEntireStatPopup));
        hud.On(GameEvents.OpenCollectionDirectly, target =>
        {
            var steps = TableManager.Instance.Group<CollectionDataDataGroup>();
            // Takes the first album that holds the target. Without the group the comparison is
            // null == true, so no album matches and nothing opens.
            var album = TableManager.Instance.Rows<TableCollection>().FirstOrDefault(row => steps?.GetTargetList(row.ID).Contains(target) == true);
            if (album is null) return;
            // The list has to be open beneath the page, so the page waits for the opened callback
            // if it isn't yet.
            if (hub.IsPopupEnabled(HudPopup.CollectionPopup)) ShowTarget();
            else hub.OpenPopup(HudPopup.CollectionPopup, opened: ShowTarget);

            // MoveTo comes last because SetData inside Show picks a target of its own.
            void ShowTarget() => Show(hub, album.ID).MoveTo(target);
        });
    }

    private static CollectionInformationPopup Show(PopupHub hub, long collectionID)
    {
        var page = hub.Get<CollectionInformationPopup>(HudPopup.CollectionInformationPopup);
        // Opening comes before SetData, so the page has settled its tab when the album's steps are
        // loaded.
        page.OpenPopup();
        page.SetData(collectionID);
        return page;
    }
}
