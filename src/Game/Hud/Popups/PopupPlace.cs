namespace Honeymoor.Game.Hud;

[Flags]
public enum PopupRules
{
    None = 0,

    /// <summary>The menu buttons follow its opening and closing.</summary>
    TellsMenu = 1,

    /// <summary>What comes up by itself waits until it is closed.</summary>
    HoldsNews = 2,

    /// <summary>No menu opens before it has closed.</summary>
    HoldsMenu = 4,

    /// <summary>Lights the back button.</summary>
    GoesBack = 8,
}

/// <summary>Popups that belong together beyond their menu.</summary>
public enum PopupFamily
{
    None,
    General,
    Hero,
    HeroBack,
    Arena,
    Content,
}

/// <summary>One popup's place in the field's screen.</summary>
/// <param name="CloseOrder">Its turn when all are closed; 0 for one that stays.</param>
/// <param name="Menu">The menu that it belongs to.</param>
/// <param name="Entry">The entry of that menu that opens it.</param>
public sealed record PopupPlace(
    HudPopup Id, int CloseOrder, PopupRules Rules, MenuToggle Menu = MenuToggle.None, MenuToggle Entry = MenuToggle.None, PopupFamily Family = PopupFamily.None)
{
    public bool Has(PopupRules rule) => (Rules & rule) != 0;
}
