/*
 * Holds the Play Games settings: PGSIDProviderConfiguration loads them once when it is made, then
 * reads and changes them in memory, with PGSIDProviderConfigurationDataObject carrying the values.
 */
namespace Korvath.Service.Internal;

/// <inheritdoc cref="IPGSIDProviderConfiguration"/>
public sealed class PGSIDProviderConfiguration : IPGSIDProviderConfiguration
{
    private readonly PGSIDProviderConfigurationDataObject _data = PGSIDProviderConfigurationDataObject.Load();

    public string? GetClientSecret() => _data.ClientSecret;

    public bool GetUseGooglePlayGames() => _data.UseGooglePlayGames;

    /// <summary>
    /// Replaces the loaded value in memory, which GetClientSecret then returns; nothing here writes
    /// it back. Null is accepted too, and the answer is true for every input.
    /// </summary>
    public bool SetClientSecret(string? clientSecret)
    {
        _data.ClientSecret = clientSecret;
        return true;
    }

    public bool SetUseGooglePlayGames(bool useGooglePlayGames)
    {
        _data.UseGooglePlayGames = useGooglePlayGames;
        return true;
    }
}

/// <summary>The settings that came with the game.</summary>
public sealed class PGSIDProviderConfigurationDataObject
{
    public string? ClientSecret { get; set; }

    public bool UseGooglePlayGames { get; set; }

    /// <summary>Empty when none came with it.</summary>
    public static PGSIDProviderConfigurationDataObject Load() =>
        DataObjectUtility.Load<PGSIDProviderConfigurationDataObject>("KorvathPGSIDProviderConfiguration", "PGSSettings") ?? new();
}
