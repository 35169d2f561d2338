namespace Honeymoor.Game.Player;

/// <summary>Somebody on the field to talk with.</summary>
public sealed class NpcData
{
    public long TID { get; private set; }

    public TableCharacter? TableData { get; private set; }

    /// <summary>From when on they talk again, in server time.</summary>
    public DateTime CoolTime { get; set; }

    /// <summary>The player talks to them and waits for the server.</summary>
    public bool ReserveInteractive { get; set; }

    public void CopyData(FieldNpcDataPacket record)
    {
        TID = record.TID;
        CoolTime = record.CoolTime;
        ReserveInteractive = false;
        TableData = TableManager.Instance.Get<TableCharacter>(TID);
    }
}
