/*
 * Checks encrypted saves on disk through Core and encrypted configuration texts through
 * CryptHelper. The save tests share one path below a temporary folder that belongs to the test
 * instance: a test prepares files there, then loads or saves and looks at the text, the return
 * value or the folder. Loading answers null and saving answers false on failure, while CryptHelper
 * throws. Dispose removes the folder with whatever a test left in it.
 */
using System.Security.Cryptography;

namespace Honeymoor.Game.Tests.Framework;

public sealed class StorageTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("honeymoor").FullName;

    /// <summary>
    /// The folder "deeper" doesn't exist at first, so a first save that succeeds must have created
    /// it.
    /// </summary>
    private string File1 => Path.Combine(_folder, "deeper", "Save.sav");

    /// <summary>Files that another program sealed with a known password and vector.</summary>
    [Theory]
    [InlineData("", "AQIDBAUGBwgJCgsMDQ4PEKtIGSXrEo5Tspt2+rWOI5o=", "abc")]
    [InlineData("h\u00F6ney", "AQIDBAUGBwgJCgsMDQ4PEF+Fa/MiC3/80jMCJnFF4Qb/3fDdewhIddyEKzWLnh1T", "a\"b/c\\d\u201Ce\nf\tg\u00FC")]
    [InlineData("", "AQIDBAUGBwgJCgsMDQ4PEOxLmhZGvBZEaZtQWli1U7s=", null)]
    [InlineData("wrong", "AQIDBAUGBwgJCgsMDQ4PEKtIGSXrEo5Tspt2+rWOI5o=", null)]
    [InlineData("", "AQIDBAUGBwgJCgsMDQ4PEKtIGSXrEo5Tspt2+rWO", null)]
    [InlineData("", "AQID", null)]
    public void Reads_envelopes_from_elsewhere_and_nothing_from_broken_ones(string password, string file, string? text)
    {
        // WriteAllBytes creates no folders. Of the broken files, one is the first file under
        // another password, one has 30 bytes and so no whole number of 16-byte blocks, and one has
        // 3 bytes, less than a single block.
        Directory.CreateDirectory(Path.GetDirectoryName(File1)!);
        File.WriteAllBytes(File1, Convert.FromBase64String(file));

        Assert.Equal(text, Core.LoadEncryptionData(File1, EncryptionType.AES, password));
    }

    [Fact]
    public void What_is_written_reads_back_and_is_never_sealed_twice_alike()
    {
        const string Text = "{\"a\":\"\u201Cx\u201D \\ / \u0001 \u3042 \r\n\t\b\f\"}";
        Assert.True(Core.SaveEncryptionData("abc", File1, EncryptionType.AES, ""));
        // Three characters fill one padded AES block of 16 bytes, which leaves 16 for the vector.
        Assert.Equal(32, new FileInfo(File1).Length);

        Assert.True(Core.SaveEncryptionData(Text, File1, EncryptionType.AES, "p"));
        var first = File.ReadAllBytes(File1);
        Assert.True(Core.SaveEncryptionData(Text, File1, EncryptionType.AES, "p"));

        Assert.NotEqual(first, File.ReadAllBytes(File1));
        Assert.Equal(Text, Core.LoadEncryptionData(File1, EncryptionType.AES, "p"));
        // Nothing may stay beside the save, neither a ".new" file nor a backup.
        Assert.Equal([File1], Directory.GetFiles(Path.GetDirectoryName(File1)!));
        Assert.False(Core.SaveEncryptionData(Text, " ", EncryptionType.AES, "p"));
    }

    /// <summary>Whatever a program that was stopped while writing left behind, one of the two saves can be read.</summary>
    [Theory]
    [InlineData("old", "half of the ne", null, "old")]
    [InlineData(null, "new", "old", "old")]
    [InlineData("new", null, "old", "new")]
    public void A_stop_at_any_point_of_a_write_loses_no_save(string? file, string? beside, string? backup, string expected)
    {
        // A write to File1 goes by way of the ".new" name, as the failing write below shows, so
        // File1 is sealed before its neighbours. All three files are whole and could be opened, so
        // the expected text tells which one wins: File1 if it exists, else the backup before
        // ".new".
        Seal(File1, file);
        Seal(File1 + ".new", beside);
        Seal(File1 + ".tmp.bak", backup);

        Assert.Equal(expected, Core.LoadEncryptionData(File1, EncryptionType.AES, ""));
        Assert.True(Core.SaveEncryptionData("newest", File1, EncryptionType.AES, ""));
        Assert.Equal("newest", Core.LoadEncryptionData(File1, EncryptionType.AES, ""));
    }

    [Fact]
    public void A_write_that_fails_keeps_the_old_save()
    {
        Core.SaveEncryptionData("old", File1, EncryptionType.AES, "");
        // A folder with this name can't be written as a file, so the save stops before it touches
        // the old one.
        Directory.CreateDirectory(File1 + ".new");

        Assert.False(Core.SaveEncryptionData("new", File1, EncryptionType.AES, ""));
        Assert.Equal("old", Core.LoadEncryptionData(File1, EncryptionType.AES, ""));
    }

    [Fact]
    public void Configurations_from_elsewhere_open_with_their_key()
    {
        const string Key = "AAECAwQFBgcICQoLDA0ODxAREhMUFRYXGBkaGxwdHh8=";
        const string Vector = "EBESExQVFhcYGRobHB0eHw==";
        const string Cipher = "h/9ZSgd/lpSKvkrix8U+e/X6hyso17qm0NgjcGQWQGc=";

        Assert.Equal("{\"Version\":\"1.2\"} Gr\u00FC\u00DFe", CryptHelper.Decrypt(Cipher, Key, Vector));
        // Key and vector are given here, so equal text gives equal cipher text, unlike the saves
        // above.
        Assert.Equal(Cipher, CryptHelper.Encrypt(CryptHelper.Decrypt(Cipher, Key, Vector), Key, Vector));
        Assert.Throws<FormatException>(() => CryptHelper.Decrypt("no Base64!", Key, Vector));
        Assert.Throws<CryptographicException>(() => CryptHelper.Decrypt(Cipher, Vector, Vector));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private static void Seal(string path, string? text)
    {
        // Null leaves the file out altogether instead of writing an empty one.
        if (text is not null) Assert.True(Core.SaveEncryptionData(text, path, EncryptionType.AES, ""));
    }
}
