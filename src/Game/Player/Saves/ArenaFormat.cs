/*
 * Builds JSON options that also cover public fields, which System.Text.Json skips by default.
 */
using System.Text.Json;

namespace Honeymoor.Game.Player;

internal static class ArenaFormat
{
    public static JsonSerializerOptions Create(Log log) => new() { IncludeFields = true };
}
