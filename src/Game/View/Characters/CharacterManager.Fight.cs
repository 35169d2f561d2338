/*
 * Answers the fight screen through IFieldFight; its monsters are whichever side opposes MyLeader.
 */
using Honeymoor.Game.Field.Hud;

namespace Honeymoor.Game.View.Characters;

/// <summary>Who fights, for the screen over the battle.</summary>
public sealed partial class CharacterManager : IFieldFight
{
    IFighter? IFieldFight.MyLeader => MyLeader;

    IFighter? IFieldFight.FindMyHero(long heroTID) => FindMyHero(heroTID);

    /// <summary>
    /// Appends to the caller's list without clearing it; with no leader nothing is added.
    /// </summary>
    void IFieldFight.CollectMonsters(eDefineUnitType unitType, List<IFighter> into)
    {
        if (GetMonsterList() is not { } monsters) return;
        for (var i = 0; i < monsters.Count; i++)
        {
            if (monsters[i].UnitType == unitType) into.Add(monsters[i]);
        }
    }
}
