/*
 * Ties a reward kind and an arena tier to a mail and a package.
 */
namespace Shared.StaticData.Infos;

/// <summary>One reward of a tier.</summary>
public sealed class TableArenaReward : StaticInfoBase
{
    public eDefineArenaRewardType ArenaRewardType { get; set; }
    /// <summary>
    /// The enum value serves as the tier's row id.
    /// </summary>
    [RowRef(typeof(TableArenaTier))] public eDefineArenaTier ArenaTier { get; set; }
    [RowRef(typeof(TableMail))] public long MailDataID { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
}
