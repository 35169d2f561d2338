/*
 * Names the row keys that DataManager.IsLocked looks up in TableContentUnLock to test a content's
 * quest, dungeon, or level and rank.
 */
namespace Honeymoor.Game.Player;

/// <summary>Parts of the game that open as the player gets further, by their rows of <see cref="TableContentUnLock"/>.</summary>
public static class ContentIDs
{
    /// <summary>
    /// A number without a row counts as open in IsLocked, so a mistyped value that matches none
    /// leaves its content unlocked instead of failing.
    /// </summary>
    public const long Summon = 102;
    public const long Formation = 103;
    public const long Training = 104;
    public const long AutoBoss = 105;
    public const long Roulette = 106;
    public const long Dungeons = 107;
    public const long Missions = 108;
    public const long Shop = 109;
    public const long Pets = 110;
    public const long DailyCook = 111;
    public const long SeasonPass = 112;
    public const long Relics = 113;
    public const long Collections = 114;
    public const long Arena = 115;
    public const long MonsterLab = 116;
    public const long Tower = 117;
    public const long Crews = 118;
    public const long Accessories = 119;
    public const long Requests = 120;
    public const long Traits = 121;
    public const long Costumes = 122;
    public const long Potentials = 123;
    public const long BossRush = 124;
    /// <summary>
    /// 125 is skipped here, so the numbers can't be walked as an unbroken range.
    /// </summary>
    public const long Labyrinth = 126;
    public const long AncientRelics = 127;
    public const long SpecialDungeon = 128;
}
