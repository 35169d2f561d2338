/*
 * Tests the formation popups by touch, from selecting and carrying heroes to saving. The
 * constructor loads an empty scene for its root canvas and fills the player with grown heroes.
 * Open places a popup there and lets it settle, and Leave closes it through the question whether
 * to save. Field formations are written to DataManager on that answer, while tower formations are
 * stored as the player moves on. Dispose also fails a test during which the host met errors.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Heroes.Formation;

public sealed class FormationPopupTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();

    public FormationPopupTests()
    {
        BaseScene.Register<EmptyScene>(_game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        _game.Host.Run(2);
        GrownHeroes.Enter();
    }

    private static DataManager Player => DataManager.Instance;

    private static long[] Party => HuntingPlayer.Party;

    /// <summary>
    /// A single tap takes effect after a short wait, since a second one may follow. That is why the
    /// slot is not selected at once. Two quick taps empty the slot and end the selection of the
    /// other.
    /// </summary>
    [Fact]
    public void One_tap_selects_a_hero_and_two_take_them_out()
    {
        var popup = Open(new FormationPopup());
        var slot = Slots(popup)[1];
        Tap(slot);
        Assert.False(slot.IsSelected);
        _game.Host.RunSeconds(0.5f);
        Assert.True(slot.IsSelected);

        var other = Slots(popup)[2];
        Tap(other);
        Tap(other);
        _game.Host.RunSeconds(0.5f);
        Assert.Null(other.Data);
        Assert.False(slot.IsSelected);
    }

    [Fact]
    public void A_finger_that_bounces_after_carrying_a_hero_selects_nobody()
    {
        var popup = Open(new FormationPopup());
        // A card whose hero is not yet in a slot. Its bounds are kept, so all touches fall on the
        // same spot.
        var card = popup.Control.Below().OfType<FormationCell>().First(cell => !popup.IsSlotData(cell.Data)).CanvasBounds;
        Touch(PointerAction.Down);
        // Held a little longer than the pressing time, so that carrying begins.
        _game.Host.RunSeconds(TableManager.Instance.Constants.HoldingPressTime + 0.1f);
        Assert.True(popup.IsDragging);
        Touch(PointerAction.Up);
        Assert.Null(SelectedByTap());
        // Taps count again once the cooling time after the drop is over.
        _game.Host.RunSeconds(TableManager.Instance.Constants.DragCoolTime);
        Assert.NotNull(SelectedByTap());

        HeroData? SelectedByTap()
        {
            Touch(PointerAction.Down);
            Touch(PointerAction.Up);
            return popup.Object.GetComponentInChildren<FormationScroller>()!.Data;
        }

        // Sends down and up one by one, each with its own frame, which a whole tap could not do
        // when the finger must rest in between.
        void Touch(PointerAction action)
        {
            _game.Runtime.Input.Push(new PointerEvent(action, 1, card.MidX, card.MidY));
            _game.Host.Run(1);
        }
    }

    [Fact]
    public void In_leader_mode_a_tap_chooses_who_leads()
    {
        var popup = Open(new FormationPopup());
        popup.OnClickLeader();
        _game.Host.RunSeconds(0.5f);
        Tap(Slots(popup)[3]);
        _game.Host.RunSeconds(0.5f);
        Assert.True(popup.FormationMode);
        // The new leader reaches the player's data through saving, so the popup is left before
        // that is read.
        Leave(popup, save: true);
        Assert.Equal(Party[3], Player.GetFormationData(eDefinePresetType.PresetField, 0).LeaderID);
    }

    /// <summary>
    /// Formation 2 is arranged, then the player goes back to 0 before leaving. Saving leaves three
    /// field formations with heroes and tells each update once; refusing leaves the one from before
    /// and tells nothing.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Formations_of_the_field_are_saved_together_or_not_at_all(bool save)
    {
        var popup = Open(new FormationPopup());
        popup.OnClickPreset(2);
        popup.OnClickAutoFormation();
        popup.OnClickPreset(0);
        var events = _game.RecordEvents();
        Leave(popup, save);

        Assert.Equal(save ? 3 : 1, Player.GetFormationDatas(eDefinePresetType.PresetField).Count(static preset => preset.HeroDict.Count > 0));
        Assert.Equal(0, Player.FormationNum);
        Assert.Equal(save ? ["FormationUpdate", "MapRankUpdate"] : [], events.Where(static line => line is "FormationUpdate" or "MapRankUpdate"));
    }

    /// <summary>
    /// Going on to formation 4 has already stored formation 0, filled to the team's capacity.
    /// Nothing is left to ask, so the popup closes at once and Leave would not fit here.
    /// </summary>
    [Fact]
    public void Other_modes_take_each_formation_as_the_player_goes_on()
    {
        var popup = Open(new FormationPopup(eDefinePresetType.PresetTower));
        popup.OnClickAutoFormation();
        popup.OnClickPreset(4);
        Assert.Equal((4, Player.MaxTeamCapacity), (popup.PresetNum, Player.GetFormationData(eDefinePresetType.PresetTower, 0).HeroDict.Count));

        var events = _game.RecordEvents();
        popup.ClosePopup();
        Assert.False(popup.IsActive);
        Assert.Contains("TowerLobbyUpdate", events);
    }

    public void Dispose()
    {
        Assert.Empty(_game.Host.Errors);
        _game.Dispose();
    }

    private FormationPopup Open(FormationPopup popup)
    {
        UIManager.Instance.RootCanvas!.Place(popup);
        popup.OpenPopup();
        _game.Host.RunSeconds(0.6f);
        return popup;
    }

    /// <summary>
    /// The popup has to stay open while the question stands, and closes on either answer.
    /// </summary>
    private void Leave(FormationPopup popup, bool save)
    {
        popup.ClosePopup();
        Assert.True(popup.IsActive);
        var question = SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.TwoButton)!;
        _game.Host.Run(2);
        if (save) question.OnClickConfirm();
        else question.OnClickClose();
        Assert.False(popup.IsActive);
    }

    private void Tap(Control control) => _game.Host.Tap(control.CanvasBounds.MidX, control.CanvasBounds.MidY);

    /// <summary>
    /// Sorted by number, so that an index is the slot's number whatever the order in the tree.
    /// </summary>
    private static FormationSlot[] Slots(FormationPopup popup) => [.. popup.Control.Below().OfType<FormationSlot>().OrderBy(static slot => slot.Num)];

    private sealed class EmptyScene : BaseScene;
}
