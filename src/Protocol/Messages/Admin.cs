/*
 * Carries a console command as a type with five numeric arguments; the answer inherits the
 * request, so a field added there appears in both.
 */
namespace Common;

/// <summary>A command of the developer console.</summary>
public partial class ReqAdminCommand : IMessage
{
    [As<long>]
    public eAdminCommandType Type { get; set; }

    public long Variable1 { get; set; }
    public long Variable2 { get; set; }
    public long Variable3 { get; set; }
    public long Variable4 { get; set; }
    public long Variable5 { get; set; }
}

public sealed class AnsAdminCommand : ReqAdminCommand;
