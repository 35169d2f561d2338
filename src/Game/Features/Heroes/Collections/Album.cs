/*
 * Answers what the album screens ask: who is in an album, how far each one is and whether
 * something can be claimed. It keeps no state and reads the player's data and the tables at each
 * call. Reached is the base for IsOwned and StateOf, while the two IsClaimable methods rely on the
 * player data's red dot check instead.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Collections;

/// <summary>How far the player is with a step of an album.</summary>
internal enum StepState
{
    Ahead,
    Claimable,
    Claimed,
}

/// <summary>What the screens of the albums ask about heroes and pets.</summary>
internal static class Album
{
    /// <summary>
    /// IsClaimable checks just these, so a condition missing here would never count as claimable.
    /// </summary>
    public static readonly eDefineCollectionCondition[] Conditions =
        [eDefineCollectionCondition.CollectionCondition_Level, eDefineCollectionCondition.CollectionCondition_Grade];

    private static DataManager Player => DataManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    /// <summary>The level or grade of a hero or pet; none for one whom the player doesn't have.</summary>
    public static long? Reached(TableCollection album, long targetID, eDefineCollectionCondition condition)
    {
        // Whatever isn't the level is read as the grade, so a third condition would need a case of
        // its own.
        var isLevel = condition == eDefineCollectionCondition.CollectionCondition_Level;
        return album.DefineCollectionType switch
        {
            eDefineCollectionType.Collection_Hero when Player.FindHeroData(targetID) is { } hero => isLevel ? hero.Level : hero.Grade,
            eDefineCollectionType.Collection_Pet when Player.PetDictionary.GetValueOrDefault(targetID) is { } pet => isLevel ? pet.Level : pet.Grade,
            _ => null,
        };
    }

    /// <summary>
    /// Either condition would do, since Reached is null only when the hero or pet isn't found.
    /// </summary>
    public static bool IsOwned(TableCollection album, long targetID) =>
        Reached(album, targetID, eDefineCollectionCondition.CollectionCondition_Level) is not null;

    /// <summary>
    /// The order matters, because a claimed step is also a reached one. For a step at level 20 and
    /// a hero at 25, a recorded value of 20 gives Claimed, and 10 or no record gives Claimable; at
    /// level 15 with 10 recorded it is Ahead. One whom the player doesn't have is Ahead whatever is
    /// recorded.
    /// </summary>
    public static StepState StateOf(TableCollection album, TableCollectionData step) =>
        Reached(album, step.TargetID, step.DefineCollectionCondition) is not { } reached ? StepState.Ahead
        : Player.GetCollectionData(step.TargetID, step.DefineCollectionCondition)?.ConditionValue >= step.ConditionValue ? StepState.Claimed
        : reached >= step.ConditionValue ? StepState.Claimable
        : StepState.Ahead;

    /// <summary>Whether a hero or pet has something to claim.</summary>
    public static bool IsClaimable(long albumID, long targetID) =>
        Array.Exists(Conditions, condition => Player.CheckCollectionDataRedDotState(albumID, targetID, condition));

    public static bool IsClaimable(long albumID) => Targets(albumID).Exists(target => IsClaimable(albumID, target));

    /// <summary>
    /// An unknown album gives an empty list rather than null, so callers can search it directly.
    /// </summary>
    public static List<long> Targets(long albumID) => Tables.Group<CollectionDataDataGroup>()?.GetTargetList(albumID) ?? [];

    public static List<TableCollectionData> Steps(long albumID) => Tables.Group<CollectionDataDataGroup>()?.GetDataList(albumID) ?? [];

    /// <summary>
    /// Every type but pets is looked up among the characters.
    /// </summary>
    public static string NameOf(TableCollection album, long targetID) => Texts.Find((album.DefineCollectionType == eDefineCollectionType.Collection_Pet
        ? Tables.Get<TablePet>(targetID)?.PetName
        : Tables.Get<TableCharacter>(targetID)?.NameTID) ?? "");
}
