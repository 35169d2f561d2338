namespace Common;

/// <summary>The width of a frame's length prefix.</summary>
public enum FixedSizeType
{
    INT = 0,
    SHORT = 1,
}

/// <summary>How a banned word matches: anywhere in a text, or only as a whole word.</summary>
public enum eDefineLogicType
{
    LogicType_A = 0,
    LogicType_B = 1,
}
