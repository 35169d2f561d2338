namespace Honeymoor.Game.Hud;

/// <summary>
/// What lights up at the lower edge of the field's screen while its popup is open: the six menus, their entries, and the
/// two buttons that lead back.
/// </summary>
public enum MenuToggle
{
    None,

    Hero,
    HeroList,
    Formation,
    Pet,
    HeroCollection,

    Inventory,

    Upgrade,
    Influence,
    MonsterLab,
    Mastery,
    Relic,

    Contents,
    DailyDungeon,
    Arena,
    Tower,
    Labyrinth,

    Quest,
    DailyCook,
    Mission,
    Suppression,
    SeasonPass,

    SummonShop,
    Summon,
    Shop,
    DailyShop,
    MonthlyShop,

    BottomMenuClose,
    Back,
}
