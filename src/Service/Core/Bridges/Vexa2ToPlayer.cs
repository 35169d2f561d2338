/*
 * Copies the location held by vexa2 into the player record whenever OnUpdateEvent is raised
 * between Initialize and Reset. Initialize unsubscribes first, so calling it twice still leaves
 * one handler.
 */
namespace Korvath.Service.Internal;

/// <summary>Tells the player record where the player is, as the server sees it.</summary>
public sealed class Vexa2ToPlayer(IVexa2Extension vexa2, IVexa2Event vexa2Event, IPlayerSetter player) : IInitialize, IReset
{
    public void Initialize()
    {
        Reset();
        vexa2Event.OnUpdateEvent += UpdateVexa2;
    }

    public void Reset() => vexa2Event.OnUpdateEvent -= UpdateVexa2;

    private void UpdateVexa2(IVexa2 sender)
    {
        vexa2.TryGetLocationData(out var location);
        player.SetClientIp(location.ClientIp);
        player.SetCountryCode(location.Geolocation);
        player.SetCountryName(location.GeoIp.CountryName);
        player.SetIsoCountry(location.GeoIp.IsoCountry);
        player.SetCityName(location.GeoIp.CityName);
        player.SetIsoCity(location.GeoIp.IsoCity);
        // Comes after all six setters, so the refresh finds the whole location and not a mixture
        // of old and new.
        player.Refresh();
    }
}
