using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

public sealed partial class UIManager
{
    /// <summary>The price that automatic summons go on with; none when there are none. It passes from one view of the results to the other.</summary>
    public TableGachaPrice? AutoSummongData { get; set; }
}
