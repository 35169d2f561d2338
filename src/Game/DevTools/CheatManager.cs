namespace Honeymoor.Game.DevTools;

/// <summary>The developer's switches over battles. Only games that were started for developers have them.</summary>
public sealed partial class CheatManager : PersistentManager<CheatManager>, ICheats
{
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

    protected override void OnBecameInstance() => Runtime.Services.Add<ICheats>(this);

    protected override void OnDestroyed() => Cheat.IsEffectViewerMode = false;
}
