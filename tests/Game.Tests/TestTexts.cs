/*
 * Adds each text as a one-row JSON table to the current TableManager, which must exist already,
 * and fails when one is refused.
 */
using System.Text.Json;

namespace Honeymoor.Game.Tests;

/// <summary>Texts for tests that need certain ones.</summary>
public static class TestTexts
{
    public static void Add(params ReadOnlySpan<(string ID, string Text)> texts)
    {
        foreach (var (id, text) in texts)
            Assert.True(TableManager.Instance.TextTableData.AddJson(JsonSerializer.Serialize(new { TableText = new[] { new { ID = id, Text = text } } })));
    }
}
