namespace Honeymoor.Game.Field.Hud;

/// <summary>The red dots: each is looked at anew after the events that can change it.</summary>
public partial class GameWidget
{
    private readonly Dictionary<EventType, List<(Pressable Button, Func<bool> Condition)>> _redDotEventReceivers = [];

    /// <summary>Puts a red dot on a button while a condition holds.</summary>
    public void AddRedDot(Pressable button, Func<bool> condition, params ReadOnlySpan<EventType> receiveEvents)
    {
        foreach (var type in receiveEvents)
        {
            if (!_redDotEventReceivers.TryGetValue(type, out var dots)) _redDotEventReceivers.Add(type, dots = []);
            dots.Add((button, condition));
        }
        button.HasDot = condition();
    }

    public void UpdateRedDot(EventType type)
    {
        if (!_redDotEventReceivers.TryGetValue(type, out var dots)) return;
        foreach (var (button, condition) in dots) button.HasDot = condition();
    }
}
