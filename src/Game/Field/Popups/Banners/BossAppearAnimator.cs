/*
 * Fills and plays the banner that introduces opponents. The Set methods write the texts and start
 * loading the portrait, and PlayAnimation then shows the result. Single bosses go through
 * ShowBoss; towers and special dungeons go through ShowCount, which puts a number in place of the
 * name. Texts stay between plays, so a Set method that finds no row leaves earlier ones standing.
 */
using System.Globalization;
using Honeymoor.Engine.Motion;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Popups;

/// <summary>Introduces a boss, or the opponents of a tower floor or special dungeon. It is filled first and then played.</summary>
public sealed partial class BossAppearAnimator : Banner
{
    private const string State = "BossAppear";
    /// <summary>
    /// The fade begins 0.25 seconds before the end, at 1.45, and the banner hides itself at 1.7.
    /// </summary>
    private const float Seconds = 1.7f;
    private const string RankTID = "UI_SleepMode_Rank_1";

    private readonly ImageLoader _portrait;

    public BossAppearAnimator()
    {
        // Made here because a field initializer can't refer to another field of the instance.
        _portrait = new ImageLoader(_portraitImage);
    }

    /// <summary>Text id for the level of a dungeon; empty for the bare number.</summary>
    public string DungeonLevelTID { get; init; } = "";

    /// <summary>The boss of a rank; in a dungeon, of a level.</summary>
    public void SetData(long characterTID, long mapID, long mapRank)
    {
        ShowBoss(characterTID);
        // The map being played decides, not the mapID passed in, which only the other branch uses.
        if (WorldManager.Instance.MapTable is { MapType: eDefineMapType.Dungeon })
        {
            _areaText.Text = Texts.Find(DataManager.Instance.DungeonData.TableData?.DungeonBannerName ?? "");
            _rankText.Text = string.IsNullOrWhiteSpace(DungeonLevelTID)
                ? mapRank.ToString(CultureInfo.InvariantCulture)
                : Texts.Format(DungeonLevelTID, mapRank);
        }
        else
        {
            // For an unknown map the area keeps its previous text, while the rank is still
            // written.
            if (TableManager.Instance.Get<TableMap>(mapID) is { } map) _areaText.Text = Texts.Find(map.MapNameTID);
            _rankText.Text = Texts.Format(RankTID, mapRank);
        }
        SetText();
    }

    /// <param name="rank">Which of several fights this is.</param>
    public void SetData(long characterTID, string titleTID, string rank = "")
    {
        ShowBoss(characterTID);
        _areaText.Text = Texts.Find(titleTID);
        _rankText.Text = rank;
    }

    /// <param name="faceTID">Who looks out of the banner for all of them.</param>
    public void SetTowerData(int floor, int enemyCount, long faceTID)
    {
        ShowCount(enemyCount, faceTID);
        _areaText.Text = Texts.Find(WorldManager.Instance.MapTable?.MapNameTID ?? "");
        _rankText.Text = Texts.Format("UI_Tower_Step_2", floor);
        SetText();
    }

    public void SetDungeonData(long tID, int level)
    {
        var tables = TableManager.Instance;
        // An unknown dungeon or level returns before anything is changed.
        if (tables.Get<TableDungeon>(tID) is not { } dungeon || tables.Context.Group<DungeonLevelDataGroup>()?.GetLevelTable(dungeon.ID, level) is not { } row)
            return;
        // The enemies are counted from the rows for this level; without any the banner shows x0.
        ShowCount(tables.Context.Group<SpecialDungeonEnemyDataGroup>()?.FindDatas(row.ID)?.Count ?? 0, row.DungeonBoss);
        _areaText.Text = Texts.Find(dungeon.DungeonBannerName);
        _rankText.Text = Texts.Format(dungeon.DungeonLevelDesc, level);
    }

    public void PlayAnimation() => Play(State);

    protected override IEnumerable<AnimationState> CreateStates() => [new(State, ShowFor(Seconds))];

    private void ShowCount(int count, long faceTID)
    {
        // Must run first, because it writes the character's name and may show the tooltip; the
        // count then replaces the one and the next line hides the other.
        ShowBoss(faceTID);
        _bossName.Text = string.Create(CultureInfo.InvariantCulture, $"x{count}");
        _tooltipText.SetActive(false);
    }

    private void ShowBoss(long characterTID)
    {
        // Without a row for the character, name, tooltip and portrait all stay as they were.
        if (TableManager.Instance.Get<TableCharacter>(characterTID) is not { } boss) return;
        _bossName.Text = Texts.Find(boss.NameTID);
        // A boss without a tooltip gives up the line, and one with a tooltip brings it back after
        // ShowCount has hidden it.
        _tooltipText.SetActive(boss.BossTooltip.Length > 0);
        _tooltipText.Text = Texts.Find(boss.BossTooltip);
        _portrait.LoadAsync(boss.PartyIcon);
    }
}
