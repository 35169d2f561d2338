namespace Honeymoor.Game.Hud;

/// <summary>
/// Ties an element of the interface to one step of the guide. While the player is at that step the element is marked, or a
/// page of help or a cut scene is shown once; when the player uses the element, its screen calls <see cref="UpdateQuest"/>.
/// </summary>
public sealed class GuideQuestTarget : Component, IEventListener, IGuideTarget
{
    private readonly IReadOnlyList<Target> _targets;

    private QuestData? _data;
    private int _targetNum = -1;
    private long _valueTID = -1;
    private bool _helpCompleted;
    private bool _helpPlaying;
    private bool _cutSceneCompleted;
    private bool _cutScenePlaying;

    /// <param name="questTID">The guide id of the step.</param>
    /// <param name="targets">What can be marked; of several that fit, the last one is.</param>
    public GuideQuestTarget(long questTID, params IReadOnlyList<Target> targets)
    {
        (QuestTID, _targets) = (questTID, targets);
    }

    public long QuestTID { get; }

    /// <summary>Above 0: only while the element shows this hero, item or dungeon.</summary>
    public long TargetTID { get; init; } = -1;

    /// <summary>A page of help for the step.</summary>
    public long HelpTID { get; init; } = -1;

    /// <summary>A cut scene for the step.</summary>
    public long CutSceneTID { get; init; } = -1;

    /// <summary>The page of help comes when the element is used.</summary>
    public bool HelpEnabled { get; init; }

    /// <summary>The cut scene comes when the element is used.</summary>
    public bool CutSceneEnabled { get; init; }

    private static BrevansSaveData? Save => DataManager.Instance.BrevansSaveData;

    private bool IsWaiting => _data is not null && (TargetTID <= 0 || TargetTID == _valueTID) && _data.IsQuestDoingByGuide(QuestTID);

    public void UpdateQuest()
    {
        if (CutSceneEnabled && !_cutSceneCompleted) PlayCutScene(isPlaying: false);
        if (HelpEnabled && !_helpCompleted) ShowHelp(isPlaying: false);
        QuestManager.Instance.UpdateQuestByGuide(QuestTID, eDefineConditionType.TouchUI, 0, 1);
    }

    public bool IsValueTID(eDefineConditionType conditionType) => IsWaiting && _data!.QuestTable!.ConditionType == conditionType;

    public void SetValueTID(long tID)
    {
        if (_valueTID == tID) return;
        _valueTID = tID;
        RefreshHint();
    }

    public void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.HelpClosed:
                _helpPlaying = false;
                break;
            case EventType.CutSceneClosed:
                _cutScenePlaying = false;
                break;
            case EventType.QuestUpdate:
                ReloadData();
                break;
            case EventType.QuestComplete:
                HideHint();
                break;
        }
    }

    protected override void OnStart()
    {
        ReloadData();
        EventManager.Instance.AddListener(this);
    }

    protected override void OnFrame() => RefreshHint();

    protected override void OnDestroyed()
    {
        HideHint();
        EventManager.InstanceOrNone?.RemoveListener(this);
    }

    private void ReloadData()
    {
        if (_data?.QuestGuideID != QuestTID) _data = QuestManager.Instance.FindQuestDataByGuide(QuestTID);
        _helpCompleted = Save?.HasQuestGuideHelp(QuestTID) == true;
        _cutSceneCompleted = Save?.HasQuestGuideCutScene(QuestTID) == true;
        RefreshHint();
    }

    private void RefreshHint()
    {
        if (!IsWaiting)
        {
            HideHint();
            return;
        }
        var num = _targets.Count - 1;
        while (num >= 0 && !IsEligible(_targets[num])) num--;
        if (num == _targetNum) return;
        HideHint();
        _targetNum = num;
        if (num >= 0) Show(_targets[num]);
    }

    private bool IsEligible(Target target) =>
        target.Element.Exists() && target.Element.IsActive
        && (target.SrcStep < 1 || target.SrcStep == _data!.GuideStep)
        && !(target.ShowsHelp && _helpCompleted && !_helpPlaying)
        && !(target.ShowsCutScene && _cutSceneCompleted && !_cutScenePlaying);

    private void Show(Target target)
    {
        if (target.ShowsHelp)
        {
            if (!_helpCompleted) ShowHelp(isPlaying: true);
        }
        else if (target.ShowsCutScene)
        {
            if (!_cutSceneCompleted) PlayCutScene(isPlaying: true);
        }
        else
        {
            if (target.SrcStep < 1) _data!.GuideStep = target.DstStep;
            target.ShowHint();
        }
    }

    private void HideHint()
    {
        if (_targetNum >= 0) _targets[_targetNum].HideHint();
        _targetNum = -1;
    }

    private void ShowHelp(bool isPlaying)
    {
        (_helpCompleted, _helpPlaying) = (true, isPlaying);
        Save?.AddQuestGuideHelp(QuestTID);
        GameEvents.ShowHelp.Raise(HelpTID);
    }

    private void PlayCutScene(bool isPlaying)
    {
        (_cutSceneCompleted, _cutScenePlaying) = (true, isPlaying);
        Save?.AddQuestGuideCutScene(QuestTID);
        FrameworkEvents.CutscenePopup.Raise(CutSceneTID);
    }

    /// <summary>An element that can be marked.</summary>
    public sealed class Target(Control element)
    {
        private GuideHint? _hint;

        public Control Element { get; } = element;

        /// <summary>Off: it is a step of the guide without a mark.</summary>
        public bool HintEnabled { get; init; } = true;

        /// <summary>Shows the step's page of help in place of a mark.</summary>
        public bool ShowsHelp { get; init; }

        /// <summary>Plays the step's cut scene in place of a mark.</summary>
        public bool ShowsCutScene { get; init; }

        /// <summary>From 1 on: only while the quest's hint is at this step.</summary>
        public int SrcStep { get; init; } = -1;

        /// <summary>The step that the hint moves the quest to.</summary>
        public int DstStep { get; init; } = -1;

        internal void ShowHint()
        {
            if (!HintEnabled) return;
            if (_hint is null) Element.Add(_hint = new GuideHint());
            _hint.SetActive(true);
        }

        internal void HideHint() => _hint?.SetActive(false);
    }
}
