namespace Shared.StaticData.Infos;

/// <summary>Devices that start with reduced effects.</summary>
public sealed class TableLowSpecModel : ISpecificInfo
{
    public List<string> Models { get; set; } = [];
    public List<string> Graphics { get; set; } = [];
}
