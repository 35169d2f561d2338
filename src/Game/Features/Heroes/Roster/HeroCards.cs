using Honeymoor.Game.Features.Heroes.Power;
using Shared.Extensions;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Roster;

/// <summary>How heroes appear wherever they are shown.</summary>
public static class HeroCards
{
    /// <summary>Fills a card. A hero whom the player doesn't have, of level 0, is a dark shape with a name.</summary>
    public static void Show(this HeroCard card, HeroData hero)
    {
        if (hero.CharacterTable is not { } row) return;
        (card.FigureId, card.Skin) = FigureOf(hero, row);
        card.Tier = row.Tier + 1;
        card.Role = KeywordIcon(row.Keyword_CombatStyle);
        card.Title = Texts.Find(row.NameTID);
        card.IsUnknown = hero.Level == 0;
        card.Level = Texts.Format("UI_Common_Text_1", hero.Level);
        card.Stars = hero.Grade;
        card.Copies = hero.Level > 0 && GradeRow(hero) is { HeroCost: > 0 } next ? $"{hero.Stack}/{next.HeroCost}" : "";
        card.HasAllCopies = GradeRow(hero) is { HeroCost: var cost } && hero.Stack >= cost;
        card.Power = CharacterStatTypeHelper.GetPower(hero, eDefinePresetType.None).ToPrettyString2();
    }

    /// <summary>Shows the page of the hero after or before another one; the list is a ring.</summary>
    internal static void ShowNeighbour(this IReadOnlyList<HeroData> heroes, long tID, int step)
    {
        for (var i = 0; i < heroes.Count; i++)
        {
            if (heroes[i].TID != tID) continue;
            GameEvents.ShowHeroInformation.Raise(heroes[(i + step + heroes.Count) % heroes.Count]);
            return;
        }
    }

    /// <summary>The figure of a hero, in the dress that it wears.</summary>
    public static (string Id, string Skin) FigureOf(HeroData hero, TableCharacter row) =>
        GameAssets.FigureIn(row.GetIcon(TableManager.Instance.Get<TableCharacterCostume>(hero.CostumeID)));

    /// <summary>Name of the icon of a keyword; empty for one without a row.</summary>
    public static string KeywordIcon(eDefineKeyword keyword) => Path.GetFileName(TableManager.Instance.Get<TableKeyword>((long)keyword)?.KeywordIcon ?? "");

    /// <summary>Name of the icon of a stat; empty for one without a row.</summary>
    public static string StatIcon(eDefineStatType type) => Path.GetFileName(TableManager.Instance.Get<TableStat>((long)type)?.StatIcon ?? "");

    /// <summary>What the next grade of a hero costs; none for one without rows.</summary>
    internal static TableHeroGrade? GradeRow(HeroData hero) =>
        hero.CharacterTable is { } row ? TableManager.Instance.Group<HeroGradeDataGroup>()?.FindTable(row.Tier, hero.Grade) : null;
}
