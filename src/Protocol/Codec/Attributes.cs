namespace Common;

/// <summary>
/// The member travels as <typeparamref name="T"/>. Inside a list this holds for its bytes and enumerations.
/// Values that don't fit lose their upper bits.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class AsAttribute<T> : Attribute where T : unmanaged;

/// <summary>The list carries an Int32 count in place of the usual Int16.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class WideCountAttribute : Attribute;

/// <summary>The member stays on this side of the wire.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NotSentAttribute : Attribute;

/// <summary>
/// The build adds <c>Table</c> to this static partial class: one entry for each message of the assembly.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MessageTableAttribute : Attribute;
