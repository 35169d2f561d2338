using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Dungeon.Common;

/// <summary>
/// Base of the screens over a fight against a whole line-up: what it is for, the time, and how many still stand. Below are the
/// player's heroes and the way out, which each mode names.
/// </summary>
public abstract class OpponentsWidget : SimulationWidget
{
    private readonly Label _mapName = new() { Size = 38f, Grow = 1f, Outline = 4f, Fit = TextFit.Shrink };
    private readonly Label _stageName = new() { Size = 34f, Color = "butter", Outline = 4f };
    private readonly RewardCell _reward = new() { FrameSize = 84f };
    private readonly Gauge _timerGauge = new("exp") { Height = 30f, Grow = 1f };
    private readonly Label _enemyCountText = new() { Size = 36f, Outline = 3f, Width = 76f };
    private readonly BattlePower _enemyPower = new();
    private readonly Plate _timerView;
    private readonly PartyPanel _party;
    private int _shownCount = -1;

    protected OpponentsWidget(Control popupLayer, eDefinePresetType presetType) : base(popupLayer)
    {
        _party = new PartyPanel(presetType);
        _timerView = new Plate
        {
            Height = 84f, Corner = 30f, Padding = new Edges(20f, 0f, 24f, 0f),
            Children =
            [
                new Row
                {
                    Gap = 14f, ChildAnchor = Anchor.Middle,
                    Children = [new Image("clock") { Width = 50f, Height = 50f }, _timerGauge, new Image("skull") { Width = 46f, Height = 46f }, _enemyCountText, _enemyPower.AsControl()],
                },
            ],
        };
    }

    /// <summary>Gets ready for the next fight. The clock comes with its first blow.</summary>
    /// <param name="reward">Its first thing is what the fight is for; none leaves what was shown.</param>
    protected void Prepare(TablePackage? reward)
    {
        SetCameraOn();
        SetMapName();
        SetStageName();
        SetTimerEnabled(false);
        if (reward is not null) _reward.SetData(reward);
    }

    public void SetTimerEnabled(bool isShown) => _timerView.SetActive(isShown);

    /// <param name="left">Part of the time, from 1 to 0.</param>
    public void UpdateTimer(float left, int enemyCount)
    {
        _timerGauge.Value = left;
        if (enemyCount == _shownCount) return;
        _shownCount = enemyCount;
        _enemyCountText.Text = string.Create(CultureInfo.InvariantCulture, $"x{enemyCount}");
    }

    public void UpdateEnemyPower(IEnumerable<Opponent> opponents) => _enemyPower.SetPowerText(Opponent.PowerOf(opponents));

    public void ShowGameOverPopup(bool timeOver)
    {
        CloseAllPopup();
        Hub.Get(HudPopup.GameOverPopup).OpenPopup(timeOver);
    }

    /// <summary>What leads out of the fight, or to its end.</summary>
    protected abstract Control CreateExit();

    protected override Control CreateLayout()
    {
        Hub.Add(HudPopup.GameOverPopup, static () => new GameOverPopup());
        (mapNameText, stageNameText) = (_mapName, _stageName);
        AddCameraButtons();
        _timerView.SetActive(false);
        return new SafeArea("Main")
        {
            Ground = TextGround.Picture,
            Children =
            [
                new Column
                {
                    Anchor = Anchor.Top, Margin = new Edges(16f, 14f, 24f, 18f), Gap = 16f,
                    Children =
                    [
                        new Row
                        {
                            Gap = 12f, ChildAnchor = Anchor.Middle,
                            Children =
                            [
                                new Plate
                                {
                                    Grow = 1f, Height = 84f, Corner = 30f, Padding = new Edges(26f, 0f),
                                    Children = [new Row { Gap = 20f, ChildAnchor = Anchor.Middle, Children = [_mapName, _stageName] }],
                                },
                                _reward, new Image("camera") { Width = 46f }, .. CameraButtons,
                            ],
                        },
                        _timerView,
                    ],
                },
                new BattleTray(_party.AsControl(), CreateExit()),
            ],
        };
    }
}
