namespace Korvath.Service;

/// <summary>How an iOS build is signed for messages. It comes with the game, and only the build reads it.</summary>
public sealed class PushConfigurationDataObject
{
    public const string ASSET_NAME = "KorvathPushConfiguration";

    private const string OlderAssetName = "PushConfiguration";

    public static PushConfigurationDataObject? NullableInstance => Load();

    public bool IosUsePushNotification { get; set; } = true;

    /// <summary>The same switch by its later name.</summary>
    public bool IosUsePushExtension
    {
        get => IosUsePushNotification;
        set => IosUsePushNotification = value;
    }

    public string IosPushExtensionCodeSignIdentity { get; set; } = "iPhone Distibution";

    public string IosPushExtensionProvisioningProfileSpecifier { get; set; } = "";

    public string IosPushExtensionDevelopmentTeam { get; set; } = "";

    public bool IosPushExtensionEnableBitcode { get; set; } = true;

    public static PushConfigurationDataObject? Load() => DataObjectUtility.Load<PushConfigurationDataObject>(ASSET_NAME, OlderAssetName);

    public static bool Unload(PushConfigurationDataObject asset) => DataObjectUtility.Unload(asset);

    public bool Save() => DataObjectUtility.Save(this);
}
