using System.Text;
using System.Text.Json;

namespace Honeymoor.Game.Tests.Screens;

/// <summary>Puts letters of other scripts in the place of all texts, so that a screen shows early what a translation would do to it.</summary>
internal static class OtherScripts
{
    public const string Thai = "กาพิทักษ์สุขเรื่องที่ฟ้าน้ำ";
    public const string Arabic = "المكافآتيوميةجديدة";

    public static void Use(string letters)
    {
        var table = TableManager.Instance.TextTableData;
        var rows = table.Ids.Select(id => new { ID = id, Text = Convert(table.FindText(id), letters) }).ToArray();
        table.ClearTable();
        table.AddJson(JsonSerializer.Serialize(new { TableText = rows }));
        EventManager.Instance.DispatchEvent(EventType.Language);
    }

    /// <summary>Keeps numbers, spaces, placeholders and tags.</summary>
    private static string Convert(string text, string letters)
    {
        var converted = new StringBuilder(text.Length);
        var (kept, next) = (0, 0);
        foreach (var letter in text)
        {
            if (letter is '{' or '<') kept++;
            converted.Append(kept == 0 && char.IsLetter(letter) ? letters[next++ % letters.Length] : letter);
            if (letter is '}' or '>') kept = Math.Max(0, kept - 1);
            if (letter == ' ') next = 0;
        }
        return converted.ToString();
    }
}
