using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Field.Hud;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>The screen over a run in the ruins: the ruler's level and the time, the turns of the styles, and the score so far.</summary>
public sealed class RuinWidget(Control popupLayer) : BossWidget(popupLayer, eDefineUnitType.ChaosRuinsBossMonster, "UI_ChaosRuins_Goal")
{
    private readonly ChaosRuinBuffItem[] _buffInfoList = [new(), new(), new(), new()];
    private readonly Label _totalAccureDamageText = new() { Size = 52f, Color = "butter", Align = TextAlign.Center, Grow = 1f };
    private List<TableChaosRuins.BuffInfo> _buffs = [];

    private static Orv.ChaosRuinData Data => DataManager.Instance.ChaosRuinData;

    public void Prepare(TableChaosRuins? row)
    {
        ShowScore(0);
        _buffs = row?.ChaosRuinsBuff ?? [];
        for (var i = 0; i < _buffInfoList.Length; i++)
        {
            _buffInfoList[i].SetActive(i < _buffs.Count);
            if (i < _buffs.Count) _buffInfoList[i].SetData(_buffs[i], _buffs[i].StanbyTime);
        }
    }

    public void Begin(IFighter ruler)
    {
        SetBossHpGauge([ruler]);
        foreach (var item in _buffInfoList) item.IsCounting = true;
    }

    /// <summary>A style has the stage. All others wait for their next turn.</summary>
    public void OnBuffActivate(long buffID)
    {
        if (_buffs.FirstOrDefault(buff => buff.BuffID == buffID) is not { } current) return;
        for (var i = 0; i < Math.Min(_buffs.Count, _buffInfoList.Length); i++)
        {
            if (_buffs[i] == current)
            {
                _buffInfoList[i].ShowActive();
                continue;
            }
            var wait = _buffs[i].StanbyTime - current.StanbyTime;
            _buffInfoList[i].SetData(_buffs[i], wait < 0f ? wait + _buffs[i].RepeatTime : wait);
            _buffInfoList[i].IsCounting = true;
        }
    }

    /// <summary>Shows damage as points, never more than the run has brought in the end.</summary>
    public void SetTotalAccureDamage(float total)
    {
        var value = TableManager.Instance.Constants.ChaosRuinsScoreValue;
        ShowScore(value < 1 ? 0 : Math.Min(Data.Score, (long)(total / value + 0.5f)));
    }

    public void ShowScore(long score) => _totalAccureDamageText.Text = score.ToString("N0", CultureInfo.CurrentCulture);

    protected override Control CreateLayout() => CreateLayout(
        new Row { Gap = 40f, Gather = 0.5f, Children = [.. _buffInfoList] },
        [new Image("damage") { Width = 60f, Height = 60f }, _totalAccureDamageText]);
}
