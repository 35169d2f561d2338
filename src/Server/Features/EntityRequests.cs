/*
 * Handles the player's own record, from the account's list of players to name, portrait and
 * tutorial. List, Create and Select work from the account ID of the session and need only a login.
 * Select puts the player into the session, and the requests that read turn.Player build on that.
 * The entity is an immutable record, so each change replaces it with a copy, and a name is kept in
 * the store as well.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>The player's own record: made, chosen, named and shown to others.</summary>
internal static class EntityRequests
{
    public static void AddTo(RequestTable table)
    {
        // The first three are registered for a session that is logged in, as they don't read
        // turn.Player.
        table.Add<ReqBrevansList>(Access.LoggedIn, List);
        table.Add<ReqCreateBrevans>(Access.LoggedIn, Create);
        table.Add<ReqSelectBrevans>(Access.LoggedIn, Select);
        table.Add<ReqChangeName>(Rename);
        table.Add<ReqSaveBrevansProfile>(SaveProfile);
        table.Add<ReqTutorialComplete>(CompleteTutorial);
        table.Add<ReqContentsAccess>(CheckAccess);
        table.Add<ReqAccCounts>(ListCounters);
    }

    private static void List(Turn turn, ReqBrevansList request)
    {
        if (request.AID != turn.Session.AccountID) throw new Refusal(eErrorCode.IlligalPlayer);
        var answer = new AnsBrevansList();
        // An account without a player gets an empty list, not a refusal.
        if (turn.World.Store.FindPlayer(turn.Session.AccountID) is { } id)
            answer.BrevansList.Add(turn.World.FindPlayer(id).Entity.ToPacket(id));
        turn.Send(answer);
    }

    private static void Create(Turn turn, ReqCreateBrevans request)
    {
        var store = turn.World.Store;
        // An account holds one player at most.
        if (store.FindPlayer(turn.Session.AccountID) is not null) throw new Refusal(eErrorCode.DuplicateBrevans);
        // CheckName runs before AddPlayer, as its argument, so a refused name leaves no player
        // behind.
        var id = store.AddPlayer(turn.Session.AccountID, CheckName(turn, request.Name));
        // Trimmed again because CheckName returns the trimmed name and leaves the request as it
        // was.
        Entrance.Create(turn, id, request.Name.Trim());
        turn.Send(new AnsCreateBrevans { KID = id });
        Entrance.Enter(turn, isCompact: false);
    }

    private static void Select(Turn turn, ReqSelectBrevans request)
    {
        // For an account without a player the lookup gives null, which equals no ID, so that case
        // is refused too.
        if (turn.World.Store.FindPlayer(turn.Session.AccountID) != request.KID) throw new Refusal(eErrorCode.IlligalPlayer);
        // The player must be in the session before Enter is called.
        turn.Session.Player = turn.World.FindPlayer(request.KID);
        Entrance.Enter(turn, request.Compact);
    }

    private static void Rename(Turn turn, ReqChangeName request)
    {
        var entity = turn.Player.Entity;
        // With a limit of 24 hours, a name changed at 10:00 can be changed again from 10:00 the
        // next day, that moment included.
        if (turn.Now < entity.NameTime.AddHours(turn.World.Constants.NameChangeLimitHour))
            throw new Refusal(eErrorCode.ChnageNameLimitTime);
        var name = CheckName(turn, request.Name);
        // The store and the entity each hold the name, so both are changed together.
        turn.World.Store.Rename(turn.Player.ID, name);
        turn.Player.Entity = entity with { Name = name, NameTime = turn.Now };
        turn.TellEntity();
        turn.Send(new AnsChangeName { Name = name, ChangeTime = turn.Now });
    }

    /// <summary>
    /// Returns the trimmed name; callers must use the result, since both checks were made on it.
    /// </summary>
    private static string CheckName(Turn turn, string name)
    {
        name = name.Trim();
        if (!Names.IsAllowed(turn, name)) throw new Refusal(eErrorCode.IlligalBrevansProfile);
        if (turn.World.Store.IsNameTaken(name)) throw new Refusal(eErrorCode.DuplicateBrevansName);
        return name;
    }

    private static void SaveProfile(Turn turn, ReqSaveBrevansProfile request)
    {
        var entity = turn.Player.Entity;
        var tables = turn.World.Tables;
        // A picture already in use is not checked again, so changing only the frame doesn't depend
        // on the portrait.
        if ((request.TID != entity.PortraitID && !Pictures.MayUse(turn, tables.Get<TableProfile>(request.TID)))
            || (request.FrameTID != entity.FrameID && !Pictures.MayUse(turn, tables.Get<TableProfileFrame>(request.FrameTID))))
            throw new Refusal(eErrorCode.IlligalBrevansProfile);
        turn.Player.Entity = entity with { PortraitID = request.TID, FrameID = request.FrameTID };
        turn.Send(new AnsSaveBrevansProfile { TID = request.TID, FrameTID = request.FrameTID });
    }

    private static void CompleteTutorial(Turn turn, ReqTutorialComplete request)
    {
        turn.Player.Entity = turn.Player.Entity with { TutorialID = request.TID };
        turn.Send(new AnsTutorialComplete { TID = request.TID });
    }

    /// <summary>
    /// A lock with subtype 0 covers the whole content type, whatever subtype was asked for; any
    /// other lock needs an exact match.
    /// </summary>
    private static void CheckAccess(Turn turn, ReqContentsAccess request) => turn.Send(new AnsContentsAccess
    {
        IsLock = turn.World.Rows<TableContentAccess>().Any(row =>
            row.IsLock && row.ContentType == request.ContentType && (row.ContentSubType == 0 || row.ContentSubType == request.ContentSubType)),
    });

    private static void ListCounters(Turn turn, ReqAccCounts request)
    {
        var answer = new AnsAccCounts();
        // A counter's ID is the number of its enum value, hence the cast.
        answer.AccCounts.AddRange(turn.Player.Counters.All.Select(counter => ((eDefineAccuCountDataType)counter.ID, counter.Count)));
        turn.Send(answer);
    }
}
