using System.Text.Json.Serialization;

namespace Shared.Model;

/// <summary>A line-up as the game's logs describe it; the members are named after the keys of its JSON text.</summary>
public sealed class DeckInfo
{
    public List<Formation> Heroes { get; set; } = [];

    public List<StatusDelta> StatusDeltas { get; set; } = [];

    public List<Mechanism> Mechanism { get; set; } = [];

    public void Reset()
    {
        Heroes.Clear();
        StatusDeltas.Clear();
        Mechanism.Clear();
    }
}

/// <summary>One hero of a line-up.</summary>
public sealed class Formation
{
    [JsonPropertyName("HeroTID")]
    public long TID { get; set; }

    public short Slot { get; set; }

    public int Level { get; set; } = 1;

    public short Grade { get; set; }

    public long RuneTID { get; set; }

    public long CostumeTID { get; set; }

    public List<StatusDelta> StatusDeltas { get; set; } = [];
}

public sealed class StatusDelta
{
    [JsonPropertyName("StatusDeltaTID")]
    public long TID { get; set; }

    public float Value { get; set; }
}

public sealed class Mechanism
{
    public long TID { get; set; }
}
