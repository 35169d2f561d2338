namespace Network;

/// <summary>The list of what fell to the player lately. Whoever keeps it puts itself under this type into the services of the running game.</summary>
public interface IItemLog
{
    void Append(AnsDrop message);
}
