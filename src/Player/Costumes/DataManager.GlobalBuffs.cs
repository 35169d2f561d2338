namespace Honeymoor.Game.Player;

/// <summary>Buffs of the whole party that end at a time of the server.</summary>
public sealed partial class DataManager
{
    public List<(long TID, DateTime EndTime, Routine Expiry)> GlobalBuffs { get; } = [];

    public void InitGlobalBuffs(IReadOnlyList<(long TID, DateTime EndTime)>? buffs)
    {
        ClearGlobalBuff();
        foreach (var (tID, endTime) in buffs ?? []) StartGlobalBuff(tID, endTime);
    }

    /// <summary>Begins a buff in place of one of its group.</summary>
    public void AddGlobalBuff(long buffTID, DateTime endTime)
    {
        if (Tables.Get<TableBuff>(buffTID) is not { } row) return;
        var replaced = GlobalBuffs.FindIndex(buff => buff.TID == buffTID || Tables.Get<TableBuff>(buff.TID)?.GroupID == row.GroupID);
        if (replaced >= 0) RemoveGlobalBuffForced(GlobalBuffs[replaced].TID);
        StartGlobalBuff(buffTID, endTime);
        GameEvents.AddBuff.Raise(buffTID);
    }

    /// <summary>Ends a buff before its time.</summary>
    public void RemoveGlobalBuffForced(long buffTID)
    {
        var place = GlobalBuffs.FindIndex(buff => buff.TID == buffTID);
        if (place < 0) return;
        GlobalBuffs[place].Expiry.Stop();
        EndGlobalBuff(place);
    }

    public void ClearGlobalBuff()
    {
        foreach (var buff in GlobalBuffs) buff.Expiry.Stop();
        GlobalBuffs.Clear();
    }

    private void StartGlobalBuff(long tID, DateTime endTime) => GlobalBuffs.Add((tID, endTime, StartRoutine(RemoveGlobalBuff(tID, endTime))));

    private IEnumerator<Wait> RemoveGlobalBuff(long buffTID, DateTime endTime)
    {
        // The buff is added before its end is asked for the first time, so even one that is over already ends properly.
        yield return Wait.NextFrame;
        yield return Wait.Until(() => endTime <= CurrentServerTime);
        var place = GlobalBuffs.FindIndex(buff => buff.TID == buffTID);
        if (place >= 0) EndGlobalBuff(place);
    }

    private void EndGlobalBuff(int place)
    {
        var tID = GlobalBuffs[place].TID;
        GlobalBuffs.RemoveAt(place);
        GameEvents.RemoveBuff.Raise(tID);
    }
}
