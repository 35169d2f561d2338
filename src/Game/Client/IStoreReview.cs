namespace Network;

/// <summary>The store that the game was bought in. Where there is one, the host puts it under this type into the services of the running game.</summary>
public interface IStoreReview
{
    /// <summary>Offers the player to review the game. The store decides whether anything is shown, and nobody hears of the outcome.</summary>
    void Request();
}
