namespace Common;

/// <summary>One message class, the name it travels under and the way to make an empty one.</summary>
public sealed class TypeMapper(string name, Type type, Func<IMessage> create)
{
    public string Name { get; } = name;

    public Type Type { get; } = type;

    /// <summary>The name as it heads a frame's body: its count and its letters.</summary>
    internal byte[] NameBytes { get; } = Encode(name);

    public IMessage CreateObject() => create();

    private static byte[] Encode(string name)
    {
        var writer = new MessageWriter();
        writer.WriteText(name);
        return writer.Written.ToArray();
    }
}
