namespace Shared.StaticData.Infos;

/// <summary>The world assigned to a device language.</summary>
public sealed class TableWorldList : StaticInfoBase
{
    /// <summary>The device's system-language code that the row serves, in the platform's numbering.</summary>
    public short LanguageID { get; set; }
    public short SeverListNumber { get; set; }
    public int MaxAccountValue { get; set; }
}
