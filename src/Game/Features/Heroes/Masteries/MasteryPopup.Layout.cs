/*
 * Lays out the mastery screen: plan tabs, a plate that tells of the chosen mastery, the scrolling
 * levels, and two buttons at the foot. The three child popups are placed beside the page under one
 * root control, and OnStart registers them. Tab changes go to OnTabChanged, which sets the plan
 * and reloads the list.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Heroes.Masteries;

public sealed partial class MasteryPopup
{
    private readonly TabBar _tabGroup = new();
    /// <summary>
    /// Tab index i stands for plan i + 1. The tabs have no text until ShowNames writes it.
    /// </summary>
    private readonly Tab[] _tabs = [.. Enumerable.Range(0, TableMastery.PlanCount).Select(static _ => new Tab())];
    private readonly Label _skillTitleText = new() { Size = 38f, Color = "butter", Align = TextAlign.Center };
    private readonly Label _skillDescText = new() { Size = 30f, Align = TextAlign.Center };
    /// <summary>
    /// Made in the constructor because it needs this popup, whose PresetNum it reads and whose
    /// SetSkillText and ShowUnlock it calls.
    /// </summary>
    private readonly MasteryScroller _scroller;
    private readonly MasteryUnlockPopup _unlockPopup = new();
    private readonly MasteryRenamePopup _renamePopup = new();
    private readonly MasterySettingPopup _settingPopup = new();

    protected override Control CreateLayout()
    {
        foreach (var tab in _tabs) _tabGroup.Add(tab);
        _tabGroup.Changed += OnTabChanged;
        var list = _scroller.AsControl();
        list.Grow = 1f;
        return new Control
        {
            Children =
            [
                Wire(new Page
                {
                    Counters = [new IconGoods(eDefineGoods.Ruby).AsControl()],
                    Content =
                    [
                        _tabGroup,
                        new Plate { Padding = new Edges(28f, 18f), Children = [new Column { Gap = 4f, Children = [_skillTitleText, _skillDescText] }] },
                        list,
                    ],
                    Foot =
                    [
                        Button("UI_Mastery_Rename", OnClickRename, ButtonKind.Plain, "quill"),
                        Button("UI_Mastery_Setting", _settingPopup.OpenPopup, ButtonKind.Info, "gear"),
                    ],
                }),
                _unlockPopup.AsControl(), _renamePopup.AsControl(), _settingPopup.AsControl(),
            ],
        };
    }
}
