namespace Korvath.Service;

/// <summary>Data that came with the game and is found by path: one JSON file for each.</summary>
internal static class ServiceResources
{
    private const string Folder = "service/";

    public static void Register(Assets assets)
    {
        string? Find(string path) => assets.Files.Find($"{Folder}{path}.json");
        assets.RegisterFolder<byte[]>(Folder, path => Find(path) is not null, path => File.ReadAllBytes(Find(path)!));
    }

    /// <summary>
    /// Reads on other threads once what every start reads. The first look at a kind of data takes its time, which the frame
    /// doesn't have.
    /// </summary>
    /// <returns>Ends when the service can be made; the answers of its servers may take a little longer.</returns>
    public static Task ReadAhead(Assets assets)
    {
        var isReady = Task.WhenAll(
            Task.Run(() => Read<ConfigurationDataObject>("KorvathConfiguration")),
            Task.Run(() => Read<EmailAuthConfigurationDataObject>("KorvathEmailAuthConfiguration")),
            Task.Run(() => Read<LocalizationLanguageTable>(LocalizationLanguageTable.Path)),
            Task.Run(() => Read<LocalizationStringTableData>("Localization/en/Localization")),
            Task.Run(() => Read<ThemeAsset>("Theme/Light")));
        _ = Task.Run(static () =>
        {
            Look<Vexa2Response>("""{"errorCode":0,"resultData":{"geoIp":{},"constants":{"a":"a"}}}""");
            Look<Vexa2LocationData>("{}");
            Look<PromotionResponse>("""{"errorCode":0,"promotion":{"webviews":[]}}""");
        });
        _ = Task.Run(static () =>
        {
            const string answer = """
                {"errorCode":0,"resultData":{"accessToken":"a","playerInfo":{"player":{"playerId":"a","status":0},"idpInfo":[{"idp":"a","key":"a"}]}}}
                """;
            Look<SignInResponse>(answer);
            Look<SignUpResponse>(answer);
            JWT.TryGetJWT("e30.e30.", out _);
        });
        _ = Task.Run(static () =>
        {
            Look<TermsOfServiceServerGetTermsResponse>("""{"resultCode":0}""");
            Look<TermsOfServiceServerGetAgreementsResponse>("""{"resultCode":0}""");
            Look<GetWithdrawStatusResponse>("""{"errorCode":0,"resultData":{"playerStatus":0}}""");
        });
        return isReady;

        void Read<T>(string path)
        {
            if (assets.Files.Find($"{Folder}{path}.json") is { } file) JsonComplex.TryGetFromBytearray(File.ReadAllBytes(file), out T? _);
        }

        static void Look<T>(string text) => JsonComplex.TryGetFromText(text, out T? _);
    }

    /// <summary>Reads the data of a path; none when there is none, or when it can't be read, which is an error of the content.</summary>
    public static T? Load<T>(string path) where T : class
    {
        var runtime = ServiceHost.Current.Runtime;
        var assets = runtime.Services.Get<Assets>();
        if (!assets.Knows<byte[]>(Folder + path)) return null;
        var file = assets.Load<byte[]>(Folder + path);
        var isRead = JsonComplex.TryGetFromBytearray(file.Result, out T? data);
        file.Release();
        if (!isRead) runtime.Log.Error($"The service's data \"{path}\" can't be read.");
        return data;
    }
}
