namespace Honeymoor.Game.Field;

/// <summary>Pages of the publisher that the player opens by a button.</summary>
public enum PublisherPage
{
    Guide,
    Forum,
    Support,
    Coupon,

    /// <summary>What players agree to by playing.</summary>
    Terms,

    /// <summary>How the publisher runs the game, which only some countries want to know.</summary>
    Policy,

    /// <summary>What becomes of what the publisher knows of players.</summary>
    Privacy,
}
