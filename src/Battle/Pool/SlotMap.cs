using System.Diagnostics.CodeAnalysis;

namespace Shared.Pool;

/// <summary>
/// Values by serial, walked in slot order: a newcomer takes the slot freed last, or else a new one at the end.
/// The order is part of a battle's outcome. Adding and removing during a walk is allowed; a walk ends at the slot
/// that was the last one when it began.
/// </summary>
public sealed class SlotMap<T>
{
    private const int None = -1;

    private readonly Dictionary<long, int> _slots = [];
    private Slot[] _entries = new Slot[8];
    private int _end;
    private int _lastFreed = None;

    public int Count => _slots.Count;

    public bool TryGetValue(long serial, [MaybeNullWhen(false)] out T value)
    {
        if (_slots.TryGetValue(serial, out var slot))
        {
            value = _entries[slot].Value!;
            return true;
        }
        value = default;
        return false;
    }

    /// <summary>Adds the value unless the serial is taken.</summary>
    public bool TryAdd(long serial, T value)
    {
        var slot = _lastFreed == None ? _end : _lastFreed;
        if (!_slots.TryAdd(serial, slot)) return false;
        if (slot == _end)
        {
            if (_end == _entries.Length) Array.Resize(ref _entries, _end * 2);
            _end++;
        }
        else
        {
            _lastFreed = _entries[slot].NextFree;
        }
        _entries[slot] = new Slot { Value = value, IsTaken = true };
        return true;
    }

    public bool Remove(long serial)
    {
        if (!_slots.Remove(serial, out var slot)) return false;
        _entries[slot] = new Slot { NextFree = _lastFreed };
        _lastFreed = slot;
        return true;
    }

    public void Clear()
    {
        _slots.Clear();
        Array.Clear(_entries, 0, _end);
        _end = 0;
        _lastFreed = None;
    }

    public Enumerator GetEnumerator() => new(this);

    private struct Slot
    {
        public T? Value;
        public bool IsTaken;
        public int NextFree;
    }

    public struct Enumerator
    {
        private readonly SlotMap<T> _map;
        private readonly int _end;
        private int _next;

        internal Enumerator(SlotMap<T> map)
        {
            _map = map;
            _end = map._end;
            Current = default!;
        }

        public T Current { get; private set; }

        public bool MoveNext()
        {
            while (_next < _end)
            {
                ref var entry = ref _map._entries[_next++];
                if (entry.IsTaken)
                {
                    Current = entry.Value!;
                    return true;
                }
            }
            return false;
        }
    }
}
