namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>Ten steps on two shelves: up on the lower one from the left, back on the upper one.</summary>
public sealed class DungeonFirstRewardCell : ListCell
{
    public const int StepCount = 10;

    /// <summary>That of the shelves at the width of a screen.</summary>
    public const float RowHeight = 452f;

    private const float FirstX = 214f, StepX = 163f, LowerShelf = 1632f, UpperShelf = 1406f;

    private readonly DungeonRewardStepItem[] _itemList = [.. Enumerable.Range(0, StepCount).Select(static _ => new DungeonRewardStepItem())];

    public DungeonFirstRewardCell()
    {
        var shelves = new Painting("first-steps") { TakesInput = true };
        for (var i = 0; i < StepCount; i++)
        {
            var column = i < StepCount / 2 ? i : StepCount - 1 - i;
            shelves.Put(_itemList[i], FirstX + column * StepX, i < StepCount / 2 ? LowerShelf : UpperShelf);
        }
        shelves.AddComponent(this);
    }

    public void SetData(IReadOnlyList<TableDungeonLevel> levels, int dungeonLevel, int rewardStep, Action<int> claim)
    {
        for (var i = 0; i < StepCount; i++)
        {
            _itemList[i].SetActive(i < levels.Count);
            if (i < levels.Count) _itemList[i].SetData(levels[i], dungeonLevel, rewardStep, claim);
        }
    }
}
