namespace Common;

/// <summary>The kind of a season pass. There is no zero value.</summary>
public enum eDefinePassType
{
    Pass = 10,
    Vip = 20,
}

/// <summary>What a pass step grants: a package or a stat bonus.</summary>
public enum eDefinePassRewardType
{
    None = 0,
    PackageReward = 1,
    StatusDelta = 2,
}

/// <summary>The kind of an attendance board.</summary>
public enum eDefineAttendanceType
{
    None = 0,
    Normal = 1,
    Premium = 2,
    Return = 3,
}

/// <summary>Which advertisements a purchase removes.</summary>
public enum eDefineRemoveADType
{
    None = 0,
    ALL = 1,
}

/// <summary>How an entry shows in the mailbox.</summary>
public enum eDefineMailType
{
    None = 0,
    MailType_Normal = 1,
    MailType_Ad = 2,
    MailType_Hide = 3,
    MailType_Notice = 4,
}

/// <summary>Whether scheduled mail goes out daily or on one date.</summary>
public enum eDefineMailScheduleType
{
    None = 0,
    MailScheduleType_Daily = 1,
    MailScheduleType_Date = 2,
}
