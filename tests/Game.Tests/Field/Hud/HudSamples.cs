/*
 * Supplies the HUD samples of the field, each shown over the same fight from FightingPlayer.Enter.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Field.Hud;

public sealed class HudSamples : ScreenSamples
{
    public HudSamples()
    {
        Add(PlaceWidget, (game, _) => FightingPlayer.Enter(game));
        Add<PartyPanel>((game, view) => FightingPlayer.Enter(game));
        Add<QuestPanel>((game, view) => FightingPlayer.Enter(game));
    }

    /// <summary>The screen with its popups above it.</summary>
    internal static GameWidget PlaceWidget(SceneObject canvas)
    {
        // GameWidget takes the layer in its constructor, so it is created first, yet it joins the
        // canvas last so that it lies above the HUD.
        var popups = new Control("Popups");
        var hud = canvas.Place(new GameWidget(popups));
        canvas.Add(popups);
        return hud;
    }
}
