/*
 * Stores a battle's commands through their interface by writing the concrete class, and reads them
 * back by finding CommandName first and deserializing into the class that CommandArchiveHelper
 * creates for it.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Shared.Command;

namespace Honeymoor.Game.Player;

/// <summary>Commands of a battle as objects that name their class.</summary>
internal sealed class CommandConverter : JsonConverter<ICommand>
{
    public override ICommand Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        var name = FindName(reader) ?? throw new JsonException("A command has no name.");
        try
        {
            // The concrete type matters: asking for ICommand would lead back into this converter
            // without end.
            return (ICommand)JsonSerializer.Deserialize(ref reader, CommandArchiveHelper.Create(name).GetType(), options)!;
        }
        catch (InvalidDataException error)
        {
            // FightListConverter catches only JsonException, so this turns a failed lookup into
            // one skipped fight.
            throw new JsonException(error.Message, error);
        }
    }

    public override void Write(Utf8JsonWriter writer, ICommand value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, value, value.GetType(), options);

    /// <summary>Looks ahead on a copy of the reader, since the name may stand anywhere in the object.</summary>
    private static string? FindName(Utf8JsonReader reader)
    {
        if (reader.TokenType != JsonTokenType.StartObject) return null;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var isName = reader.ValueTextEquals(nameof(ICommand.CommandName));
            reader.Read();
            if (isName) return reader.TokenType == JsonTokenType.String ? reader.GetString() : null;
            // Jumps over a nested object or array, so a CommandName inside it isn't taken for this
            // command's own.
            reader.Skip();
        }
        return null;
    }
}
