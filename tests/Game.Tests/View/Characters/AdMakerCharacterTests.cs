/*
 * Tests the component that turns a character into a puppet, which idles, turns and attacks as its
 * properties say. The constructor builds a character from its template, adds the puppet and puts
 * both into the scene of a new field. The tests then change the puppet or move its object, and run
 * frames to see the character react.
 */
using System.Numerics;
using Honeymoor.Game.View.Characters;
using Action = Orv.CharacterActionType;

namespace Honeymoor.Game.Tests.View.Characters;

public sealed class AdMakerCharacterTests : IDisposable
{
    private readonly Battlefield _field = new();
    private readonly Orv.Character _character;
    private readonly AdMakerCharacter _puppet = new() { TID = Battlefield.Bram, FaceRight = false };

    public AdMakerCharacterTests()
    {
        var made = CharacterTemplate.Build("bram");
        made.AddComponent(_puppet);
        _field.Game.Host.Scene.Add(made);
        _character = made.GetComponent<Orv.Character>()!;
        // The puppet sets up its character while frames run, so the tests may look at
        // SimulationCharacter only after these.
        _field.Game.Host.Run(2);
    }

    [Fact]
    public void A_puppet_idles_and_never_dies()
    {
        Assert.Equal((TeamType.TeamNPC, Action.Idle, false), (_character.SimulationCharacter!.Team, _character.ActionType, _character.FaceDirectionIsRight));
        // The same call kills others, see Battlefield.Kill; three seconds leave time for a death
        // to show.
        _character.SimulationCharacter.Stat.SetHp(0f, forcedUpdate: true);
        _field.Game.Host.RunSeconds(3f);
        Assert.Equal((Action.Idle, true), (_character.ActionType, _character.IsAlive()));
    }

    [Fact]
    public void A_puppet_looks_where_it_is_moved()
    {
        // The puppet began with FaceRight false, so facing right afterwards comes from this small
        // step.
        _character.Object.Position += new Vector3(0.1f, 0f, 0f);
        _field.Game.Host.Run(1);
        Assert.True(_character.FaceDirectionIsRight);
        // A step in depth alone has no left or right and must keep the direction.
        _character.Object.Position += new Vector3(0f, 0f, 0.1f);
        _field.Game.Host.Run(1);
        Assert.True(_character.FaceDirectionIsRight);
    }

    [Fact]
    public void A_puppet_attacks_again_and_again()
    {
        var skills = 0;
        _character.OnUseSkillEvent += () => skills++;
        _puppet.AutoAttack = true;
        // AutoAttack by itself does nothing while there is no AttackTarget.
        _field.Game.Host.RunSeconds(1f);
        Assert.Equal(0, skills);

        _puppet.AttackTarget = _field.AddMonster(x: 5f);
        _field.Game.Host.RunSeconds(3f);
        // The range leaves room for the length of the attack: one to two skills a second.
        Assert.InRange(skills, 3, 6);
    }

    public void Dispose() => _field.Dispose();
}
