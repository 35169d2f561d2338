/*
 * Registers the screens for relics, accessories and collections as samples. GrownRelics.Enter
 * builds on the player of GrownHeroes and adds relics, ancient relics, goods, accessories and a
 * collection to the shared DataManager; the base class receives it as the way to set the player
 * up. The steps after it mostly open a popup and hand it data, before or after opening depending
 * on the popup. Some of that data repeats ids and levels from Enter, so the two have to be changed
 * together.
 */
using Honeymoor.Game.Features.Heroes.Accessories;
using Honeymoor.Game.Features.Heroes.Collections;
using Honeymoor.Game.Features.Heroes.Relics;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Heroes;

/// <summary>A player who has dug for weeks, dresses heroes up and keeps albums.</summary>
internal static class GrownRelics
{
    public const long Mug = 6001;
    public const long Monocle = 6024;

    public static void Enter()
    {
        GrownHeroes.Enter();
        var player = DataManager.Instance;
        long[] relics = [6001, 6002, 6003, 6004, 6011, 6012, 6013, 6021, 6022, Monocle];
        foreach (var (i, id) in relics.Index())
            player.UpdateRelicData(new RelicDataPacket { GroupID = id, Level = i == 0 ? 20 : 17 - i, Stack = i % 3 * 12 + 2 });
        foreach (var (i, id) in new long[] { 6101, 6106, 6102, 6105 }.Index())
            player.UpdateRelicData(new AncientRelicDataPacket { TID = id, Level = i == 0 ? 30 : 22 - 6 * i, IsFix = i < 2 });
        player.BrevansData.RelicPickUpLevel = 2;
        foreach (var (goods, amount) in new[]
        {
            (eDefineGoods.RelicPiece, 3412L), (eDefineGoods.AncientRelicPiece, 1640), (eDefineGoods.AncientClues, 640), (eDefineGoods.Ruby, 5000),
            (eDefineGoods.AccessoryPiece, 860),
        }) player.BrevansData.SetGoods(goods, amount);
        // Odo wears accessories in two places and has 0 in the other two, so the accessory popup
        // shows both filled and empty ones.
        player.SetAccessories([(GrownHeroes.Odo, 9104, 9208, 0, 0)]);
        player.SetCollectionData(17010);
    }
}

public sealed class RelicScreenSamples : ScreenSamples
{
    public RelicScreenSamples() : base(GrownRelics.Enter)
    {
        Add<RelicPopup>(static view => view.OpenPopup());
        Add<RelicLevelUpResultPopup>(view =>
        {
            view.SetData([
                new RelicLevelUpData(GrownRelics.Monocle, 8) { TryCount = 5, SuccessCount = 3 }, new RelicLevelUpData(6012, 12) { TryCount = 2 },
            ]);
            view.OpenPopup();
        });
        // Here the data alone is enough; the other popups of this class get an OpenPopup call as
        // well.
        Add<RelicDecompositionPopup>(static view => view.SetInformation((GrownRelics.Mug, 345)));
        Add<RelicSummonGradePopup>(view =>
        {
            view.SetData(2, 3);
            view.OpenPopup();
        });
        Add<RelicProbabilityPopup>(view =>
        {
            view.OpenPopup();
            view.SetData(eDefineRelicType.Relic, 2);
        });
        Add<AncientRelicRewardPopup>(view =>
        {
            view.SetReward(eDefineMetaType.AncientRelic, 6103, 1);
            view.OpenPopup();
        });
        Add<RelicAncientResetPopup>(static view => view.OpenPopup());
        Add<AccessoryPopup>(view =>
        {
            view.OpenPopup();
            view.SetData(GrownHeroes.Odo);
        });
        Add<AccessoryUpgradeResultPopup>(view =>
        {
            view.OpenPopup();
            // The last argument is derived from the id and gives 106, 210 and 301, so the three
            // rows differ. Get must find each id, as the result is taken as not null.
            view.SetData([.. new long[] { 9106, 9210, 9301 }.Select(static id => new AccessoryStep(null, TableManager.Instance.Get<TableAccessory>(id)!, id - 9000))]);
        });
        Add<CollectionPopup>(static view => view.OpenPopup());
        Add<CollectionInformationPopup>(view =>
        {
            view.OpenPopup();
            view.SetData(301);
        });
        Add<CollectionEntireStatPopup>(static view => view.OpenPopup());
    }
}
