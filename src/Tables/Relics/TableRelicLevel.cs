namespace Shared.StaticData.Infos;

/// <summary>The bonuses of one relic at one level.</summary>
public sealed class TableRelicLevel : StaticInfoBase
{
    [RowRef(typeof(TableRelic))] public long RelicID { get; set; }
    public int Level { get; set; }
    public List<Element> TableData { get; set; } = [];

    public override bool Verify(StaticDataContext context) =>
        TableData.TrueForAll(bonus => bonus.Type != eDefineStateType.StatusDelta || context.Has<StatusDelta>(bonus.LinkedID));

    public sealed class Element
    {
        [TextId] public string DescTID { get; set; } = "";

        /// <summary>StatusDelta or Mechanism; other kinds add nothing to the stat sums.</summary>
        public eDefineStateType Type { get; set; }
        [StateRef(nameof(Type))] public long LinkedID { get; set; }

        /// <summary>Added to the stat change; a mechanism uses the value of the stat change it names instead.</summary>
        public float Value { get; set; }
    }
}
