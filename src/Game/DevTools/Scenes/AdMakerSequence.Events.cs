/*
 * Carries out one event of the script at a time. Waits, barriers, the camera and the events that
 * end everything act once on the whole scene; the other kinds run once for each name, and those
 * for groups and puppets go on to methods of their own. Movements only begin here and are entered
 * under the event's name and the target's name, the pair by which a later event can end them.
 * Names are looked up and values parsed when the event runs, so a mistake in the file shows only
 * then, as an exception.
 */
using System.Numerics;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Drops;
using Honeymoor.Game.View.Maps;
using Orv;
using Puppet = Orv.Character;

namespace Honeymoor.Game.DevTools.Scenes;

// What each kind of event does.
public sealed partial class AdMakerSequence
{
    private static CharacterManager Characters => CharacterManager.Instance;

    private void Run(AdMakerEventData data)
    {
        switch (data.Type)
        {
            case AdMakerEventType.Wait:
                // Nothing pauses here: a wait only stores its seconds, and a barrier only raises
                // the count.
                _eventWaitTime = data.GetFloatValue(0);
                break;
            case AdMakerEventType.Order:
                _nextEventOrder++;
                break;
            case AdMakerEventType.Camera:
                // The preset gives the view for this zoom and place, and the event's own duration
                // replaces the preset's. An event without a camera passes null.
                CameraManager.Instance.SetCameraData(data.Camera is { } camera ? MapCameras.Preset(camera.Zoom, camera.X) with { Duration = camera.Duration } : null);
                break;
            case AdMakerEventType.KillAllEventTweener:
                KillAllEventTweener();
                break;
            case AdMakerEventType.KillAllEventPlayer:
                KillAllEventPlayer();
                break;
            default:
                // The index tells a target its place among the names, for kinds that have one
                // value per target. Without names nothing happens.
                for (var i = 0; i < data.Names.Length; i++) Run(data, data.Names[i], i);
                break;
        }
    }

    private void Run(AdMakerEventData data, string name, int index)
    {
        switch (data.Type)
        {
            case AdMakerEventType.Active or AdMakerEventType.Inactive:
                Get(name).SetActive(data.Type == AdMakerEventType.Active);
                break;
            case AdMakerEventType.ActiveInactive:
                // Names and values go in pairs: names "a", "b" with values "true", "false" show a
                // and hide b. There must be at least as many values as names, or the index runs
                // out of range.
                Get(name).SetActive(data.GetBoolValue(index));
                break;
            case AdMakerEventType.Position:
                // Takes x, y and z, whereas the moves below take only x and z and keep the height.
                Get(name).Position = new Vector3(data.GetFloatValue(0), data.GetFloatValue(1), data.GetFloatValue(2));
                break;
            case AdMakerEventType.ObjectMove:
                AddEventTweener(MoveTo(Get(name), data.GetFloatValue(0), data.GetFloatValue(1), data.TweenDuration, data.TweenEase), data.EventName, name);
                break;
            case AdMakerEventType.ObjectMoveCircle:
                // The values are the centre's x and z, the degrees to turn and the seconds it
                // takes. The player takes the object's place at this moment as its start.
                AddEventPlayer(
                    new AdMakerObjectMoveCircleEventPlayer(Get(name), data.GetFloatValue(0), data.GetFloatValue(1), data.GetFloatValue(2), data.GetFloatValue(3)),
                    data.EventName, name);
                break;
            case AdMakerEventType.KillEventTweener:
                KillEventTweener(data.EventName, name);
                break;
            case AdMakerEventType.KillEventPlayer:
                KillEventPlayer(data.EventName, name);
                break;
            case AdMakerEventType.RootDropItem:
                Get<DropItem>(name).StartLooting(Get<DropVisual>(name).Icon, GetPuppet(data.GetValue(0)));
                break;
            case AdMakerEventType.ImageFillAmount:
                ((Gauge)Get(name)).Value = data.GetFloatValue(0);
                break;
            // The range of the next case, 100 to 5021, also spans the group kinds, 1000 to 2001,
            // so these have to be caught first.
            case >= AdMakerEventType.ChildAllCharacterAnimation and <= AdMakerEventType.ChildRandomCharacterAppear:
                RunGroup(data, name);
                break;
            case >= AdMakerEventType.CharacterAnimation and <= AdMakerEventType.CharacterAutoAttackDisabled:
                RunCharacter(data, name);
                break;
        }
    }

    private void RunGroup(AdMakerEventData data, string name)
    {
        var group = Get(name);
        var puppets = new List<Puppet>();
        group.CollectComponents(puppets);
        switch (data.Type)
        {
            case AdMakerEventType.ChildAllCharacterAppear:
                // The group itself may be hidden, and its puppets can't be seen until it is
                // active.
                group.SetActive(true);
                puppets.ForEach(Appear);
                break;
            case AdMakerEventType.ChildAllCharacterMove:
                // Puppets that are still hidden are left out, so they keep their places until they
                // appear.
                foreach (var puppet in puppets.FindAll(static puppet => puppet.Object.IsActive))
                {
                    var from = puppet.Object.LocalPosition;
                    // The values are a point on the stage, but puppets are placed within their
                    // group, so the group's place is taken off. With the group at x 5 and a value
                    // of 8, they walk to a local x of 3. All of them head for the same point.
                    var (x, z) = (data.GetFloatValue(0) - group.LocalPosition.X, data.GetFloatValue(1) - group.LocalPosition.Z);
                    var distance = Vector2.Distance(new Vector2(from.X, from.Z), new Vector2(x, z));
                    // The duration means seconds for each unit of the way here, so that near and
                    // far puppets walk equally fast: a way of 5 at 0.2 takes 1 second. The walks
                    // are entered under the group's name, and an event that ends them must name
                    // the group.
                    Walk(puppet, x, z, distance * data.TweenDuration, data, name);
                }
                break;
            case AdMakerEventType.ChildAllCharacterDie:
                foreach (var puppet in puppets.FindAll(static puppet => puppet.Object.IsActive)) puppet.PlaySkeletonAnimation(CharacterActionType.Die);
                break;
            case AdMakerEventType.ChildRandomCharacterAppear:
                group.SetActive(true);
                // Picks among all puppets of the group, including one that is already visible. The
                // check is needed because an empty list has no element to pick.
                if (puppets.Count > 0) Appear(puppets[Characters.Random.Next(puppets.Count)]);
                break;
        }
    }

    private void RunCharacter(AdMakerEventData data, string name)
    {
        // Both components are fetched whatever the kind, so a target without either of them
        // throws.
        var (puppet, strings) = (GetPuppet(name), Get<AdMakerCharacter>(name));
        switch (data.Type)
        {
            case AdMakerEventType.CharacterAnimation:
                puppet.PlaySkeletonAnimation(data.GetValue(0), data.GetBoolValue(1));
                break;
            case AdMakerEventType.CharacterAppear:
                Appear(puppet);
                break;
            case AdMakerEventType.CharacterMove:
                // For a single puppet the duration is the whole time of the walk, and x and z are
                // taken as local to its parent without any conversion.
                Walk(puppet, data.GetFloatValue(0), data.GetFloatValue(1), data.TweenDuration, data, name);
                break;
            case AdMakerEventType.CharacterDie:
                puppet.PlaySkeletonAnimation(CharacterActionType.Die);
                break;
            case AdMakerEventType.CharacterFaceDirection:
                // Only 1 counts as true; any other whole number gives the other direction.
                strings.SetFaceDirection(data.GetIntValue(0) == 1);
                break;
            case AdMakerEventType.CharacterBattleTarget:
                puppet.SetBattleTarget(GetPuppet(data.GetValue(0)));
                break;
            case AdMakerEventType.CharacterAttack:
                // The target has to be set before the attack starts. A puppet without a simulation
                // character gets the target but doesn't strike.
                puppet.SetBattleTarget(GetPuppet(data.GetValue(0)));
                puppet.SimulationCharacter?.UseSkill(eDefineSkillType.Attack_Normal, 0);
                break;
            case AdMakerEventType.CharacterSkill:
                // The values are the target's name, the skill type as a number and the skill's
                // number within that type.
                UseSkill(puppet, strings, GetPuppet(data.GetValue(0)), (eDefineSkillType)data.GetIntValue(1), data.GetIntValue(2));
                break;
            case AdMakerEventType.CharacterAutoIdleEnabled or AdMakerEventType.CharacterAutoIdleDisabled:
                strings.AutoIdle = data.Type == AdMakerEventType.CharacterAutoIdleEnabled;
                break;
            case AdMakerEventType.CharacterAutoMoveEnabled:
                strings.AutoMove = true;
                break;
            case AdMakerEventType.CharacterAutoMoveDisabled:
                strings.AutoMove = false;
                // The walking animation would otherwise go on after the switch is off.
                strings.PlayIdleAnimation();
                break;
            case AdMakerEventType.CharacterAutoAttackEnabled:
                (strings.AutoAttack, strings.AttackTarget) = (true, GetPuppet(data.GetValue(0)));
                break;
            case AdMakerEventType.CharacterAutoAttackDisabled:
                StopAutoAttack(strings);
                break;
        }
    }

    /// <summary>One skill; whoever attacked by himself goes on with the same target afterwards.</summary>
    private static void UseSkill(Puppet puppet, AdMakerCharacter strings, Puppet target, eDefineSkillType type, int number)
    {
        // Stopping clears the switch, so it has to be read beforehand. Stopping also plays the
        // idle animation, which therefore has to come before the skill.
        var wasAttacking = strings.AutoAttack;
        StopAutoAttack(strings);
        puppet.Object.SetActive(true);
        puppet.SetBattleTarget(target);
        puppet.SimulationCharacter?.UseSkill(type, number);
        // Attacks resume against the target of this skill, even if an earlier event had set
        // another one.
        if (wasAttacking) (strings.AutoAttack, strings.AttackTarget) = (true, target);
    }

    private static void StopAutoAttack(AdMakerCharacter strings)
    {
        (strings.AutoAttack, strings.AttackTarget) = (false, null);
        strings.PlayIdleAnimation();
    }

    private static void Appear(Puppet puppet)
    {
        // The object must be active before the animation starts, since puppets may have been
        // hidden until now.
        puppet.Object.SetActive(true);
        puppet.PlaySkeletonAnimation(CharacterActionType.Appear);
    }

    private void Walk(Puppet puppet, float x, float z, float seconds, AdMakerEventData data, string name)
    {
        puppet.PlaySkeletonAnimation(CharacterActionType.Move);
        puppet.SetSpeed(puppet.GetSrcStat_Lv1(eDefineStatType.MoveSpeed));
        // The animation of walking is replaced only when the tween has run its full time, so its
        // length follows the seconds given and not the speed set above.
        var walk = MoveTo(puppet.Object, x, z, seconds, data.TweenEase).Then(() => puppet.PlaySkeletonAnimation(CharacterActionType.Begin));
        AddEventTweener(walk, data.EventName, name);
    }

    /// <summary>
    /// The height is read when the move begins and kept to its end.
    /// </summary>
    private static Tween MoveTo(SceneObject target, float x, float z, float seconds, Ease ease) =>
        target.MoveTo(new Vector3(x, target.LocalPosition.Y, z), seconds).With(ease);

    /// <summary>
    /// Throwing here names the missing prop, where a null would fail later without saying which one
    /// was meant.
    /// </summary>
    private SceneObject Get(string name) => FindObject(name) ?? throw new InvalidOperationException($"Nothing is called {name}.");

    private T Get<T>(string name) where T : class => Get(name).GetComponent<T>() ?? throw new InvalidOperationException($"{name} is no {typeof(T).Name}.");

    private Puppet GetPuppet(string name) => Get<Puppet>(name);
}
