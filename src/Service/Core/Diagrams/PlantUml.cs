using System.IO.Compression;
using System.Text;

namespace Korvath.Service.Core.Utility;

/// <summary>PlantUML's language for sequence diagrams, and the form in which its servers take a text.</summary>
internal static class PlantUml
{
    private const string Alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz-_";

    private const string PlainStyle = """
        autonumber
        skinparam BoxPadding 20
        skinparam ResponseMessageBelowArrow true
        skinparam MinClassWidth 100
        skinparam ParticipantPadding 10
        skinparam SequenceArrowThickness 1
        skinparam SequenceBoxBackgroundColor #f4f4f4
        skinparam SequenceDividerBorderThickness 1
        """;

    private const string FriendlyStyle = """
        <STYLE>
        sequenceDiagram {
          Lifeline {
            lineColor #cccccc
            lineStyle solid
            lineThickness 2
          }
          Group {
            lineThickness 2
            lineColor #5c3723
          }
          GroupHeader {
            backgroundColor #5c3723
            fontColor #ffffff
            fontStyle plain
            lineColor #5c3723
            lineThickness 2
          }
        }
        </STYLE>
        skinparam BoxPadding 0
        skinparam MinClassWidth 128
        skinparam MaxMessageSize 120
        skinparam SequenceArrowThickness 2
        skinparam SequenceDividerBorderThickness 0
        skinparam SequenceDividerBorderColor transparent
        skinparam SequenceDividerBackgroundColor #5c3723
        skinparam SequenceDividerFontColor #ffffff
        skinparam SequenceDividerFontStyle normal
        skinparam SequenceMessagePadding 2
        skinparam ParticipantBackgroundColor #3
        skinparam ParticipantBorderColor #3
        skinparam ParticipantFontColor #ffffff
        skinparam ParticipantPadding 0
        skinparam ResponseMessageBelowArrow true
        skinparam Roundcorner 0
        """;

    public static string GetIndent(int indent) => new(' ', Math.Max(0, indent) * 4);

    public static string Quote(string name) => name.Contains(' ', StringComparison.Ordinal) ? $"\"{name}\"" : name;

    public static string ColorOf(string? color) => string.IsNullOrEmpty(color) ? "" : $"[{color}]";

    public static string Align(string? direction) => string.IsNullOrEmpty(direction) ? "" : $"skinparam sequenceMessageAlign {direction}\n";

    /// <summary>A colour holds for one line alone.</summary>
    public static string Label(string? message, string? color) => string.IsNullOrEmpty(color) ? message ?? ""
        : string.Join(SequenceDiagram.LabelBreak, (message ?? "").Split(SequenceDiagram.LabelBreak).Select(line => $"<color:{color}>{line}</color>"));

    /// <summary>A whole diagram.</summary>
    /// <param name="hasPages">Keeps where new pages begin.</param>
    public static string Write(IEnumerable<ISequenceDiagramItem> items, bool isFriendly, string font, bool hasPages)
    {
        var text = new StringBuilder($"@startuml\n{(isFriendly ? FriendlyStyle : PlainStyle)}\nskinparam Shadowing false\nskinparam SequenceMessageAlign center\n")
            .Append("Skinparam defaultFontName ").Append(font).Append('\n');
        var indent = 0;
        foreach (var item in items)
        {
            if (hasPages || item is not SequenceDiagramItemNewPage) text.Append(item.ToString(ref indent)).Append('\n');
        }
        return text.Append("@enduml").ToString();
    }

    /// <summary>Shortens a text and writes it in letters that an address may hold.</summary>
    public static string Encode(string text)
    {
        using var packed = new MemoryStream();
        using (var deflate = new DeflateStream(packed, CompressionLevel.Optimal, leaveOpen: true)) deflate.Write(Encoding.UTF8.GetBytes(text));
        var encoded = new StringBuilder();
        foreach (var three in packed.ToArray().Chunk(3))
        {
            var bits = (three[0] << 16) | (three.ElementAtOrDefault(1) << 8) | three.ElementAtOrDefault(2);
            for (var shift = 18; shift >= 0; shift -= 6) encoded.Append(Alphabet[(bits >> shift) & 63]);
        }
        return encoded.ToString();
    }
}
