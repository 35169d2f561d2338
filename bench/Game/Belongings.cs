namespace Honeymoor.Bench.Game;

/// <summary>What the game believes the player to have, to be compared with what the server says at the next sign-in.</summary>
internal static class Belongings
{
    private static DataManager Player => DataManager.Instance;

    public static List<string> List() =>
    [
        $"level {Player.BrevansData.Level} with {Player.BrevansData.Exp} experience",
        $"rank {Player.MapRank} of {Player.MaxMapRank}",
        .. Enum.GetValues<eDefineGoods>().Select(static type => $"{Player.BrevansData.GetGoods(type)} {type}"),
        .. (Player.Items ?? []).Select(static item => $"{item.StackCount} of item {item.ItemTable.ID}"),
        .. Player.MonsterEssences.Container.Select(static essence => $"{essence.Value} of essence {essence.Key}"),
        .. Player.HeroDataList.Select(static hero => $"hero {hero.TID} at level {hero.Level}, grade {hero.Grade}, with {hero.Stack} copies"),
        // The game counts the time spent here by itself.
        .. QuestManager.Instance.QuestDataList.Where(static quest => quest.QuestTable?.ConditionType != eDefineConditionType.ConnectTime)
            .Select(static quest => $"quest {quest.QuestID} at {quest.ConditionCount}"),
    ];
}
