using Shared.Actor;
using Combatant = Shared.Actor.Character;

namespace Orv;

/// <summary>The tie to the combatant. Each of its callbacks has one listener, and that is the view it is bound to.</summary>
public sealed partial class Character
{
    private Hooks? _hooks;

    /// <summary>Makes a new combatant on the field and becomes its place there.</summary>
    /// <param name="team">None lets the kind of the character decide.</param>
    public Combatant CreateCharacter(long tID, TeamType team)
    {
        var context = SimulationManager.Instance.Context;
        var combatant = context.ObjectFactory.Create<Combatant>();
        SimulationCharacter = combatant;
        // The team first: the combatant is listed by it.
        combatant.Team = team != TeamType.None ? team : TeamOf(TableManager.Instance.Get<TableCharacter>(tID));
        combatant.Init(context, tID, this, createBehavior: false);
        context.AddCharacter(combatant);
        return combatant;
    }

    /// <summary>Joins the battle on the field, steered by the view.</summary>
    public void InitActor(TeamType team)
    {
        CreateCharacter(CharacterTable!.ID, team);
        // A view that is used again hasn't met the leader yet.
        IsInteractionNPC = false;
        InitActorInternal(behaviorDisabled: true);
    }

    /// <summary>Shows a combatant of a battle that a scene runs itself.</summary>
    /// <param name="behaviorDisabled">The view steers it.</param>
    public void SetSimulationCharacter(Combatant character, bool behaviorDisabled)
    {
        SimulationCharacter = character;
        InitActorInternal(behaviorDisabled);
    }

    /// <summary>Stops listening, and the combatant stops deciding, as before a battle is run to its end at once.</summary>
    public void ResetActorInternal()
    {
        SimulationCharacter!.DisableBehavior();
        default(Hooks).Set(SimulationCharacter);
    }

    /// <summary>Leaves the battle of the field.</summary>
    public void ReleaseActor()
    {
        if (SimulationCharacter is not { } combatant) return;
        combatant.Stat.OnHpChanged = null;
        // The combatant of another battle may have the same serial as one of the field.
        var context = SimulationManager.Instance.Context;
        if (context.GetCharacter(combatant.Serial) == combatant) context.RemoveCharacter(combatant.Serial);
        default(Hooks).Set(combatant);
        ClearGrowth();
        SimulationCharacter = null;
    }

    private static TeamType TeamOf(TableCharacter? row) => row?.Type switch
    {
        eDefineUnitType.Hero => TeamType.Team1,
        eDefineUnitType.NPC => TeamType.TeamNPC,
        _ => TeamType.Team2,
    };

    private void InitActorInternal(bool behaviorDisabled)
    {
        // Made once for each view, which is used again and again.
        _hooks ??= new Hooks
        {
            HpChanged = OnHpChanged,
            Vampiric = OnVampiric,
            Undying = OnUndying,
            Heal = OnHeal,
            UseSkill = OnUseSkill,
            CreateProjectile = OnCreateProjectile,
            HitProjectile = OnHitProjectile,
            Damage = OnDamage,
            Revive = ReviveCharacter,
            Stiff = OnStiff,
            StateAttached = OnAttachedState,
            StateDetached = OnDetachedState,
        };
        if (behaviorDisabled) SimulationCharacter!.DisableBehavior();
        _hooks.Value.Set(SimulationCharacter!);
    }

    private readonly struct Hooks
    {
        public StatController.OnHpChangedFunc? HpChanged { private get; init; }
        public Action? Vampiric { private get; init; }
        public Action? Undying { private get; init; }
        public Action<int>? Heal { private get; init; }
        public Action? UseSkill { private get; init; }
        public Action<Projectile, TableSkill?>? CreateProjectile { private get; init; }
        public Action<Projectile?, Combatant, Shared.Command.HitProjectile.DamageInfo>? HitProjectile { private get; init; }
        public Action<Combatant?, HitType, int>? Damage { private get; init; }
        public Action? Revive { private get; init; }
        public Action? Stiff { private get; init; }
        public Action<(eDefineStateType Type, long ID)>? StateAttached { private get; init; }
        public Action<(eDefineStateType Type, long ID)>? StateDetached { private get; init; }

        public void Set(Combatant combatant)
        {
            combatant.Stat.OnHpChanged = HpChanged;
            combatant.Stat.OnVampiric = Vampiric;
            combatant.Stat.OnUndying = Undying;
            combatant.Stat.OnHeal = Heal;
            combatant.OnUseSkill = UseSkill;
            combatant.OnCreateProjectile = CreateProjectile;
            combatant.OnHitProjectile = HitProjectile;
            combatant.OnDamage = Damage;
            combatant.OnRevive = Revive;
            combatant.OnStiff = Stiff;
            combatant.OnStateAttached = StateAttached;
            combatant.OnStateDetached = StateDetached;
        }
    }
}
