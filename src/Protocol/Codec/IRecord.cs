namespace Common;

/// <summary>A group of fields that travels inside messages.</summary>
/// <remarks>
/// Declare a <c>partial</c> class whose public auto-properties stand in wire order and the build writes
/// <see cref="Load"/> and <see cref="Save"/>. A class that declares both itself is left alone.
/// <para>
/// Numbers, texts, times, ids, enumerations (as Int32), other records, lists (Int16 count), maps and tuples inside
/// lists travel as they are; <see cref="AsAttribute{T}"/>, <see cref="WideCountAttribute"/> and
/// <see cref="NotSentAttribute"/> say where the wire differs. The partial methods <c>OnLoading</c> and
/// <c>OnSaving</c> run before the fields are read and written.
/// </para>
/// </remarks>
public interface IRecord
{
    /// <summary>Reads the fields in wire order. Lists and maps keep what they already hold.</summary>
    void Load(MessageReader reader);

    /// <summary>Writes the fields in wire order.</summary>
    void Save(MessageWriter writer);
}
