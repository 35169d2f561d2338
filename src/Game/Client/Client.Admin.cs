using Honeymoor.Game.Field;

namespace Network;

/// <summary>What developers ask of the server. It listens to them only when it was started for them.</summary>
public sealed partial class Client
{
    private const int MostVariables = 5;

    /// <param name="variables">The command's arguments; those after the fifth aren't sent.</param>
    public bool ReqAdminCommand(eAdminCommandType type, params ReadOnlySpan<long> variables)
    {
        Span<long> five = stackalloc long[MostVariables];
        variables[..Math.Min(variables.Length, MostVariables)].CopyTo(five);
        return Send(new ReqAdminCommand
        {
            Type = type, Variable1 = five[0], Variable2 = five[1], Variable3 = five[2], Variable4 = five[3], Variable5 = five[4],
        });
    }

    private void AnsAdminCommand(AnsAdminCommand message)
    {
        Runtime.Log.Info($"{message.Type} done: {message.Variable1}, {message.Variable2}, {message.Variable3}, {message.Variable4}, {message.Variable5}");
        if (message.Type == eAdminCommandType.FieldMapRank) WorldManager.Instance.ReqEnterMap(message.Variable1);
        // All that the game knows belongs to a player who is gone.
        if (message.Type == eAdminCommandType.BrevansInit) Global.LoadScene(GlobalManager.TitleScene);
    }
}
