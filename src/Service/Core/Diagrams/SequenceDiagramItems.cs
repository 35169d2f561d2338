using System.Globalization;

namespace Korvath.Service.Core.Utility;

/// <summary>A piece of a diagram.</summary>
public interface ISequenceDiagramItem
{
    /// <summary>The call that it belongs to; none for declarations.</summary>
    string? Guid { get; }

    /// <summary>Its lines in PlantUML's language.</summary>
    /// <param name="indent">How deep in groups it stands.</param>
    string ToString(ref int indent);
}

/// <summary>An arrow from one participant to another.</summary>
public interface ISequenceDiagramArrow : ISequenceDiagramItem
{
    string From { get; }
    string To { get; }
    string? Message { get; }
}

public sealed record SequenceDiagramItemTitle(string? Name) : ISequenceDiagramItem
{
    public string? Guid => null;

    public string ToString(ref int indent) => $"{PlantUml.GetIndent(indent)}title {Name}";
}

public sealed record SequenceDiagramItemBoxStart(string? Name, string? Color) : ISequenceDiagramItem
{
    public string? Guid => null;

    public string ToString(ref int indent) => $"{PlantUml.GetIndent(indent)}box \"{Name}\" {Color}";
}

public sealed record SequenceDiagramItemBoxEnd : ISequenceDiagramItem
{
    public string? Guid => null;

    public string ToString(ref int indent) => $"{PlantUml.GetIndent(indent)}end box";
}

/// <param name="Name">As arrows call it.</param>
/// <param name="Participant">PlantUML's word for its shape.</param>
public sealed record SequenceDiagramItemParticipant(
    string Name, string? StereoType, string? DisplayName, string Participant, string? BackgroundColor, string DefaultBackgroundColor, LogLevel LogLevel)
    : ISequenceDiagramItem
{
    public string? Guid => null;

    public string ToString(ref int indent)
    {
        var space = PlantUml.GetIndent(indent);
        var name = string.IsNullOrEmpty(DisplayName) ? Name : $"\"{DisplayName}\" as {Name}";
        var line = $"{space}{Participant} {name} {(string.IsNullOrEmpty(StereoType) ? "" : $"<< {StereoType} >>")}";
        return string.IsNullOrEmpty(BackgroundColor) ? line : $"{Skin(BackgroundColor)}\n{line}\n{Skin(DefaultBackgroundColor)}";

        string Skin(string color) => $"{space}skinparam ParticipantBorderColor {color}\n{space}skinparam ParticipantBackgroundColor {color}";
    }
}

/// <param name="FailedColor">None for the usual one.</param>
/// <param name="Direction">How its text is aligned from here on; none for as before.</param>
/// <param name="IsFirst">The called one is at work from here on.</param>
public sealed record SequenceDiagramItemRequest(
    string? Guid, string From, string To, string? Message, string? FailedColor = null, string? Direction = null, bool IsFirst = true) : ISequenceDiagramArrow
{
    public string ToString(ref int indent) => PlantUml.Align(Direction)
        + $"{PlantUml.GetIndent(indent)}{PlantUml.Quote(From)} -{PlantUml.ColorOf(FailedColor)}> {PlantUml.Quote(To)} {(IsFirst ? "++ " : "")}: {PlantUml.Label(Message, FailedColor)}";
}

/// <inheritdoc cref="SequenceDiagramItemRequest"/>
/// <param name="IsLast">The called one has done its work.</param>
public sealed record SequenceDiagramItemResponse(
    string? Guid, string From, string To, string? Message, string? FailedColor = null, string? Direction = null, bool IsSuccess = true, bool IsLast = true)
    : ISequenceDiagramArrow
{
    public string ToString(ref int indent) => PlantUml.Align(Direction)
        + $"{PlantUml.GetIndent(indent)}{PlantUml.Quote(From)} --{PlantUml.ColorOf(FailedColor)}{(IsSuccess ? "->" : "->X")} {PlantUml.Quote(To)} {(IsLast ? "-- " : "")}: "
        + PlantUml.Label(Message, FailedColor);
}

/// <summary>An answer that leaves the diagram.</summary>
public sealed record SequenceDiagramItemOutgoingEnd(string? Guid, string To, string? Message, bool IsSuccess = true, bool IsLast = false) : ISequenceDiagramItem
{
    public string ToString(ref int indent)
    {
        var line = $"{PlantUml.GetIndent(indent)}{PlantUml.Quote(To)} {(IsSuccess ? "<--" : "X<--")}] {(IsLast ? "-- " : "")}: {Message}";
        return SequenceDiagram.IsMultiLineMethod(Message) && !SequenceDiagram.IsFriendly ? $"{PlantUml.Align("direction")}{line}\n{PlantUml.Align("center")}".TrimEnd() : line;
    }
}

/// <summary>A group begins.</summary>
/// <param name="Space">Room below its head in pixels.</param>
public sealed record SequenceDiagramItemConditionPush(string? Guid, string Message, string? FriendlyName = null, int Space = 4) : ISequenceDiagramItem
{
    public string ToString(ref int indent) => PlantUml.GetIndent(indent++) + Message + (string.IsNullOrEmpty(FriendlyName) ? "" : $" [{FriendlyName}] ")
        + (Space == 0 ? "" : string.Create(CultureInfo.InvariantCulture, $"\n||{Space}||"));
}

public sealed record SequenceDiagramItemConditionElse(string? Guid, string? Message) : ISequenceDiagramItem
{
    public string ToString(ref int indent) => $"{PlantUml.GetIndent(indent - 1)}else {Message}";
}

public sealed record SequenceDiagramItemConditionPop(string? Guid) : ISequenceDiagramItem
{
    public string ToString(ref int indent) => $"{PlantUml.GetIndent(--indent)}end";
}

public sealed record SequenceDiagramItemDivider(string? Guid, string? Message) : ISequenceDiagramItem
{
    public string ToString(ref int indent) => $"{PlantUml.GetIndent(indent)}== {Message} ==";
}

public sealed record SequenceDiagramItemNewPage(string? Guid, string? Message) : ISequenceDiagramItem
{
    public string ToString(ref int indent) => $"{PlantUml.GetIndent(indent)}newpage {Message}";
}

public sealed record SequenceDiagramItemSpace(string? Guid, int Space = 20) : ISequenceDiagramItem
{
    public string ToString(ref int indent) =>
        PlantUml.GetIndent(indent) + (Space == 0 ? "|||" : string.Create(CultureInfo.InvariantCulture, $"||{Space}||"));
}

public sealed record SequenceDiagramItemConditionNote(string? Guid, string? Message, string Direction = "right") : ISequenceDiagramItem
{
    public string ToString(ref int indent) => $"{PlantUml.GetIndent(indent)}note {Direction}\n{Message}\nend note";
}
