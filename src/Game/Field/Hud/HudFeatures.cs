namespace Honeymoor.Game.Field.Hud;

/// <summary>
/// The parts of the game that open over the field. Each has a method of its own, next to its popups, that says how they are
/// made and what they answer to:
/// <code>
/// internal static void Join(GameWidget hud)
/// {
///     hud.Hub.Add(HudPopup.HelpPopup, static () => new HelpPopup());
///     hud.On(EventType.ShowHelp, data => hud.Hub.OpenUnlessOpen&lt;HelpPopup&gt;(HudPopup.HelpPopup)?.SetData(data.Get&lt;long&gt;(0)));
/// }
/// </code>
/// </summary>
internal static class HudFeatures
{
    public static IReadOnlyList<Action<GameWidget>> All { get; } =
    [
        Popups.FieldPopups.Join,
        Features.Heroes.Formation.FormationScreens.Join,
        Features.Heroes.Influence.InfluencePopup.Join,
        Features.Heroes.HeroScreens.Join,
        Features.Heroes.Pets.PetScreens.Join,
        Features.Economy.Summon.SummonPopups.Join,
        Features.Economy.Shop.ShopScreens.Join,
        Features.Economy.Items.ItemScreens.Join,
        Features.Economy.Missions.MissionScreens.Join,
        Features.Economy.Attendance.AttendanceScreens.Join,
        Features.Economy.Cook.CookScreens.Join,
        Features.Economy.Roulette.RouletteScreens.Join,
    ];
}
