/*
 * Checks what preferences and credentials leave on disk, and which addresses a device passes on to
 * be opened. A second object over the same path stands for the next start of the game, so a value
 * it returns must have come from the file. Files that cannot be read are renamed with a number and
 * kept, and the store goes on with new ones.
 */
using System.Text;

namespace Honeymoor.Engine.Tests;

public sealed class StoredFilesTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Preferences_come_back_with_their_types()
    {
        var first = new Preferences(_folder["preferences.json"]);
        first.Set("Language", "de");
        first.Set("Seen", true);
        first.Set("Volume", 0.35f);
        first.Set("Dropped", 7L);
        first.Remove("Dropped");

        var second = new Preferences(_folder["preferences.json"]);
        Assert.Equal("de", second.GetText("Language"));
        Assert.True(second.GetSwitch("Seen"));
        Assert.Equal(0.35f, second.GetFraction("Volume"));
        // The removed 7 must not come back, so the fallback of 3 is returned.
        Assert.Equal(3, second.GetNumber("Dropped", 3));
    }

    [Fact]
    public void Unreadable_preferences_are_set_aside_not_overwritten()
    {
        // The closing brace is missing, so this cannot be read as JSON.
        _folder.Write("preferences.json", "{ \"Language\": \"de\"");
        var preferences = new Preferences(_folder["preferences.json"]);
        preferences.Set("Language", "ko");

        Assert.Equal("{ \"Language\": \"de\"", File.ReadAllText(_folder["preferences.json.unreadable-1"]));
        Assert.Equal("ko", new Preferences(_folder["preferences.json"]).GetText("Language"));
    }

    [Fact]
    public void Credentials_are_unreadable_for_others_and_without_their_key()
    {
        const string secret = "correct horse battery staple";
        new ProtectedStore(_folder.Path).Set("token", secret);

        Assert.Equal(secret, new ProtectedStore(_folder.Path).Get("token"));
        // Latin-1 turns each byte into one character, so the search covers the raw bytes of the
        // file.
        Assert.DoesNotContain(secret, Encoding.Latin1.GetString(File.ReadAllBytes(_folder["credentials"])));
        if (!OperatingSystem.IsWindows())
        {
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(_folder["credentials"]));
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(_folder["machine.key"]));
        }
        // Without its key the stored token is lost: reading gives null and moves the old file
        // aside, and the next Set works with a new key.
        File.Delete(_folder["machine.key"]);
        var stranger = new ProtectedStore(_folder.Path);
        Assert.Null(stranger.Get("token"));
        Assert.True(File.Exists(_folder["credentials.unreadable-1"]));
        stranger.Set("token", "new");
        Assert.Equal("new", new ProtectedStore(_folder.Path).Get("token"));
    }

    [Fact]
    public void A_folder_in_the_keys_place_is_set_aside_with_the_credentials()
    {
        new ProtectedStore(_folder.Path).Set("token", "old");
        File.Delete(_folder["machine.key"]);
        // A folder of this name can be neither read nor replaced like a file, so it has to be
        // moved away before a new key can be written.
        Directory.CreateDirectory(_folder["machine.key"]);

        var store = new ProtectedStore(_folder.Path);
        Assert.Null(store.Get("token"));
        Assert.True(Directory.Exists(_folder["machine.key.unreadable-1"]) && File.Exists(_folder["credentials.unreadable-1"]));
        store.Set("token", "new");
        Assert.Equal("new", new ProtectedStore(_folder.Path).Get("token"));
    }

    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("http://example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("/bin/sh", false)]
    [InlineData("calculator", false)]
    public void Only_web_addresses_reach_the_browser(string address, bool opens)
    {
        var opened = new List<Uri>();
        // Takes the place of the browser and notes what reaches it, so a refused address is seen
        // to have stayed away, not just to have returned false.
        using var device = new Device(_folder.Path, uri =>
        {
            opened.Add(uri);
            return true;
        });
        Assert.Equal(opens, device.OpenAddress(address));
        Assert.Equal(opens ? 1 : 0, opened.Count);
    }
}
