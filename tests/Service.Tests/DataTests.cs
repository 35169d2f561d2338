/*
 * Checks the SDK's data handling and the values it reports: JSON, result codes, printed text,
 * stored preferences, languages, device facts and theme values. The JSON tests share the Sample
 * record, whose attributes declare what is required and what may be null. Tests that need a
 * running service create their own TestService and set its clock, device or scene before asking.
 */
using System.Text;
using Korvath.Service.Core.Device.Internal;

namespace Honeymoor.Service.Tests;

public sealed class DataTests
{
    /// <summary>
    /// Covers the declarations that the reader and writer must obey: a required text, a list, an
    /// enum, a nested struct and an optional note.
    /// </summary>
    private record struct Sample
    {
        [JsonKey("code", IsRequired = true)]
        public string? Code { get; set; }

        [JsonKey("WebViews")]
        public List<int>? Views { get; set; }

        [JsonKey("state")]
        public AllowType State { get; set; }

        /// <summary>
        /// A null in the text is accepted for this struct, whereas a null for State makes the whole
        /// read fail.
        /// </summary>
        [JsonKey("inner", OmitsNull = true)]
        public Vexa2GeoIpData Inner { get; set; }

        [JsonKey("note", OmitsNull = true)]
        public string? Note { get; set; }

        /// <summary>
        /// Has no JsonKey, and the written text below doesn't contain it.
        /// </summary>
        public readonly bool IsSuccess => Code == "0";
    }

    /// <summary>
    /// A null in the second column means that reading must fail. Numbers and booleans become text
    /// for Code, names match in any case, and a comment may follow the object but a second object
    /// may not.
    /// </summary>
    [Theory]
    [InlineData("""{"code":"a"}""", "a")]
    [InlineData("""{"code":5,"other":[{}]} // that's all""", "5")]
    [InlineData("""{"code":true,"webviews":[1],"state":"On","inner":null,"note":null}""", "true")]
    [InlineData("""{"code":"a"} {"code":"b"}""", null)]
    [InlineData("""{"code":null}""", null)]
    [InlineData("""{"state":1}""", null)]
    [InlineData("""{"code":"a","state":null}""", null)]
    [InlineData("null", null)]
    [InlineData("{", null)]
    [InlineData("", null)]
    public void ReadsTextsByTheirDeclarations(string json, string? code)
    {
        Assert.Equal(code is not null, JsonComplex.TryGetFromJson(json, out Sample read));
        // After a failure the value must be empty too, so Code is null in those rows.
        Assert.Equal(code, read.Code);
    }

    [Fact]
    public void ReadsBodiesAsTheyCome()
    {
        // In turn: a UTF-8 mark with stray text after the object, UTF-16 with its mark, and a byte
        // that is invalid in UTF-8 inside a string.
        byte[][] bodies =
        [
            [.. Encoding.UTF8.Preamble, .. """{"code":"a"} rest"""u8],
            [.. Encoding.Unicode.Preamble, .. Encoding.Unicode.GetBytes("""{"code":"a"}""")],
            [.. """{"note":" """u8, 0xFF, .. """ ","code":"a"}"""u8],
        ];
        Assert.All(bodies, body => Assert.True(JsonComplex.TryGetFromBytearray(body, out Sample read) && read.Code == "a"));
        // Large texts are read like bodies.
        Assert.True(JsonComplex.TryGetFromJson($$"""{"code":"a","note":"{{new string('x', 85000)}}"} rest""", out Sample large));
        Assert.Equal("a", large.Code);
    }

    [Fact]
    public void WritesWhatIsDeclared()
    {
        // A null list is written, but the null note is left out by OmitsNull. The enum goes out as
        // its number, and ä stays unescaped.
        Assert.Equal(
            """{"code":"ä","WebViews":null,"state":-1,"inner":{"isoCountry":null,"isoCity":null,"cityName":null,"countryName":null}}""",
            JsonComplex.ToJson(new Sample { Code = "ä", State = AllowType.None }));
        // The default value lacks the required code, so writing throws instead of leaving a gap.
        Assert.Throws<System.Text.Json.JsonException>(() => JsonComplex.ToJson(default(Sample)));
        var result = ResultFactory.CreateResult(30050000, null, 500, "{}");
        Assert.Equal("""{"totalCode":30050000,"message":"Server error","containsDetail":true,"detailCode":500,"detailRawData":"{}"}""", result.ToJsonString(false));
        Assert.Equal(result, ResultFactory.FromJsonString(result.ToJsonString(true)));
        // Text that can't be read still gives a result, with a code of its own.
        Assert.Equal(40040000, ResultFactory.FromJsonString("no JSON").TotalCode);
    }

    /// <summary>
    /// A given message is kept. Without one the code decides, and codes such as 200 or a negative
    /// number get none.
    /// </summary>
    [Theory]
    [InlineData(0, null, "Success.")]
    [InlineData(20019010, null, "Network unavailable")]
    [InlineData(40029911, "No GameCode", "No GameCode")]
    [InlineData(200, null, null)]
    [InlineData(-10010000, null, null)]
    public void ResultsHaveTheMessageOfTheirKind(int code, string? given, string? message) =>
        Assert.Equal(message, ResultFactory.CreateResult(code, given).Message);

    [Fact]
    public void PrintsValuesForPeople()
    {
        var value = new { a = 1, b = new object[] { true, "x" }, c = new { d = (string?)null } };
        // After the replacement the expected text has "- true" above "- x". List items start at
        // the indentation of their key, while members of a nested object move in by two blanks.
        Assert.Equal("a: 1\nb: \n  true\n- x\nc: \n  d: ".Replace("  true", "- true"), Yaml.ToYaml(value));
        // An empty list and an empty object both print as a bare key.
        Assert.Equal("a: \nb: ", Yaml.ToYaml(new { a = Array.Empty<int>(), b = new { } }));
        Assert.Equal("[Korvath] Foo.Run | 5", DebugLog.LogWithoutDebugLog(LogLevelOfSdk, "A.B.IFoo+Bar", "Run(x)", "", 5));
    }

    private const Korvath.Service.LogLevel LogLevelOfSdk = Korvath.Service.LogLevel.Log;

    [Fact]
    public void KeepsSettingsForEachZone()
    {
        using var game = new TestService();
        foreach (var zone in (string[])["real", "dev", "real"]) Korvath.Service.Preferences.SetString("K", zone + "!", [zone]);
        // The plain key holds the list of zones, each once in order of first use, and the values
        // lie under key and zone. Writing real, dev, real thus gives "real,dev" in K and "real!"
        // in K_real.
        Assert.Equal(("real,dev", "real!", "dev!"), (Korvath.Service.Preferences.GetString("K"), Korvath.Service.Preferences.GetString("K_real"),
            Korvath.Service.Preferences.GetString("K", ["dev"])));
        Korvath.Service.Preferences.SetInt("Old", 5);
        Assert.True(Korvath.Service.Preferences.MigrateInt("Old", "New"));
        // The first migration removed the old key, so there is nothing left to move.
        Assert.False(Korvath.Service.Preferences.MigrateInt("Old", "New"));
        Assert.Equal(5, Korvath.Service.Preferences.GetInt("New"));
        // Resetting the plain key must also remove the values of its zones.
        Korvath.Service.Preferences.Reset("K");
        Assert.False(Korvath.Service.Preferences.ContainsKey("K_real") || Korvath.Service.Preferences.ContainsKey("K"));
    }

    [Fact]
    public void ChoosesTheLanguageThatTheDeviceAsksFor()
    {
        var table = new LocalizationLanguageTable
        {
            Items = [new() { LanguageCode = "zh", SystemLanguageCodes = ["zh-TW", "zh-Hant"], Language = Language.ChineseTraditional }],
        };
        // Underscores count as hyphens and a longer tag matches a shorter one, so zh_Hant_HK finds
        // zh-Hant. A bare "zh" finds nothing, although it is the item's LanguageCode.
        Assert.True(table.TryGetItem("zh_Hant_HK", out var chinese));
        Assert.Equal(Language.ChineseTraditional, chinese.Language);
        Assert.False(table.TryGetItem("zh", out _));

        using var game = new TestService();
        var localization = game.Service.GetLocalization();
        // A language can't be set before the service has started.
        Assert.False(localization.SetLanguage(Language.Korean));
        game.Start();
        // Thai is accepted as a language, but this text comes out in English.
        foreach (var (language, cancel) in ((Language, string)[])[(Language.German, "Abbrechen"), (Language.Korean, "취소"), (Language.Thai, "Cancel")])
        {
            Assert.True(localization.SetLanguage(language));
            Assert.Equal(cancel, localization.GetLocalizedString("c_btn_cancel"));
        }
        game.Host.Dispose();
        using var next = new TestService(game.Folder);
        // Thai was set last in the same folder, yet a new service that hasn't started answers
        // English.
        Assert.Equal(Language.English, next.Service.GetLocalization().GetLanguage());
    }

    /// <summary>
    /// St. John's is at -03:30 only in standard time and at -02:30 in summer, so that row depends
    /// on the date of the test clock.
    /// </summary>
    [Theory]
    [InlineData("Asia/Seoul", "+09:00")]
    [InlineData("America/St_Johns", "-03:30")]
    [InlineData("UTC", "+00:00")]
    public void TellsTheTimeZone(string zone, string offset)
    {
        using var game = new TestService();
        game.Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById(zone);
        Assert.Equal(offset, game.Service.GetDeviceInfo().GetTimeZone());
    }

    [Fact]
    public void AnswersForTheDeviceThatIsInPlace()
    {
        using var game = new TestService();
        var (device, extension) = (game.Service.GetDeviceInfo(), game.Service.GetDeviceInfo().GetExtension());
        Assert.Equal(("PC", false, new Int2(1080, 1920)), (device.GetPlatformName(), device.IsMobile(), device.GetScreenSize()));
        extension.SetNative(new NativeDeviceInfoPlayStation());
        // The native source already names the manufacturer, but the system code follows it only
        // once its display is switched on.
        Assert.Equal(("Sony", OsCode.Windows), (device.GetManufacturer(), device.GetOsCode()));
        extension.SetUseNativeDeviceDisplay(true);
        Assert.Equal(OsCode.PlayStation, device.GetOsCode());
        extension.SetOsCode(OsCode.iOS);
        Assert.True(device.IsMobile() && extension.SetDeviceDisplayOrientation(DeviceDisplayOrientation.Portrait));
        Assert.True(extension.SetCustomDevice(new DeviceDisplayData { Use = true, Os = OsCode.Android, ScaleFactor = 3f }));
        // The custom device overrides the system code set before. It brings no size, so the real
        // screen's size remains.
        Assert.Equal((OsCode.Android, 3f, new Int2(1080, 1920)), (device.GetOsCode(), device.GetScaleFactor(), device.GetScreenSize()));
    }

    [Fact]
    public void ThemeComponentsApplyTheirValues()
    {
        using var game = new TestService();
        _ = game.Service;
        List<object> applied = [];
        var target = game.Host.Runtime.Scenes.Persistent.AddNew("Target");
        target.AddComponent(new ThemeColorBehaviour { Key = "toast.text", OnGetValue = color => applied.Add(color) });
        target.AddComponent(new ThemeColorBlockBehaviour
        {
            NormalColorKey = "toast.text", HighlightedColorKey = "toast.text", SelectedColorKey = "toast.text",
            PressedColorKey = "text.body", DisabledColorKey = "toast.text", OnGetValue = colors => applied.Add((colors.Pressed, colors.FadeDuration)),
        });
        target.AddComponent(new ThemeRectOffsetBehaviour
        {
            LeftKey = "dialog.padding.left", RightKey = "dialog.padding.right", TopKey = "dialog.padding.top", BottomKey = "dialog.padding.bottom",
            OnGetValue = applied.Add,
        });
        target.AddComponent(new ThemeFloatBehaviour { Key = "missing", OnGetValue = value => applied.Add(value) });
        game.Host.Run(1);
        var pressed = new SKColor(0x6E, 0x4E, 0x36);
        // The colour block reports twice, first with no fade and then with 0.1. The missing key
        // reports nothing, which leaves four entries.
        Assert.Equal([SKColors.White, (pressed, 0f), (pressed, 0.1f), new EdgeOffsets(40, 40, 96, 48)], applied);
    }
}
