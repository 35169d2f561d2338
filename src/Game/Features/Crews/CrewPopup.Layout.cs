/*
 * Builds the controls of the crew screen: tabs on top, the members below them, and a tray with the
 * chat. CreateLayout connects tabs and buttons to their handlers, has FillMembers and FillTray
 * fill their parts, and puts the other popups beside the page; only the emoticon popup lives
 * inside the chat. Whether _crewMemberView is active is the one record of the fold state, which
 * SetFolded in the other half of the class reads and changes. The constructor must have made
 * _chatInput before FillTray uses it.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Chat;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Crews;

public sealed partial class CrewPopup
{
    /// <summary>The page of help about crews.</summary>
    private const long HelpPage = 5011;

    /// <summary>
    /// Also the distance from which SetFolded slides the tray. The two must agree, or the tray
    /// would jump when the members appear or vanish.
    /// </summary>
    private const float MembersHeight = 420f;
    private const float EmotHeight = 640f;

    private readonly CrewMemberScroller _crewMemberScroller = new();
    private readonly CrewAddPopup _crewAddPopup = new();
    private readonly CrewCreatePopup _crewCreatePopup = new();
    private readonly CrewJoinPopup _crewJoinPopup = new();
    private readonly CrewListPopup _crewListPopup = new();
    private readonly CrewMemberDetailPopup _crewMemberDetailPopup = new();
    private readonly CrewSettingPopup _crewSettingPopup = new();
    private readonly EmotPopup _emotPopup = new();
    private readonly ChatScroller _chatScroller = new(ChatType.Crew);
    /// <summary>
    /// Made in the constructor, where its length limit is read from the tables and its events are
    /// connected.
    /// </summary>
    private readonly InputField _chatInput;
    private readonly TabBar _crewTab = new();
    /// <summary>
    /// One tab for each crew a player can join, in the order of GetCrewData. RefreshTabs gives a
    /// tab without a crew an icon in place of a name, so the number of tabs stays fixed.
    /// </summary>
    private readonly Tab[] _tabs = [.. Enumerable.Range(0, Constants.Crew_Max_Join).Select(static _ => new Tab())];
    private readonly Control _crewMemberView = new("Members") { Height = MembersHeight };
    private readonly Tray _tray = new() { Grow = 1f, Margin = new Edges(-24f, 18f, -24f, -24f), Padding = new Edges(24f, 48f, 24f, 24f) };
    private readonly Control _chatView = new("Chat") { Grow = 1f };
    private readonly EmptyState _emptyView = new();
    /// <summary>
    /// Shares its place with the chat lines. ReloadChat shows it when the scroller has no cells.
    /// </summary>
    private readonly Control _silence = new("Silence") { TakesInput = false };
    private readonly Label _memberListText = new() { Size = 32f };
    /// <summary>Hangs on the edge of the tray, below the members.</summary>
    private readonly Plate _memberPlate = new("plate.counter")
    {
        Name = "Count", Floats = true, Anchor = Anchor.TopLeft, Offset = new(16f, -82f), Height = 68f, Corner = 26f, Padding = new Edges(20f, 8f, 26f, 8f),
    };

    private readonly RoundButton _settingButton = new("gear") { Name = "Settings" };
    /// <summary>
    /// Starts with the icon that SetFolded sets for visible members. SetFolded returns early when
    /// nothing changes, so a different icon here could stay wrong until the first real change.
    /// </summary>
    private readonly RoundButton _foldButton = new("down") { Name = "Fold", Width = 80f, Floats = true, Anchor = Anchor.TopRight, Offset = new(-10f, -88f) };

    protected override Control CreateLayout()
    {
        foreach (var tab in _tabs) _crewTab.Add(tab);
        _crewTab.Changed += OnClickTab;
        _settingButton.Clicked += OnClickOpenSettingPopup;
        // SetFolded(true) shows the members and SetFolded(false) hides them. Passing the opposite
        // of the present state therefore toggles; the present state itself would do nothing.
        _foldButton.Clicked += () => SetFolded(!_crewMemberView.ActiveSelf);
        FillMembers();
        FillTray();
        return new Control
        {
            Children =
            [
                Wire(new Page
                {
                    HelpButton = HelpLink.Button(HelpPage),
                    Backdrop = new Painting("crew-sky") { Anchor = Anchor.Top },
                    Counters = [new RoundButton("plus") { Name = "Add", OnClick = OnClickAddCrew }, _settingButton],
                    Content = [_crewTab, _crewMemberView, _tray],
                }),
                _crewListPopup.AsControl(), _crewAddPopup.AsControl(), _crewCreatePopup.AsControl(), _crewJoinPopup.AsControl(),
                _crewMemberDetailPopup.AsControl(), _crewSettingPopup.AsControl(),
            ],
        };
    }

    /// <summary>Photos on a washing line; a small rain cloud wanders along it.</summary>
    private void FillMembers()
    {
        // The row is 300 + 30 = 330 high and begins 68 down, so it ends at 398, within the 420 of
        // MembersHeight. Higher photos need a larger MembersHeight too.
        var members = _crewMemberScroller.AsControl();
        (members.Height, members.Margin) = (CrewMemberCellView.High + 30f, new Edges(-24f, 68f, -24f, 0f));
        members.Anchor = Anchor.Top;
        _crewMemberView.Add(members);
        _crewMemberView.Add(new RainCloud());
    }

    private void FillTray()
    {
        Localized("UI_Crewchat_None", _emptyView.Missing);
        Localized("UI_Crewchat_NoneAdvice", _emptyView.Advice);
        _silence.Add(new Column { Anchor = Anchor.Middle, Children = [Text("UI_Chat_Empty", align: TextAlign.Center)] });
        _memberPlate.Add(new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [new Image("heroes") { Width = 44f, Height = 44f }, _memberListText] });
        // Floats, so that opening it doesn't squeeze the chat. The bottom margin keeps it clear of
        // the input row.
        var emot = _emotPopup.AsControl();
        (emot.Floats, emot.Height, emot.Anchor, emot.Margin) = (true, EmotHeight, Anchor.Bottom, new Edges(0f, 0f, 0f, ChatInputRow.High + 16f));
        // The lines take whatever height the input row leaves. The row's last action reads the
        // text only when pressed, and goes through OnClickEnter just as a submitted text does.
        _chatView.Add(new Column
        {
            Gap = 14f,
            Children =
            [
                new Control { Grow = 1f, Padding = new Edges(0f, 0f, 16f, 0f), Children = [_chatScroller.AsControl(), _silence] },
                ChatInputRow.Make(Hinted("UI_Chat_Hint", _chatInput), OnClickOpenEmotPopup, () => OnClickEnter(_chatInput.Text)),
            ],
        });
        _chatView.Add(emot);
        // Show makes either the chat or the empty view active. Plate and fold button are children
        // of the tray rather than of the chat: they slide along with the tray, but Show has to
        // switch them separately.
        _tray.Add(_chatView);
        _tray.Add(_emptyView);
        _tray.Add(_memberPlate);
        _tray.Add(_foldButton);
    }

    private sealed class RainCloud : Control
    {
        private const float Reach = 410f;
        /// <summary>
        /// Radians per unit of Clock.Time. One trip there and back takes 2π / 0.07, about 90 units.
        /// </summary>
        private const float Speed = 0.07f;

        private readonly FigureView _cloud = new("drizz") { FigureScale = 1.5f, Anchor = Anchor.TopCenter, Offset = new(0f, -14f) };

        public RainCloud() : base("Cloud")
        {
            // The cloud drifts across the photos, which must still get their taps.
            TakesInput = false;
            Add(_cloud);
            AddComponent(new Turner(this));
        }

        private sealed class Turner(RainCloud owner) : Component
        {
            /// <summary>
            /// Player can be null, and then the shadow setting is skipped. Repeating it each frame
            /// catches the player once it is there.
            /// </summary>
            protected override void OnFrame()
            {
                // There is no ground up there.
                owner._cloud.Player?.HasShadow = false;
                // The cosine runs from 1 to -1, so the cloud swings between 410 and -410 and slows
                // down at both ends. The place comes from the clock, not from adding up steps, so
                // the frame rate doesn't alter the path.
                owner._cloud.LocalPosition = new((float)Math.Cos(Clock.Time * Speed) * Reach, 0f, 0f);
            }
        }
    }
}
