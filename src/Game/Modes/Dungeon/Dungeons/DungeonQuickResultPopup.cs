namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>What the quickly beaten owner of a dungeon has left.</summary>
public sealed class DungeonQuickResultPopup : ResultPopup
{
    /// <summary>The party with the owner of the present dungeon, in his room.</summary>
    internal static (string Room, eDefinePresetType Party, TableCharacter? Owner) Visit
    {
        get
        {
            var dungeon = DataManager.Instance.DungeonData;
            return (dungeon.TableData?.DungeonBannerImage ?? "", eDefinePresetType.PresetDungeon,
                TableManager.Instance.Get<TableCharacter>(dungeon.LevelTable?.DungeonBoss ?? 0));
        }
    }

    protected override (string Backdrop, eDefinePresetType Party, TableCharacter? Lord) Occasion => Visit;

    protected override Control CreateLayout() => CreateResult([]);
}
