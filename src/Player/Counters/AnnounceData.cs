/*
 * Holds one announcement, which CopyFrom overwrites in place; NextExposeTime comes from no packet
 * and so outlasts a new one.
 */
namespace Honeymoor.Game.Player;

/// <summary>The announcement that runs over the top of the screen.</summary>
public sealed class AnnounceData : IAnnouncement
{
    public long MailTID { get; private set; }

    public string Message { get; private set; } = "";

    /// <summary>Seconds between two showings.</summary>
    public int IntervalSec { get; private set; }

    public DateTime NextExposeTime { get; set; }

    public DateTime EndTime { get; private set; }

    public void CopyFrom(AnnouncementPacket? packet)
    {
        // Null leaves the held announcement standing; clearing it takes Reset.
        if (packet is null) return;
        MailTID = packet.MessageMailTID;
        Message = packet.Message;
        IntervalSec = packet.IntervalSec;
        EndTime = packet.EndTime;
    }

    public void Reset()
    {
        // The copied fields fall back to a new packet's own defaults.
        CopyFrom(new AnnouncementPacket());
        NextExposeTime = default;
    }
}
