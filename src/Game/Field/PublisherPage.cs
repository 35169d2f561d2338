namespace Honeymoor.Game.Field;

/// <summary>Pages of the publisher that the player opens by a button.</summary>
public enum PublisherPage
{
    Guide,
    Forum,
    Support,
    Coupon,
}
