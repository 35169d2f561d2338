using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Field.Popups;

namespace Honeymoor.Game.Hud;

/// <summary>
/// Base of the screens over a battle that popups join. A part of the game says once, in a method of its own beside its popups,
/// how they are made and what they answer to; each screen lists the parts that it wants:
/// <code>
/// internal static void Join(HudWidget hud)
/// {
///     hud.Hub.Add(HudPopup.HelpPopup, static () => new HelpPopup());
///     hud.On(GameEvents.ShowHelp, id => hud.Hub.OpenUnlessOpen&lt;HelpPopup&gt;(HudPopup.HelpPopup)?.SetData(id));
/// }
/// </code>
/// </summary>
public abstract partial class HudWidget : BaseWidget
{
    private readonly Control _popupLayer;
    private readonly Dictionary<EventType, Action<EventData>> _reactions = [];
    private readonly Dictionary<eDefineMetaType, Action<long>> _explanations = [];

    private int _fullScreenPopups;
    private Routine? _covering;

    /// <param name="popupLayer">Where popups lie. It sleeps with the screen.</param>
    protected HudWidget(Control popupLayer)
    {
        _popupLayer = popupLayer;
        Hub = new PopupHub(this, popupLayer, () => CloseAllPopup());
        MeterButton.Clicked += () => Hub.Own<DamageLogPopup>().Toggle();
    }

    /// <summary>The player wants to be able to measure who does how much damage.</summary>
    public bool HasDamageMeter
    {
        get => MeterButton.ActiveSelf;
        set => MeterButton.SetActive(value);
    }

    /// <summary>All popups over the battle.</summary>
    public PopupHub Hub { get; }

    /// <summary>The parts of the game that open here, by their Join methods.</summary>
    protected abstract IEnumerable<Action<HudWidget>> Features { get; }

    protected RoundButton MeterButton { get; } = new("meter") { Width = 80f };

    /// <summary>What a full screen covers, so that it needn't be drawn then.</summary>
    protected virtual Control? Covered => null;

    /// <summary>Says what the screen does on an event. One answer for each kind.</summary>
    public void On(EventType type, Action<EventData> reaction) => _reactions.Add(type, reaction);

    public void On<T>(GameEvent<T> kind, Action<T> reaction) => On(kind.Type, data => reaction(kind.Read(data)));

    public void On<T1, T2>(GameEvent<T1, T2> kind, Action<T1, T2> reaction) => On(kind.Type, data =>
    {
        var (first, second) = kind.Read(data);
        reaction(first, second);
    });

    public void On<T1, T2, T3>(GameEvent<T1, T2, T3> kind, Action<T1, T2, T3> reaction) => On(kind.Type, data =>
    {
        var (first, second, third) = kind.Read(data);
        reaction(first, second, third);
    });

    public void On<T1, T2, T3, T4>(GameEvent<T1, T2, T3, T4> kind, Action<T1, T2, T3, T4> reaction) => On(kind.Type, data =>
    {
        var (first, second, third, fourth) = kind.Read(data);
        reaction(first, second, third, fourth);
    });

    /// <summary>Says what explains rewards of a kind, in place of the usual note.</summary>
    public void Explain(eDefineMetaType type, Action<long> explain) => _explanations.Add(type, explain);

    public override void CloseAllPopup() => Hub.CloseAllPopup();

    /// <summary>Whether something is open that others have to wait for.</summary>
    public virtual bool IsAnyPopupEnabled() => Hub.IsAnyEnabled(PopupRules.HoldsNews);

    public override void UpdateEvent(EventData data)
    {
        var type = data.Type;
        try
        {
            base.UpdateEvent(data);
            if (_reactions.TryGetValue(type, out var reaction)) reaction(data);
        }
        finally
        {
            UpdateRedDot(type);
        }
    }

    protected override void OnStart()
    {
        On(GameEvents.RewardToolTip, ExplainReward);
        On(EventType.EnableDamageMeter, _ => HasDamageMeter = !HasDamageMeter);
        On(EventType.FullScreenPopupOpen, _ => CountFullScreenPopup(1));
        On(EventType.FullScreenPopupClose, _ => CountFullScreenPopup(-1));
        AddReactions();
        foreach (var join in Features) join(this);
        base.OnStart();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _popupLayer.SetActive(true);
    }

    protected override void OnDisabled()
    {
        if (_popupLayer.Exists()) _popupLayer.SetActive(false);
        // A question that was asked here lies elsewhere.
        SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.TwoButton)?.ClosePopup();
        base.OnDisabled();
    }

    /// <summary>What the screen itself does on events; runs before the other parts of the game join.</summary>
    protected virtual void AddReactions() { }

    private void ExplainReward(int type, long tID, string descriptionTID)
    {
        var kind = (eDefineMetaType)type;
        if (_explanations.TryGetValue(kind, out var explain))
        {
            explain(tID);
            return;
        }
        var popup = Hub.Own<RewardToolTipPopup>();
        popup.SetData(kind, tID, descriptionTID);
        popup.OpenPopup();
    }

    /// <summary>Several pages may lie on each other.</summary>
    private void CountFullScreenPopup(int change)
    {
        var wasCovered = _fullScreenPopups > 0;
        _fullScreenPopups = Math.Max(0, _fullScreenPopups + change);
        if (Covered is not { } covered || wasCovered == _fullScreenPopups > 0) return;
        _covering?.Stop();
        covered.Opacity = 1f;
        if (!wasCovered) _covering = StartRoutine(Cover(covered));
    }

    /// <summary>A page glides in once its images are painted, so what it covers goes only after that.</summary>
    private static IEnumerator<Wait> Cover(Control covered)
    {
        const float secondsToGlide = 0.2f;
        // It tells that it opens before it counts as open.
        yield return Wait.NextFrame;
        yield return Wait.Until(static () => !UIManager.Instance.IsAnyPopupComing);
        yield return Wait.RealSeconds(secondsToGlide);
        covered.Opacity = 0f;
    }
}
