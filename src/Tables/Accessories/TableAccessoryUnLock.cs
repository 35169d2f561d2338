namespace Shared.StaticData.Infos;

/// <summary>When a slot type opens for heroes of a tier.</summary>
public sealed class TableAccessoryUnLock : StaticInfoBase
{
    public eDefineTier HeroTier { get; set; }
    public eDefineAccessoryType AccessoryType { get; set; }

    /// <summary>The hero grade from which the slot opens.</summary>
    public int HeroGrade { get; set; }
}
