namespace Shared.StaticData;

public sealed class TeamSlotOpenDataGroup : StaticDataGroup<TableTeamSlotOpen>
{
    /// <summary>How many heroes may fight together on the field by the best rank.</summary>
    public int GetCapacity(long rank) => Rows.Where(row => row.UnLockFieldRank <= rank).Select(static row => row.TeamCapacity).DefaultIfEmpty().Max();
}
