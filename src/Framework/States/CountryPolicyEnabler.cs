namespace Honeymoor.Framework;

/// <summary>Shows those objects that the law of the player's country asks for.</summary>
public sealed class CountryPolicyEnabler(params (string CountryCode, SceneObject EnableTarget)[] elements) : Component
{
    /// <summary>Opens what Japan's law wants sellers to tell.</summary>
    public void OnClickShowJapanPolicyView()
    {
        if (Runtime.Services.Find<BuildSettings>() is { HelpUrl: { Length: > 0 } help })
            Runtime.Services.Find<IServiceBridge>()?.ShowWebView(help + "/terms/legal_policies_ja");
    }

    protected override void OnEnabled()
    {
        var country = Runtime.Services.Find<IServiceBridge>()?.JoinedCountryCode;
        foreach (var (code, target) in elements) target.SetActive(string.Equals(code, country, StringComparison.OrdinalIgnoreCase));
    }
}
