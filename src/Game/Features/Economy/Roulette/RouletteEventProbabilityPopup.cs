using System.Globalization;
using Common;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Roulette;

/// <summary>The chances of a wheel. One turns from the ordinary wheel to the golden one and back.</summary>
public sealed class RouletteEventProbabilityPopup : BasePopup
{
    private const float PerCent = 0.01f;

    private readonly Label _levelText = new() { Size = 36f, Align = TextAlign.Center, Grow = 1f };
    private readonly Label _descText;
    private readonly RoundButton _prevButton;
    private readonly RoundButton _nextButton;
    private readonly RouletteProbabilityScroller _scroller = new();
    private eDefineRouletteType _type = eDefineRouletteType.Normal;
    private long _group;

    public RouletteEventProbabilityPopup()
    {
        nameTID = "UI_Summon_Chances";
        _descText = Paragraph();
        _prevButton = new RoundButton("next") { IsMirrored = true, OnClick = OnClickDecreaseLevel };
        _nextButton = new RoundButton("next") { OnClick = OnClickIncreaseLevel };
    }

    public void SetData(long group)
    {
        (_group, _type) = (group, eDefineRouletteType.Normal);
        ReloadData();
    }

    public override void ReloadData()
    {
        if (_group == 0) return;
        ShowTexts();
        _prevButton.IsEnabled = _type == eDefineRouletteType.Gold;
        _nextButton.IsEnabled = _type != eDefineRouletteType.Gold;
        _scroller.SetData(_type, _group);
    }

    public override void SetText()
    {
        base.SetText();
        ShowTexts();
    }

    public void OnClickIncreaseLevel() => Turn(eDefineRouletteType.Gold);

    public void OnClickDecreaseLevel() => Turn(eDefineRouletteType.Normal);

    /// <summary>The name of a wheel.</summary>
    internal static string NameOf(eDefineRouletteType type) => Texts.Find(type == eDefineRouletteType.Gold ? "UI_Roulette_Percent_Text_2" : "UI_Roulette_Percent_Text_1");

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Height = 510f;
        return Wire(new Dialog
        {
            Content = [new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [_prevButton, _levelText, _nextButton] }, _descText, list],
        });
    }

    private void Turn(eDefineRouletteType type)
    {
        if (RouletteRules.FindRows(type, _group).Count == 0) return;
        _type = type;
        ReloadData();
    }

    private void ShowTexts()
    {
        _levelText.Text = NameOf(_type);
        _descText.Text = Texts.Format("UI_Roulette_Percent_Text_Desc_1", (TableManager.Instance.Constants.RouletteGoldPercent * PerCent).ToString("0.##", CultureInfo.CurrentCulture));
    }
}
