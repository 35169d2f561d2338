namespace Korvath.Service;

/// <summary>The names that came with the game.</summary>
public sealed class EmailAuthConfigurationDataObject
{
    public string? ClientIdWindows { get; set; }

    public string? ClientIdAndroid { get; set; }

    public string? ClientIdIos { get; set; }

    /// <summary>Empty when none came with it.</summary>
    public static EmailAuthConfigurationDataObject Load() =>
        DataObjectUtility.Load<EmailAuthConfigurationDataObject>("KorvathEmailAuthConfiguration", "EmailAuthSettings") ?? new();
}
