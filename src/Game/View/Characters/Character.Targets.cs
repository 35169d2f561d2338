namespace Orv;

/// <summary>Whom the character fights, how far it sees, and what it says.</summary>
public sealed partial class Character
{
    private bool _isInfinitySearchRange;

    /// <summary>Who struck it last, if they can be seen.</summary>
    public Character? Attacker { get; set; }

    /// <summary>Only for the eyes; <see cref="SetBattleTarget"/> tells the combatant too.</summary>
    public Character? BattleTarget { get; set; }

    public Character? NextBattleTarget { get; set; }

    /// <summary>What is left of the rest between two patrols, in seconds.</summary>
    public float PatrolRemainCoolTime { get; set; }

    /// <summary>The player's leader stands near this guest of the field.</summary>
    public bool IsInteractionNPC { get; set; }

    /// <summary>Protected by the developer's effect viewer.</summary>
    public bool Invincibility { get; private set; }

    /// <summary>It finds enemies wherever they are; the player's leader does in automatic play.</summary>
    public bool IsInfinitySearchRange
    {
        get => _isInfinitySearchRange || (IsLeader && World.IsAutoPlay);
        set => _isInfinitySearchRange = value;
    }

    public bool IsBattleTargetAlive => BattleTarget?.IsAlive() == true;

    public bool DialogEnabled => Hud is { DialogEnabled: true };

    public bool IsNextBattleTargetAlive() => NextBattleTarget?.IsAlive() == true;

    public bool IsAlive() =>
        Table is not null && SimulationCharacter is not { IsDead: true } && ActionType != CharacterActionType.Die && HeroData?.GetStatus() != eHeroStatus.Death;

    /// <summary>Fights a character from now on and looks at it.</summary>
    public void SetBattleTarget(Character? target)
    {
        SimulationCharacter?.SetTarget(target?.SimulationCharacter);
        ShowBattleTarget(target);
    }

    /// <summary>Looks at the character whom the battle has chosen.</summary>
    public void ShowBattleTarget(Character? target)
    {
        BattleTarget = target;
        if (IsBattleTargetAlive) SetLastDirection(target!.Position);
    }

    public void SetNextBattleTarget(Character? target) => NextBattleTarget = target;

    public void ResetNextTarget() => NextBattleTarget = null;

    /// <param name="useInfinity">Those who see everything do.</param>
    public float GetSearchRange(bool useInfinity) => useInfinity && IsInfinitySearchRange ? float.MaxValue : GetStat(eDefineStatType.SearchRange);

    public void SetInvincibility(bool enable) => Invincibility = enable;

    public void SetDialogEnabled(bool enabled, string textID) => Hud?.SetDialogEnabled(enabled, textID);

    /// <summary>Says any of its lines.</summary>
    public void SetRandDialog()
    {
        if (CharacterTable is { DialogTextList.Count: > 0 } row) SetDialogEnabled(true, row.GetRandDialogTextID(Characters.Random));
    }
}
