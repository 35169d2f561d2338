using Honeymoor.Game.View.Pools;

namespace Network;

/// <summary>
/// Each monster that falls is paid for once, whatever happens to the connection. A fall stays in the books until its answer
/// has come. After a drop the server repeats what it paid last: what it names has been paid for, the rest is reported again.
/// </summary>
public sealed partial class Client
{
    private readonly List<(int Serial, long TID)> _unreportedFalls = [];

    /// <summary>Reports on their way, in the order of their answers.</summary>
    private readonly Queue<(int Serial, long TID)[]> _reportedFalls = [];

    /// <summary>
    /// Takes over the monsters that died in this frame, each with the number of its drop. Those that can't be reported now
    /// are reported later.
    /// </summary>
    /// <returns>Whether a report went out.</returns>
    public bool ReqDrop(IEnumerable<(int Serial, long TID)> list)
    {
        _unreportedFalls.AddRange(list);
        return ReportFalls();
    }

    private bool ReportFalls()
    {
        // The server remembers no more than this many.
        var room = Common.AnsDrop.MostRepeated - _reportedFalls.Sum(static report => report.Length);
        if (room <= 0) return false;
        var report = _unreportedFalls.Take(room).ToArray();
        if (!Send(new ReqDrop { Drops = [.. report] })) return false;
        _unreportedFalls.RemoveRange(0, report.Length);
        _reportedFalls.Enqueue(report);
        return true;
    }

    /// <summary>Reports at once what had to wait for answers, which nobody will miss any more.</summary>
    private void ReportLastFalls(ServerConnection connection)
    {
        if (_unreportedFalls.Count == 0 || !IsInPlay || _packetKeyGen is null) return;
        Write(connection, new ReqDrop { Drops = [.. _unreportedFalls] });
        _unreportedFalls.Clear();
    }

    private void ReportOpenFalls()
    {
        if (_unreportedFalls.Count > 0) ReportFalls();
    }

    private void AnsDrop(AnsDrop message)
    {
        if (IsReconnectFlow) TakeLostPayments(message);
        else _reportedFalls.TryDequeue(out _);
        Runtime.Services.Find<IItemLog>()?.Append(message);
        foreach (var (serial, tID, _, reward) in message.Drops)
        {
            ResourceManager.Instance.DropItemPool.StartLooting(serial, tID, reward, repeatCount: 1);
            GameEvents.FakeDropUpdate.Raise(reward);
            foreach (var line in reward.Rewards)
            {
                if (line.Type == eDefineMetaType.MonsterEssence) Quests.UpdateQuest(eDefineConditionType.LootingSpecificEssence, line.TID, line.Amount);
                else if (line.Type == eDefineMetaType.Item) Quests.UpdateQuest(eDefineConditionType.LootingSpecificItem, line.TID, line.Amount);
            }
        }
        ReportOpenFalls();
    }

    /// <summary>Leaves in the message what was paid for without an answer, and notes the rest to be reported again.</summary>
    private void TakeLostPayments(AnsDrop message)
    {
        var unanswered = _reportedFalls.SelectMany(static report => report).ToHashSet();
        _reportedFalls.Clear();
        message.Drops.RemoveAll(drop => !unanswered.Remove((drop.Serial, drop.TID)));
        _unreportedFalls.InsertRange(0, unanswered.Order());
    }

    /// <summary>A refusal of the moment, such as for a full disk, only puts the payment off.</summary>
    private void TakeBackReport(eErrorCode error)
    {
        if (_reportedFalls.TryDequeue(out var report) && error == eErrorCode.DataBaseError) _unreportedFalls.InsertRange(0, report);
    }

    /// <summary>
    /// A player comes into play. If the server said nothing of the reports that got no answer, it may have paid for them, and
    /// nothing is paid twice; and nobody is paid for what fell to another.
    /// </summary>
    private void EnterAs(long kID)
    {
        _reportedFalls.Clear();
        if (KID != kID)
        {
            _unreportedFalls.Clear();
            _unanswered.Clear();
            (_unseenFight, _expectedMonster) = (null, null);
        }
        KID = kID;
        ChatData.Select(kID);
    }
}
