namespace Honeymoor.Framework;

/// <summary>A button that stays on; in a group, one at a time.</summary>
public sealed class OnOffButton : Control, IClickTarget
{
    private bool _isOn;

    public OnOffButton(long id, OnOffObject looks) : base("OnOffButton")
    {
        (Id, Looks) = (id, looks);
        Looks.SetActive(false);
    }

    /// <summary>Told with the id when it goes on.</summary>
    public event Action<long>? OnClick;

    public long Id { get; }

    public OnOffObject Looks { get; }

    public OnOffGroup? Group { get; internal set; }

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            _isOn = value;
            Looks.SetActive(value);
            if (!value) return;
            OnClick?.Invoke(Id);
            Group?.NotifyClick(this);
        }
    }

    void IClickTarget.OnClick(Pointer pointer)
    {
        if (Group is { } group) group.NotifyClick(this);
        else IsOn = !IsOn;
    }
}

/// <summary>Buttons of which one at most is on.</summary>
public sealed class OnOffGroup
{
    private readonly OnOffButton[] _buttonList;

    public OnOffGroup(params OnOffButton[] buttons)
    {
        _buttonList = buttons;
        foreach (var button in buttons) button.Group = this;
    }

    /// <summary>A button that code switches on switches the others off too.</summary>
    public bool AllowSwitchOff { get; init; }

    /// <summary>Makes a button the one that is on. One that is on already changes nothing.</summary>
    public void NotifyClick(OnOffButton button)
    {
        if (button.IsOn && !AllowSwitchOff) return;
        foreach (var other in _buttonList) other.IsOn = other == button;
    }
}
