namespace Honeymoor.Framework;

/// <summary>The hub of the interface: what all screens share.</summary>
public sealed partial class UIManager : PersistentManager<UIManager>
{
    /// <summary>An attendance reward has arrived and wants to be shown.</summary>
    public bool CheckAttendance { get; set; }

    /// <summary>A hero is being looked at: lists of heroes keep their order meanwhile.</summary>
    public bool HeroListUpdateLock { get; set; }

    /// <summary>Writes the ids of the sounds of buttons and popups into the log.</summary>
    public bool IsDebugSound { get; set; }
}
