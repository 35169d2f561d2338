using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes;

public abstract partial class LobbyPopup
{
    /// <summary>Room for the captions below the doors.</summary>
    private const float DoorGap = 44f;

    private readonly FormationStage _stage;
    private readonly FormationBar _bar;

    /// <summary>Below the title, in modes with seasons.</summary>
    private readonly Row _clock = new() { Gap = 10f, ChildAnchor = Anchor.Middle };
    private readonly Label _seasonText = new() { Size = 27f, Color = "cream", Outline = 3.4f, OutlineColor = "night" };

    /// <summary>The layout that all lobbies share: the ground, a head, the mode's own part, the party and its bar, and the tray with the ways on.</summary>
    /// <param name="ground">The fighting ground of the mode.</param>
    /// <param name="counters">At the upper right.</param>
    /// <param name="content">Between the head and the party.</param>
    /// <param name="doors">Beside the party; each leads to something to look at.</param>
    /// <param name="tray">Its last row holds the blue and the honey button.</param>
    protected Control CreateLobby(string ground, IReadOnlyList<Control> counters, Control content, IReadOnlyList<Control> doors, IReadOnlyList<Control> tray,
        IReadOnlyList<BasePopup> popups) => CreateLobby(new GroundBackdrop(ground), counters, content, doors, tray, popups);

    /// <summary>The same before a scene of the mode's own, which may be touched wherever nothing lies over it.</summary>
    protected Control CreateLobby(Control backdrop, IReadOnlyList<Control> counters, Control content, IReadOnlyList<Control> doors, IReadOnlyList<Control> tray,
        IReadOnlyList<BasePopup> popups)
    {
        var title = new Label { Size = 50f, Outline = 5f, OutlineColor = "night", Color = "white", Fit = TextFit.Shrink };
        var back = new RoundButton("back") { OnClick = OnClickClose };
        (nameText, closeButton) = (title, back);
        var head = new Row("Head") { Gap = 22f, Height = 132f, Padding = new Edges(20f, 12f, 22f, 0f), ChildAnchor = Anchor.Middle };
        head.Add(back);
        _clock.Add(new Image("clock") { Width = 34f, Height = 34f });
        _clock.Add(_seasonText);
        _clock.SetActive(false);
        head.Add(new Column { Grow = 1f, Children = [title, _clock] });
        foreach (var counter in counters) head.Add(counter);
        var bar = _bar.AsControl();
        bar.Margin = new Edges(24f, 0f, 24f, 20f);
        var layout = new Control
        {
            Children =
            [
                backdrop,
                new SafeArea
                {
                    Children =
                    [
                        new Column
                        {
                            Children =
                            [
                                head, content, new Control { Grow = 1f },
                                new Control { Children = [_stage, new Column { Anchor = Anchor.BottomRight, Gap = DoorGap, Offset = new(-24f, -DoorGap), Children = doors }] },
                                bar,
                                new Tray { Padding = new Edges(26f, 30f, 26f, 66f), Children = [new Column { Gap = 24f, Children = tray }] },
                            ],
                        },
                    ],
                },
                _formationPopup.AsControl(),
            ],
        };
        foreach (var popup in popups)
        {
            RegistChildPopup(popup);
            layout.Add(popup.AsControl());
        }
        return layout;
    }
}
