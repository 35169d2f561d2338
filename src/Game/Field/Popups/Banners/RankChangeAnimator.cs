using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Field.Popups;

/// <summary>Brings the party to another map or rank, or to the start of the same one, under a short night.</summary>
public sealed class RankChangeAnimator : RankBanner
{
    private const string FadeIn = "RankChangeFadeIn";
    private const string FadeOut = "RankChangeFadeOut";
    private const string StageTextTID = "UI_SleepMode_Rank_1";

    /// <summary>Seconds until the screen is dark.</summary>
    private const float StepTime = 0.4f;

    private readonly Label _areaText = new() { Kind = TextKind.Title, Align = TextAlign.Center, Outline = 6f };
    private readonly Label _rankText = new() { Kind = TextKind.Head, Align = TextAlign.Center, Outline = 5f, Color = "butter" };
    private readonly RankUpRewardAnimator _rewardAnimator = new();
    private long _mapID;
    private long _mapRank;

    protected override string FadeOutState => FadeOut;

    /// <param name="fadeIn">Begins a change; else lets the present one end.</param>
    /// <param name="rewardData">Shown with the banner.</param>
    public void PlayAnimation(bool enabled, bool fadeIn, long mapID, long mapRank, int layer, float normalizedTime, RewardResultPacket? rewardData,
        string titleText)
    {
        if (!fadeIn)
        {
            if (enabled) ReserveFadeOut();
            return;
        }
        BeginFadeIn();
        (_mapID, _mapRank) = (mapID, mapRank);
        Object.SetActive(enabled);
        if (enabled) Play(FadeIn, layer, normalizedTime);
        SetText();
        _rewardAnimator.PlayAnimation(rewardData is not null, rewardData, titleText);
    }

    /// <summary>The screen is dark: the step is taken.</summary>
    public void OnRankChangeAnimation()
    {
        // The step comes while the reward is being shown, and mustn't cut it short.
        BeginInterval(_rewardAnimator.IsShown ? RankUpRewardAnimator.Seconds - StepTime : 0f);
        var player = DataManager.Instance;
        if (IsPartyElsewhere) ReserveFadeOut();
        else if ((player.MapID, player.MapRank) == (_mapID, _mapRank)) EventManager.Instance.DispatchEvent(EventType.MapRankUpdate);
        else if (Runtime.Services.Find<IGameRequests>()?.ReqEnterMap(_mapID, _mapRank) != true) GiveUp();
    }

    public override void OnCompleteAnimation()
    {
        if (!IsPartyElsewhere) WorldManager.Instance.SetSemiPause(false);
        base.OnCompleteAnimation();
        var player = DataManager.Instance;
        if (!IsPartyElsewhere
            && (!player.ForcedPlayDialogEvent || !UIManager.Instance.PlayDialogEvent(eDefineDialogEventType.RankUp, player.MapID, player.MapRank)))
            EventManager.Instance.DispatchEvent(EventType.CheckAutoBossMonsterSpawn);
        ResumePopups([]);
    }

    /// <summary>The server lets nobody in, so the field stays as it was.</summary>
    public void GiveUp()
    {
        if (IsShown) ReserveFadeOut();
    }

    public override void SetText()
    {
        base.SetText();
        _areaText.Text = Texts.Find(TableManager.Instance.Get<TableMap>(_mapID)?.MapNameTID ?? "");
        _rankText.Text = Texts.Format(StageTextTID, _mapRank);
    }

    protected override IEnumerable<AnimationState> CreateStates() =>
    [
        new(FadeIn, Appear(new Clip(0.45f)).Call(StepTime, OnRankChangeAnimation)),
        new(FadeOut, Vanish(new Clip(0.25f)).Call(0.25f, OnCompleteAnimation)),
    ];

    protected override Control CreateLayout() => new()
    {
        Children =
        [
            new Dim { Margin = new Edges(-400f) },
            new BannerBand { Offset = new(0f, -160f), Children = [new Column { Gather = 0.5f, Gap = 4f, Children = [_areaText, _rankText] }] },
            _rewardAnimator.AsControl(),
        ],
    };
}
