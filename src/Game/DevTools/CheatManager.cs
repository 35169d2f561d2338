namespace Honeymoor.Game.DevTools;

/// <summary>The developer's switches over battles. Only games that were started for developers have them.</summary>
public sealed partial class CheatManager : PersistentManager<CheatManager>, ICheats
{
    private ICheat _cheat = new DummyCheat();

    public bool EnableProjectileDebugger { get; set; }

    public bool StopBossRemainTime { get; set; }

    public bool ShowMonsterDistance { get; set; }

    public bool IsEffectViewerMode => _cheat.IsEffectViewerMode;

    public SelectCharacterTypeEnum SelectCharType { get => _cheat.SelectCharacterType; set => _cheat.SelectCharacterType = value; }

    public SelectActionTypeEnum SelectActionType => _cheat.SelectActionType;

    public int SelectActionNum => _cheat.SelectActionNum;

    public ToolTabType ToolTab { get => _cheat.ToolTab; set => _cheat.ToolTab = value; }

    int ICheats.SelectActionType => (int)SelectActionType;

    /// <summary>Puts another record of the effect viewer in place.</summary>
    public void Install(ICheat cheat)
    {
        _cheat = cheat;
        cheat.Init();
    }

    protected override void OnBecameInstance() => Runtime.Services.Add<ICheats>(this);

    protected override void OnDestroyed() => _cheat.IsEffectViewerMode = false;
}
