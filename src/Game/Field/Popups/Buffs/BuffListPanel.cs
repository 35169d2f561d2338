using Shared.Actor;
using Character = Orv.Character;

namespace Honeymoor.Game.Field.Popups;

/// <summary>The running buffs of one fighter as icons, and all that the fighter had since the panel was reset.</summary>
public sealed class BuffListPanel : BasePanel
{
    private readonly Dictionary<long, BuffItem> _buffItemList = [];
    private readonly Stack<BuffItem> _unused = [];
    private readonly Dictionary<Character, List<(long BuffID, DateTime EndTime)>> _stackedBuffData = [];
    private readonly List<long> _ended = [];
    private readonly Row _container = new() { Gap = 8f };
    private Character? _target;

    /// <summary>Told when a buff came, went or got another end, with all of the fighter's buffs.</summary>
    public event Action<IReadOnlyList<(long BuffID, DateTime EndTime)>>? StackChanged;

    /// <summary>Told whether the details shall be shown.</summary>
    public event Action<bool>? DetailRequested;

    public void SetData(Character character)
    {
        _target = character;
        ReloadData();
    }

    public void ResetData()
    {
        foreach (var item in _buffItemList.Values) PutAway(item);
        _buffItemList.Clear();
        _stackedBuffData.Clear();
        DetailRequested?.Invoke(false);
    }

    public void OnClickDetail(long skillID) => DetailRequested?.Invoke(TableManager.Instance.Get<TableSkill>(skillID) is not null);

    public void OnClickBuffDetailClose() => DetailRequested?.Invoke(false);

    public override void ReloadData()
    {
        if (_target is null) return;
        if (!_stackedBuffData.TryGetValue(_target, out var stacked)) _stackedBuffData[_target] = stacked = [];
        var buffs = _target.SimulationCharacter?.Buffs ?? [];
        var now = DataManager.Instance.CurrentServerTime;
        var changed = RemoveEnded(buffs, stacked, now);
        for (var i = 0; i < buffs.Count; i++) changed |= Show(buffs[i], stacked, now);
        if (changed) StackChanged?.Invoke(stacked);
    }

    protected override Control CreateLayout() => _container;

    private static bool IsAtWork(Buff buff) => buff.IsRunning && buff.GetState() is { IsRunning: true };

    private bool RemoveEnded(IReadOnlyList<Buff> buffs, List<(long BuffID, DateTime EndTime)> stacked, DateTime now)
    {
        _ended.Clear();
        foreach (var id in _buffItemList.Keys)
        {
            if (Find(buffs, id) is not { } buff || !IsAtWork(buff)) _ended.Add(id);
        }
        foreach (var id in _ended)
        {
            PutAway(_buffItemList[id]);
            _buffItemList.Remove(id);
            // A buff that ended stays in the list of what there was, as over.
            var place = PlaceOf(stacked, id);
            if (place >= 0) stacked[place] = (id, now);
        }
        return _ended.Count > 0;
    }

    /// <returns>Whether the list of what there was has changed.</returns>
    private bool Show(Buff buff, List<(long BuffID, DateTime EndTime)> stacked, DateTime now)
    {
        var row = buff.GetTableData();
        if (row.SkillStateIndex <= 0 || !IsAtWork(buff) || TableManager.Instance.Get<TableSkill>(row.SkillID) is not { } skill) return false;
        var endTime = now.AddSeconds(row.DurationSec - buff.RunningTime);
        if (_buffItemList.TryGetValue(row.ID, out var item)) item.EndTime = endTime;
        else
        {
            _buffItemList[row.ID] = item = Take();
            item.SetData(skill.StateIcon.Length > 0 ? skill.StateIcon : row.BuffIcon, row.DurationSec, endTime);
            item.TargetTID = row.SkillID;
        }
        var place = PlaceOf(stacked, row.ID);
        if (place < 0) stacked.Add((row.ID, endTime));
        // A buff that simply goes on has the same end but for the steps of the battle's clock.
        else if (Math.Abs((stacked[place].EndTime - endTime).TotalSeconds) > 0.2) stacked[place] = (row.ID, endTime);
        else return false;
        return true;
    }

    private static Buff? Find(IReadOnlyList<Buff> buffs, long id)
    {
        for (var i = 0; i < buffs.Count; i++)
        {
            if (buffs[i].GetTableData().ID == id) return buffs[i];
        }
        return null;
    }

    /// <summary>-1 for none. Asked in each frame, so it leaves no garbage.</summary>
    private static int PlaceOf(List<(long BuffID, DateTime EndTime)> stacked, long id)
    {
        for (var i = 0; i < stacked.Count; i++)
        {
            if (stacked[i].BuffID == id) return i;
        }
        return -1;
    }

    private BuffItem Take()
    {
        if (!_unused.TryPop(out var item))
        {
            item = new BuffItem();
            item.Clicked += OnClickDetail;
            _container.Add(item);
        }
        item.SetActive(true);
        return item;
    }

    private void PutAway(BuffItem item)
    {
        item.SetActive(false);
        _unused.Push(item);
    }
}
