/*
 * Sends the player's world chat lines and blocks, and puts what the server reports into
 * `ChatData`. World chat is crew chat under crew ID 0, so `ReqCrewChat` filters and sends its
 * text. The requests change nothing here; the lists change when an answer or notification arrives.
 */
using Honeymoor.Game.Features.Chat;

namespace Network;

/// <summary>The world's chat, and whom the player doesn't want to read there.</summary>
public sealed partial class Client
{
    private ChatData ChatData => Runtime.Services.Get<ChatData>();

    public bool ReqChat(string message) => ReqCrewChat(0, message);

    public bool ReqChatEmot(long tID) => ReqCrewChatEmot(0, tID);

    public bool ReqChatBlock(long kID, long profileTID, long profileFrameTID, string name) => Send(new ReqChatBlock
    {
        Block = new ChatBlockDataPacket { KID = kID, ProfileTID = profileTID, ProfileFrameTID = profileFrameTID, Name = name },
    });

    public bool ReqUnChatBlock(long kID) => Send(new ReqUnChatBlock { KID = kID });

    private void AnsChatList(AnsChatList message)
    {
        ChatData.SetList(message.ChatList);
        // Raised after the list is stored, so listeners read the new one.
        Raise(EventType.Chat_Update);
    }

    private void NtfChat(NtfChat message) => ChatData.Append(message.Chat);

    private void AnsChatBlockList(AnsChatBlockList message) => ChatData.SetBlockList(message.Blocks);

    private void AnsChatBlock(AnsChatBlock message) => ChatData.AddBlock(message.Block);

    private void AnsUnChatBlock(AnsUnChatBlock message) => ChatData.RemoveBlock(message.KID);
}
