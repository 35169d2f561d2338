/*
 * Builds the page of the wanted poster and fills in its monster, requests and buttons.
 * CreateLayout wires the clicks and puts the page beside the skill tooltip and the two child
 * popups; Board makes the poster and Foot the tray below it. ShowPoster and RefreshButtons are run
 * by ReloadData, RefreshCallButton also on each frame together with RefreshTimer, and Duck after a
 * change of level.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Dungeon.Suppression;

public sealed partial class SuppressionMissionPopup
{
    /// <summary>
    /// PeekHeight is both the height of the monster behind the board and the measure for its dive
    /// in Duck, which starts at 0.7 of it, or 308.
    /// </summary>
    private const float PeekHeight = 440f, PictureHeight = 372f, DuckSeconds = 0.35f;

    private readonly GroundBackdrop _ground = new("") { Zoom = 1.12f, HeightShown = 1492f, Rise = 130f };
    private readonly FigureView _peekingMonster = new() { Anchor = Anchor.At(0.65f, 0.21f), Pivot = new(0.5f, 1f), TakesInput = false };
    private readonly FigureView _monsterImage = new() { Anchor = Anchor.BottomCenter, Offset = new(0f, -12f), TakesInput = false };
    private readonly Label _monsterNameText = new() { Size = 46f, Color = "#7A2A3A", Align = TextAlign.Center, Width = 514f };
    private readonly PosterPrice _rewards = new();
    private readonly Label _powerText = new() { Size = 42f, Color = "value" };
    /// <summary>
    /// Made in the constructor, because its callbacks are instance methods, which a field
    /// initialiser can't refer to.
    /// </summary>
    private readonly StepRibbon _steps;
    private readonly BossSkills _skills = new();
    private readonly Label _ticketText = new() { Size = 46f, Color = "butter", Outline = 4f };
    private readonly Label _remainTimeText = new() { Kind = TextKind.Body, Size = 30f, Grow = 1f, Align = TextAlign.Right };
    private readonly Button _summonButton = new(kind: ButtonKind.Primary) { Icon = "wanted", Name = "Call" };
    private readonly Button _quickButton = new() { Icon = "haste", Name = "Quick clear" };
    private readonly Button _adButton = new(kind: ButtonKind.Special) { Icon = "video", Name = "Show" };
    private readonly GuideHint _summonHint = new();
    private readonly MonsterToolTipPopup _monsterToolTipPopup = new();
    private readonly SuppressionMissionQuickPopup _quickPopup = new();

    protected override Control CreateLayout()
    {
        _summonButton.Clicked += OnClickSummon;
        _summonButton.Add(_summonHint);
        _quickButton.Clicked += OnClickQuickMatch;
        _adButton.Clicked += OnClickShowAdv;
        return new Control
        {
            Children =
            [
                Wire(new Page
                {
                    HelpButton = HelpLink.Button(HelpPage),
                    Content = [Board(), Foot()],
                }),
                _skills.Tooltip, _monsterToolTipPopup.AsControl(), _quickPopup.AsControl(),
            ],
        };
    }

    private Control Board()
    {
        var board = new Painting("wanted-board") { TakesInput = true };
        board.Put(new Painting("wanted-height") { Width = 520f }, 540f, 920f).Add(_monsterImage);
        // The marks climb by 78 each: 1 stands at 902 - 78 = 824 and 4 at 902 - 312 = 590. Their
        // pivot is at the bottom, as is the anchor of the monster they measure.
        for (var foot = 1; foot <= 4; foot++)
            board.Put(new Label { Text = foot.ToString(CultureInfo.InvariantCulture), Size = 26f, Color = "#5A7AA0" }, 312f, 902f - foot * 78f, new(0.5f, 1f));
        board.Put(_monsterNameText, 540f, 500f);
        board.Put(_rewards, 540f, 1058f);
        board.Put(new Row { Gap = 8f, ChildAnchor = Anchor.Middle, Children = [new Image("power") { Width = 50f, Height = 50f }, _powerText] }, 540f, 1120f);
        board.Put(_steps, 540f, 1258f);
        // The ground goes on behind the head of the page and the tray.
        _ground.Margin = new Edges(-24f, -132f, -24f, -60f);
        // The peeking monster comes before the board among the children, so the board covers its
        // lower part. Duck needs that order to hide it.
        return new Control("Board")
        {
            Grow = 1f,
            Children = [_ground, new Control { Width = 1000f, Height = 1140f, Anchor = Anchor.BottomCenter, Offset = new(0f, 24f), Children = [_peekingMonster, board] }],
        };
    }

    private Tray Foot()
    {
        _skills.List.Width = 568f;
        var details = Button("UI_Suppression_Details", OnClickDetails, ButtonKind.Violet, "info");
        (details.Grow, details.Height) = (1f, 92f);
        return new Tray
        {
            Margin = new Edges(-24f, 0f, -24f, -24f), Padding = new Edges(40f, 26f, 40f, 44f),
            Children =
            [
                new Column
                {
                    Gap = 18f,
                    Children =
                    [
                        new Row { Gap = 24f, ChildAnchor = Anchor.Middle, Children = [_skills.List, details] },
                        new Plate("plate.empty")
                        {
                            Corner = 30f, Height = 88f, Padding = new Edges(20f, 0f, 28f, 0f),
                            Children =
                            [
                                new Row
                                {
                                    Gap = 16f, ChildAnchor = Anchor.Middle,
                                    Children = [new Image("wanted") { Width = 74f, Height = 74f }, _ticketText, _remainTimeText],
                                },
                            ],
                        },
                        new Row
                        {
                            Gap = 28f, Height = 134f, Even = true,
                            Children =
                            [
                                Localized("UI_Dungeon_QuickMatch", _quickButton), _adButton, Localized("UI_Suppression_Call", _summonButton),
                            ],
                        },
                    ],
                },
            ],
        };
    }

    private void ShowPoster(TableEventSummon row, TableCharacter monster)
    {
        // The file name of the region's map image, without its folders, chooses the ground.
        // Without a region or an image it is an empty text.
        _ground.GroundID = Path.GetFileName(Player.RegionMap?.Image) ?? "";
        _monsterNameText.Text = Texts.Find(row.TitleTID);
        // Ground and name are set above this check, since they can change while the monster stays
        // the same. Figures and skills depend on the monster alone, so a step to a level with the
        // same one leaves them as they are.
        if (_shownMonster == monster.ID) return;
        _shownMonster = monster.ID;
        _peekingMonster.Show(monster, PeekHeight);
        _monsterImage.Show(monster, PictureHeight);
        _skills.SetData(monster);
    }

    /// <summary>Without a request a show takes the place of the quick way, while the day has one left.</summary>
    private void RefreshButtons(TableEventSummon row)
    {
        var held = Requests.Held(row);
        // The number after the slash comes from the constants and is only shown. Whether a call
        // can be paid is decided by row.Value, here and in RefreshCallButton.
        _ticketText.Text = string.Create(CultureInfo.InvariantCulture, $"{held}/{TableManager.Instance.Constants.EventSummonChallengeValue}");
        var show = PuppetShowOffer.Of(row.ADRewardGroupID);
        // At a price of 1 with 0 held, an available show brings up its button and hides the quick
        // one. With 1 held, or no show left, the quick button stays.
        var offersShow = held < row.Value && show.IsAvailable;
        _adButton.SetActive(offersShow);
        _adButton.Text = show.Text;
        _quickButton.SetActive(!offersShow);
        _summonHint.SetActive(Requests.IsGuided);
        // Runs with the other buttons so that a reload shows the right state at once, before the
        // next frame.
        RefreshCallButton(row);
    }

    /// <summary>It still answers taps, to say why it is off.</summary>
    private void RefreshCallButton(TableEventSummon row) =>
        _summonButton.ShownState = IsOutside || IsSummonRunning || World.BossRemainTimerEnabled || Requests.Held(row) < row.Value
            ? Engine.Drawing.Surfaces.SurfaceState.Disabled
            : null;

    private void RefreshTimer()
    {
        // An empty timer text, or no wanted one at all, clears the label, so the phrase around the
        // time never stands there without a time.
        var time = _tableData is { } row ? Player.BrevansData.GetGoodsTimerString((eDefineGoods)row.MetaID) : "";
        _remainTimeText.Text = time.Length > 0 ? Texts.Format("UI_Common_Button_11", time) : "";
    }

    /// <summary>He hides behind the board for a moment.</summary>
    private void Duck() =>
        _peekingMonster.Animate(PeekHeight * 0.7f, 0f, DuckSeconds, y => _peekingMonster.LocalPosition = new(0f, y, 0f)).With(Ease.OutBack).InRealTime();
}
