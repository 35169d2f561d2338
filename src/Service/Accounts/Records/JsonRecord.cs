namespace Korvath.Service;

/// <summary>A record that travels as JSON, by the declarations of its members.</summary>
public interface IJsonRecord;

public static class JsonRecord
{
    extension<T>(T record) where T : IJsonRecord
    {
        public static bool TryGetFromJsonText(string? json, out T? value) => JsonComplex.TryGetFromJson(json, out value);

        public static bool TryGetFromJsonBytearray(byte[]? bytearray, out T? value) => JsonComplex.TryGetFromBytearray(bytearray, out value);

        public string ToJsonString(bool prettyPrint = false) => JsonComplex.ToJson(record, prettyPrint);
    }
}
