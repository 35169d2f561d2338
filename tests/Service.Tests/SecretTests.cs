/*
 * Checks that ids, keys and tokens survive a restart without lying readable in a file, and that
 * log lines and log listeners get stars in their place. The storage tests dispose one game and
 * open a second on the same folder, so what the second one knows has come from disk. The log tests
 * write known secrets, or the marker word "hidden" where a secret would stand, and then search the
 * collected lines. Masking is tried both by the name beside a value and by the value itself.
 */
using System.Collections.Concurrent;
using System.Text;

namespace Honeymoor.Service.Tests;

public sealed class SecretTests
{
    private const string Token = "eyJhbGciOiJub25lIn0.eyJleHAiOjF9.c2ln";

    [Theory]
    [InlineData("7")]
    [InlineData("player-0123456789")]
    [InlineData("Ω player of eighteen letters and more, well beyond two blocks of a cipher")]
    public void PlayerIdOutlivesTheGameAndLiesInNoFile(string playerId)
    {
        using var game = new TestService(useLog: true);
        game.Start();
        var setter = (IPlayerSetter)game.Service.GetPlayer();
        setter.SetAccount(playerId, "DE", "EU", Token, 1, null);
        game.Service.GetDeviceInfo().GetExtension().SetUseAdvertisingId(true);
        // Both keys are read while the first game lives, to be compared with what the second finds
        // on disk.
        var (deviceKey, otherKey) = (game.Service.GetDeviceInfo().GetDeviceKey(), game.Service.GetDeviceInfo().GetKvDeviceKey());
        Assert.NotEqual(deviceKey, otherKey);
        // The first game has to end before the next opens its folder, as in a real restart. The
        // using statement disposes it once more at the end of the test.
        game.Host.Dispose();

        using var next = new TestService(game.Folder);
        next.Start();
        Assert.Equal(playerId, next.Service.GetPlayer().GetPlayerId());
        Assert.True(next.Service.GetDeviceInfo().GetExtension().GetUseAdvertisingId());
        Assert.Equal((deviceKey, otherKey), (next.Service.GetDeviceInfo().GetDeviceKey(), next.Service.GetDeviceInfo().GetKvDeviceKey()));
        // The player id comes back, but being signed in doesn't outlive the game.
        Assert.False(next.Service.GetPlayer().IsSignedIn());
        foreach (var file in Directory.EnumerateFiles(game.Folder, "*", SearchOption.AllDirectories))
        {
            // Bytes that aren't valid UTF-8 turn into replacement characters, while readable text
            // stays as it was, so binary files can be searched too.
            var text = Encoding.UTF8.GetString(File.ReadAllBytes(file));
            // Device key and token are checked before the log folder is passed over, so they may
            // not stand in logs either.
            Assert.DoesNotContain(deviceKey, text, StringComparison.Ordinal);
            Assert.DoesNotContain(Token, text, StringComparison.Ordinal);
            // Logs name player and device. Neither opens anything, and only their owner can read them.
            if (Path.GetFileName(Path.GetDirectoryName(file)) == "logs") continue;
            // An id of one character, such as "7", turns up in files by chance and would prove
            // nothing.
            if (playerId.Length > 1) Assert.DoesNotContain(playerId, text, StringComparison.Ordinal);
            Assert.DoesNotContain(otherKey, text, StringComparison.Ordinal);
        }
    }

    [Fact]
    public void OldDeviceKeyMovesToTheSecrets()
    {
        using var first = new TestService();
        first.Host.Dispose();
        new Honeymoor.Engine.Preferences(Path.Combine(first.Folder, "preferences.json")).Set("SDK_DEVICE_KEY", "0123456789ABCDEF");
        // The old place gets a key and the new one is emptied, after the first game has ended. The
        // next game therefore finds just the old entry.
        new ProtectedStore(first.Folder).Remove("Korvath.Device.DeviceKey");
        using var game = new TestService(first.Folder);
        Assert.Equal("0123456789ABCDEF", game.Service.GetDeviceInfo().GetDeviceKey());
        // Reading the key comes first; by then it must have left the preferences.
        Assert.DoesNotContain("0123456789ABCDEF", File.ReadAllText(Path.Combine(first.Folder, "preferences.json")), StringComparison.Ordinal);
    }

    /// <summary>
    /// In each row "hidden" stands where a secret would: under a telling tag, deep in JSON, in JSON
    /// within a text, in headers, a form, an address or plain objects. Harmless neighbours such as
    /// "os" show the shapes a secret is mixed with.
    /// </summary>
    public static TheoryData<string?, object?> Told => new()
    {
        { "AccessToken", "hidden" },
        { "Body", """{"deviceKey":"hidden","credential":{"a":{"b":"hidden"}},"os":"3"}""" },
        { "Body", """{"detail":"{\"accessToken\":\"hidden\",\"a\":1}"}""" },
        { "Headers", "Accept: a\nCookie: a=hidden; b=hidden\nGameCode: drovel" },
        { "Headers", "Authorization: Bearer hidden" },
        { "Form", "a=b&deviceKey=hidden" },
        { "Url", "see https://platform.invalid/a?x=hidden#hidden now" },
        { null, new Dictionary<string, object?> { ["kvDeviceKey"] = "hidden", ["Credential"] = new { a = "hidden" }, ["list"] = new[] { new { accessToken = "hidden" } } } },
    };

    [Theory]
    [MemberData(nameof(Told))]
    public void NoLineAndNoListenerLearnsASecret(string? tag, object? content)
    {
        using var game = new TestService(useLog: true);
        // Log events may come from another thread, so the lines are gathered in a concurrent
        // queue.
        ConcurrentQueue<string> heard = [];
        DebugLog.OnLogEvent += (_, _, _, _, told) => heard.Enqueue($"{told}");
        DebugLog.OnLogMessageEvent += heard.Enqueue;
        // The same content takes three ways into the log: with its tag through either logger, and
        // as finished YAML text, where just the words in the line can give a secret away.
        DebugLog.Log("A.B", "Run(x)", tag, content);
        KVLogger.LogI("A.B", "Run(x)", tag, content);
        KVLogger.LogI($"{tag}: {Yaml.ToYaml(content)}");
        game.Host.Run(1);
        // The service may tell something of its own meanwhile.
        Assert.Equal(2, heard.Count(static line => line.Contains("***", StringComparison.Ordinal)));
        Assert.All(heard.Concat(game.Lines), line => Assert.DoesNotContain("hidden", line, StringComparison.Ordinal));
    }

    /// <summary>What was asked for, why it wasn't done, and what the server answered; no line more tells on the player.</summary>
    [Fact]
    public void AccountsAndTermsWriteDownWhatTheyDo()
    {
        using var game = new TestService(useLog: true);
        game.Start();
        game.Wait<IResult>(game.Service.GetAuth().SignIn);
        // The token is fresh from the sign-in, so the refresh is turned down, and the log has to
        // give that reason as "IsPossible: false".
        game.Wait<IResult>(game.Service.GetAuth().RefreshToken);
        game.Wait<IResult>(listener => game.Service.GetTermsOfService().GetExtension().GetServer()
            .GetTerms(new("drovel", "DE", "de"), (result, _) => listener(result)));
        foreach (var line in (string[])["Auth.SignIn | RequestBody: ", "Auth.SignIn | Return.Response: ", "Auth.RefreshToken | IsPossible: false",
            "TermsOfServiceServer.GetTerms | Param: ", "TermsOfServiceServer.GetTerms | Return.Response: "])
            Assert.Contains(game.Lines, told => told.Contains(line, StringComparison.OrdinalIgnoreCase));
        var device = game.Service.GetDeviceInfo();
        // The line is passed as the message, so a failure shows which one gave a key away.
        Assert.All(game.Lines, line => Assert.False(
            line.Contains(device.GetDeviceKey()!, StringComparison.Ordinal) || line.Contains(device.GetKvDeviceKey()!, StringComparison.Ordinal), line));
    }

    /// <summary>What the SDK keeps secret itself stays out of the log even where nothing names it.</summary>
    [Fact]
    public void KnownSecretsAreHiddenWhereverTheyTurnUp()
    {
        using var game = new TestService(useLog: true);
        game.Start();
        ((IPlayerSetter)game.Service.GetPlayer()).SetAccessToken(Token);
        var key = game.Service.GetDeviceInfo().GetDeviceKey();
        // The tag "Value" hints at nothing, so the stars can only come from knowing the values.
        // The token was handed to the player just before, and the key belongs to the device.
        DebugLog.Log("A.B", "Run(x)", "Value", $"{Token} and {key}");
        Assert.Contains(game.Lines, static line => line.EndsWith("| Value: *** and ***", StringComparison.Ordinal));
        Assert.All(game.Lines, line => Assert.DoesNotContain(key, line, StringComparison.Ordinal));
    }
}
