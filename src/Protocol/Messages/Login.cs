namespace Common;

/// <summary>The server's first message on a new connection.</summary>
public sealed partial class AnsServerInfo : IMessage
{
    /// <summary>Where the connection's sequence of <see cref="SecurePacket.Key"/> begins.</summary>
    public int Key { get; set; }

    public DateTime ServerTime { get; set; }
    public string Token { get; set; } = "";
}

/// <summary>Login with a player id that was typed in.</summary>
public sealed partial class ReqLogin : IMessage
{
    public string PID { get; set; } = "";
    public string CommonLog { get; set; } = "";
    public short LanguageID { get; set; }
    public PacketVersion Version { get; set; } = new();

    partial void OnSaving() => Version = new PacketVersion();
}

/// <summary>Login with an account of the publisher.</summary>
public sealed partial class ReqLoginWithKorvath : IMessage
{
    public string PID { get; set; } = "";
    public string token { get; set; } = "";
    public string CommonLog { get; set; } = "";
    public short LanguageID { get; set; }
    public PacketVersion Version { get; set; } = new();

    partial void OnSaving() => Version = new PacketVersion();
}

/// <summary>Login with a staff account.</summary>
public sealed partial class ReqLoginWithQXL : IMessage
{
    public string PID { get; set; } = "";
    public string QxlID { get; set; } = "";
    public string Name { get; set; } = "";
    public string token { get; set; } = "";
    public string CommonLog { get; set; } = "";
    public short LanguageID { get; set; }

    /// <summary>True while no one-time password is stored on the device.</summary>
    public bool IsOTP { get; set; }

    public short OTPType { get; set; } = 1;
    public PacketVersion Version { get; set; } = new();

    partial void OnSaving() => Version = new PacketVersion();
}

public sealed partial class AnsLogin : IMessage
{
    public string PID { get; set; } = "";
    public long AID { get; set; }
    public string ServerGroup { get; set; } = "";

    /// <summary>The versions of the assets that the server accepts. Empty when any will do.</summary>
    public List<string> AssetsVersion { get; set; } = [];
}

public sealed partial class ReqKeepAlive : SecurePacket
{
    public string Token { get; set; } = "";
    public long BattlePower { get; set; }
}

public sealed partial class AnsKeepAlive : IMessage
{
    public DateTime ServerTime { get; set; }
}

/// <summary>The server is about to end the connection.</summary>
public partial class NtfKick : IMessage
{
    public long ReasonTID { get; set; }

    /// <summary>A row of the mail texts; up to 10 stands for none.</summary>
    public long MessageTID { get; set; }

    public string Reason { get; set; } = "";
    public string Message { get; set; } = "";
}

/// <summary>The account is blocked.</summary>
public sealed class NtfBlockLogin : NtfKick;

public sealed partial class AnnouncementPacket : IMessage
{
    public long MessageMailTID { get; set; }
    public string Message { get; set; } = "";

    /// <summary>Seconds between two showings.</summary>
    public int IntervalSec { get; set; }

    public DateTime EndTime { get; set; }
}

public sealed partial class NtfAnnouncement : IMessage
{
    public AnnouncementPacket Announcement { get; set; } = new();
}

/// <summary>The server's day has changed.</summary>
public sealed class NtfDailyReset : EmptyPacket;

/// <summary>Asks to close the account.</summary>
public sealed class ReqWithDrawalRegister : EmptyPacket;

public sealed class AnsWithDrawalRegister : EmptyPacket;

/// <summary>Takes back the wish to close the account.</summary>
public sealed partial class ReqWithDrawalCancel : IMessage
{
    public string PID { get; set; } = "";
}

public sealed class AnsWithDrawalCancel : EmptyPacket;

/// <summary>Reports a newly linked way to sign in.</summary>
public sealed partial class ReqChannelConnect : IMessage
{
    public long channelID { get; set; }
}

public sealed partial class AnsChannelConnect : IMessage
{
    public long channelID { get; set; }
}

public sealed partial class ReqServerList : IMessage
{
    public string Server { get; set; } = "";
    public string Name { get; set; } = "";
    public long Current { get; set; }
    public long Max { get; set; }
}

/// <summary>Asks for the place in the login queue.</summary>
public sealed class ReqCheckWaitting : EmptyPacket;

public sealed partial class AnsCheckWaitting : IMessage
{
    public int Queue { get; set; }
}
