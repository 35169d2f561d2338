namespace Shared.Command;

/// <summary>The log of a battle inside a message, in the form that the message's own flag names.</summary>
public sealed class CommandLog : Queue<ICommand>, IRecord
{
    public bool Archived { get; set; }

    public void Load(MessageReader reader) => CommandArchiveHelper.Load(Archived, reader, this);

    public void Save(MessageWriter writer) => CommandArchiveHelper.Save(Archived, writer, this);
}
