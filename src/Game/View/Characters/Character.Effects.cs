/*
 * Shows effects and plays sounds for a character from three sources: events in its animations, the
 * auras that act on it, and the undying state. Animation events are sorted by name and sent to the
 * character, its target or the world. Aura effects are kept in a list, because they last until the
 * next ShowAuraEffect ends them and builds them anew. The undying effect runs in a routine of its
 * own and ends with the state.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Game.View.Effects;
using Honeymoor.Game.View.Pools;

namespace Orv;

/// <summary>Effects and sounds: those that animations ask for, those of auras, and the ones of others.</summary>
public sealed partial class Character
{
    private const string EffectEvent = "Effect", SoundEvent = "Sound";
    private const string DustEffect = "effects/dust", DeathEffect = "effects/death";

    private readonly List<ShownEffect> _auraEffects = [];
    /// <summary>
    /// Filled and read only within one ShowAuraEffect; kept as a field so that the list is used
    /// again.
    /// </summary>
    private readonly List<(TableAuraEffect Aura, int Stacks)> _auraStacks = [];

    private ICheats? Cheats => Runtime.Services.Find<ICheats>();

    private bool IsEffectViewer => Cheats is { IsEffectViewerMode: true };

    /// <summary>The costume it wears.</summary>
    public TableCharacterCostume? Costume => Tables.Get<TableCharacterCostume>(CostumeTID);

    /// <summary>The same by its id; 0 for none.</summary>
    private long CostumeTID => HeroData?.CostumeID ?? SimulationCharacter?.CostumeTID ?? 0;

    /// <summary>Renews the aura effects of the whole party, as when one of them has fallen.</summary>
    public static void ShowTeamAuraEffect()
    {
        var heroes = Characters.MyHeroList;
        for (var i = 0; i < heroes.Count; i++) heroes[i].ShowAuraEffect();
    }

    /// <summary>An effect that follows the character.</summary>
    public void PlayEffect(long id) => PlayEffect(id, FaceDirectionIsRight, 0);

    public override Effect? PlayEffect(long id, bool right, long costumeTID) => EffectView is { } anchor
        ? ResourceManager.Instance.EffectPool.PlayEffect(id, right, anchor.Position, anchor, Skeleton, CharacterTable?.Skin, costumeTID)
        : null;

    /// <summary>Shows an effect where an animation or a hit wants it.</summary>
    public void PlayEffect(eDefineHitEffectTarget where, long id, Character? target, long costumeTID)
    {
        // Sleep mode is checked here and for traces, not in the overload that auras and the
        // undying effect call directly.
        if (Player.IsSleepMode) return;
        switch (where)
        {
            case eDefineHitEffectTarget.This:
                PlayEffect(id, FaceDirectionIsRight, costumeTID);
                break;
            case eDefineHitEffectTarget.Target:
                // The effect faces as the target does. With ThisDirectionTargetPos it also appears
                // at the target, but faces as this character does.
                target?.PlayEffect(id, target.FaceDirectionIsRight, costumeTID);
                break;
            case eDefineHitEffectTarget.World:
                PlayWorldEffect(id, FaceDirectionIsRight, costumeTID);
                break;
            case eDefineHitEffectTarget.ThisDirectionTargetPos:
                target?.PlayEffect(id, FaceDirectionIsRight, costumeTID);
                break;
        }
    }

    public void PlaySound(eDefineHitEffectTarget where, string id, Character? target)
    {
        // A sound has no facing, so both cases that name the target come to the same.
        if (where == eDefineHitEffectTarget.This) PlaySound(id);
        else if (where is eDefineHitEffectTarget.Target or eDefineHitEffectTarget.ThisDirectionTargetPos) target?.PlaySound(id);
        else if (where == eDefineHitEffectTarget.World) PlayWorldSound(id);
    }

    /// <summary>Shows which auras act on the character, and how strongly, and those that it spreads itself.</summary>
    public void ShowAuraEffect()
    {
        // The old effects end before the checks below, so a character that has died or lost its
        // last aura is left with none.
        foreach (var effect in _auraEffects) effect.End();
        _auraEffects.Clear();
        if (SimulationCharacter is not { AttachedAuraSkillList: { Count: > 0 } auras } combatant || HeroStatus == eHeroStatus.Death) return;
        _auraStacks.Clear();
        var ownEffect = 0L;
        foreach (var (skillID, sourceSerial) in auras)
        {
            if (Tables.Get<TableSkill>(skillID) is not { } skill || Tables.Get<TableAuraEffect>(skill.AuraEffectID) is not { } aura) continue;
            // There is room for one effect as a source: if several of its own auras act on it, the
            // last in the list decides.
            if (sourceSerial == combatant.Serial) ownEffect = aura.SkillUserEffectID;
            CountStack(aura);
        }
        foreach (var (aura, stacks) in _auraStacks)
        {
            var levels = aura.TargetLevelEffectIDs;
            // The list holds one effect for each number of stacks, and more stacks than entries
            // show the last. With 3 entries, 2 stacks take index 1 and 5 stacks take index 2.
            // Stacks start at 1, so the index can't fall below 0.
            if (levels.Count > 0) AddAuraEffect(levels[Math.Min(stacks, levels.Count) - 1]);
        }
        if (ownEffect >= 1) AddAuraEffect(ownEffect);
    }

    private void CountStack(TableAuraEffect aura)
    {
        for (var i = 0; i < _auraStacks.Count; i++)
        {
            if (_auraStacks[i].Aura != aura) continue;
            // The entry is a tuple and thus a value, so the raised count has to be written back
            // into the list.
            _auraStacks[i] = (aura, _auraStacks[i].Stacks + 1);
            return;
        }
        _auraStacks.Add((aura, 1));
    }

    private void AddAuraEffect(long id) => _auraEffects.Add(new ShownEffect(PlayEffect(id, FaceDirectionIsRight, 0)));

    private void OnSkeletonAnimationEvent(PlayEntry entry, ClipEvent happening)
    {
        // The event's number says where. A number without a matching case shows and plays nothing.
        var where = (eDefineHitEffectTarget)happening.Number;
        if (happening.Name == EffectEvent)
        {
            // Takes plain digits with an optional sign, whatever the device's language. Text such
            // as "1,200" or an empty one is passed over without an error.
            if (long.TryParse(happening.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var id))
                PlayEffect(where, id, BattleTarget, EffectCostumeTID());
        }
        else if (happening.Name == SoundEvent && Player.EffectVolume > 0f)
        {
            // With the volume at 0 the event goes on to the trace check, which knows no such name,
            // so nothing happens.
            PlaySound(where, happening.Text, BattleTarget);
        }
        else if (TraceOf(happening.Name) is { } trace && !Player.IsSleepMode)
        {
            ResourceManager.Instance.EffectPool.PlayEffectByPath(trace, Position + Shift, null);
        }
    }

    /// <summary>What the moves of a body leave on the ground. Of a whole crowd only the heroes raise dust with each step.</summary>
    private string? TraceOf(string happening) => happening switch
    {
        "step" when IsMyHero => DustEffect,
        "land" => DustEffect,
        "sparks" => DeathEffect,
        _ => null,
    };

    /// <summary>A costume has its own effects for some skills only.</summary>
    private long EffectCostumeTID()
    {
        var costumeTID = CostumeTID;
        // No costume gives 0, and an id without a row is passed on as it is.
        if (costumeTID == 0 || Tables.Get<TableCharacterCostume>(costumeTID) is not { } costume) return costumeTID;
        // Judged by the skill that runs at the moment of the event. During a critical attack only
        // ChangeCritical counts; without a running skill the answer is false, and the usual
        // effects are shown.
        var changes = SimulationCharacter?.RunningSkillTable?.SkillType switch
        {
            eDefineSkillType.Attack_Normal => costume.ChangeBasicSkill,
            eDefineSkillType.Attack_Critical => costume.ChangeCritical,
            eDefineSkillType.Skill_Active => costume.ChangeActiveSkill,
            _ => false,
        };
        return changes ? costumeTID : 0;
    }

    private void OnUndying() => StartRoutine(PlayUndyingEffect());

    /// <summary>Shows who can't be killed for as long as it lasts.</summary>
    private IEnumerator<Wait> PlayUndyingEffect()
    {
        var effect = new ShownEffect(PlayEffect(Constants.Effect_Undying, FaceDirectionIsRight, 0));
        // Remembered because the view is used again: once it is bound to another combatant or to
        // none, the effect ends, even if the old combatant is still undying.
        var combatant = SimulationCharacter;
        while (SimulationCharacter == combatant && combatant is { Stat.ActivateUndying: true }) yield return Wait.NextFrame;
        effect.End();
    }
}
