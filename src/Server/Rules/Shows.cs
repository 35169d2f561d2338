using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>Puppet shows whose reward was taken today.</summary>
internal static class Shows
{
    public static AnsAdvs List(Turn turn) => new() { List = [.. turn.Player.Shows.All.Select(show => (show.ID, show.Step, show.Time))] };
}
