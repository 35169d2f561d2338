using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Field.Hud;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>The screen over a run in the ruins: the ruler's level and the time, the turns of the styles, and the score so far.</summary>
public sealed class RuinWidget(Control popupLayer) : BossWidget(popupLayer, eDefineUnitType.ChaosRuinsBossMonster, "UI_ChaosRuins_Goal")
{
    private readonly ChaosRuinBuffs _turns = new();
    private readonly Label _totalAccureDamageText = new() { Size = 52f, Color = "butter", Align = TextAlign.Center, Grow = 1f };

    private static Orv.ChaosRuinData Data => DataManager.Instance.ChaosRuinData;

    public void Prepare(TableChaosRuins? row)
    {
        ShowScore(0);
        _turns.SetData(row);
    }

    public void Begin(IFighter ruler)
    {
        SetBossHpGauge([ruler]);
        foreach (var item in _turns.Items) item.IsCounting = true;
    }

    /// <summary>A style has the stage. All others wait for their next turn.</summary>
    public void OnBuffActivate(long buffID)
    {
        if (_turns.Buffs.FirstOrDefault(buff => buff.BuffID == buffID) is not { } current) return;
        for (var i = 0; i < _turns.Buffs.Count; i++)
        {
            if (_turns.Buffs[i] == current)
            {
                _turns.Items[i].ShowActive();
                continue;
            }
            var wait = _turns.Buffs[i].StanbyTime - current.StanbyTime;
            _turns.Items[i].SetData(_turns.Buffs[i], wait < 0f ? wait + _turns.Buffs[i].RepeatTime : wait);
            _turns.Items[i].IsCounting = true;
        }
    }

    /// <summary>Shows damage as points, never more than the run has brought in the end.</summary>
    public void SetTotalAccureDamage(float total)
    {
        var value = TableManager.Instance.Constants.ChaosRuinsScoreValue;
        ShowScore(value < 1 ? 0 : Math.Min(Data.Score, (long)(total / value + 0.5f)));
    }

    public void ShowScore(long score) => _totalAccureDamageText.Text = score.ToString("N0", Texts.Culture);

    protected override Control CreateLayout()
    {
        var layout = CreateLayout(
            new Row { Gap = 40f, Gather = 0.5f, Children = [.. _turns.Items] }, [new Image("damage") { Width = 60f, Height = 60f }, _totalAccureDamageText]);
        layout.Add(_turns.Tooltip);
        return layout;
    }
}
