namespace Honeymoor.Framework;

/// <summary>What the field asks the game server by itself. The client puts itself under this type into the services of the running game.</summary>
public interface IFieldRequests
{
    /// <summary>Asks what the monsters that died in this frame leave behind, as soon as the server can be asked.</summary>
    bool ReqDrop(IEnumerable<(int Serial, long TID)> dyingCharacters);

    /// <summary>Asks for what somebody on the field gives to those who visit them.</summary>
    bool ReqFieldNpcInteraction(int serial, long tID);
}
