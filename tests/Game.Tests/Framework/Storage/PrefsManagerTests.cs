/*
 * Checks how settings are stored and read back: the first language, the one-time password of each
 * server, and values asked for as another kind. Every test has its own game, and two of them look
 * into its folder to see what was really written.
 */
using Honeymoor.Engine;

namespace Honeymoor.Game.Tests.Framework;

public sealed class PrefsManagerTests : IDisposable
{
    private readonly TestGame _game = new();

    [Theory]
    [InlineData(-1, PrefsManager.English)]
    [InlineData(23, 23)]
    public void The_first_language_is_the_device_s_own_or_English(int stored, int language)
    {
        // A negative number stands for a device with nothing stored, and English is expected then.
        if (stored >= 0) PrefsManager.SetLanguage(stored);
        Assert.Equal(language, PrefsManager.GetInitLanguage());
        // Fresh preferences read the file itself, so the language must have been written and not
        // only remembered.
        Assert.Equal(language, new Preferences(Path.Combine(_game.Folder, "preferences.json")).GetNumber("Language"));
    }

    [Fact]
    public void A_language_that_no_font_can_write_gives_way_to_English()
    {
        const int korean = 23;
        _game.WithTables(korean);
        var (row, lines) = (TableManager.Instance.Get<TableLanguage>(korean)!, new List<string>());
        var name = row.Name;
        _game.Runtime.Log.Written += (_, text) => lines.Add(text);
        // A letter of nobody's alphabet.
        row.Name = "\uE123";
        try
        {
            Languages.NoteMissingFont();
            Assert.Contains(lines, static line => line.Contains("\"ko\"", StringComparison.Ordinal));
            Assert.Equal(("en", PrefsManager.English), (TableManager.Instance.LanguageCode, DataManager.Instance.LanguageID));
        }
        finally
        {
            // The name was changed in the table's own row, so it is put back even when a check
            // fails.
            row.Name = name;
        }
    }

    [Fact]
    public void Each_server_has_its_one_time_password_and_none_lies_in_the_open()
    {
        var player = new TestPlayer();
        _game.Runtime.Services.Add<IPlayerState>(player);
        PrefsManager.SetHxOtp(123456);
        player.CurrentServerAddress = "play.example";

        // The address is part of the key, so another server finds no password and reads 0. Back at
        // the empty address the first one is there again.
        Assert.Equal(("HxOtp_play.example", 0), (PrefsManager.GetHxOtpKey(), PrefsManager.GetHxOtp()));
        player.CurrentServerAddress = "";
        Assert.Equal(123456, PrefsManager.GetHxOtp());
        PrefsManager.SetString("Some", "thing");
        // Searches each file of the game's folder for the plain digits.
        Assert.DoesNotContain(Directory.GetFiles(_game.Folder), file => File.ReadAllText(file).Contains("123456"));
    }

    [Fact]
    public void Values_keep_their_kind()
    {
        PrefsManager.SetInt("number", 2);
        PrefsManager.Set("list", new List<long> { 1, 2 });
        // A value of another kind counts as absent: the number 2 is not true, and read as a list
        // it gives null.
        Assert.False(PrefsManager.GetBoolean("number"));
        Assert.Equal([1L, 2L], PrefsManager.Get<List<long>>("list")!);
        Assert.Null(PrefsManager.Get<List<long>>("absent"));
        Assert.Null(PrefsManager.Get<List<long>>("number"));
        Assert.Equal(0f, PrefsManager.GetFloat("absent"));
    }

    public void Dispose() => _game.Dispose();
}
