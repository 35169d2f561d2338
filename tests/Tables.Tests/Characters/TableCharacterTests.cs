/*
 * Checks what character and projectile rows work out from their own columns and from linked rows.
 * Skills are looked up in the tables loaded with the character, whereas pictures and projectile
 * types need no loaded tables.
 */
namespace Honeymoor.Tables.Tests.Characters;

public sealed class TableCharacterTests
{
    [Fact]
    public void A_character_knows_its_skills_keywords_and_lines()
    {
        var hero = new TableCharacter
        {
            ID = 1, Type = eDefineUnitType.Hero, BasicSkill01 = 100, ActiveSkill02 = 300, ActiveSkill03 = 301,
            Keyword_Party = eDefineKeyword.Keyword_Party_1, DialogString01 = "Hello", DialogString03 = "Bye",
        };
        TestTables.Load(
            hero, new TableSkill { ID = 100, SkillType = eDefineSkillType.Attack_Normal },
            new TableSkill { ID = 300, SkillType = eDefineSkillType.Skill_Active });

        // Skill 301 has no row, so it drops out of the list.
        Assert.Equal([300], hero.ActiveSkillTables.Ids());
        // Indexes start at 0 for ActiveSkill01; an unset slot and an index past the end both give
        // -1.
        Assert.Equal((-1L, 300L, -1L), (hero.GetActiveSkill(0), hero.GetActiveSkill(1), hero.GetActiveSkill(10)));
        // Here the index counts the skills found, so 0 reaches the one in the second slot.
        Assert.Equal(300, hero.GetSkillTable(eDefineSkillType.Skill_Active, 0)?.ID);
        Assert.Null(hero.GetSkillTable(eDefineSkillType.Skill_Passive, 0));
        Assert.Null(hero.GetSkillTable(eDefineSkillType.Skill_Active, 5));
        Assert.True(hero.HasSkill(eDefineSkillType.Attack_Normal) && !hero.HasSkill(eDefineSkillType.Attack_Critical));
        // Unset keywords keep their places as 0, while unset dialogue lines are left out.
        Assert.Equal([0, 0, eDefineKeyword.Keyword_Party_1, 0], hero.Keywords);
        Assert.Equal(["Hello", "Bye"], hero.DialogTextList);
    }

    [Fact]
    public void A_costume_replaces_only_the_pictures_it_has()
    {
        var hero = new TableCharacter { Icon = "own", FullImage = "ownFull", ImageScale = 2 };
        var costume = new TableCharacterCostume { CostumeIcon = "worn", FullImage = " ", ImageScale = 3 };
        // A blank FullImage counts as missing, and the scale follows the picture: the costume's 3
        // applies only once it has a full image.
        Assert.Equal(("worn", "ownFull", 2f), (hero.GetIcon(costume), hero.GetFullImage(costume), hero.GetImagePlacement(costume).Scale));
        costume.FullImage = "wornFull";
        Assert.Equal(("wornFull", 3f, "own"), (hero.GetFullImage(costume), hero.GetImagePlacement(costume).Scale, hero.GetIcon(null)));
    }

    /// <summary>
    /// Speed decides before radius, and width before radius: speed 5 with radius 2 is a missile,
    /// width 3 with radius 2 a circle.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, eDefineProjectileType.ProjectileType_Single)]
    [InlineData(5, 2, 0, 0, eDefineProjectileType.ProjectileType_Missile)]
    [InlineData(0, 2, 3, 0, eDefineProjectileType.ProjectileType_Circle)]
    [InlineData(0, 0, 0, 3, eDefineProjectileType.ProjectileType_Rectangle)]
    public void A_projectile_is_what_its_shape_says(float speed, float radius, float width, float length, eDefineProjectileType type) =>
        Assert.Equal(type, new TableProjectile { ShotSpeed = speed, Radius = radius, Width = width, Length = length }.ProjectileType);
}
