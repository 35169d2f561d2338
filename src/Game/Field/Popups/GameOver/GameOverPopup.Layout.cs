/*
 * Builds what the player sees after a defeat: the camp, the description, a grid of tiles, the
 * countdown and one closing button. Each tile made by Visitor carries a small action that sets one
 * flag of WorldManager; Visit runs it first and then ReturnToHome, so the wish is noted before the
 * way back begins. The tile for a lower rank goes to OnClickRankDown instead. OpenPopup shows or
 * hides that tile and the countdown, and calls the party to the camp.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Field.Popups;

public sealed partial class GameOverPopup
{
    private readonly NightCamp _camp = new();
    /// <summary>
    /// RefreshAutoCloseTimer writes it only when the rounded second changes. OpenPopup hides it
    /// when the restart time is 0 or less.
    /// </summary>
    private readonly Label _autoCloseTimerText = new() { Kind = TextKind.Body, Align = TextAlign.Center, Size = 30f };

    /// <summary>Ranks belong to the field.</summary>
    private readonly PlateButton _rankDownTile = new(icon: "down") { Form = PlateButtonForm.Tile, Surface = "plate.menu", Height = 176f };

    protected override Control CreateLayout()
    {
        // Once is enough: Gather changes who sits at the fire and leaves the mood alone.
        _camp.SetMood("hurt");
        _rankDownTile.Clicked += OnClickRankDown;
        return Wire(new Dialog
        {
            Content =
            [
                _camp,
                Description(),
                new Grid
                {
                    Columns = 4, ColumnGap = 14f, RowGap = 14f,
                    Children =
                    [
                        Visitor("UI_GameOver_Formation", "formation", static world => world.FormationReserved = true, ContentIDs.Formation),
                        Visitor("UI_GameOver_Heroes", "heroes", static world => world.OpenHeroListReserved = true),
                        Visitor("UI_GameOver_Training", "training", static world => world.OpenInfluenceReserved = true, ContentIDs.Training),
                        Visitor("UI_GameOver_Traits", "traits", static world => world.OpenTraitMasteryReserved = true, ContentIDs.Traits),
                        Visitor("UI_GameOver_Relics", "relic", static world => world.OpenRelicReserved = true, ContentIDs.Relics),
                        Visitor("UI_GameOver_Summon", "summon", static world => world.OpenSummonShopReserved = true, ContentIDs.Summon),
                        Visitor("UI_GameOver_Cook", "pie", static world => world.OpenInvenCookReserved = true, reserveLobby: true),
                        Localized("UI_GameOver_RankDown", _rankDownTile),
                    ],
                },
                _autoCloseTimerText,
            ],
            Buttons = [Button(IsOnField ? "UI_GameOver_Home" : "UI_Dungeon_Back", OnClickClose, ButtonKind.Primary)],
        });
    }

    /// <param name="unlockTID">The content that the screen belongs to; 0 for what is always open.</param>
    private PlateButton Visitor(string tid, string icon, Action<WorldManager> reserve, long unlockTID = 0, bool reserveLobby = false)
    {
        // Only the cooking tile passes true for reserveLobby. Tapped in a tower it sets
        // TowerLobbyPopupReserved to true, while the other visitor tiles set it to false.
        var tile = Tile(tid, icon, () => Visit(reserve, reserveLobby));
        if (unlockTID != 0) tile.Add(new ContentConditionBlock(unlockTID) { Corner = 40f }.AsControl());
        return tile;
    }

    /// <summary>
    /// Form, surface and height are the same as those of _rankDownTile, which is built apart from
    /// this method. Change both together, or the last tile of the grid stands out.
    /// </summary>
    private PlateButton Tile(string tid, string icon, Action clicked) =>
        Localized(tid, new PlateButton(icon: icon) { Form = PlateButtonForm.Tile, Surface = "plate.menu", Height = 176f, OnClick = clicked });
}
