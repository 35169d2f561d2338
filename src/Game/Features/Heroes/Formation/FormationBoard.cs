namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>Why a hero stays where it is.</summary>
public enum FormationRefusal
{
    None,

    /// <summary>The team has as many heroes as it may have.</summary>
    Full,

    /// <summary>Nobody would be left.</summary>
    LastHero,
}

/// <summary>
/// A formation while the player changes it: who stands in which slot, who leads, and the hero in the player's hand. Slots
/// count from the front row on, each row from its upper end. Nothing is saved before <see cref="SaveTo"/>.
/// </summary>
public sealed class FormationBoard(int slotCount, int rowLength, Random random)
{
    private const int FromList = -1;

    private readonly HeroData?[] _slots = new HeroData?[slotCount];
    private int _dragNum = FromList;

    public int SlotCount => _slots.Length;

    /// <summary>How many heroes may fight together.</summary>
    public int Capacity { get; set; }

    public HeroData? Leader { get; private set; }

    /// <summary>The hero in the player's hand. One that came from a slot has left it meanwhile.</summary>
    public HeroData? Dragged { get; private set; }

    public int HeroCount => _slots.Count(static hero => hero is not null);

    public HeroData? this[int num] => _slots[num];

    public bool IsLeader(HeroData? hero) => hero is not null && Leader?.TID == hero.TID;

    /// <summary>-1 for a hero who isn't placed.</summary>
    public int FindSlotNum(HeroData? hero) => hero is null ? -1 : Array.FindIndex(_slots, other => other?.TID == hero.TID);

    /// <summary>Heroes whom the player doesn't have any more leave their slots empty.</summary>
    public void Load(FormationData preset)
    {
        ClearDrag();
        Array.Clear(_slots);
        Leader = DataManager.Instance.FindHeroData(preset.LeaderID);
        foreach (var (hero, slot) in preset.HeroDict)
        {
            if (slot >= 0 && slot < _slots.Length) _slots[slot] = DataManager.Instance.FindHeroData(hero);
        }
    }

    public void SaveTo(FormationData preset)
    {
        preset.HeroDict.Clear();
        preset.Changed = true;
        for (var num = 0; num < _slots.Length; num++)
        {
            if (_slots[num] is not { } hero) continue;
            preset.HeroDict[hero.TID] = num;
            if (IsLeader(hero)) preset.SetLeader(hero.TID);
        }
    }

    public bool DiffersFrom(FormationData preset)
    {
        if (Leader?.TID != DataManager.Instance.FindHeroData(preset.LeaderID)?.TID || HeroCount != preset.HeroDict.Count) return true;
        for (var num = 0; num < _slots.Length; num++)
        {
            if (_slots[num] is { } hero && (!preset.HeroDict.TryGetValue(hero.TID, out var slot) || slot != num)) return true;
        }
        return false;
    }

    /// <summary>Puts a hero into the first free slot.</summary>
    public FormationRefusal Add(HeroData hero)
    {
        if (HeroCount >= Capacity) return FormationRefusal.Full;
        var free = Array.IndexOf(_slots, null);
        if (free >= 0 && FindSlotNum(hero) < 0) _slots[free] = hero;
        return FormationRefusal.None;
    }

    public FormationRefusal Remove(HeroData hero)
    {
        if (HeroCount == 1) return FormationRefusal.LastHero;
        Take(hero);
        HandOnLead(hero);
        return FormationRefusal.None;
    }

    /// <summary>Leaves only the leader; without one, nobody.</summary>
    public void Clear()
    {
        for (var num = 0; num < _slots.Length; num++)
        {
            if (!IsLeader(_slots[num])) _slots[num] = null;
        }
    }

    public void SetLeader(HeroData hero) => Leader = hero;

    /// <summary>Takes a hero into the hand: one who stands on the board, or one of the list.</summary>
    public void PickUp(HeroData hero)
    {
        (Dragged, _dragNum) = (hero, FindSlotNum(hero));
        Take(hero);
    }

    /// <summary>Puts the hero in the hand into a slot. Whoever stands there makes room: for one of the list by leaving, else by changing places.</summary>
    public FormationRefusal Drop(int num)
    {
        if (Dragged is not { } hero) return FormationRefusal.None;
        var other = _slots[num];
        if (other is null && HeroCount >= Capacity) return FormationRefusal.Full;
        if (_dragNum != FromList) _slots[_dragNum] = other;
        else if (IsLeader(other)) Leader = hero;
        // Last, so that a hero who is let go over their own place stays there.
        _slots[num] = hero;
        ClearDrag();
        return FormationRefusal.None;
    }

    /// <summary>The hand opened beside the board: a hero who stood on it leaves the team, unless it is the last one.</summary>
    public FormationRefusal Release()
    {
        var (hero, num) = (Dragged, _dragNum);
        ClearDrag();
        if (hero is null || num == FromList) return FormationRefusal.None;
        if (HeroCount == 0)
        {
            _slots[num] = hero;
            return FormationRefusal.LastHero;
        }
        HandOnLead(hero);
        return FormationRefusal.None;
    }

    /// <summary>Places the strongest heroes: guards in the front row, everybody else behind it. The first one leads.</summary>
    /// <param name="strongestFirst">All heroes of the player.</param>
    public void Arrange(IEnumerable<HeroData> strongestFirst)
    {
        var chosen = strongestFirst.Take(Capacity).ToList();
        if (chosen.Count == 0) return;
        ClearDrag();
        Array.Clear(_slots);
        Leader = chosen[0];
        var next = 0;
        // The order by style keeps that by strength within each.
        foreach (var hero in chosen.OrderBy(StyleOf))
        {
            if (StyleOf(hero) != eDefineKeyword.Keyword_CombatStyle_1) next = Math.Max(next, rowLength);
            if (next < _slots.Length) _slots[next++] = hero;
        }
        static eDefineKeyword StyleOf(HeroData hero) => hero.CharacterTable?.Keyword_CombatStyle ?? default;
    }

    private void ClearDrag() => (Dragged, _dragNum) = (null, FromList);

    private void Take(HeroData hero)
    {
        if (FindSlotNum(hero) is >= 0 and var num) _slots[num] = null;
    }

    /// <summary>Somebody else leads when the leader has left.</summary>
    private void HandOnLead(HeroData hero)
    {
        if (!IsLeader(hero)) return;
        var start = random.Next(_slots.Length);
        for (var i = 0; i < _slots.Length; i++)
        {
            if (_slots[(start + i) % _slots.Length] is not { } next) continue;
            Leader = next;
            return;
        }
    }
}
