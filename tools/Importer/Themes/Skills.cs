using System.Globalization;
using System.Text.RegularExpressions;
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>What fighters can do: skills, the projectiles they let fly, and the buffs and states they attach.</summary>
public static partial class Skills
{
    /// <summary>A skill text gets its factor, state and keyword first; the numbers of the design follow.</summary>
    private const int FirstDescriptionValue = 3;

    /// <summary>A strong hit on the ground is announced: its user winds up, holds so many seconds and crashes down as the mark is full.</summary>
    private const float HoldTime = 0.36f;

    /// <summary>Clips of skills say when they begin, and those that only help have their own.</summary>
    private const string Strong = "Strong", Cure = "Cure", Cheer = "Cheer";

    private static readonly Dictionary<string, Move> Moves = new()
    {
        ["guardian"] = new("Attack", "slash", Effects.Slash),
        ["smith"] = new("Smash", "smash", Effects.Smash),
        ["lancer"] = new("Thrust", "slash", Effects.Thrust),
        ["rogue"] = new("Attack", "slash", Effects.Slash, "dagger"),
        ["archer"] = new("Shoot", "hit", Effects.Shot, "arrow"),
        ["gunner"] = new("Beam", "hit", Effects.Shot, "beam"),
        ["mage"] = new("Cast", "hit", Effects.Magic, "orb"),
        ["healer"] = new("Cast", "hit", Effects.Magic, "orb"),
        ["melee"] = new("Attack", "hit", Effects.Hit),
        ["ranged"] = new("Cast", "hit", Effects.Magic, "orb"),
        ["boss"] = new("Smash", "smash", Effects.Smash),
    };

    /// <summary>The passive that makes a style strong against the next.</summary>
    public static long SenseOf(eDefineKeyword style) => 910001 + 100 * (long)style;

    public static void Import(DesignFolder design, GameContent content)
    {
        var book = design.Document<SkillBook>("skills");
        var roles = Roles(design);
        var moves = new Dictionary<long, Move>();
        var explained = new Dictionary<long, long>();
        var explainedKinds = new Dictionary<string, long>();
        foreach (var skill in book.Skills)
        {
            design.GoTo("skills", "skills", skill.ID);
            // Shared attacks are called after the role that uses them ("guardian attack").
            var role = roles.GetValueOrDefault(skill.Owner) ?? skill.Name.Split(' ')[0];
            var move = Moves.TryGetValue(role, out var known) ? known : Moves["mage"];
            var isCritical = skill.SkillType == eDefineSkillType.Attack_Critical;
            foreach (var projectile in skill.Projectiles)
                moves[projectile.ProjectileID] = isCritical ? move with { Effect = Effects.Critical, Sound = "critical" } : move;
            var row = Skill(skill, move.Clip, content);
            if (IsAnnounced(skill, book))
                (row.AniName, row.AniNameLoop, row.LoopTime, row.AniNameShot, row.RangeIndicator) = ("Brace", "Hold", HoldTime, "Crash", true);
            if (skill.Owner == 0) NameAttack(row, role, design, content);
            if (FirstBuff(skill, book) is { } buff)
            {
                ExplainState(row, buff);
                explained.TryAdd(buff.ID, skill.ID);
                explainedKinds.TryAdd(buff.Name, skill.ID);
            }
            content.Add(row);
        }
        content.AddAll(book.Projectiles.Select(projectile => Projectile(projectile, moves, design)));
        // Lists of buffs show each by a skill that explains it: its own, else another one that brings the same kind.
        content.AddAll(book.Buffs.Select(buff => Buff(
            buff, explained.TryGetValue(buff.ID, out var skill) ? skill : explainedKinds.GetValueOrDefault(buff.Name), design, content)));
        States.Import(design, book, content);
    }

    private static Dictionary<long, string> Roles(DesignFolder design)
    {
        var roles = design.Sheet("heroes").ToDictionary(hero => hero.ID, hero => Moves.ContainsKey(hero["Role"])
            ? hero["Role"]
            : throw new InvalidDataException($"The role \"{hero["Role"]}\" has no attack"));
        foreach (var boss in design.Sheet("bosses")) roles.Add(boss.ID, boss["Reach"] == "melee" ? "boss" : "ranged");
        return roles;
    }

    /// <summary>Its first hit leaves time to see it come.</summary>
    private static bool IsAnnounced(SkillBook.Skill skill, SkillBook book) =>
        skill.Projectiles.Count > 0 && book.FindProjectile(skill.Projectiles[0].ProjectileID).HitTiming[0] > 0f;

    private static string ClipOf(SkillBook.Skill skill, string attack) => skill switch
    {
        { SkillType: not eDefineSkillType.Skill_Active } => attack,
        { Projectiles.Count: > 0 } => Strong + (attack == "Beam" ? "Shoot" : attack),
        _ => skill.States.Exists(static state => state.StateType == eDefineStateType.Heal) ? Cure : Cheer,
    };

    private static TableSkill Skill(SkillBook.Skill skill, string clip, GameContent content)
    {
        return new TableSkill
        {
            ID = skill.ID,
            AniName = ClipOf(skill, clip),
            SkillRange = skill.SkillRange,
            CoolTime = skill.CoolTime,
            SkillFactor = skill.SkillFactor,
            SkillNameTID = skill.Owner == 0 ? "" : content.Texts.Share("Skill", "Name", skill.ID, skill.Name),
            SkillDescTID = content.Texts.Share("Skill", "Desc", skill.ID, ShiftPlaceholders(skill.Desc)),
            SkillDesc_Value = skill.SkillDesc_Value,
            SkillIcon = AssetKey.Icon(skill.Icon),
            SkillFrame = skill.SkillFrame,
            AuraEffectID = skill.SkillType == eDefineSkillType.Skill_Aura ? Effects.AuraPair : 0,
            SkillType = skill.SkillType,
            TargetingCondition = skill.TargetingCondition,
            ProjectileGroup = [.. skill.Projectiles],
            StateGroup = skill.States,
        };
    }

    /// <summary>The attacks that all fighters of a role share are called after what they look like.</summary>
    private static void NameAttack(TableSkill row, string role, DesignFolder design, GameContent content)
    {
        var isCritical = row.SkillType == eDefineSkillType.Attack_Critical;
        var names = design.Sheet("attacks").Find("Role", role);
        row.SkillNameTID = content.Texts.Add("Skill", "Name", row.ID, names[isCritical ? "Critical" : "Attack"]);
        row.SkillDescTID = isCritical
            ? content.Texts.Add("Skill", "Desc", "Critical", "A critical hit on one enemy.")
            : content.Texts.Add("Skill", "Desc", "Attack", "Hits one enemy for {3}% of attack.");
        row.SkillDesc_Value = isCritical ? [] : [row.SkillFactor / 100f];
    }

    /// <summary>The first lasting state that a skill brings, by itself or with what it shoots.</summary>
    private static SkillBook.Buff? FirstBuff(SkillBook.Skill skill, SkillBook book)
    {
        var states = book.Projectiles
            .Where(projectile => skill.Projectiles.Any(shot => shot.ProjectileID == projectile.ID))
            .SelectMany(projectile => projectile.HitStateList ?? [])
            .Select(state => (state.Type, state.ID))
            .Concat(skill.States.Select(state => (Type: state.StateType, ID: state.StateID)));
        var first = states.FirstOrDefault(state => state.Type == eDefineStateType.AddBuff).ID;
        return first == 0 ? null : book.FindBuff(first);
    }

    /// <summary>What a skill leaves on its target stands below its description.</summary>
    private static void ExplainState(TableSkill row, SkillBook.Buff buff)
    {
        row.StateName = TextBook.IdOf("Buff", "Name", buff.Name);
        row.StateDesc = TextBook.IdOf("Buff", "Desc", buff.Name);
        row.StateIcon = AssetKey.Icon(buff.Icon);
    }

    private static TableProjectile Projectile(SkillBook.Projectile projectile, Dictionary<long, Move> moves, DesignFolder design)
    {
        design.GoTo("skills", "projectiles", projectile.ID);
        var shape = projectile switch
        {
            { ShotSpeed: > 0 } => "Missile",
            { Radius: > 0 } => "Circle",
            { Width: > 0 } or { Length: > 0 } => "Rectangle",
            _ => "Single",
        };
        if (shape != projectile.Shape)
            throw new InvalidDataException($"Projectile {projectile.ID} is a {projectile.Shape}, but its measures make it a {shape}");
        var move = moves[projectile.ID];
        return new TableProjectile
        {
            ID = projectile.ID,
            Template = projectile.ShotSpeed > 0 ? AssetKey.Effect(move.Missile) : "",
            Stiff = projectile.Stiff,
            FactorPercentage = projectile.FactorPercentage,
            HitTiming = projectile.HitTiming,
            Duration = projectile.Duration,
            HitStateList = projectile.HitStateList ?? [],
            // A slash shows which way it went, so it looks the way of who struck.
            HitEffectTarget = eDefineHitEffectTarget.ThisDirectionTargetPos,
            HitEffectID = projectile.Radius > 0 ? Effects.Burst : move.Effect,
            HitSound = Effects.Sound(design, projectile.Radius > 0 ? "ring" : move.Sound),
            Width = projectile.Width,
            Length = projectile.Length,
            CircleType = projectile.CircleType,
            Radius = projectile.Radius,
            ShotSpeed = projectile.ShotSpeed,
        };
    }

    private static TableBuff Buff(SkillBook.Buff buff, long skill, DesignFolder design, GameContent content)
    {
        design.GoTo("skills", "buffs", buff.ID);
        var words = design.Sheet("buffs").Find("Name", buff.Name);
        return new TableBuff
        {
            ID = buff.ID,
            GroupID = buff.GroupID,
            OrderID = buff.OrderID,
            NameTID = content.Texts.Add("Buff", "Name", buff.Name, words["Label"]),
            DescriptionTID = content.Texts.Add("Buff", "Desc", buff.Name, words["Text"]),
            BuffIcon = AssetKey.Icon(buff.Icon),
            Category = (int)buff.Category,
            MaxStack = 1,
            DurationSec = buff.DurationSec,
            SkillID = skill,
            SkillStateIndex = skill == 0 ? 0 : 1,
            States = buff.States,
        };
    }

    private static string ShiftPlaceholders(string description) => Placeholder().Replace(
        description,
        match => $"{{{int.Parse(match.Groups[1].ValueSpan, CultureInfo.InvariantCulture) + FirstDescriptionValue}}}");

    [GeneratedRegex(@"\{(\d)\}")]
    private static partial Regex Placeholder();

    /// <summary>How a role strikes: the clip of its figure, the sound and mark of the hit, and what flies if anything does.</summary>
    private sealed record Move(string Clip, string Sound, long Effect, string Missile = "orb");
}
