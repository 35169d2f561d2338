/*
 * Builds the album tables from the "albums" sheet, where each row is one step: a target, a
 * condition and its reward. Import groups the steps by album and adds one collection row, one
 * banner image for each distinct member, and one data row for each step, made by Step. Portraits
 * come from the "heroes" and "pets" sheets, so every target must be listed in one of them.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The albums: one for each band of heroes and one for the pets.</summary>
public static class Albums
{
    /// <summary>The members stand side by side on the banner, in points from its middle.</summary>
    private const float BannerWidth = 920;
    private const float BannerStep = 150;

    public static void Import(DesignFolder design, GameContent content)
    {
        // Heroes and pets share one dictionary, so an id found in both sheets makes ToDictionary
        // throw.
        var figures = new[] { "heroes", "pets" }
            .SelectMany(sheet => design.Sheet(sheet))
            .ToDictionary(member => member.ID, member => member["Figure"]);
        var pets = design.Sheet("pets").Select(pet => pet.ID).ToHashSet();
        foreach (var album in design.Sheet("albums").GroupBy(step => step.Long("Album")))
        {
            // A member appears once for each of its steps; Distinct keeps the order of first
            // appearance, which becomes the order on the banner.
            var members = album.Select(step => step.Long("Target")).Distinct().ToList();
            // The first member alone decides between pet and hero album, and the first step alone
            // supplies the name.
            content.Add(new TableCollection
            {
                ID = album.Key,
                DefineCollectionType = pets.Contains(members[0]) ? eDefineCollectionType.Collection_Pet : eDefineCollectionType.Collection_Hero,
                Order = (int)album.Key,
                CollectionName = content.Texts.Add("Album", "Name", album.Key, album.First()["AlbumName"]),
            });
            // Many members stand closer, and are smaller.
            var step = Math.Min(BannerStep, BannerWidth / members.Count);
            // Three members keep the full step of 150 and stand at -150, 0 and 150. Eight get 920
            // / 8 = 115, scale 0.77, and run from -402.5 to 402.5. The ids leave room for 99
            // members an album.
            content.AddAll(members.Select((member, index) => new TableCollectionImage
            {
                ID = album.Key * 100 + index + 1,
                CollectionID = album.Key,
                Portrait = AssetKey.Portrait(figures[member]),
                Order = index + 1,
                PositionX = step * (index - (members.Count - 1) / 2f),
                Scale = MathF.Round(step / BannerStep, 2),
                TargetID = member,
            }));
            content.AddAll(album.Select(step => Step(step, content)));
        }
    }

    private static TableCollectionData Step(SheetRow step, GameContent content)
    {
        // Any condition other than "level" is treated as a grade. The condition is also the key of
        // its text, so all level steps share one id, which Add accepts because the words are
        // equal.
        var isLevel = step["Condition"] == "level";
        return new TableCollectionData
        {
            ID = step.ID,
            CollectionID = step.Long("Album"),
            TargetID = step.Long("Target"),
            DefineCollectionCondition = isLevel
                ? eDefineCollectionCondition.CollectionCondition_Level
                : eDefineCollectionCondition.CollectionCondition_Grade,
            ConditionValue = step.Int("Value"),
            PackageID = content.Packages.Of(step["Reward"]),
            DefineStateType = eDefineStateType.StatusDelta,
            LinkedID = step.Long("LinkedID"),
            Value = step.Float("Bonus"),
            ConditionDesc = content.Texts.Add("Album", "Condition", step["Condition"], isLevel ? "{0}: level {1}" : "{0}: grade {1}"),
            AbilityDesc = Stats.GainText(content),
        };
    }
}
