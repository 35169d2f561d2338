using Shared.States;

namespace Shared.Extensions;

public static class OrderExtension
{
    /// <summary>Whether no other state of the same group has a smaller order.</summary>
    public static bool CanUpdateState(this IHasOrder order, IEnumerable<State> states) =>
        !states.OfType<IHasOrder>().Any(other => other != order && other.Group == order.Group && other.Order < order.Order);
}
