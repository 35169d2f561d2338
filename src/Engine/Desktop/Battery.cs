using SDL;

namespace Honeymoor.Engine;

internal static unsafe class Battery
{
    /// <summary>The charge from 0 to 1; none on machines without a battery.</summary>
    public static float? Read()
    {
        var percent = -1;
        SDL3.SDL_GetPowerInfo(null, &percent);
        return percent < 0 ? null : percent / 100f;
    }
}
