using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>Where the two sides of a duel stand, in map units. Slot 0 is the first of the front line; three slots make a line.</summary>
public static class Formation
{
    public const int Slots = 25;

    /// <summary>The middle of the front line, where a lone boss stands.</summary>
    public const int Centre = 1;

    private const int SlotsPerLine = 3;
    private const float LineWay = 7, PlaceWay = 12;
    private const float MiddleX = 100;
    private const float MiddleZ = -80;

    /// <summary>Half the way between the two front lines.</summary>
    private const float Gap = 20;

    public static void Import(GameContent content)
    {
        foreach (var side in new[] { ISlotPosition.OwnSide, ISlotPosition.EnemySide })
        {
            for (var slot = 0; slot < Slots; slot++)
            {
                var id = (int)side * 100 + slot;
                var (x, z) = Place(side, slot);
                content.Add(new TableArenaPosition { ID = id, Team = side, Slot = slot, Position_X = x, Position_Z = z });
                content.Add(new TableBossRushPosition { ID = id, Team = side, Slot = slot, Position_X = x, Position_Z = z });
                content.Add(new TableChaosRuinsPosition { ID = id, Team = (int)side, Slot = slot, SpawnGroupID = 1, Position_X = x, Position_Z = z });
                content.Add(new TableSpecialDungeonPosition
                {
                    ID = id,
                    PositionGroup = 1,
                    Team = (byte)side,
                    Slot = (short)slot,
                    Position_X = (int)x,
                    Position_Z = (int)z,
                });
            }
        }
    }

    private static (float X, float Z) Place(TeamType side, int slot)
    {
        var (line, place) = Math.DivRem(slot, SlotsPerLine);
        var behind = Gap + line * LineWay;
        return (side == ISlotPosition.OwnSide ? MiddleX - behind : MiddleX + behind, MiddleZ + (1 - place) * PlaceWay);
    }
}
