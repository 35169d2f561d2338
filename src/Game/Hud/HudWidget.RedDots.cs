namespace Honeymoor.Game.Hud;

/// <summary>
/// The red dots: something waits that the player can get at. Each is looked at anew after the events that can change it, and
/// all when a part of the game opens.
/// </summary>
public abstract partial class HudWidget
{
    private readonly Dictionary<EventType, List<RedDotRule>> _redDotEventReceivers = [];

    private readonly record struct RedDotRule(Pressable Button, Func<bool> Condition)
    {
        public void Check() => Button.HasDot = Condition();
    }

    /// <summary>The button of a menu or of one of its entries, for marks of its own; none on screens without menus.</summary>
    public virtual Pressable? ButtonOf(MenuToggle toggle) => null;

    /// <summary>Puts a red dot on a button, if the screen has it, while a condition holds.</summary>
    /// <param name="receiveEvents">When to look anew.</param>
    public void AddRedDot(Pressable? button, Func<bool> condition, params ReadOnlySpan<EventType> receiveEvents)
    {
        if (button is null) return;
        var rule = new RedDotRule(button, condition);
        foreach (var type in receiveEvents)
        {
            if (!_redDotEventReceivers.TryGetValue(type, out var rules)) _redDotEventReceivers.Add(type, rules = []);
            rules.Add(rule);
        }
        rule.Check();
    }

    public void UpdateRedDot(EventType type)
    {
        // A part of the game that opens shows at once what already waits in it.
        var rules = type == EventType.ContentsOpen
            ? _redDotEventReceivers.Values.SelectMany(static rules => rules).Distinct()
            : _redDotEventReceivers.GetValueOrDefault(type);
        if (rules is null) return;
        foreach (var rule in rules) rule.Check();
        OnRedDotsChanged();
    }

    /// <summary>Buttons that gather the dots of others look at them anew.</summary>
    protected virtual void OnRedDotsChanged() { }
}
