namespace Honeymoor.Engine.Ui.Kit;

/// <summary>What a notice means to the player.</summary>
public enum NoticeKind
{
    /// <summary>Green: it was done.</summary>
    Done,

    /// <summary>Berry: it went wrong, or something is missing.</summary>
    Warning,

    /// <summary>Plum: good to know.</summary>
    Calm,
}
