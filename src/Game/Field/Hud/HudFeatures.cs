using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Field.Hud;

/// <summary>The parts of the game that join the screens over its battles.</summary>
public static class HudFeatures
{
    /// <summary>What any fight calls for, wherever it is fought.</summary>
    public static IReadOnlyList<Action<HudWidget>> Fight { get; } = [Popups.FightPopups.Join, Features.Heroes.Party.PartyScreens.JoinFight];

    /// <summary>What opens over the field.</summary>
    public static IReadOnlyList<Action<HudWidget>> Field { get; } =
    [
        .. Fight,
        Popups.FieldPopups.Join,
        Features.Heroes.Formation.FormationScreens.Join,
        Features.Heroes.Influence.InfluencePopup.Join,
        Features.Heroes.HeroScreens.Join,
        Features.Heroes.Party.PartyScreens.JoinField,
        Features.Heroes.Costumes.CostumeScreens.Join,
        Features.Heroes.Potentials.PotentialScreens.Join,
        Features.Heroes.Traits.TraitMasteryPopup.Join,
        Features.Heroes.Pets.PetScreens.Join,
        Features.Heroes.Runes.RunePopup.Join,
        Features.Heroes.Relics.RelicScreens.Join,
        Features.Heroes.Accessories.AccessoryScreens.Join,
        Features.Heroes.Collections.CollectionScreens.Join,
        Features.Economy.Summon.SummonPopups.Join,
        Features.Economy.Shop.ShopScreens.Join,
        Features.Economy.Items.ItemScreens.Join,
        Features.Economy.Missions.MissionScreens.Join,
        Features.Economy.Attendance.AttendanceScreens.Join,
        Features.Economy.Cook.CookScreens.Join,
        Features.Economy.Roulette.RouletteScreens.Join,
        Modes.Competitive.Rankings.RankingScreens.Join,
        Modes.Competitive.Arena.ArenaScreens.Join,
        Modes.Competitive.Ruins.RuinScreens.Join,
        Modes.Competitive.Rush.RushScreens.Join,
        Features.Settings.SettingScreens.Join,
        Features.Letters.LetterScreens.Join,
        Features.Profile.ProfileScreens.Join,
        Features.Crews.CrewScreens.Join,
        Features.Economy.Passes.SeasonPassScreens.Join,
        Features.Economy.Festivals.FestivalScreens.Join,
        Features.Economy.Events.EventScreens.Join,
        Features.Economy.CostumeDraws.CostumeDrawScreens.Join,
        Modes.Dungeon.Dungeons.DungeonScreens.Join,
        Modes.Dungeon.Tower.TowerScreens.Join,
        Modes.Dungeon.Special.SpecialDungeonScreens.Join,
        Modes.Dungeon.Suppression.SuppressionScreens.Join,
        Modes.Dungeon.MonsterLab.MonsterLabScreens.Join,
    ];
}
