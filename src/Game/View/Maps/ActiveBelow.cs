namespace Honeymoor.Game.View.Maps;

internal static class ActiveBelow
{
    extension(SceneObject target)
    {
        /// <summary>Whether the object is switched on up to another one above it, which may itself still be asleep or just waking.</summary>
        public bool IsSwitchedOnBelow(SceneObject top)
        {
            for (var at = target; at is not null && at != top; at = at.Parent)
            {
                if (!at.ActiveSelf) return false;
            }
            return true;
        }
    }
}
