namespace Honeymoor.Game.Service;

/// <summary>Learns which advertisement brought a player. There is none on a desktop; a host that has one puts it into the services of the running game.</summary>
public interface IAttribution
{
    void Init(string developerKey, string applicationID);

    void SetUserID(string playerID);

    void SendEvent(string name, IReadOnlyDictionary<string, string>? values);
}

/// <summary>Another service of the same kind, which takes keys and values in turn.</summary>
public interface ISecondAttribution
{
    void SetUserID(string playerID);

    void SendEvent(string name, IReadOnlyList<string> values);
}

/// <summary>Counts what players do. There is none on a desktop either.</summary>
public interface IAnalytics
{
    void SetUserID(string playerID);

    void LogEvent(string name, IReadOnlyList<(string Name, string Value)> values);
}
