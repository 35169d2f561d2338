/*
 * Turns a text into encrypted bytes and back. Seal escapes and wraps the text, encrypts it and
 * puts the vector in front; Open cuts that vector off, derives the same key from it and the
 * password, then decrypts and unwraps. Both directions share the key settings and the escape
 * tables, so changing these can make stored files unreadable.
 */
using System.Security.Cryptography;
using System.Text;

namespace Honeymoor.Framework;

/// <summary>
/// The form in which the device keeps one text: a random vector of 16 bytes, then AES in CBC mode under a key derived
/// from the password and that vector. Inside stands <c>{"the text"</c>, a line feed and <c>}</c>.
/// </summary>
internal static class SaveEnvelope
{
    private const int BlockSize = 16;
    private const int KeyRounds = 100;
    /// <summary>
    /// Holds each of the three quotes at which Unwrap ends the text, and the backslash that starts
    /// an escape; without the escape a text would be cut short or altered.
    /// </summary>
    private const string Escaped = "\"/\\\u201C\u201D";
    private const string Controls = "\b\t\n\f\r";
    /// <summary>
    /// Pairs with Controls by position: a line feed is at index 2 there, so it is written as a
    /// backslash and the n at index 2 here.
    /// </summary>
    private const string ControlLetters = "btnfr";

    public static byte[] Seal(string text, string password)
    {
        var vector = RandomNumberGenerator.GetBytes(BlockSize);
        using var aes = CreateAes(password, vector);
        return [.. vector, .. aes.EncryptCbc(Encoding.UTF8.GetBytes(Wrap(text)), vector)];
    }

    /// <summary>The stored text, or none if the envelope says that there is none. Throws when it can't be read.</summary>
    public static string? Open(ReadOnlySpan<byte> file, string password)
    {
        // The vector takes 16 bytes and padding fills at least one block, so even an empty text, 5
        // bytes once wrapped, gives 32.
        if (file.Length < 2 * BlockSize) throw new InvalidDataException("The file is too short for an envelope.");
        var vector = file[..BlockSize];
        using var aes = CreateAes(password, vector);
        return Unwrap(Encoding.UTF8.GetString(aes.DecryptCbc(file[BlockSize..], vector)));
    }

    private static Aes CreateAes(string password, ReadOnlySpan<byte> salt)
    {
        var aes = Aes.Create();
        // The vector is also the salt, so each Seal gets a new key, and Open can derive it again
        // from the file's first 16 bytes.
        aes.Key = Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, KeyRounds, HashAlgorithmName.SHA1, BlockSize);
        return aes;
    }

    private static string Wrap(string text)
    {
        var wrapped = new StringBuilder(text.Length + 8).Append("{\"");
        foreach (var letter in text)
        {
            var control = Controls.IndexOf(letter, StringComparison.Ordinal);
            if (control >= 0) wrapped.Append('\\').Append(ControlLetters[control]);
            else if (Escaped.Contains(letter, StringComparison.Ordinal)) wrapped.Append('\\').Append(letter);
            else wrapped.Append(letter);
        }
        return wrapped.Append("\"\n}").ToString();
    }

    private static string? Unwrap(string wrapped)
    {
        var at = SkipSpace(wrapped, 0);
        if (at >= wrapped.Length || wrapped[at] != '{') throw new InvalidDataException("The password doesn't fit, or this is no envelope.");
        at = SkipSpace(wrapped, at + 1);
        // Wrap never writes this form, as it puts a quote right after the brace; an empty text
        // therefore comes back as empty, not as null.
        if (wrapped.AsSpan(at).StartsWith("null", StringComparison.Ordinal)) return null;
        if (at >= wrapped.Length || wrapped[at] != '"') throw new InvalidDataException("The envelope holds no text.");
        var text = new StringBuilder(wrapped.Length);
        for (at++; at < wrapped.Length; at++)
        {
            var letter = wrapped[at];
            if (letter is '"' or '\u201C' or '\u201D') break;
            if (letter == '\\')
            {
                if (++at >= wrapped.Length) throw new InvalidDataException("The envelope ends inside its text.");
                var control = ControlLetters.IndexOf(wrapped[at], StringComparison.Ordinal);
                // A letter outside the table stands for itself, which undoes the escapes of
                // quotes, slashes and backslashes.
                letter = control >= 0 ? Controls[control] : wrapped[at];
            }
            text.Append(letter);
        }
        return text.ToString();
    }

    private static int SkipSpace(string text, int at)
    {
        while (at < text.Length && text[at] is ' ' or '\t' or '\n' or '\r') at++;
        return at;
    }
}
