/*
 * Checks the one record of constants, which has no row id and is reported as row "-". Check splits
 * the record into cells, reports those named in Needed that are 0, and then compares the limits of
 * the arena. When the record is missing, that is the only fault, since there is nothing else to
 * look at. A further constant is made mandatory by adding its name to Needed.
 */
using System.Globalization;

namespace Shared.StaticData.Rules;

/// <summary>Constants that stop a feature when they are 0 are set.</summary>
public sealed class ConstantRule : IContentRule
{
    public IEnumerable<ContentFault> Check(ContentScope content)
    {
        if (content.Tables.TableConstant is not { } constants)
            return [new(Cell.FileOf(typeof(TableConstant)), "-", "-", "the constants are missing")];
        var faults = Cell.Of(constants, "-")
            .Where(cell => Needed.Contains(cell.Path) && Convert.ToDouble(cell.Value, CultureInfo.InvariantCulture) == 0)
            .Select(cell => cell.Fault("must not be 0"));
        // Min must be strictly below Max on both axes; X from 5 to 5 leaves no room, whatever Z
        // is.
        var arenaHasRoom = constants.ArenaLocationLimitValue_X_Min < constants.ArenaLocationLimitValue_X_Max
            && constants.ArenaLocationLimitValue_Z_Min < constants.ArenaLocationLimitValue_Z_Max;
        // The field named in this fault is the common beginning of the four limit names, so one
        // fault covers both axes.
        return arenaHasRoom
            ? faults
            : faults.Append(new(Cell.FileOf(typeof(TableConstant)), "-", "ArenaLocationLimitValue", "the arena has no room"));
    }

    /// <summary>
    /// Compared with cell paths by exact spelling; nameof keeps the entries in step when a property
    /// is renamed.
    /// </summary>
    private static readonly HashSet<string> Needed =
    [
        nameof(TableConstant.ResolutionX), nameof(TableConstant.ResolutionY),
        nameof(TableConstant.HudDistance), nameof(TableConstant.SfxDistance),
        nameof(TableConstant.ReturnDistance), nameof(TableConstant.ReturnSpeedupDistance), nameof(TableConstant.StoppingDistance),
        nameof(TableConstant.FormationRowCount), nameof(TableConstant.FormationColCount), nameof(TableConstant.FormationHeroCount),
        nameof(TableConstant.FormationDistance), nameof(TableConstant.FormationDistance_Pet),
        nameof(TableConstant.HitConstant), nameof(TableConstant.ReturnMoveSpeed), nameof(TableConstant.ReturnFollowerSpeed),
        nameof(TableConstant.HealthRegenTime), nameof(TableConstant.WorldMapWidth), nameof(TableConstant.WorldMapHeight),
        nameof(TableConstant.WorldMapDeltaMove), nameof(TableConstant.WorldMapDeltaScale), nameof(TableConstant.WorldMapMaxScale),
        nameof(TableConstant.KeepAlivePacketTime), nameof(TableConstant.DropRadius), nameof(TableConstant.NpcDialogShowTime),
        nameof(TableConstant.FormationGaugeTime), nameof(TableConstant.FormationCancelJoystickTime),
        nameof(TableConstant.ButtonContinuousClickStartDelay), nameof(TableConstant.ButtonContinuousClickInterval),
        nameof(TableConstant.DoubleClickTime), nameof(TableConstant.HoldingPressTime),
        nameof(TableConstant.GachaHideProduction), nameof(TableConstant.GachaFakeProduction),
        nameof(TableConstant.MaxAfkMinute), nameof(TableConstant.MinAfkMinute), nameof(TableConstant.RewardPopupAutoCancelTime),
        nameof(TableConstant.LabyrinthFloorLimitTime), nameof(TableConstant.FeudBossTime),
        nameof(TableConstant.ArenaArchiveResultMaxStack), nameof(TableConstant.ArenaQuickMatchLimit), nameof(TableConstant.ArenaTicketBuyLimit),
        nameof(TableConstant.RandomBoxUsageLimits), nameof(TableConstant.GameOverRestartTime), nameof(TableConstant.BattlePowerShorten),
        nameof(TableConstant.SleepModeTIPResetTime),
        nameof(TableConstant.RelicStackLimitGacha), nameof(TableConstant.RelicAllGachaMinValue), nameof(TableConstant.RelicAllGachaMaxValue),
        nameof(TableConstant.ChatTextLengthMax), nameof(TableConstant.ChatBoxLimitValue), nameof(TableConstant.ChatUserBlockLimitValue),
        nameof(TableConstant.EventSummonCount), nameof(TableConstant.ChaosRuinsScoreValue),
        nameof(TableConstant.LethalFactorConstant), nameof(TableConstant.ReductionFactorConstant),
    ];
}
