using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>What heroes wear: the clothes they come in and the costumes of the wardrobe.</summary>
public static class Costumes
{
    /// <summary>The skin that every figure has; a costume's own skin is its name in small letters.</summary>
    private const string EverydaySkin = "A";

    /// <summary>A costume's id is its hero's id, then its number; the everyday clothes are number 1.</summary>
    public static long Everyday(long hero) => hero * 100 + 1;

    public static string Skin(SheetRow costume) => costume.ID == Everyday(costume.Long("Hero"))
        ? EverydaySkin
        : costume["Name"].ToLowerInvariant().Replace(' ', '-');

    public static void Import(DesignFolder design, GameContent content)
    {
        var heroes = design.Sheet("heroes").ToDictionary(hero => hero.ID);
        var effects = design.Sheet("costume-effects").ToDictionary(costume => costume.Long("Costume"));
        foreach (var costume in design.Sheet("costumes"))
        {
            var hero = heroes[costume.Long("Hero")];
            var skin = Skin(costume);
            var isEveryday = skin == EverydaySkin;
            var portrait = isEveryday ? AssetKey.Portrait(hero["Figure"]) : AssetKey.Portrait(hero["Figure"], skin);
            var figure = isEveryday ? "" : AssetKey.Figure(hero["Figure"], skin);
            content.Add(new TableCharacterCostume
            {
                ID = costume.ID,
                CharacterID = hero.ID,
                Tier = hero.Int("Tier"),
                Skin = skin,
                NameTID = content.Texts.Add("Costume", "Name", costume.ID, costume["Name"]),
                ShopProductID = Shops.SellsCostume(costume) ? costume.ID : 0,
                // What no shop sells says where it comes from.
                Limite = isEveryday || Shops.SellsCostume(costume) ? 0 : 1,
                LimiteText = isEveryday || Shops.SellsCostume(costume) ? "" : content.Texts.Add("Costume", "Source", costume.ID, costume["Price"]),
                ChangeActiveSkill = effects.TryGetValue(costume.ID, out var own) && own.Int("Skill") > 0,
                ChangeProjecttile = own is not null && own.Int("Missile") > 0,
                IconLink = portrait,
                CostumeIcon = portrait,
                CostumePartyIcon = portrait,
                FullImage = figure,
                SkeletonIllustImage = figure,
                TableData = [.. Stats.Bonuses(costume["Bonus"]).Select(bonus => new TableCharacterCostume.CostumeElement
                {
                    DescTID = Stats.NameText(bonus.StatusDelta),
                    LinkedID = bonus.StatusDelta,
                    Value = bonus.Value,
                })],
            });
        }
    }
}
