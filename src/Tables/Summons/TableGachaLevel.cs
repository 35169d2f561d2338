namespace Shared.StaticData.Infos;

/// <summary>One summon level of one summon line.</summary>
public sealed class TableGachaLevel : StaticInfoBase
{
    public eDefineGachaType DefineGachaType { get; set; }
    public int GachaLevel { get; set; }

    /// <summary>Summon count of the line at which it leaves this level; the screens show the line's count over this value.</summary>
    public long LevelUpGachaCount { get; set; }

    /// <summary>The reward for reaching the level; the server records up to which level the line's rewards were claimed.</summary>
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
}
