/*
 * Holds the hero rows that ranker detail answers inherit whole; a row's Level starts at 1, its
 * other numbers at 0.
 */
namespace Common;

/// <summary>The heroes another player lines up.</summary>
public partial class FieldFormationDataPacket : IMessage
{
    public List<Formation> Formations { get; set; } = [];

    public sealed partial class Formation : IRecord
    {
        public long TID { get; set; }
        public short Slot { get; set; }
        public int Level { get; set; } = 1;
        public short Grade { get; set; }
        public long CostumeTID { get; set; }
    }
}
