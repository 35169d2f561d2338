/*
 * Runs a summoned card from its entry to its open face as a chain of states, each started by
 * SetCardState and most of them with a clip. Entry flies in and ends in Fold; Faking trembles and
 * goes on to UnFold; UnFold turns the card and ends in Done. The owner starts Entry and the
 * turning, and hears through two callbacks of a tap and of the end. SetData has to come before all
 * this, as it resets the card.
 */
using System.Numerics;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>One summoned hero or pet as a card, which lies face down until it is turned. Some cards tease before they do.</summary>
public sealed class SummonResultItem : Control, IClickTarget
{
    private const string EntrySound = "10011";
    private const string UnFoldSound = "10012";
    private const string ShineSound = "10013";
    private const float UsualWidth = 246f;
    private const float PetLift = 64f;

    /// <summary>So many times as fast go the cards of a player who doesn't want to wait.</summary>
    private const float HurriedSpeed = 8f;

    /// <summary>Cards of this width and above have room for all letters.</summary>
    private const float ReadableWidth = 180f;

    /// <summary>Sparks: asleep, and for the three best tiers winking, awake and crowned.</summary>
    private static readonly string[] Backs = ["card-back-0", "card-back-1", "card-back-2", "card-back-3"];

    private readonly Painting _back = new(Backs[0]) { Anchor = Anchor.Fill, TakesInput = false, BlocksPointer = false };
    private readonly HeroCard _heroCard = new() { TakesInput = false };
    private readonly Tag _newBadge = new("") { Offset = new(8f, 46f) };
    private readonly EffectView _effect = new();
    private readonly RewardCell _extraBonusReward = new() { FrameSize = 60f, Floats = true, Anchor = Anchor.BottomCenter };

    private Action? _onFoldComplete;
    private Action<int>? _onTryCardOpen;
    /// <summary>
    /// The clip that runs now, or the last one. Play stops it before it starts another.
    /// </summary>
    private Tween? _clip;
    /// <summary>
    /// The index in Backs that the tier deserves, also while a teasing card shows a plainer one.
    /// Above 0 it brings the shine sound and the effect too.
    /// </summary>
    private int _originalReverseCardIndex;
    /// <summary>
    /// Speed for clips still to come. Reset puts it back to 1.
    /// </summary>
    private float _speed = 1f;

    public SummonResultItem() : base("Card")
    {
        Add(_back);
        Add(_heroCard);
        Add(_effect);
        Add(_extraBonusReward);
        _heroCard.Add(_newBadge);
        Reset();
    }

    public enum eCardState
    {
        None,
        Entry,

        /// <summary>Lies face down.</summary>
        Fold,
        Faking,
        WaitFaking,
        CompleteFaking,
        UnFold,
        WaitUnFolding,

        /// <summary>Face up, and seen.</summary>
        Done,
    }

    public int CardIndex { get; private set; }

    /// <summary>The hero or pet; 0 for a card without one.</summary>
    public long TID { get; private set; }

    public eDefineMetaType MetaType { get; private set; }

    public eDefineTier Tier { get; private set; }

    public bool IsNew { get; private set; }

    /// <summary>Teases before it turns.</summary>
    public bool IsFake { get; private set; }

    /// <summary>It has begun to turn.</summary>
    public bool IsCardOpen { get; private set; }

    public eCardState CardState { get; private set; }

    /// <summary>Nothing to wait for any more.</summary>
    public bool IsSettled => TID == 0 || CardState == eCardState.Done;

    private static TableConstant Constants => TableManager.Instance.Constants;

    public void SetData(RewardResultPacket.Reward reward, int cardIndex, Random random, Action onFoldComplete, Action<int> onTryCardOpen)
    {
        Reset();
        (CardIndex, TID, MetaType, _onFoldComplete, _onTryCardOpen) = (cardIndex, reward.TID, reward.Type, onFoldComplete, onTryCardOpen);
        // The tier is needed first, as the frame, the back and the odds of teasing below all
        // follow from it.
        Tier = SummonRules.TierOf(reward);
        var look = RewardLook.Find(reward.Type, reward.TID);
        (_heroCard.FigureId, _heroCard.Skin) = GameAssets.FigureIn(look?.Picture ?? "");
        _heroCard.Lift = reward.Type == eDefineMetaType.Pet ? PetLift : 0f;
        _heroCard.Tier = (int)Tier + 1;
        _heroCard.Title = Texts.Find(look?.Name ?? "");
        // Stays 0 for what isn't in the character table.
        var style = TableManager.Instance.Get<TableCharacter>(reward.TID)?.Keyword_Weapon ?? 0;
        // Heroes show the icon of their weapon keyword, named by the last part of its path; pets
        // and heroes without an icon get an empty role.
        _heroCard.Role = reward.Type == eDefineMetaType.Hero
            ? System.IO.Path.GetFileName(TableManager.Instance.Get<TableKeyword>((long)style)?.KeywordIcon) ?? ""
            : "";
        // Tiers up to 2 give 0, and 3, 4 and 5 give 1, 2 and 3. Backs ends at 3, so a higher tier
        // would need another picture.
        _originalReverseCardIndex = Math.Max(0, (int)Tier - 2);
        var isHigh = (int)Tier >= Constants.GachaHideProductionTierCut;
        // NextSingle lies from 0 up to but not including 1, so a chance of 0 never teases and 1
        // does so each time. High and low tiers have odds of their own. SetCardState doesn't look
        // at the result: its caller chooses between Faking and UnFold.
        IsFake = random.NextSingle() < (isHigh ? Constants.GachaHideProduction : Constants.GachaFakeProduction);
        // The best come in plain clothes when they tease.
        ShowBack(IsFake && isHigh ? 0 : _originalReverseCardIndex);
        SetNew(reward.IsNew);
    }

    /// <summary>What came with the hero, if anything did.</summary>
    public void SetExtraData(RewardResultPacket.Reward? reward)
    {
        // Call it after SetData, whose Reset hides this reward again.
        if (reward is not null) _extraBonusReward.SetData(reward.Type, reward.TID, reward.Amount);
        // Present but transparent until ShowFace, so that it doesn't give the card away.
        _extraBonusReward.Opacity = 0f;
        _extraBonusReward.SetActive(reward is not null);
    }

    public void Reset()
    {
        // The constructor comes here too, before the card is attached to anything.
        if (IsAttached) this.StopTweens();
        (CardIndex, TID, MetaType, Tier, IsNew, IsCardOpen, CardState, _speed) = (0, 0, eDefineMetaType.None, eDefineTier.Tier_0, false, false,
            eCardState.None, 1f);
        (Opacity, LocalScale, LocalPosition, LocalTurn) = (0f, Vector3.One, Vector3.Zero, 0f);
        _heroCard.SetActive(false);
        _back.SetActive(true);
        _extraBonusReward.SetActive(false);
        _effect.Stop();
    }

    public void SetNew(bool isNew)
    {
        IsNew = isNew;
        _newBadge.Text = Texts.Find("UI_Summon_New");
        _newBadge.SetActive(isNew);
    }

    /// <summary>The one way from state to state.</summary>
    public void SetCardState(eCardState state)
    {
        // Asking for the current state again does nothing, so an entry or a fidget isn't started
        // twice. The order of states isn't checked here.
        if (state == CardState) return;
        CardState = state;
        switch (state)
        {
            case eCardState.Entry:
                IsCardOpen = false;
                PlayEntry();
                break;
            case eCardState.Fold:
                Fidget();
                break;
            case eCardState.Faking:
                IsCardOpen = true;
                // Moves on before the clip starts, so that the state tells the clip is running.
                // UnFold does the same below.
                CardState = eCardState.WaitFaking;
                PlayFake();
                break;
            case eCardState.UnFold:
                IsCardOpen = true;
                CardState = eCardState.WaitUnFolding;
                PlayUnfold();
                break;
        }
    }

    /// <summary>The player wants to see the end.</summary>
    public void Hurry()
    {
        _speed = HurriedSpeed;
        // Also speeds up the clip that is under way, not just the next ones.
        _clip?.Speed = HurriedSpeed;
    }

    void IClickTarget.OnClick(Pointer pointer) => OnClickCard();

    public void OnClickCard()
    {
        // A tap doesn't turn the card itself; it reports the index, and the owner decides. Cards
        // that are empty, still flying in or already turning stay silent.
        if (CardState == eCardState.Fold && !IsCardOpen && TID != 0) _onTryCardOpen?.Invoke(CardIndex);
    }

    protected override SKSize MeasureContent(float widthLimit)
    {
        // A width that was set wins; else the usual one, or less where there is less room.
        var width = Width ?? MathF.Min(UsualWidth, widthLimit);
        return new SKSize(width, width * HeroCard.Ratio);
    }

    protected override void OnPlaced()
    {
        // Decided here because the true width is known once the card has its place.
        var isReadable = Bounds.Width >= ReadableWidth;
        // Signs of full size would hide small cards.
        _newBadge.LocalScale = _extraBonusReward.LocalScale = isReadable ? Vector3.One : new Vector3(0.7f, 0.7f, 1f);
        _newBadge.Offset = new(8f, Bounds.Width * 0.27f);
        _extraBonusReward.Offset = new(0f, isReadable ? 40f : 14f);
        _heroCard.Level = isReadable ? Texts.Format("UI_Common_Text_1", 1) : "";
    }

    private void ShowBack(int index) => _back.Picture = Backs[index];

    private void PlayEntry()
    {
        Sound(EntrySound);
        (Opacity, LocalScale, LocalPosition) = (1f, new Vector3(0.4f, 0.4f, 1f), new Vector3(0f, 260f, 0f));
        // The last step enters Fold, which makes the card ready for taps.
        Play(this.StartSequence()
            .Next(this.ScaleTo(1f, 0.24f).With(Ease.OutBack))
            .Together(this.MoveTo(Vector3.Zero, 0.24f))
            .Call(() => SetCardState(eCardState.Fold)));
    }

    /// <summary>The better ones can't lie still, unless they pretend to sleep.</summary>
    private void Fidget()
    {
        // Asks for the picture and not the tier, so a high card that teases in the plain back lies
        // as still as a low one.
        if (_back.Picture == Backs[0]) return;
        LocalTurn = -2f;
        // Goes on without end; it is kept in _clip so that the next Play can stop it.
        _clip = this.TurnTo(2f, 0.5f).With(Ease.InOut).Repeat(backAndForth: true).InRealTime();
    }

    /// <summary>Trembles, the best ones three times as long, and then shows its true back and turns.</summary>
    private void PlayFake()
    {
        var clip = this.StartSequence();
        // One tremble takes 0.18 seconds, three take 0.54.
        for (var i = 0; i < (_originalReverseCardIndex == 0 ? 1 : 3); i++)
            clip.Next(this.TurnTo(-5f, 0.05f)).Next(this.TurnTo(5f, 0.08f)).Next(this.TurnTo(0f, 0.05f));
        Play(clip.Call(() =>
        {
            // The true back must show before the turn begins, or a disguised card would open
            // straight from the plain one.
            ShowBack(_originalReverseCardIndex);
            SetCardState(eCardState.CompleteFaking);
            SetCardState(eCardState.UnFold);
        }));
    }

    private void PlayUnfold()
    {
        // The card may have been on its way to its place still.
        (Opacity, LocalPosition, LocalTurn, LocalScale) = (1f, Vector3.Zero, 0f, Vector3.One);
        Sound(_originalReverseCardIndex > 0 ? ShineSound : UnFoldSound);
        // The card shrinks to a sliver, changes sides while it is too thin to see, and widens
        // again. High tiers then hold for half a second before they count as done.
        Play(this.StartSequence()
            .Next(this.ScaleTo(new Vector3(0.02f, 1.08f, 1f), 0.1f).With(Ease.In))
            .Call(ShowFace)
            .Next(this.ScaleTo(1f, 0.2f).With(Ease.OutBack))
            .Wait((int)Tier >= Constants.GachaHideProductionTierCut ? 0.5f : 0f)
            .Call(() =>
            {
                SetCardState(eCardState.Done);
                // Told after the state is Done, so an owner who now asks IsSettled finds this card
                // among the finished ones.
                _onFoldComplete?.Invoke();
            }));
    }

    private void ShowFace()
    {
        _back.SetActive(false);
        _heroCard.SetActive(true);
        _extraBonusReward.Opacity = 1f;
        if (_originalReverseCardIndex > 0) _effect.Play("levelUp");
    }

    private void Play(Sequence clip)
    {
        _clip?.Stop();
        _clip = clip.InRealTime();
        // A card hurried before this clip began plays it fast as well.
        _clip.Speed = _speed;
    }

    private static void Sound(string id) => SoundManager.InstanceOrNone?.PlayUISound(id);
}
