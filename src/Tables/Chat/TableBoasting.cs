namespace Shared.StaticData.Infos;

/// <summary>One boast message.</summary>
public sealed class TableBoasting : StaticInfoBase
{
    /// <summary>Package whose gain the message announces.</summary>
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
    public short BoastingContents { get; set; }

    /// <summary>Format text of the message; {0} is replaced by the name of the player the chat message names.</summary>
    [TextId] public string BoastingDescription { get; set; } = "";
}
