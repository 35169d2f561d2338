using System.Numerics;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.DevTools;

/// <summary>The developer's switches over battles. Only games that were started for developers have them.</summary>
public sealed partial class CheatManager : PersistentManager<CheatManager>, ICheats
{
    private const float TargetDistance = 6f;

    /// <summary>What the effect viewer shows.</summary>
    public ICheat Cheat { get; private set; } = new DummyCheat();

    public bool EnableProjectileDebugger { get; set; }

    public bool StopBossRemainTime { get; set; }

    public bool ShowMonsterDistance { get; set; }

    public bool IsEffectViewerMode => Cheat.IsEffectViewerMode;

    public SelectCharacterTypeEnum SelectCharType { get => Cheat.SelectCharacterType; set => Cheat.SelectCharacterType = value; }

    public SelectActionTypeEnum SelectActionType => Cheat.SelectActionType;

    public int SelectActionNum => Cheat.SelectActionNum;

    public ToolTabType ToolTab { get => Cheat.ToolTab; set => Cheat.ToolTab = value; }

    int ICheats.SelectActionType => (int)SelectActionType;

    /// <summary>Puts another record of the effect viewer in place.</summary>
    public void Install(ICheat cheat)
    {
        Cheat = cheat;
        cheat.Init();
    }

    /// <summary>Nobody walks while one attack is shown, so somebody to hit is brought to the leader.</summary>
    protected override void OnFrame()
    {
        if (!IsEffectViewerMode || CharacterManager.InstanceOrNone is not { MyLeader: { } leader } characters || leader.IsNextBattleTargetAlive()) return;
        var (nearest, _) = characters.FindNearestMonster(leader);
        nearest?.WarpNavMesh(leader.Position + Vector3.UnitX * TargetDistance);
    }

    protected override void OnBecameInstance() => Runtime.Services.Add<ICheats>(this);

    /// <summary>The next game begins with ordinary fights.</summary>
    protected override void OnQuit() => Cheat.IsEffectViewerMode = false;
}
