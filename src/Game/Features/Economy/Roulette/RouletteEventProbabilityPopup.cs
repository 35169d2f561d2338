/*
 * Shows the chances of one wheel, or of both wheels of a group when DrawGroup is set. SetData
 * picks the group and starts with the ordinary wheel; ReloadData then sets the texts, the two
 * arrows and the list. The arrows go through Turn, which changes _type and _group and reloads.
 * Without DrawGroup only the wheel changes, with it the group does too.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Roulette;

/// <summary>The chances of a wheel. One turns from the ordinary wheel to the golden one and back.</summary>
public sealed class RouletteEventProbabilityPopup : BasePopup
{
    /// <summary>
    /// RouletteGoldPercent counts in hundredths of a percent: 250 * 0.01 gives 2.5.
    /// </summary>
    private const float PerCent = 0.01f;

    private readonly Label _levelText = new() { Size = 36f, Align = TextAlign.Center, Grow = 1f };
    private readonly Label _descText;
    private readonly RoundButton _prevButton;
    private readonly RoundButton _nextButton;
    private readonly RouletteProbabilityScroller _scroller = new();
    private eDefineRouletteType _type = eDefineRouletteType.Normal;
    /// <summary>
    /// 0 until SetData has been called, and ReloadData does nothing for it.
    /// </summary>
    private long _group;

    public RouletteEventProbabilityPopup()
    {
        nameTID = "UI_Summon_Chances";
        _descText = Paragraph();
        _prevButton = new RoundButton("next") { IsMirrored = true, OnClick = OnClickDecreaseLevel };
        _nextButton = new RoundButton("next") { OnClick = OnClickIncreaseLevel };
    }

    /// <summary>Shows both wheels of a group at once; then one turns from group to group.</summary>
    public bool DrawGroup { get; init; }

    private static TableRouletteRewardGroup? Wheels => TableManager.Instance.Group<TableRouletteRewardGroup>();

    /// <summary>
    /// Without the table this is 0, and FindRows finds no rows then either, so the arrow is off.
    /// </summary>
    private long PrevGroup => Wheels?.PrevGroupIndex(_group) ?? 0;

    private long NextGroup => Wheels?.NextGroupIndex(_group) ?? 0;

    public void SetData(long group)
    {
        (_group, _type) = (group, eDefineRouletteType.Normal);
        ReloadData();
    }

    public override void ReloadData()
    {
        if (_group == 0) return;
        ShowTexts();
        // By groups, an arrow is on only if the neighbouring group has rows for _type. By wheels,
        // this one leads only from gold back to ordinary.
        _prevButton.IsEnabled = DrawGroup ? Has(_type, PrevGroup) : _type == eDefineRouletteType.Gold;
        _nextButton.IsEnabled = DrawGroup ? Has(_type, NextGroup) : _type != eDefineRouletteType.Gold;
        if (DrawGroup) _scroller.SetData(_group, eDefineRouletteType.Normal, eDefineRouletteType.Gold);
        else _scroller.SetData(_group, _type);
    }

    public override void SetText()
    {
        base.SetText();
        ShowTexts();
    }

    public void OnClickIncreaseLevel() => Turn(eDefineRouletteType.Gold, DrawGroup ? NextGroup : _group);

    public void OnClickDecreaseLevel() => Turn(eDefineRouletteType.Normal, DrawGroup ? PrevGroup : _group);

    /// <summary>The name of a wheel.</summary>
    internal static string NameOf(eDefineRouletteType type) =>
        Texts.Find(type == eDefineRouletteType.Gold ? "UI_Roulette_Percent_Text_2" : "UI_Roulette_Percent_Text_1");

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Height = 540f;
        return Wire(new Dialog
        {
            Content = [new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [_prevButton, _levelText, _nextButton] }, _descText, list],
        });
    }

    private static bool Has(eDefineRouletteType type, long group) => RouletteRules.FindRows(type, group).Count > 0;

    private void Turn(eDefineRouletteType type, long group)
    {
        // A target without rows is refused before anything changes, so the popup keeps showing
        // what it did.
        if (!Has(type, group)) return;
        (_type, _group) = (type, group);
        ReloadData();
    }

    /// <summary>
    /// Touches neither the arrows nor the list. By groups, 1003 is written as 13, for zeros inside
    /// a number go too.
    /// </summary>
    private void ShowTexts()
    {
        // Players see the number of a group without its zeros.
        _levelText.Text = DrawGroup ? _group.ToString(CultureInfo.InvariantCulture).Replace("0", "", StringComparison.Ordinal) : NameOf(_type);
        _descText.Text = Texts.Format("UI_Roulette_Percent_Text_Desc_1",
            (TableManager.Instance.Constants.RouletteGoldPercent * PerCent).ToString("0.##", Texts.Culture));
    }
}
