namespace Shared.Actor;

public sealed partial class Character
{
    private readonly List<Buff> _buffs = [];

    /// <summary>In the order in which they were attached; ended ones stay until the end of the tick.</summary>
    public IReadOnlyList<Buff> Buffs => _buffs;

    /// <summary>Adds a buff unless a running one of its group outranks it; of equal rank the newer one stays.</summary>
    public void AttachBuff(Buff buff)
    {
        foreach (var running in _buffs)
        {
            if (!running.IsRunning || running.Group != buff.Group) continue;
            if (running.Order < buff.Order)
            {
                Context.ObjectFactory.Release(buff);
                return;
            }
            running.Release();
            break;
        }
        _buffs.Add(buff);
    }

    public void DetachBuff(Buff buff) => buff.Release();

    public void DetachBuffAll()
    {
        for (var index = 0; index < _buffs.Count; index++) _buffs[index].Release();
    }

    private void UpdateBuffs(int count, float dt)
    {
        for (var index = 0; index < Math.Min(count, _buffs.Count); index++)
        {
            if (_buffs[index].IsRunning) _buffs[index].Update(dt);
        }
    }

    private void SweepBuffs(int count)
    {
        for (var index = Math.Min(count, _buffs.Count) - 1; index >= 0; index--)
        {
            var buff = _buffs[index];
            if (!buff.IsRunning)
            {
                _buffs.RemoveAt(index);
                Context.ObjectFactory.Release(buff);
            }
        }
    }

    private void ClearBuffs()
    {
        foreach (var buff in _buffs)
        {
            buff.Release();
            Context.ObjectFactory.Release(buff);
        }
        _buffs.Clear();
    }
}
