using System.Globalization;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Pools;
using Orv;
using Shared.Command;
using Combatant = Shared.Actor.Character;

namespace Honeymoor.Game.Modes;

/// <summary>The figures of a battle: they show what its commands say.</summary>
public abstract partial class SimulationScene
{
    /// <summary>By the serials of the combatants; none where nobody drew the figure. The battle goes on without it.</summary>
    private readonly Dictionary<long, Orv.Character?> _views = [];

    /// <summary>All figures of the battle, also those that have fallen.</summary>
    public IEnumerable<Orv.Character> Views => _views.Values.OfType<Orv.Character>();

    /// <summary>By which the publisher's reports know the mode.</summary>
    protected virtual string ReportName => GetType().Name;

    private static CharacterManager Characters => CharacterManager.Instance;

    public Orv.Character? FindCharacter(long serial) => _views.GetValueOrDefault(serial);

    /// <summary>Where those are who still fight, from the left to the right; none when nobody does.</summary>
    public (float Left, float Right)? FindFighters()
    {
        (float Left, float Right)? place = null;
        foreach (var view in _views.Values)
        {
            if (view is not { Object.IsActive: true }) continue;
            var x = view.Position.X + view.Shift.X;
            place = place is var (left, right) ? (MathF.Min(left, x), MathF.Max(right, x)) : (x, x);
        }
        return place;
    }

    /// <summary>Gives a combatant its figure, which is seen once it appears.</summary>
    protected virtual Orv.Character? CreateCharacter(Combatant combatant)
    {
        var view = ResourceManager.Instance.CharacterPool.GetResourceByTable(combatant.Info, combatant.Info.Template);
        _views[combatant.Serial] = view;
        if (view is null) return null;
        view.SetSimulationCharacter(combatant, behaviorDisabled: combatant.Context.PlayMode == Shared.Context.PlayModeType.Replay);
        view.ResetHud();
        view.RefreshHud();
        view.UpdateSkeletonSkin();
        if (combatant.Team == MyTeam)
        {
            view.Hud?.SetHeroHealth();
            Characters.AddMyHero(view);
        }
        else
        {
            view.Hud?.SetEnemyHealth();
            Characters.AddMonster(view);
        }
        combatant.SetTransform(view, carryOver: true);
        view.SetSimulationPosition();
        return view;
    }

    /// <summary>Lets a figure come in.</summary>
    protected static void Appear(Orv.Character? view)
    {
        if (view is null) return;
        view.SetFaceDirection(view.LastDirection.X > 0f, forced: true);
        view.PlaySkeletonAnimation(CharacterActionType.Appear);
        view.ShowAuraEffect();
    }

    /// <summary>A command has run; the figures know it already.</summary>
    protected virtual void OnCommand(ICommand command) { }

    /// <summary>Who has nothing else to do breathes.</summary>
    protected void PlayIdleAnimation()
    {
        foreach (var view in _views.Values)
        {
            if (view is { Object.IsActive: true, Appeared: true, IsSkeletonAnimationPlaying: false } && view.IsAlive())
                view.PlaySkeletonAnimation(CharacterActionType.Idle, loop: true);
        }
    }

    /// <summary>The winners cheer, the others lie down.</summary>
    protected void PlayVictoryAnimation(TeamType winner)
    {
        foreach (var view in _views.Values)
        {
            if (view is { Object.IsActive: true } && view.IsAlive())
                view.PlaySkeletonAnimation(view.IsSameTeam(winner) ? CharacterActionType.Victory : CharacterActionType.Die, forced: true);
        }
    }

    /// <summary>Whoever fell to the very last blow lies down, too: a battle that ends with it has no time to tell.</summary>
    protected void LayDownFallen()
    {
        foreach (var view in _views.Values)
        {
            if (view is { Object.IsActive: true, SimulationCharacter.IsDead: true }) view.PlaySkeletonAnimation(CharacterActionType.Die);
        }
    }

    private void OnCommandRaised(ICommand command)
    {
        if (!Hud.SkipProcessing)
        {
            switch (command)
            {
                case MoveToTarget { Serial: var serial } when Find("MoveToTarget", serial) is { } walker:
                    walker.SetSpeed(walker.GetStat(eDefineStatType.MoveSpeed));
                    walker.PlaySkeletonAnimation(CharacterActionType.Move);
                    break;
                case SetTarget { Serial: var serial, TargetSerial: var targetSerial }:
                    var (fighter, target) = (Find("SetTarget-Character", serial), Find("SetTarget-Target", targetSerial));
                    if (fighter is null || target is null) break;
                    fighter.SetNextBattleTarget(target);
                    fighter.ShowBattleTarget(target);
                    break;
                case DeadCharacter { Serial: var serial } when Find("DeadCharacter", serial) is { } fallen:
                    fallen.PlaySkeletonAnimation(CharacterActionType.Die);
                    break;
            }
        }
        OnCommand(command);
    }

    /// <summary>The figure that a command is about. One that is missing is reported, and the battle goes on.</summary>
    /// <param name="role">The command, and who it is in it.</param>
    private Orv.Character? Find(string role, long serial)
    {
        if (_views.GetValueOrDefault(serial) is { } view) return view;
        Runtime.Services.Find<IServiceBridge>()?.ReportCustomLog($"{ReportName}::{nameof(OnCommandRaised)}",
            string.Create(CultureInfo.InvariantCulture, $"{role}:{serial} not found"));
        return null;
    }

    /// <summary>Whoever has fallen sleeps in the world and must go back too.</summary>
    private void ReturnViews()
    {
        foreach (var view in _views.Values) ResourceManager.Instance.CharacterPool.ReturnResourceByName(view);
        _views.Clear();
        Characters.ClearAllCharacter();
    }
}
