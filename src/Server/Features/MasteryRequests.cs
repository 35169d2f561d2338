/*
 * Unlocks mastery levels, saves what is chosen and assigns presets to contents. Masteries applies
 * each change to the player first; the answers to saving and assigning are then built from the
 * player's state.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>Masteries: their levels, and what is chosen of them.</summary>
internal static class MasteryRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqUnLimitMastery>((turn, request) =>
        {
            Masteries.Unlock(turn, request.Level);
            turn.Answer(new AnsUnLimitMastery { Level = request.Level });
        });
        table.Add<ReqSaveMastery>((turn, request) =>
        {
            Masteries.Save(turn, request.SelectedType, request.Masterys);
            turn.Send(Masteries.Describe<AnsSaveMastery>(turn.Player));
            // Contents without a preset of their own follow the selected one.
            turn.Send(Masteries.ListUses(turn.Player));
        });
        table.Add<ReqSelectMasteryPreset>((turn, request) =>
        {
            Masteries.Assign(turn, request.Presets);
            // Lists all the uses the player has now, not just those the request named; the ID of a
            // use is its eContentsType.
            turn.Send(new AnsSelectMasteryPreset
            {
                Presets = [.. turn.Player.MasteryUses.All.Select(use => ((eContentsType)use.ID, use.Preset))],
            });
        });
    }
}
