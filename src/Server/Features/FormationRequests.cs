/*
 * Passes the listing and saving of formations to FormationBook, and confirms a save with an empty
 * answer once Save has returned.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>Keeps who stands where.</summary>
internal static class FormationRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqPreset>((turn, _) => turn.Send(FormationBook.List(turn.Player)));
        table.Add<ReqSavePreset>((turn, request) =>
        {
            FormationBook.Save(turn, request);
            turn.Send(new AnsSavePreset());
        });
    }
}
