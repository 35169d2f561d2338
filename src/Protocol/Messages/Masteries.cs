/*
 * Carries mastery presets, the choice of a preset per kind of content, and the unlocking and
 * resetting of masteries. Several requests and answers derive from one another because they hold
 * the same data.
 */
namespace Common;

/// <summary>One preset of masteries.</summary>
public sealed partial class MasteryDataPacket : IMessage
{
    /// <summary>The number of the preset.</summary>
    public long Type { get; set; }

    public string Name { get; set; } = "";
    public List<(long Level, long TID)> Members { get; set; } = [];
}

public partial class AnsMasterys : IMessage
{
    public long Level { get; set; }
    public long SelectedType { get; set; }
    public List<MasteryDataPacket> Masterys { get; set; } = [];
}

/// <summary>
/// Sends back the same level, selection and presets that AnsMasterys delivers. A type test for
/// AnsMasterys matches this request as well.
/// </summary>
public sealed class ReqSaveMastery : AnsMasterys;

public sealed class AnsSaveMastery : AnsMasterys;

public partial class AnsMasteryPresets : IMessage
{
    public List<(eContentsType Content, long Preset)> Presets { get; set; } = [];
}

/// <summary>
/// Request and answer both inherit the Presets list of AnsMasteryPresets, so a change there reaches
/// three messages.
/// </summary>
public class ReqSelectMasteryPreset : AnsMasteryPresets;

public sealed class AnsSelectMasteryPreset : ReqSelectMasteryPreset;

public partial class ReqUnLimitMastery : IMessage
{
    public long Level { get; set; }
}

public sealed class AnsUnLimitMastery : ReqUnLimitMastery;

public sealed class AnsTraitMastery : TIDListPacket;

public sealed class ReqUnLimitTraitMastery : TIDPacket;

public sealed class AnsUnLimitTraitMastery : TIDPacket;

public sealed class ReqResetTraitMastery : EmptyPacket;

public sealed partial class AnsResetTraitMastery : IMessage
{
    /// <summary>How many tokens came back.</summary>
    public long Token { get; set; }
}
