/*
 * Draws one row of the research list: level, bonus now and next, essences held against the cost,
 * and the reward for the last level. SetData binds a monster and Refresh redraws it from the
 * player's current data, so the cell itself remembers only the row and the level it last showed.
 * One button serves two stages: until the research is complete it passes the row to the callback
 * from the constructor, and after that the cell claims the reward itself. Taps on the home button
 * and the essence raise events for others to answer.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Hud;
using Network;

namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

/// <summary>One monster in its jar: what knowing it brings, the essences for the next level, and the reward for the last one.</summary>
public sealed class MonsterLabCell : ListCell, IDataCell<TableMonsterResearch>
{
    public const float RowHeight = 204f;

    private readonly Plate _ground = new("well.row") { Corner = 40f, Padding = new Edges(16f, 12f) };
    private readonly Portrait _portrait = new() { Width = 146f, Tier = 2, TakesInput = false };
    private readonly Label _title = new() { Size = 33f, Color = "value" };
    private readonly Label _description = new() { Kind = TextKind.Body, Size = 23f };
    private readonly Image _statIcon = new() { Width = 38f, Height = 38f };
    private readonly Label _currentStatValue = new() { Size = 30f, Color = "value" };
    private readonly Image _nextLevelArrow = new("next") { Width = 30f, Height = 30f };
    private readonly Label _nextStatValue = new() { Size = 30f, Color = "gain" };
    private readonly Gauge _progressGauge = new() { Height = 32f, Grow = 1f };
    private readonly Slot _essenceIcon = new() { Icon = "essence", Width = 50f, PicturePart = 0.86f, Tier = Slot.Plain };
    private readonly HomeButton _moveButton = new();
    private readonly RewardCell _rewardCell = new() { FrameSize = 78f, Width = 78f, Height = 78f };
    private readonly Label _requireRewardLevelLabel = new() { Kind = TextKind.Body, Size = 23f, Fit = TextFit.Wrap, Grow = 1f, Height = 72f };
    private readonly Button _researchButton = new(kind: ButtonKind.Go) { Height = 78f, Icon = "upgrade", Name = "Study" };
    private readonly Image _complete = new("check") { Height = 70f, Anchor = Anchor.Center };
    /// <summary>
    /// Sits on the portrait, so it plays over the monster whose level has changed.
    /// </summary>
    private readonly EffectView _levelUpEffect = new("levelUp") { EffectScale = 1.4f, Anchor = Anchor.BottomCenter, Height = 20f };
    private readonly GuideHint _hint = new();

    /// <summary>
    /// Null until the first SetData. Refresh and the click handlers each allow for that.
    /// </summary>
    private TableMonsterResearch? _row;
    /// <summary>
    /// The level last shown, kept so that Refresh can tell a level gained from a plain redraw.
    /// </summary>
    private int _currentLevel;

    /// <param name="study">Studies the monster by one more level.</param>
    public MonsterLabCell(Action<TableMonsterResearch> study)
    {
        // The handler reads _row at the tap and not when it is wired, so a cell that has been
        // given another monster acts on the one now shown.
        _researchButton.Clicked += () =>
        {
            if (_row is not { } row) return;
            if (Research.IsComplete(row)) Claim(row);
            else study(row);
        };
        // With no row bound yet, the event carries rank 1.
        _moveButton.Clicked += () => GameEvents.MonsterLabMoveToRank.Raise(_row?.MoveFieldRank ?? 1L);
        _essenceIcon.Clicked += ExplainEssence;
        _portrait.Add(_levelUpEffect);
        _researchButton.Add(_hint);
        _ground.Add(new Row
        {
            Gap = 16f, ChildAnchor = Anchor.Middle,
            Children =
            [
                _portrait,
                new Column
                {
                    Grow = 1f, Gap = 5f,
                    Children =
                    [
                        _title, _description,
                        new Row
                        {
                            Gap = 18f, ChildAnchor = Anchor.Middle,
                            Children =
                            [
                                new Column
                                {
                                    Grow = 1f, Gap = 5f,
                                    Children =
                                    [
                                        new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [_statIcon, _currentStatValue, _nextLevelArrow, _nextStatValue] },
                                        new Row { Gap = 6f, ChildAnchor = Anchor.Middle, Height = 50f, Children = [_essenceIcon, _progressGauge] },
                                    ],
                                },
                                _moveButton,
                            ],
                        },
                    ],
                },
                new Column
                {
                    Width = 268f, Gap = 10f,
                    Children =
                    [
                        new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [_rewardCell, _requireRewardLevelLabel] },
                        new Control { Height = 78f, Children = [_researchButton, _complete] },
                    ],
                },
            ],
        });
        _ground.AddComponent(this);
    }

    public void SetData(TableMonsterResearch data)
    {
        _row = data;
        // Has to be set before Refresh. Otherwise a cell that showed level 2 of one monster and is
        // now given another at level 5 would play the level-up effect for a mere change of row.
        _currentLevel = Research.LevelOf(data);
        (_portrait.FigureId, _portrait.Skin) = GameAssets.FigureIn(data.Image);
        _moveButton.SetData(data.MoveFieldRank);
        Refresh();
    }

    public override void Refresh()
    {
        if (_row is not { } row) return;
        var level = Research.LevelOf(row);
        // Bound at level 3 and refreshed at level 4, the cell plays the effect once; the next line
        // stores 4, so further refreshes stay quiet.
        if (level != _currentLevel) _levelUpEffect.Play();
        _currentLevel = level;
        _title.Text = string.Create(CultureInfo.InvariantCulture, $"{Texts.Find(row.NameTID)}  {level}/{row.MaxLevel}");
        _description.Text = Texts.Find(row.DescriptionTID);
        _requireRewardLevelLabel.Text = Texts.Format("UI_MonsterLabPopup_Text_2", row.MaxLevel);
        if (TableManager.Instance.Get<TablePackage>(row.MaxLevelRewardID) is { } package) _rewardCell.SetData(package);
        ShowBonus(row, level);
        ShowEssences(row, level);
        ShowButton(row);
    }

    /// <summary>
    /// The bonus grows evenly with the level. At 5 per level, a monster at level 3 has 15 now and
    /// 20 next, before GetDisplayStat formats them for the stat and its calculation type.
    /// </summary>
    private void ShowBonus(TableMonsterResearch row, int level)
    {
        if (TableManager.Instance.Get<StatusDelta>(row.LinkedID) is not { } change) return;
        _statIcon.Icon = HeroCards.StatIcon(change.StatType);
        _currentStatValue.Text = Value(level);
        _nextStatValue.Text = Value(level + 1);
        // At the last level there is no next step. The value for level + 1 has still been written
        // above, but it is hidden along with its arrow.
        _nextLevelArrow.SetActive(level < row.MaxLevel);
        _nextStatValue.SetActive(level < row.MaxLevel);

        string Value(int at) =>
            "+" + CharacterStatTypeHelper.GetDisplayStat(change.StatType, row.PerLevelValue * at, change.CalculationType, includeSymbol: true);
    }

    private void ShowEssences(TableMonsterResearch row, int level)
    {
        // The cost is that of the step up from the current level, so it changes with each level
        // gained.
        var (held, cost) = (DataManager.Instance.MonsterEssences.GetEssence(row.EssenceID), row.GetRequireCost(level));
        // The cast keeps the fraction and the lower bound of 1 prevents a division by zero.
        // Holding 30 of 40 gives 0.75, and 60 of 40 gives 1.5, so the value can exceed 1.
        _progressGauge.Value = (float)held / Math.Max(1, cost);
        _progressGauge.Kind = held < cost ? "foe" : "progress";
        _progressGauge.Text = string.Create(CultureInfo.InvariantCulture, $"{held}/{cost}");
        // At the last level both turn transparent instead of inactive, so they remain part of the
        // row.
        _progressGauge.Opacity = _essenceIcon.Opacity = level < row.MaxLevel ? 1f : 0f;
    }

    /// <summary>
    /// Tells three stages apart: still studying, complete with the reward waiting, and complete
    /// with the reward taken. In the last one the check mark replaces the button and the reward
    /// turns grey.
    /// </summary>
    private void ShowButton(TableMonsterResearch row)
    {
        var (isComplete, isRewarded) = (Research.IsComplete(row), Research.IsRewarded(row));
        var canStudy = Research.IsAffordable(row);
        _researchButton.SetActive(!isComplete || !isRewarded);
        // A waiting reward can be claimed whatever the stock of essences; only studying depends on
        // it.
        _researchButton.IsEnabled = isComplete || canStudy;
        _researchButton.Icon = isComplete ? "gift" : "upgrade";
        _researchButton.Text = Texts.Find(isComplete ? "UI_MonsterLab_Claim" : "UI_MonsterLab_Study");
        _complete.SetActive(isComplete && isRewarded);
        _rewardCell.IsGrey = isRewarded;
        _rewardCell.ShowBadge(isComplete && !isRewarded);
        // The row is highlighted exactly when a tap on the button has something to do: a level to
        // buy or a reward to fetch.
        _ground.Surface = canStudy || (isComplete && !isRewarded) ? "well.now" : "well.row";
        _hint.SetActive(canStudy && Research.IsGuided);
    }

    /// <summary>
    /// The test for IsRewarded is inside the function given to Owe, so it is made when that
    /// function runs and not at the tap. The request is then skipped if the reward has arrived
    /// meanwhile.
    /// </summary>
    private static void Claim(TableMonsterResearch row)
    {
        var client = NetworkManager.Instance.Client;
        // A second tap may come before the answer to the first one.
        client.Owe(() => !Research.IsRewarded(row) && client.ReqMonsterResearchReward(row.ID));
    }

    private void ExplainEssence()
    {
        // Without a row the lookup uses 0, and when no essence is found no tooltip is raised.
        if (TableManager.Instance.Get<TableMonsterEssence>(_row?.EssenceID ?? 0) is { } essence)
            GameEvents.RewardToolTip.Raise((int)eDefineMetaType.MonsterEssence, essence.ID, essence.EssenceDescriptionTID);
    }
}
