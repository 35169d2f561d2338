namespace Shared.StaticData.Infos;

/// <summary>What a cut scene step does with its image; Begin and End mark the range.</summary>
public enum CutsceneEffectType
{
    None = -1,
    Begin = 0,
    Appear = 0,
    Fade = 1,
    LeftEnter = 2,
    RightEnter = 3,
    LeftExit = 4,
    RightExit = 5,
    Move = 6,
    Shake = 7,
    Shade = 8,
    Scale = 9,
    LastSibling = 10,
    End = 11,
}
