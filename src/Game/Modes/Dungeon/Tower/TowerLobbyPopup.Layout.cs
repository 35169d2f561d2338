/*
 * Builds the lobby's controls: the tower, and below it a row with the rewards button and one place
 * that the start button, the lock and the check share. ShowFloors activates exactly one of these
 * three each time.
 */
using Honeymoor.Game.Hud;
using Network;

namespace Honeymoor.Game.Modes.Dungeon.Tower;

public sealed partial class TowerLobbyPopup
{
    private const long HelpPage = 4021;

    /// <summary>
    /// Made in the constructor, because it takes instance methods that a field initializer can't
    /// reach.
    /// </summary>
    private readonly TowerView _tower;
    private readonly Button _startButton = new(kind: ButtonKind.Primary) { Name = "Start", Icon = "tower" };
    private readonly Plate _lockButton = Sign("lock");
    private readonly Plate _clearButton = Sign("check");
    /// <summary>
    /// Kept so that OnClickConfirm can ignore presses while a request is under way.
    /// </summary>
    private OwedRequest? _entry;

    protected override Control CreateLayout()
    {
        _startButton.Clicked += OnClickConfirm;
        var rewards = Button("UI_Tower_Rewards", OnClickReward, icon: "chest");
        rewards.Width = 410f;
        var next = new Control { Grow = 1f, Children = [Localized("UI_Tower_Start", _startButton), _lockButton, _clearButton] };
        return CreateLobby(
            _tower, [HelpLink.Button(HelpPage)], new Control(), [], [new Row { Gap = 24f, Height = 150f, Children = [rewards, next] }],
            [_enemyPopup, _rewardListPopup]);
    }

    /// <summary>Stands in place of the start where there is nothing to start.</summary>
    private static Plate Sign(string icon) => new("plate.menu") { Corner = 48f, Children = [new Image(icon) { Width = 86f, Height = 86f, Anchor = Anchor.Center }] };
}
