/*
 * Sums up the last run of quick matches and lists its fights for replay. ReloadData works the
 * numbers out from Player.ArenaQuickDataList and takes tier and score from the player's totals, so
 * it can run again whenever those change. The list has a reload of its own, called on opening,
 * while later events renew only the numbers above it.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>What a run of quick matches has brought, and each of them to be seen after all.</summary>
public sealed class ArenaQuickResultPopup : BasePopup
{
    private readonly ArenaRecordScroller _records = new(isQuick: true);
    /// <summary>
    /// Separate labels of one look, made by Number.
    /// </summary>
    private readonly Label _fightText = Number(), _winText = Number(), _loseText = Number(), _rateText = Number(), _rewardText = Number();
    private readonly Slot _rankIcon = new() { Width = 110f, TakesInput = false };
    private readonly ScoreChange _score = new();

    public ArenaQuickResultPopup()
    {
        nameTID = "UI_Arena_Quick_Result";
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
        // Asks for the start of the list, but after a replay the scroller overrides this and
        // returns to the place it was left at.
        _records.ReloadData(keepPosition: false);
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        var (fights, total) = (DataManager.Instance.ArenaQuickDataList, DataManager.Instance.ArenaTotalData);
        var wins = fights.Count(static fight => fight.Win);
        _fightText.Text = fights.Count.ToString(Texts.Culture);
        _winText.Text = Texts.Format("UI_Arena_Profile_2", wins);
        // Whatever wasn't won counts as lost here: 5 fights with 3 wins show 2 defeats and a rate
        // of 60.00%.
        _loseText.Text = Texts.Format("UI_Arena_Profile_3", fights.Count - wins);
        _rateText.Text = string.Create(Texts.Culture, $"{(fights.Count == 0 ? 0f : wins * 100f / fights.Count):F2}%");
        // Adds up the first reward of each fight and no others; a fight without a reward adds 0.
        _rewardText.Text = fights.Sum(static fight => fight.Result.Reward.Rewards.FirstOrDefault()?.Amount ?? 0).ToString(Texts.Culture);
        var tier = ArenaTiers.Find(total.Rank, total.Score);
        (_rankIcon.Icon, _rankIcon.Tier) = (ArenaTiers.IconOf(tier), ArenaTiers.ColourOf(tier));
        // Pairs the player's current score with the sum of the run's changes: +12, -7 and +10 show
        // as a change of 15.
        _score.Show(total.Score, fights.Sum(static fight => fight.ScoreDelta));
    }

    /// <summary>
    /// The labels with formatted texts are filled in ReloadData, so renewing the texts has to run
    /// it too.
    /// </summary>
    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // The details owed after a run may arrive while this popup is open; the score and the tier
        // then follow them.
        if (data.Type == EventType.ArenaLobbyUpdate) ReloadData();
    }

    protected override Control CreateLayout()
    {
        // The list grows with its rows between these two heights and doesn't stretch the sheet
        // beyond the upper one.
        var list = _records.AsControl();
        (list.LeastHeight, list.MostHeight) = (380f, 1140f);
        return Wire(new Dialog
        {
            SheetWidth = 1000f,
            Content =
            [
                new Plate("well.value")
                {
                    // The empty control in the middle grows and so pushes the change of score to
                    // the right edge.
                    Height = 150f, Corner = 40f, Padding = new Edges(20f, 16f),
                    Children = [new Row { Gap = 22f, ChildAnchor = Anchor.Middle, Children = [_rankIcon, _score.Score, new Control { Grow = 1f }, _score.Change] }],
                },
                new Row
                {
                    Gap = 20f, Even = true, Height = 60f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        Total("arena", _fightText), _winText, _loseText, _rateText, Total("laurel", _rewardText),
                    ],
                },
                list,
            ],
        });
    }

    /// <summary>
    /// Used for the counts that carry no word of their own; the wins and defeats come with a
    /// formatted text instead.
    /// </summary>
    private static Row Total(string icon, Label number) =>
        new() { Gap = 8f, ChildAnchor = Anchor.Middle, Children = [new Image(icon) { Width = 50f, Height = 50f }, number] };

    private static Label Number() => new() { Size = 32f, Color = "value", Fit = TextFit.Shrink };
}
