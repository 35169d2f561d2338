namespace Honeymoor.Framework;

/// <summary>A message of the server that runs over the top of the screen again and again until its end.</summary>
public interface IAnnouncement
{
    string Message { get; }

    int IntervalSec { get; }

    DateTime NextExposeTime { get; set; }

    DateTime EndTime { get; }
}
