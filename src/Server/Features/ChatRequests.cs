/*
 * Takes chat lines from players and keeps each player's block list. Say checks a line, builds its
 * packet from the player's own entity and hands it to ChatLog, for the world or for one crew; it
 * sends no answer itself. Block and its counterpart change the player's Blocks and confirm with
 * the KID.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Chat between the players of this server, and whom each of them doesn't want to hear.</summary>
internal static class ChatRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqChat>(Say);
        table.Add<ReqChatBlock>(Block);
        table.Add<ReqUnChatBlock>((turn, request) =>
        {
            turn.Player.Blocks.Remove(request.KID);
            turn.Send(new AnsUnChatBlock { KID = request.KID });
        });
    }

    private static void Say(Turn turn, ReqChat request)
    {
        var constants = turn.World.Constants;
        // A limit of 50 signs lets up to 100 units through. An empty message passes only together
        // with an emoticon, and an emoticon of 0 means none.
        var longest = request.CrewID > 0 ? constants.CrewTextLengthMax : constants.ChatTextLengthMax;
        // The field where it was typed counts signs. Each may take two units, or come as two marks when the writer's fonts don't have it.
        if (request.Message.Length > 2 * longest || request.Message.Any(char.IsControl) || (request.Message.Length == 0 && request.EmoticonTID == 0))
            throw new Refusal(eErrorCode.BlockChat);
        if (request.EmoticonTID != 0 && !Pictures.MayUse(turn, turn.World.Tables.Get<TableChatEmoticon>(request.EmoticonTID)))
            throw new Refusal(eErrorCode.BlockChat);
        // Null stands for the world and decides below where the line goes.
        var crew = request.CrewID > 0 ? new Crews(turn).FindOwn(request.CrewID) : null;
        var entity = turn.Player.Entity;
        var line = new ChatDataPacket
        {
            World = 1,
            KID = turn.Player.ID,
            Name = entity.Name,
            ProfileTID = entity.PortraitID,
            ProfileFrameTID = entity.FrameID,
            EmoticonTID = request.EmoticonTID,
            Message = request.Message,
            ChatTime = turn.Now,
            Rank = FieldRanking.PlaceOf(turn, turn.Player.ID),
        };
        if (crew is null) ChatLog.TellWorld(turn, line);
        else ChatLog.TellCrew(turn, crew, line);
    }

    private static void Block(Turn turn, ReqChatBlock request)
    {
        // At the limit even a player who is already listed is refused. The name is checked because
        // it is stored as the request gives it, not looked up.
        if (turn.Player.Blocks.All.Count >= turn.World.Constants.ChatUserBlockLimitValue || request.Block.KID == turn.Player.ID
            || !Names.IsFit(request.Block.Name))
            throw new Refusal(eErrorCode.IlligalChatBlock);
        var block = request.Block;
        turn.Player.Blocks.Set(new ChatBlock(block.KID, block.Name, block.ProfileTID, block.ProfileFrameTID));
        turn.Send(new AnsChatBlock { Block = block });
    }
}
