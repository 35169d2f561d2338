using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>The summons of one very good coat: which are open, and what was drawn from them.</summary>
internal static class CostumeSummons
{
    /// <summary>What was drawn from the summons that are open.</summary>
    public static AnsGachaCostumeRewarded List(Turn turn)
    {
        var answer = new AnsGachaCostumeRewarded();
        foreach (var summon in turn.World.Rows<TableGachaCostume>().Where(summon => summon.IsOpen(turn.Now)))
            answer.Packages.Add(summon.ID, [.. Find(turn, summon).Packages]);
        return answer;
    }

    /// <summary>A summon that comes round again begins anew.</summary>
    public static CostumeDraws Find(Turn turn, TableGachaCostume summon) =>
        turn.Player.CostumeDraws.Find(summon.ID) is { } draws && draws.Start == summon.StartDay ? draws : new CostumeDraws(summon.ID, summon.StartDay, []);

    /// <summary>Nothing comes twice, and a costume that the player owns already counts as drawn.</summary>
    public static bool IsDrawn(Turn turn, CostumeDraws draws, long packageID) => draws.Packages.Contains(packageID)
        || turn.Rewards.Read(packageID).Any(reward => reward.Type == eDefineMetaType.CharacterCostume && turn.Player.Costumes.Find(reward.ID) is not null);
}
