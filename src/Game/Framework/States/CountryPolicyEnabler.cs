namespace Honeymoor.Game.Framework;

/// <summary>Shows those objects that the law of the player's country asks for.</summary>
public sealed class CountryPolicyEnabler(params (string CountryCode, SceneObject EnableTarget)[] elements) : Component
{
    protected override void OnEnabled()
    {
        var country = Runtime.Services.Find<IServiceBridge>()?.JoinedCountryCode;
        foreach (var (code, target) in elements) target.SetActive(string.Equals(code, country, StringComparison.OrdinalIgnoreCase));
    }
}
