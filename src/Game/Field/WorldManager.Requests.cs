namespace Honeymoor.Game.Field;

/// <summary>Screens that others want to be opened once the player is back on the field. The field's HUD clears what it serves.</summary>
public sealed partial class WorldManager
{
    public bool FormationReserved { get; set; }

    /// <summary>The party was steered by hand long enough to leave its formation.</summary>
    public bool FormationGaugeCancelled { get; set; }

    public bool OpenSummonShopReserved { get; set; }

    public bool OpenHeroListReserved { get; set; }

    public bool OpenInfluenceReserved { get; set; }

    public bool OpenTraitMasteryReserved { get; set; }

    public bool OpenRelicReserved { get; set; }

    public bool OpenInvenCookReserved { get; set; }

    public bool OpenChaosRuinReserved { get; set; }
}
