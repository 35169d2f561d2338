using Shared.StaticData;

namespace Honeymoor.Game.Player;

public sealed partial class DataManager
{
    /// <summary>A preset of masteries: a name and one choice for each level that offers some.</summary>
    public sealed class MasteryData
    {
        /// <summary>Chosen masteries by level.</summary>
        public Dictionary<int, long> Levels { get; } = [];

        public string MasteryName { get; private set; } = "";

        /// <summary>Takes a record of the server; levels that it doesn't name keep their choice.</summary>
        public void Apply(MasteryDataPacket packet)
        {
            ApplyName(packet.Name);
            foreach (var (level, tID) in packet.Members) Apply((int)level, tID);
        }

        public void Apply(int level, long selectedTID) => Levels[level] = selectedTID;

        public void ApplyName(string name) => MasteryName = name;

        /// <summary>The choice at a level; 0 for none.</summary>
        public long GetSelectedTID(int level) => Levels.GetValueOrDefault(level);

        public List<(long Level, long TID)> ToList() => [.. Levels.Select(static choice => ((long)choice.Key, choice.Value))];

        public int GetMaxSelectedLevel() => Levels.Keys.DefaultIfEmpty().Max();

        /// <summary>The level after the highest choice; at the top the top itself. Gaps below don't hold it back.</summary>
        public int GetNextSelectableLevel()
        {
            if (TableManager.Instance.Group<MasteryDataGroup>() is not { } group) return 0;
            if (Levels.Count == 0) return group.GetLevels().FirstOrDefault();
            return group.FindNextLevel(GetMaxSelectedLevel()) ?? group.GetLevels().LastOrDefault();
        }
    }
}
