/*
 * Follows the successor ids of skills, projectiles, quests and maps, starting once from each row,
 * and reports the rows that lie on a loop.
 */
namespace Shared.StaticData.Rules;

/// <summary>Chains of rows that name their successor come to an end.</summary>
public sealed class ChainRule : IContentRule
{
    public IEnumerable<ContentFault> Check(ContentScope content) =>
    [
        .. Endless<TableSkill>(content, nameof(TableSkill.LinkSkill), skill => skill.LinkSkill),
        .. Endless<TableProjectile>(content, nameof(TableProjectile.HitProjectileID), projectile => projectile.HitProjectileID),
        // A repeated mission follows itself.
        .. Endless<TableQuest>(content, nameof(TableQuest.NextQuestID), quest => quest.NextQuestID == quest.ID ? 0 : quest.NextQuestID),
        .. Endless<TableMap>(content, nameof(TableMap.NextMapLink), map => map.NextMapLink),
    ];

    private static IEnumerable<ContentFault> Endless<T>(ContentScope content, string field, Func<T, long> next) where T : StaticInfoBase
    {
        foreach (var row in content.Rows<T>())
        {
            var passed = new HashSet<long>();
            // A successor id that leads to no row ends the walk without a fault.
            for (var step = row; step is not null; step = content.Tables.Get<T>(next(step)))
            {
                if (passed.Add(step.ID)) continue;
                // Only members of the loop are reported. With 1 to 2, 2 to 3 and 3 to 2, the walk
                // from 1 stops at 2 silently, while those from 2 and 3 each report their own row.
                if (step == row) yield return ContentFault.In(row, field, "the chain comes back to this row");
                break;
            }
        }
    }
}
