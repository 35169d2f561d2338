/*
 * Sets up a character on start as a combatant of the NPC team, then drives it frame by frame from
 * a few switches. OnStart must have run before anything touches Puppet. Each frame refills the
 * health, turns the figure along its object's movement and starts at most one action, with attack
 * before walk before idle.
 */
using System.Numerics;
using Orv;

namespace Honeymoor.Game.View.Characters;

/// <summary>
/// Turns the character beside it into a puppet for scenes that are staged by hand: it can't die, faces the way it is moved,
/// and idles, walks or attacks until told otherwise.
/// </summary>
public sealed class AdMakerCharacter : Component
{
    private Character? _character;
    private Vector3 _lastPosition;

    public long TID { get; init; }

    /// <summary>A skin in place of the row's.</summary>
    public string CostumeName { get; init; } = "";

    public bool FaceRight { get; init; } = true;

    public bool AutoFaceDirection { get; set; } = true;

    public bool AutoIdle { get; set; } = true;

    public bool AutoMove { get; set; }

    public bool AutoAttack { get; set; }

    public Character? AttackTarget { get; set; }

    /// <summary>
    /// Empty until OnStart has looked for the neighbour, so using the puppet earlier throws as
    /// well.
    /// </summary>
    private Character Puppet => _character ?? throw new InvalidOperationException("A puppet needs a character beside it.");

    /// <summary>
    /// After an action has ended, the type is None while the idle animation loops; that counts as
    /// free, though something is playing.
    /// </summary>
    private bool IsFree => !Puppet.IsSkeletonAnimationPlaying || Puppet.ActionType is CharacterActionType.Idle or CharacterActionType.None;

    public void SetFaceDirection(bool faceRight)
    {
        Puppet.SetBattleTarget(null);
        Puppet.SetLastDirection(Puppet.Position + (faceRight ? Vector3.UnitX : -Vector3.UnitX));
        Puppet.SetFaceDirection(faceRight, forced: true);
    }

    public void PlayIdleAnimation() => Puppet.PlaySkeletonAnimation(CharacterActionType.Begin);

    protected override void OnStart()
    {
        _character = GetComponent<Character>();
        // The row comes first, because InitActor reads its id. The costume comes after the usual
        // skin, so that it replaces it.
        Puppet.SetTable(TableManager.Instance.Get<TableCharacter>(TID));
        Puppet.ResetSkeletonAction();
        Puppet.UpdateSkeletonSkin();
        Puppet.HideHud();
        Puppet.InitActor(TeamType.TeamNPC);
        Puppet.SetLevel(1, 0);
        if (!string.IsNullOrWhiteSpace(CostumeName)) Puppet.SetSkeletonSkin(CostumeName);
        SetFaceDirection(FaceRight);
        _lastPosition = Object.Position;
    }

    protected override void OnFrame()
    {
        Puppet.SetNpcLayer();
        Puppet.StopHudActiveRoutine();
        // Refilled with each frame, as damage is still taken in between; this is what keeps the
        // puppet alive.
        Puppet.SimulationCharacter!.Stat.SetHp(float.MaxValue, forcedUpdate: true);
        SetAutoFaceDirection();
        if (AutoAttack && AttackTarget is { } target && IsFree)
        {
            Puppet.SetBattleTarget(target);
            Puppet.SimulationCharacter.UseSkill(eDefineSkillType.Attack_Normal, 0);
        }
        else if (AutoMove && IsFree)
        {
            Puppet.PlaySkeletonAnimation(CharacterActionType.Move);
            Puppet.SetSpeed(Puppet.GetSrcStat_Lv1(eDefineStatType.MoveSpeed));
        }
        else if (AutoIdle && Puppet.ActionType == CharacterActionType.None)
        {
            PlayIdleAnimation();
        }
    }

    /// <summary>Looks where its object was moved since the last frame.</summary>
    private void SetAutoFaceDirection()
    {
        var way = Object.Position - _lastPosition;
        // Noted even when turning is switched off, so that switching it on doesn't make the puppet
        // look along an old movement. Ways shorter than 0.00001 are passed over, since a zero way
        // has no direction.
        _lastPosition = Object.Position;
        if (!AutoFaceDirection || way.LengthSquared() < 1e-10f) return;
        Puppet.SetLastDirection(_lastPosition + Vector3.Normalize(way));
        Puppet.SetFaceDirection();
    }
}
