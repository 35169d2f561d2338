/*
 * Logs accounts in, marks them for closing or takes that back, and answers the keep-alive. The
 * login requests meet in LogIn, which checks version, id and token before it touches the store,
 * then writes the account into the session. The session carries the state between requests:
 * AccountID after a login, ClosingAccountID after a login refused because the account is closing,
 * and Player, which is null right after a login.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>Lets players in and keeps the connection's clock.</summary>
internal static class LoginRequests
{
    private const int LongestPlayerID = 128;

    public static void AddTo(RequestTable table)
    {
        table.Add<ReqLoginWithKorvath>(Access.Anybody, (turn, request) => LogIn(turn, request.PID, request.token, request.Version));
        table.Add<ReqLoginWithQXL>(Access.Anybody, (turn, request) => LogIn(turn, request.PID, request.token, request.Version));
        table.Add<ReqLogin>(Access.Anybody, (turn, request) =>
        {
            // An id without a proof opens the door to developers only.
            if (!turn.World.Options.IsDeveloperMode) throw new Refusal(eErrorCode.IlligalAuthenticationLogin);
            // Signs the id itself, so that a developer's login passes the same checks in LogIn as
            // the others.
            LogIn(turn, request.PID, turn.World.Accounts.Tokens.Sign(request.PID), request.Version);
        });
        table.Add<ReqWithDrawalRegister>(Access.LoggedIn, (turn, _) =>
        {
            turn.World.Accounts.SetClosing(turn.Session.AccountID, isClosing: true);
            turn.Send(new AnsWithDrawalRegister());
        });
        table.Add<ReqWithDrawalCancel>(Access.Anybody, (turn, _) =>
        {
            // Only whoever was refused the login just now may take it back.
            if (turn.Session.ClosingAccountID == 0) throw new Refusal(eErrorCode.IlligalPlayer);
            // Lifts the closing but sets no AccountID, so a login has to follow.
            turn.World.Accounts.SetClosing(turn.Session.ClosingAccountID, isClosing: false);
            turn.Send(new AnsWithDrawalCancel());
        });
        // Nobody has to queue for a server of one's own.
        table.Add<ReqCheckWaitting>(Access.Anybody, (turn, _) => turn.Send(new AnsCheckWaitting()));
        table.Add<ReqChannelConnect>(Access.LoggedIn, (turn, request) => turn.Send(new AnsChannelConnect { channelID = request.channelID }));
        table.Add<ReqKeepAlive>(Access.LoggedIn, (turn, request) =>
        {
            // Comes first, so that a message with a wrong key counts no presence and gets no
            // answer.
            CheckKey(turn, request);
            // A connection may be logged in without a player yet; it still gets the server's time.
            if (turn.Session.Player is not null)
            {
                Presence.Count(turn);
                turn.World.Gossip.CatchUp(turn);
            }
            turn.Send(new AnsKeepAlive { ServerTime = turn.Now });
        });
    }

    /// <exception cref="InvalidDataException">The message isn't the next one of its connection.</exception>
    public static void CheckKey(Turn turn, SecurePacket request)
    {
        // A mismatch is raised as InvalidDataException, not as a Refusal with an error code.
        if (request.Key != turn.Session.Keys.Next()) throw new InvalidDataException($"{request.GetType().Name} came with a wrong key.");
    }

    private static void LogIn(Turn turn, string playerID, string token, PacketVersion version)
    {
        // A new PacketVersion carries the server's own numbers. Major, Minor and Build must all be
        // equal; a newer game is refused like an older one.
        var own = new PacketVersion();
        if ((version.Major, version.Minor, version.Build) != (own.Major, own.Minor, own.Build))
            throw new Refusal(eErrorCode.IlligalPacketVersion);
        // Ids of 1 to 128 characters pass.
        if (playerID.Length is 0 or > LongestPlayerID) throw new Refusal(eErrorCode.IlligalPlayer);
        if (!turn.World.Accounts.Tokens.Proves(token, playerID)) throw new Refusal(eErrorCode.IlligalAuthenticationLogin);
        // Adds an account for an id seen for the first time, so it must stay behind the token
        // check; otherwise an unproven id would leave an account behind.
        var account = turn.World.Store.FindOrAddAccount(playerID);
        if (turn.World.Store.FindClosing(account) is not null)
        {
            // Remembered for ReqWithDrawalCancel, which has no other way to know the account, as
            // AccountID isn't set on this path.
            turn.Session.ClosingAccountID = account;
            throw new Refusal(eErrorCode.IlligalWithDrawl);
        }
        // A second login on the same connection must not keep the player of the first.
        turn.Session.Player = null;
        turn.Session.LoginNumber = turn.World.CountLogin();
        turn.Session.AccountID = account;
        turn.Send(new AnsLogin { PID = playerID, AID = turn.Session.AccountID, ServerGroup = "1" });
    }
}
