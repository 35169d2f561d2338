namespace Honeymoor.Framework;

/// <summary>Places of the managers within a frame; whatever isn't named here runs at 0.</summary>
public static class ManagerOrder
{
    /// <summary>Messages of the server come first, so that the whole frame sees their outcome.</summary>
    public const int Global = -100;

    public const int Simulation = -90;
    public const int Character = -80;
    public const int Data = -70;

    public const int LateGlobal = -100;
    public const int LateDrops = 10;
    public const int LateCamera = 20;
    public const int LateMapLoad = 30;
    public const int LateQuests = 40;

    /// <summary>Saving comes last: it stores what all others did in this frame.</summary>
    public const int LateData = 100;
}
