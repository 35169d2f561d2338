using System.Text;
using System.Text.Json;
using System.Text.Unicode;

namespace Korvath.Service.Core.Utility;

/// <summary>
/// Records, maps and lists as JSON, by the declarations of their members (<see cref="JsonKeyAttribute"/>). Reading never
/// throws: what can't be read gives false and an empty value. May be used from any thread.
/// </summary>
public static class JsonComplex
{
    /// <summary>Texts of this many bytes are read like an answer's body.</summary>
    private const int LargeText = 85000;

    private const string TypeName = "JsonComplex";
    private const string MethodName = "TryGetFromJson";

    public static string ToJson(object? value) => JsonSerializer.Serialize(value, JsonContracts.Declared);

    public static string ToJson(object? value, bool prettyPrint) =>
        prettyPrint ? JsonSerializer.Serialize(value, JsonContracts.Declared.Indented()) : ToJson(value);

    /// <summary>The value of a text, or an empty one.</summary>
    public static T? FromJson<T>(string? json) => TryGetFromTextInternal(json, out T? value) ? value : default;

    public static bool TryGetFromJson<T>(string? json, out T? value) =>
        json is not null && Encoding.UTF8.GetByteCount(json) >= LargeText
            ? TryGetFromBytearrayInternal(Encoding.UTF8.GetBytes(json), out value)
            : TryGetFromText(json, out value);

    public static bool TryGetFromText<T>(string? json, out T? value)
    {
        value = default;
        return !string.IsNullOrEmpty(json) && TryGetFromTextInternal(json, out value);
    }

    /// <summary>Reads the first value of an answer's body and leaves what follows.</summary>
    public static bool TryGetFromBytearray<T>(byte[]? bytearray, out T? value)
    {
        value = default;
        return bytearray is { Length: > 0 } && TryGetFromBytearrayInternal(bytearray, out value);
    }

    private static bool TryGetFromTextInternal<T>(string? text, out T? value)
    {
        try
        {
            value = Read<T>(Encoding.UTF8.GetBytes(text ?? throw new ArgumentNullException(nameof(text))), isWhole: true);
            return true;
        }
        catch (Exception error)
        {
            return Fail(error, text?.Length ?? 0, out value);
        }
    }

    private static bool TryGetFromBytearrayInternal<T>(byte[] bytearray, out T? value)
    {
        try
        {
            value = Read<T>(ToUtf8(bytearray), isWhole: false);
            return true;
        }
        catch (Exception error)
        {
            return Fail(error, bytearray.Length, out value);
        }
    }

    /// <param name="isWhole">Nothing but blanks and comments may follow the value.</param>
    private static T? Read<T>(ReadOnlySpan<byte> json, bool isWhole)
    {
        var reader = new Utf8JsonReader(json, new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowMultipleValues = !isWhole });
        var value = JsonSerializer.Deserialize<T>(ref reader, JsonContracts.Declared);
        if (isWhole && reader.Read()) throw new JsonException("Something follows the value.");
        return value;
    }

    /// <summary>Bodies may begin with a mark of their encoding, and bad letters must not spoil the rest.</summary>
    private static ReadOnlySpan<byte> ToUtf8(byte[] bytes)
    {
        if (bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble)) bytes = bytes[Encoding.UTF8.Preamble.Length..];
        else if (bytes is [0xFE, 0xFF, ..] or [0xFF, 0xFE, ..] or [0, 0, 0xFE, 0xFF, ..])
        {
            using var text = new StreamReader(new MemoryStream(bytes), Encoding.UTF8, detectEncodingFromByteOrderMarks: true);
            return Encoding.UTF8.GetBytes(text.ReadToEnd());
        }
        return Utf8.IsValid(bytes) ? bytes : Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(bytes));
    }

    private static bool Fail<T>(Exception error, int length, out T? value)
    {
        if (DebugLog.UseLog)
        {
            DebugLog.LogWarning(TypeName, MethodName, "Exception", error.Message);
            DebugLog.LogWarning(TypeName, MethodName, "StackTrace", error.StackTrace);
            DebugLog.LogWarning(TypeName, MethodName, "Type", typeof(T).FullName);
            DebugLog.LogWarning(TypeName, MethodName, "Text", length);
        }
        value = default;
        return false;
    }
}
