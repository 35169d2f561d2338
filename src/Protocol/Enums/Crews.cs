namespace Common;

/// <summary>Who may join a crew.</summary>
public enum CrewJoinType
{
    Open = 1,
    Secret = 2,
    Unable = 3,
}

/// <summary>What a member is to its crew.</summary>
public enum CrewGradeType
{
    Master = 1,
    Common = 3,
}
