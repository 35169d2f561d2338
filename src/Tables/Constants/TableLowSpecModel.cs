namespace Shared.StaticData.Infos;

/// <summary>Devices that start with reduced effects.</summary>
public sealed class TableLowSpecModel : ISpecificInfo
{
    /// <summary>Device model names.</summary>
    public List<string> Models { get; set; } = [];
    public List<string> Graphics { get; set; } = [];
}
