namespace Honeymoor.Server.Requests;

/// <summary>How far a connection must have come for a request.</summary>
internal enum Access
{
    InPlay,
    LoggedIn,
    Anybody,
}
