namespace Honeymoor.Game.Player;

public sealed partial class DataManager
{
    public MonsterEssencesData MonsterEssences { get; } = new();

    /// <summary>The essences of monsters that the player holds.</summary>
    public sealed class MonsterEssencesData
    {
        public Dictionary<long, long> Container { get; } = [];

        /// <summary>Grows with each change. No event tells of what the hunt brings.</summary>
        public int Version { get; private set; }

        public void Reset()
        {
            Container.Clear();
            Version++;
        }

        public void Set(long essenceID, long stackCount)
        {
            Container[essenceID] = stackCount;
            Version++;
            QuestManager.Instance.UpdateQuest(eDefineConditionType.OwnSpecificEssence, essenceID, 1, stackCount, 0, true);
        }

        public void Add(long essenceID, long count) => Set(essenceID, GetEssence(essenceID) + count);

        public long GetEssence(long essenceID) => Container.GetValueOrDefault(essenceID);

        /// <summary>The most held of any one essence.</summary>
        public long MaxStack() => Container.Values.DefaultIfEmpty().Max();
    }
}
