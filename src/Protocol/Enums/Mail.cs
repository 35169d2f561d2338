namespace Common;

/// <summary>What became of a mail or notice.</summary>
public enum MailStateType
{
    Unread = 0,
    Read = 1,
    Reward = 2,
}
