/*
 * Builds the mail screen and decides which part of it is seen. CreateLayout ties the buttons and
 * the events of the open letter to the click handlers, then puts the list and the letter into one
 * page, with the delete dialog after it. ShowView switches between these parts by _mailData and
 * _mailList, so it has to run again after either has changed. MailBoxScene is the moving picture
 * above the list and is told by ShowView when to sleep.
 */
using System.Numerics;

namespace Honeymoor.Game.Features.Letters;

public sealed partial class MailPopup
{
    private readonly MailScroller _scroller;
    private readonly MailDeletePopup _deletePopup = new();
    private readonly LetterView _letter = new();
    private readonly MailBoxScene _box = new();
    private readonly Label _countText = new() { Size = 36f, Color = "butter" };
    private readonly Column _listView = new("Letters");
    private readonly Control _emptyView = new("Nothing");
    private readonly Row _listButtons = new("Buttons") { Gap = 24f };
    private readonly Button _allRewardButton = new(kind: ButtonKind.Primary) { Icon = "gift", Grow = 1f, Height = 112f };
    private readonly Button _deleteAllButton = new(kind: ButtonKind.Plain) { Width = 330f, Height = 112f };

    protected override Control CreateLayout()
    {
        // These handlers are added to fields that live as long as the popup. CreateLayout may
        // therefore run only once for each popup, or a single tap would call its handler twice.
        _allRewardButton.Clicked += OnClickRewardAll;
        _deleteAllButton.Clicked += OnClickDeleteAll;
        _letter.Claimed += OnClickReward;
        _letter.Watched += OnClickAdvReward;
        _letter.Deleted += OnClickDelete;
        _listButtons.Add(Localized("UI_Mail_DeleteAll", _deleteAllButton));
        _listButtons.Add(Localized("UI_Mail_ClaimAll", _allRewardButton));
        _emptyView.Add(new Plate { Anchor = Anchor.TopCenter, Padding = new Edges(40f, 22f), Offset = new(0f, 120f), Children = [Text("UI_Mail_Empty")] });
        var list = _scroller.AsControl();
        list.Grow = 1f;
        // The list and the letter both grow to fill the page. They don't compete for the room
        // because ShowView keeps only one of them active.
        _listView.Grow = 1f;
        _listView.Add(_box);
        _listView.Add(new Tray
        {
            Grow = 1f,
            Margin = new Edges(-24f, -40f, -24f, -24f),
            Padding = new Edges(24f, 34f, 24f, 24f),
            Children =
            [
                new Column { Gap = 16f, Children = [list, _listButtons] },
                _emptyView,
                new Plate("plate.counter")
                {
                    Floats = true, Anchor = Anchor.TopLeft, Offset = new(16f, -74f), Height = 68f, Padding = new Edges(20f, 8f),
                    Children = [new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Children = [new Image("mail") { Width = 46f, Height = 46f }, _countText] }],
                },
            ],
        });
        return new Control
        {
            Children =
            [
                Wire(new Page { Backdrop = new Painting("letters-garden") { Anchor = Anchor.Top }, Content = [_listView, _letter] }),
                _deletePopup.AsControl(),
            ],
        };
    }

    /// <summary>One letter, or the list, or that there is nothing.</summary>
    private void ShowView()
    {
        // A null _mailData means that no letter is open, and then the list has the page.
        _letter.SetActive(_mailData is not null);
        _listView.SetActive(_mailData is null);
        // The empty notice and the buttons go by the count alone. They are children of _listView,
        // so an open letter hides them whatever is set here.
        _emptyView.SetActive(_mailList.Count == 0);
        _listButtons.SetActive(_mailList.Count > 0);
        _box.IsAsleep = _mailList.Count == 0;
    }

    /// <summary>The letter box has eaten too much and sees the next letter coming. Without letters it sleeps.</summary>
    private sealed class MailBoxScene : Control
    {
        private static readonly Vector2 Middle = new(0.5f, 0.5f);

        private readonly Painting _scene = new("letters-box");
        private readonly Painting _eyes = new("letters-eyes") { Width = 191f };
        private readonly FigureView _moth = new("duskwing") { FigureScale = 1.6f };

        public MailBoxScene() : base("Box")
        {
            Margin = new Edges(-24f, 0f);
            _scene.Put(_eyes, 410f, 345f, Middle);
            _scene.Put(_moth, 880f, 470f);
            _scene.Put(new FigureView("tickle") { FigureScale = 1.4f, FacesRight = true, Mood = "happy" }, 110f, 620f);
            Add(_scene);
            AddComponent(new Turner(this));
        }

        public bool IsAsleep
        {
            // The eyes and the moth are separate pieces laid over the waking picture, so they have
            // to go whenever the sleeping one is shown.
            set
            {
                _scene.Picture = value ? "letters-asleep" : "letters-box";
                _eyes.SetActive(!value);
                _moth.SetActive(!value);
            }
        }

        /// <summary>The moth flutters about, and the eyes follow her.</summary>
        private void Flutter(double time)
        {
            // Both parts of the way swing between -1 and 1 at different speeds, so the path winds
            // instead of following a straight line. At time 1 it is about (0.78, 0.99), which puts
            // the moth at (36, 30) and the eyes at (5.5, 6).
            var way = new Vector3((float)Math.Sin(time * 0.9d), (float)Math.Sin(time * 1.7d), 0f);
            _moth.LocalPosition = way * new Vector3(46f, 30f, 0f);
            // The eyes use the same way with a smaller reach, which makes them look towards the
            // moth. Other factors for one of the two are fine, another way is not.
            _eyes.LocalPosition = way * new Vector3(7f, 6f, 0f);
        }

        private sealed class Turner(MailBoxScene box) : Component
        {
            /// <summary>
            /// Places are worked out from the clock and not added up frame by frame, so a slow or
            /// skipped frame causes no drift.
            /// </summary>
            protected override void OnFrame() => box.Flutter(Clock.Time);
        }
    }
}
