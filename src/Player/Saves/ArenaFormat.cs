using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Shared.Command;

namespace Honeymoor.Game.Player;

/// <summary>How arena fights and the commands of their battles stand in their file.</summary>
internal static class ArenaFormat
{
    public static JsonSerializerOptions Create(Log log) => new()
    {
        IncludeFields = true,
        // Battles may run into infinity, and a fight must be storable all the same.
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new CommandConverter(), new FightListConverter(log) },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { FillReadOnlyLists, ShapeCommands } },
    };

    /// <summary>Lists without a setter are filled in place.</summary>
    private static void FillReadOnlyLists(JsonTypeInfo type)
    {
        foreach (var property in type.Properties)
        {
            if (property is not { Set: null, Get: { } get }) continue;
            if (property.PropertyType.IsAssignableTo(typeof(IList))) property.Set = (owner, value) => Refill((IList)get(owner)!, (IList?)value);
            else if (property.PropertyType == typeof(CommandLog)) property.Set = (owner, value) => Refill((CommandLog)get(owner)!, (CommandLog?)value);
        }
    }

    /// <summary>Lists of changes go by their keys.</summary>
    private static void ShapeCommands(JsonTypeInfo type)
    {
        if (type.Type == typeof(InitCharacterCommand))
        {
            SetConverter(type, nameof(InitCharacterCommand.AccrueStatusDeltaList), new KeyedListConverter<long>());
            SetConverter(type, nameof(InitCharacterCommand.MechanismList), new KeyedListConverter<long>());
        }
        else if (type.Type == typeof(SpawnedMonsterCommand))
            SetConverter(type, nameof(SpawnedMonsterCommand.AccrueStatusDeltaList), new KeyedListConverter<eDefineStatType>());
    }

    private static void SetConverter(JsonTypeInfo type, string name, JsonConverter converter) =>
        type.Properties.First(property => property.Name == name).CustomConverter = converter;

    private static void Refill(IList target, IList? source)
    {
        target.Clear();
        foreach (var entry in source ?? Array.Empty<object>()) target.Add(entry);
    }

    private static void Refill(CommandLog target, CommandLog? source)
    {
        target.Clear();
        foreach (var command in source ?? []) target.Enqueue(command);
    }

    /// <summary>Pairs as an object: its keys are the first, its values the second.</summary>
    private sealed class KeyedListConverter<TKey> : JsonConverter<List<(TKey, float)>> where TKey : notnull
    {
        public override List<(TKey, float)> Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            [.. (JsonSerializer.Deserialize<OrderedDictionary<TKey, float>>(ref reader, options) ?? []).Select(static entry => (entry.Key, entry.Value))];

        public override void Write(Utf8JsonWriter writer, List<(TKey, float)> value, JsonSerializerOptions options)
        {
            var entries = new OrderedDictionary<TKey, float>(value.Count);
            // Of a key that occurs twice both amounts count in a battle, so they count together here.
            foreach (var (key, amount) in value) entries[key] = entries.GetValueOrDefault(key) + amount;
            JsonSerializer.Serialize(writer, entries, options);
        }
    }

    /// <summary>Reads fight by fight: one that this version doesn't understand is left out, the others stay.</summary>
    private sealed class FightListConverter(Log log) : JsonConverter<List<ArenaData>>
    {
        public override List<ArenaData> Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            using var list = JsonDocument.ParseValue(ref reader);
            var fights = new List<ArenaData>();
            foreach (var entry in list.RootElement.EnumerateArray())
            {
                try
                {
                    if (entry.Deserialize<ArenaData>(options) is { } fight) fights.Add(fight);
                }
                catch (JsonException error)
                {
                    log.Warning($"A stored arena fight can't be read and is left out: {error.Message}");
                }
            }
            return fights;
        }

        public override void Write(Utf8JsonWriter writer, List<ArenaData> value, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            foreach (var fight in value) JsonSerializer.Serialize(writer, fight, options);
            writer.WriteEndArray();
        }
    }
}
