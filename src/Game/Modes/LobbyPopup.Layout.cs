using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes;

public abstract partial class LobbyPopup
{
    private readonly FormationStage _stage;
    private readonly FormationBar _bar;

    /// <summary>The layout that all lobbies share: the ground, a head, the mode's own part, the party and its bar, and the tray with the ways on.</summary>
    /// <param name="ground">The fighting ground of the mode.</param>
    /// <param name="counters">At the upper right.</param>
    /// <param name="under">Below the title.</param>
    /// <param name="content">Between the head and the party.</param>
    /// <param name="tray">Its last row holds the blue and the honey button.</param>
    protected Control CreateLobby(string ground, IReadOnlyList<Control> counters, Control under, Control content, IReadOnlyList<Control> tray,
        IReadOnlyList<BasePopup> popups) => CreateLobby(new GroundBackdrop(ground), counters, under, content, tray, popups);

    /// <summary>The same before a scene of the mode's own, which may be touched wherever nothing lies over it.</summary>
    protected Control CreateLobby(Control backdrop, IReadOnlyList<Control> counters, Control under, Control content, IReadOnlyList<Control> tray,
        IReadOnlyList<BasePopup> popups)
    {
        var title = new Label { Size = 50f, Outline = 5f, OutlineColor = "night", Color = "white", Fit = TextFit.Shrink };
        var back = new RoundButton("back") { OnClick = OnClickClose };
        (nameText, closeButton) = (title, back);
        var head = new Row("Head") { Gap = 22f, Height = 132f, Padding = new Edges(20f, 12f, 22f, 0f), ChildAnchor = Anchor.Middle };
        head.Add(back);
        head.Add(new Column { Grow = 1f, Children = [title, under] });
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
                                head, content, new Control { Grow = 1f }, _stage, bar,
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
