namespace Honeymoor.Game.Field.Hud;

/// <summary>A hero or monster as the screen over the battle reads it.</summary>
public interface IFighter
{
    /// <summary>Where it stands in the world.</summary>
    SceneObject Object { get; }

    TableCharacter? CharacterTable { get; }

    float HealthPt { get; }

    float MaxHealth { get; }

    /// <summary>Whom it attacks.</summary>
    IFighter? Target { get; }

    /// <summary>It has begun a skill, and that is its active one.</summary>
    bool IsUsingActiveSkill { get; }

    /// <summary>Told when it begins any skill.</summary>
    event Action? OnUseSkillEvent;

    bool IsAlive();

    /// <summary>0 right after its active skill, 1 when that is ready again; 0 too while there is nothing to wait for.</summary>
    float GetSkillCooltimeRatio();
}

/// <summary>
/// Who fights on the present map. The battle puts itself under this type into the services of the running game; without it
/// the screen shows an empty field.
/// </summary>
public interface IFieldFight
{
    IFighter? MyLeader { get; }

    IFighter? FindMyHero(long heroTID);

    /// <summary>Adds the monsters of a kind around the party.</summary>
    void CollectMonsters(eDefineUnitType unitType, List<IFighter> into);

    /// <summary>The heroes look anew for whom to attack next.</summary>
    void ResetHeroNextTarget();
}
