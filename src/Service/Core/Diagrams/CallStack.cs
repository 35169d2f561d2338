using System.Diagnostics;
using System.Reflection;
using System.Text;

namespace Korvath.Service.Core.Utility;

/// <summary>Proves by the running call stack that a call comes from the method that the diagram believes to be at work.</summary>
internal static class CallStack
{
    private static Honeymoor.Engine.Log Log => ServiceHost.Current.Runtime.Log;

    public static bool IsFrom(SequenceDiagramMethod method, string currentType, string? currentMethod, IReadOnlyList<SequenceDiagramAlternate> alternates)
    {
        var text = new StringBuilder($"SequenceDiagram.Stack : {SequenceDiagram.GetShortTypeName(currentType)}.{currentMethod}"
            + $" -> {SequenceDiagram.GetShortTypeName(method.TypeName)}.{method.MethodName}");
        try
        {
            var isFrom = IsFrom(method, currentType, currentMethod, alternates, text);
            if (isFrom) Log.Info($"{text}");
            else Log.Warning($"{text}");
            return isFrom;
        }
        catch (Exception error)
        {
            Log.Error("SequenceDiagram", error);
            return false;
        }
    }

    /// <summary>Whether a type goes by a name: its own, that of a base class, or that of an interface with or without its I.</summary>
    public static bool IsTypeSameOrInterface(Type? type, string? typeName)
    {
        if (type is null || string.IsNullOrEmpty(typeName)) return false;
        var shortName = SequenceDiagram.GetShortTypeName(typeName)!;
        if (Same(type.FullName, typeName) || Same(SequenceDiagram.GetShortTypeName(type.FullName), shortName)) return true;
        for (var (at, steps) = (type.Assembly.GetType(typeName)?.BaseType, 0); at is not null && at != typeof(object) && steps < 10; at = at.BaseType, steps++)
        {
            if (at == type || Same(at.FullName, type.FullName)) return true;
        }
        var interfaceName = shortName.StartsWith('I') ? shortName : $"I{shortName}";
        return type.GetInterfaces().Any(known => Same(SequenceDiagram.GetShortTypeName(known.FullName), interfaceName));
    }

    private static bool IsFrom(
        SequenceDiagramMethod method, string currentType, string? currentMethod, IReadOnlyList<SequenceDiagramAlternate> alternates, StringBuilder text)
    {
        var called = SequenceDiagram.GetShortMethodName(method.MethodName);
        var frames = new StackTrace().GetFrames().Select(static frame => frame.GetMethod()).OfType<MethodBase>().ToList();
        var first = frames.FindIndex(frame => Same(NameOf(frame), called) && IsTypeSameOrInterface(TypeOf(frame), method.TypeName));
        if (first < 0) return false;
        Note(frames[first]);
        foreach (var frame in frames.Skip(first + 1))
        {
            Note(frame);
            if (frame.IsConstructor || IsMachinery(frame) || IsOwnInterface(frame, called, alternates)) continue;
            return AreMethodNamesSame(currentType, NameOf(frame), SequenceDiagram.GetShortMethodName(currentMethod), alternates)
                && (IsTypeSameOrInterface(TypeOf(frame), currentType) || IsTypeSameOrInterface(TypeOf(frame)?.DeclaringType, currentType));
        }
        return false;

        void Note(MethodBase frame) => text.Append('\n').Append(frame.DeclaringType?.FullName).Append('.').Append(frame.Name);
    }

    /// <summary>The engine's way of running a routine, and the compiler's of beginning an awaiting method, stand between a method and its steps.</summary>
    private static bool IsMachinery(MethodBase frame) => frame.DeclaringType is { } type
        && (type.Assembly == typeof(Routine).Assembly || type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true || frame.Name.StartsWith(nameof(StaticRoutine.StartRoutine), StringComparison.Ordinal));

    /// <summary>A method that answers for an interface and only hands the call on.</summary>
    private static bool IsOwnInterface(MethodBase frame, string called, IReadOnlyList<SequenceDiagramAlternate> alternates)
    {
        var dot = frame.Name.LastIndexOf('.');
        if (dot <= 0) return false;
        var name = frame.Name[..dot];
        return frame.DeclaringType?.GetInterfaces().Any(known => known.FullName == name) == true && AreMethodNamesSame(name, called, frame.Name[(dot + 1)..], alternates);
    }

    /// <summary>What the compiler made of a method, such as its steps or a lambda in it, goes by the method's own name.</summary>
    private static string NameOf(MethodBase frame)
    {
        var name = frame.Name == nameof(System.Collections.IEnumerator.MoveNext) ? frame.DeclaringType?.Name ?? "" : frame.Name[(frame.Name.LastIndexOf('.') + 1)..];
        var end = name.IndexOf('>', StringComparison.Ordinal);
        return end > 0 ? name[(name.LastIndexOf('<', end) + 1)..end] : name;
    }

    private static Type? TypeOf(MethodBase frame) => frame.DeclaringType is { IsNested: true } nested && nested.Name.StartsWith('<') ? nested.DeclaringType : frame.DeclaringType;

    private static bool AreMethodNamesSame(string typeName, string fromMethodName, string toMethodName, IReadOnlyList<SequenceDiagramAlternate> alternates)
    {
        var alternate = alternates.FirstOrDefault(known => known.TypeName == typeName && SequenceDiagram.GetShortMethodName(known.MethodName) == toMethodName);
        return Fits(toMethodName) || (alternate is not null && Fits(SequenceDiagram.GetShortMethodName(alternate.AlternativeMethodName)));

        bool Fits(string name) => Same(fromMethodName, name) || Same(fromMethodName, $"{name}Async") || Same(fromMethodName, $"{name}Internal");
    }

    private static bool Same(string? a, string? b) => string.Equals(a, b, StringComparison.OrdinalIgnoreCase);
}
