/*
 * Builds the influence screen's controls and fills those that describe a board. CreateLayout hooks
 * the lines and tabs to the class's click handlers and puts the stage with its two effects between
 * the description and the sheet. ShowBoard is the step that runs again and again: it reads the
 * board's lines from the player's data and writes title, position, gauge and the leader's figure.
 * The lines' own content comes from ReloadData, so a call of ShowBoard alone leaves them as they
 * are.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Hud;
using System.Globalization;

namespace Honeymoor.Game.Features.Heroes.Influence;

/// <summary>The party's leader practises above the board that the player is at.</summary>
public sealed partial class InfluencePopup
{
    /// <summary>
    /// The sheet has this many lines whatever the board holds: ReloadData gives null to a line
    /// without data, and data beyond the third isn't shown.
    /// </summary>
    private const int LineCount = 3;

    private readonly HeroStage _stage = new();
    private readonly EffectView _levelUpEffect = new("levelUp") { EffectScale = 2.5f, Anchor = Anchor.BottomCenter, Height = 130f };
    private readonly EffectView _completeEffect = new("rankUp") { EffectScale = 2.5f, Anchor = Anchor.BottomCenter, Height = 130f };
    private readonly Label _localText = new() { Size = 44f, Align = TextAlign.Center };
    private readonly Label _groupInfoText = new() { Kind = TextKind.Small, Size = 26f, Align = TextAlign.Center };
    private readonly Gauge _totalInfluenceGauge = new() { Height = 26f };
    private readonly InfluenceElement[] _influenceList = [.. Enumerable.Range(0, LineCount).Select(static _ => new InfluenceElement())];
    private readonly TabBar _multipleTabs = new();

    protected override Control CreateLayout()
    {
        // The handlers are added to controls that live as long as the popup, so running this twice
        // would make one tap count twice.
        foreach (var line in _influenceList)
        {
            line.FakeLevelUp += OnFakeLevelUp;
            line.LockedClicked += OnClickLocked;
        }
        foreach (var count in MultipleCounts) _multipleTabs.Add(new Tab(string.Create(CultureInfo.InvariantCulture, $"X{count}")));
        _multipleTabs.Changed += OnClickMultipleCount;
        return Wire(new Page
        {
            HelpButton = HelpLink.Button(3011, autoShow: false),
            Counters = [new IconGoods(eDefineGoods.Gold).AsControl()],
            Content = [Paragraph("UI_Influence_Desc"), new Control { Grow = 1f, Children = [_stage, _levelUpEffect, _completeEffect] }, Sheet()],
        });
    }

    private Plate Sheet() => new("sheet")
    {
        Corner = 50f, Padding = new Edges(34f, 30f, 34f, 40f),
        Children =
        [
            new Column
            {
                Gap = 18f,
                Children =
                [
                    new Row
                    {
                        Gap = 20f, ChildAnchor = Anchor.Middle,
                        Children =
                        [
                            new RoundButton("next") { IsMirrored = true, OnClick = OnClickPrevGroup },
                            new Column { Grow = 1f, Gap = 4f, Children = [_localText, _groupInfoText, _totalInfluenceGauge] },
                            new RoundButton("next") { OnClick = OnClickNextGroup },
                        ],
                    },
                    .. _influenceList.Select(static line => line.AsControl()), _multipleTabs,
                ],
            },
        ],
    };

    /// <summary>
    /// Expects a board taken from _tableList at _dataIndex, as the position in brackets is counted
    /// from that index: index 0 of 12 reads (1/12).
    /// </summary>
    private void ShowBoard(TableInfluence board)
    {
        _localText.Text = Texts.Format("UI_Influence_Title_1", board.Order);
        _groupInfoText.Text = $"({_dataIndex + 1}/{_tableList.Count})";
        var lines = Player.GetInfluenceList(board.ID) ?? [];
        // Levels of 10, 20 and 30 with a maximum of 50 each give 60 / 150 = 0.4. The cast keeps
        // the fraction, and the floor of 1 avoids a division by zero when there are no lines or no
        // table rows.
        _totalInfluenceGauge.Value = (float)lines.Sum(static line => line.Level) / Math.Max(1, lines.Sum(static line => line.TableData?.MaxLV ?? 0));
        // The leader of the current field formation stands on the stage, or the first hero if that
        // one isn't found. With no hero at all the stage stays as it was.
        var leader = Player.FindHeroData(Player.GetFormationData(eDefinePresetType.PresetField, Player.FormationNum).LeaderID)
            ?? Player.HeroDataList.FirstOrDefault();
        if (leader?.CharacterTable is not { } row) return;
        (_stage.Hero.Id, _stage.Hero.Skin) = HeroCards.FigureOf(leader, row);
        _stage.Tier = row.Tier + 1;
    }
}
