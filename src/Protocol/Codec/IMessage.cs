namespace Common;

/// <summary>A record that can travel on its own. Its class name identifies it on the wire.</summary>
public interface IMessage : IRecord;
