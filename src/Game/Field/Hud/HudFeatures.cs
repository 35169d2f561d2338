using Honeymoor.Game.Hud;
namespace Honeymoor.Game.Field.Hud;

/// <summary>The parts of the game that open over the field.</summary>
internal static class HudFeatures
{
    public static IReadOnlyList<Action<HudWidget>> All { get; } =
    [
        Popups.FightPopups.Join,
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
