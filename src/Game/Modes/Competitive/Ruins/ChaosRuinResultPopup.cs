/*
 * Shows the score of a run next to the best one, with its reward or, if that is empty, a note that
 * it was practice. The constructor makes the label for a new best and the note, SetData decides
 * which of them are active, and CreateLayout places them. OnEnabled then lets the label land after
 * the score has been counted up. Closing asks for the lobby and leaves the ruins.
 */
using System.Numerics;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Field;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>What a run in the ruins has brought. Closing it leads back to the lobby.</summary>
public sealed class ChaosRuinResultPopup : ResultPopup
{
    private const float StickTime = 0.15f;

    private readonly Label _highScoreText = new() { Size = 36f, Align = TextAlign.Right };
    private readonly Plate _newHighScoreObj;
    private readonly Label _blankTextObj;

    public ChaosRuinResultPopup()
    {
        nameTID = "UI_ChaosRuins_Result";
        AutoClose = false;
        _newHighScoreObj = CreateNewBest();
        _blankTextObj = Paragraph("UI_ChaosRuins_Practised");
    }

    protected override (string Backdrop, eDefinePresetType Party, TableCharacter? Lord) Occasion
    {
        get
        {
            var season = DataManager.Instance.ChaosRuinData.TableData;
            // The first monster of the season is the ruler; without a season or monsters the
            // lookup runs with id 0.
            var ruler = season is { MonsterInfo: [var first, ..] } ? first.MonsterID : 0;
            return (AreaGround.PathOf(TableManager.Instance.Get<TableMap>(season?.MapID ?? 0)), eDefinePresetType.PresetRuin, TableManager.Instance.Get<TableCharacter>(ruler));
        }
    }

    public void SetData(long highScore, long score, RewardData? rewardData)
    {
        // The larger of the two is shown, so it doesn't matter whether the stored best already
        // includes this run.
        _highScoreText.Text = Math.Max(highScore, score).ToString("N0", Texts.Culture);
        Number = score;
        // Equal counts as a new best, since the stored best may already be this very run: 500
        // against 500 shows the label, 499 against 500 doesn't.
        _newHighScoreObj.SetActive(score >= highScore);
        // Every run that counts brings something.
        _blankTextObj.SetActive(rewardData is not null && rewardData.ToList().Count == 0);
        SetReward(rewardData);
    }

    public override void OnClickClose()
    {
        base.OnClickClose();
        // Set before the exit, so that the wish for the lobby is already noted when the ruins are
        // left.
        WorldManager.Instance.OpenChaosRuinReserved = true;
        DataManager.Instance.ExitChaosRuins();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Nobody knows before the number stands.
        _newHighScoreObj.StopTweens();
        // Hidden at once, because the animation below starts only after CountEnd and the label
        // would be seen until then.
        _newHighScoreObj.Opacity = 0f;
        // The label shrinks onto the photograph while it fades in: it starts at twice its size, is
        // at 1.5 and half opacity midway, and ends at its normal size.
        _newHighScoreObj.Animate(0f, 1f, StickTime, part =>
        {
            _newHighScoreObj.Opacity = part;
            _newHighScoreObj.LocalScale = new Vector3(2f - part, 2f - part, 1f);
        }).After(CountEnd).InRealTime();
    }

    protected override Control CreateLayout()
    {
        // The label goes onto the photograph and not into the column below, so its anchor and
        // offset refer to the picture.
        Photo.Add(_newHighScoreObj);
        var best = Text("UI_ChaosRuins_Best", color: "soft");
        (best.Grow, best.Size) = (1f, 32f);
        return CreateResult(
            [
                new Plate("well.value")
                {
                    Corner = 32f, Padding = new Edges(22f, 16f, 26f, 16f),
                    Children = [new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [new Image("trophy") { Width = 56f, Height = 56f }, best, _highScoreText] }],
                },
                _blankTextObj,
            ]);
    }

    /// <summary>A label that is stuck on the photograph.</summary>
    private Plate CreateNewBest()
    {
        var text = Text("UI_ChaosRuins_NewBest", align: TextAlign.Center, color: "white");
        (text.Size, text.Outline, text.OutlineColor) = (40f, 4f, "#0E4A2C");
        return new Plate("tag.go")
        {
            Corner = 24f, Anchor = Anchor.BottomRight, Offset = new(-44f, 8f), LocalTurn = -5f, Padding = new Edges(24f, 6f), BlocksPointer = false, Children = [text],
        };
    }
}
