namespace Honeymoor.Game.DevTools.Scenes;

/// <summary>What an event of a staged scene does, to each of its targets unless it says otherwise.</summary>
public enum AdMakerEventType
{
    None = -1,

    /// <summary>Holds the next barrier for so many seconds.</summary>
    Wait = 0,

    /// <summary>A barrier: what follows waits for the time of the last wait and for the camera.</summary>
    Order = 1,
    Camera = 2,
    Active = 3,
    Inactive = 4,
    Position = 5,
    Animation = 6,
    ActiveInactive = 50,
    CharacterAnimation = 100,
    CharacterAppear = 101,
    CharacterMove = 102,
    CharacterDie = 103,
    CharacterFaceDirection = 200,
    CharacterBattleTarget = 201,
    CharacterAttack = 202,
    CharacterSkill = 203,
    ChildAllCharacterAnimation = 1000,
    ChildAllCharacterAppear = 1001,
    ChildAllCharacterMove = 1002,
    ChildAllCharacterDie = 1003,
    ChildRandomCharacterAnimation = 2000,
    ChildRandomCharacterAppear = 2001,
    CharacterAutoIdleEnabled = 5000,
    CharacterAutoIdleDisabled = 5001,
    CharacterAutoMoveEnabled = 5010,
    CharacterAutoMoveDisabled = 5011,
    CharacterAutoAttackEnabled = 5020,
    CharacterAutoAttackDisabled = 5021,
    ObjectMove = 6000,
    ObjectMoveCircle = 6001,
    KillEventTweener = 9000,
    KillEventPlayer = 9001,
    KillAllEventTweener = 10000,
    KillAllEventPlayer = 10001,
    RootDropItem = 50000,
    ImageFillAmount = 100000,
}
