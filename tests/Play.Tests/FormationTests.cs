/*
 * Arranges heroes in the formation editor by taps and drags and checks the team that is saved.
 * Most tests sign in as a player prepared by Summon, wait for a leader on the field, get past the
 * opening story and open the editor. Changes stay in the editor until SaveAndLeave presses back
 * and confirms the question that follows. Where a test calls ReqPreset or reconnects, it checks
 * that the state outlives a new answer from the server.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Heroes.Collections;
using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Tests;
using Honeymoor.Server.Tests;

namespace Honeymoor.Play.Tests;

/// <summary>A new player puts heroes on the field with the fingers, against the real server.</summary>
public sealed class FormationTests
{
    /// <summary>
    /// Maps hero to slot for the preset in use. It is looked up at each read, so it follows a
    /// change of FormationNum.
    /// </summary>
    private static Dictionary<long, int> Team => Player.GetFormationData(eDefinePresetType.PresetField, Player.FormationNum).HeroDict;

    [Fact]
    public void The_best_team_takes_the_field()
    {
        using var play = Begin(Summon, isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);

        var editor = Open(play);
        play.Tap(Button("auto"));
        SaveAndLeave(play, editor);

        Assert.Equal(3, Team.Count);
        play.Until(static () => Team.Keys.All(static id => CharacterManager.Instance.FindMyHero(id) is not null));
        // A copy, because the answer to ReqPreset may change the very dictionary that Team
        // returns.
        var own = new Dictionary<long, int>(Team);
        Assert.True(Client.ReqPreset());
        play.Settle();
        Assert.Equal(own, Team);
    }

    [Fact]
    public void Heroes_are_dragged_from_the_list_and_over_the_board()
    {
        using var play = Begin(Summon, isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        var first = Player.HeroDataList[0].TID;
        var editor = Open(play);

        // Held still a hero comes along; a finger that moves at once scrolls the list.
        var card = FindControl<FormationCell>(editor.Control, cell => cell.Data!.TID != first)!;
        var second = card.Data!.TID;
        // With no hold the finger scrolls the list, so slot 4 must stay empty. The same drag after
        // 0.6 s brings the hero along.
        Drag(play, card, Slot(editor, 4), holdSeconds: 0f);
        Assert.Null(Slot(editor, 4).Data);
        Drag(play, card, Slot(editor, 4), holdSeconds: 0.6f);
        Assert.Equal(second, Slot(editor, 4).Data?.TID);
        // On the board no hold is needed, and a hero dropped on a taken slot changes places with
        // the one there: first goes from 0 to 4, second from 4 to 0.
        Drag(play, Slot(editor, 0), Slot(editor, 4), holdSeconds: 0f);
        Assert.Equal((second, first), (Slot(editor, 0).Data?.TID, Slot(editor, 4).Data?.TID));

        SaveAndLeave(play, editor);
        Assert.Equal(new Dictionary<long, int> { [second] = 0, [first] = 4 }, Team);
    }

    [Fact]
    public void Whoever_leads_a_team_still_leads_when_it_is_called_back()
    {
        using var play = Begin(Summon, isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        // This test doesn't go through Open, so it has to get past the story itself before it taps
        // anything.
        SkipStory(play);
        var heroes = Player.HeroDataList.Take(2).Select(static hero => hero.TID).ToArray();
        var team = Player.GetFormationData(eDefinePresetType.PresetField, 0);
        team.SetFormation([(heroes[0], 0), (heroes[1], 4)]);
        // The leader is the second hero, in slot 4, so a leader merely taken from the first place
        // would be noticed.
        team.SetLeader(heroes[1]);
        Assert.True(Client.ReqSaveFieldPreset(0, [team]));

        // Changes to preset 1 and back to 0, since the leader could get lost in the change. Each
        // change asks a question first, and the next click has to wait until FormationNum has
        // followed.
        foreach (var num in (int[])[1, 0])
        {
            UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickPreset(num);
            Confirm(play);
            play.Until(() => Player.FormationNum == num);
            play.Settle();
        }
        Assert.True(Client.ReqPreset());
        play.Settle();
        Assert.Equal(heroes[1], Player.GetFormationData(eDefinePresetType.PresetField, 0).LeaderID);
    }

    [Fact]
    public void Albums_open_on_their_list_once_it_is_said_what_becomes_of_the_changes()
    {
        using var play = Begin(Summon, isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        Open(play);
        // Leaves an unsaved change behind, which is what makes the jump to the collection ask
        // first.
        play.Tap(Button("auto"));
        EventManager.Instance.DispatchEvent(EventType.OpenCollectionDirectly, Player.HeroDataList[0].TID);
        Confirm(play);
        play.Settle();
        // Back from the single album must lead to the list, so the information popup is gone and
        // the collection popup stands.
        play.Tap(FindControl<RoundButton>(Find<CollectionInformationPopup>()!.Control, static button => button.Icon == "back")!);
        Assert.Equal((false, true), (Find<CollectionInformationPopup>() is not null, Find<CollectionPopup>() is not null));
    }

    [Fact]
    public void The_open_editor_hears_of_a_new_place_and_keeps_what_was_moved()
    {
        // The commands give the account all heroes and field rank 5 before the game begins. That
        // leaves enough heroes for a fourth place, which opens once the boss is beaten.
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 }, new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 5 }), isHunting: true);
        play.EnterField();
        play.GoTo(5);
        var editor = Open(play);
        play.Tap(Button("auto"));
        Assert.Equal(3, Placed().Count);

        play.BeatBoss();
        // The notice of the new place lies over the editor and has to go before "auto" can be
        // tapped again. That tap then fills four places where it filled three before.
        play.TapUntil(static () => FindControl<Button>(Find<AccountSlotOpenPopup>()!.Control), static () => Find<AccountSlotOpenPopup>() is null);
        play.Tap(Button("auto"));
        var placed = Placed();
        Assert.Equal(4, placed.Count);
        // Nothing has been saved yet, so the four heroes exist only in the editor, and a new
        // connection must not reset them.
        play.Reconnect();
        play.Settle();
        Assert.Equal(placed, Placed());

        // Nobody can answer during a story, and the editor asks again afterwards.
        play.Tap(FindControl<RoundButton>(editor.Control, static button => button.Icon == "back")!);
        var question = SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.TwoButton)!;
        Assert.True(question.IsActive);
        // The check runs while the story is being told, when the question has to be hidden. What
        // was placed must still be there afterwards.
        play.TellStory(() => Assert.False(question.IsActive));
        Assert.Equal(placed, Placed());

        play.Tap(FindControl<FormationCell>(editor.Control)!);
        SaveAndLeave(play, editor);
        Assert.Equal(placed, [.. Team.Keys.Order()]);
        Open(play);
        // A card was tapped before the save; that must not leave one selected when the editor
        // opens again.
        Assert.Null(FindControl<HeroCard>(editor.Control, static card => card.IsSelected));

        // Empty slots give null, which OfType<long> drops, and sorting leaves the slot out of the
        // comparison: heroes 7, none and 3 become [3, 7].
        List<long> Placed() => [.. editor.Control.Below().OfType<FormationSlot>().Select(static slot => slot.Data?.TID).OfType<long>().Order()];
    }

    /// <summary>
    /// Draws heroes on a connection of its own, which is closed before the game signs in under the
    /// returned name. Without the draw there would be no second hero to place.
    /// </summary>
    private static async Task<string?> Summon(TestServer server)
    {
        const long freeTen = 1800120;
        await using var player = await server.Join("Lumo");
        await player.Ask<AnsGachaPickUp>(new ReqGachaPickUp { TID = freeTen });
        return "Lumo";
    }

    /// <summary>
    /// The story must be over first, as it would take the taps. The popup appears some frames after
    /// the event, so it is looked for in each check, and half a second more passes before it is
    /// used.
    /// </summary>
    private static FormationPopup Open(Play play)
    {
        SkipStory(play);
        EventManager.Instance.DispatchEvent(EventType.OpenFormationPopup);
        FormationPopup? popup = null;
        play.Until(() => (popup = Find<FormationPopup>()) is not null);
        play.Game.Host.RunSeconds(0.5f);
        return popup!;
    }

    /// <summary>The story of the beginning wants to be tapped through first.</summary>
    private static void SkipStory(Play play)
    {
        // A story about to begin needs a moment to show itself. Looked at too early,
        // DialogEventTID could still be 0 and the wait would end before the story starts.
        play.Game.Host.RunSeconds(1f);
        play.Until(() =>
        {
            // The tap comes before the check, so there is at least one even when no story is
            // running.
            play.Game.Host.Tap(540f, 960f);
            return UIManager.Instance.DialogEventTID == 0;
        });
    }

    private static void SaveAndLeave(Play play, FormationPopup editor)
    {
        play.Tap(FindControl<RoundButton>(editor.Control, static button => button.Icon == "back")!);
        // Back must not close an editor with changes; it only raises the question that Confirm
        // answers. Without a change there would be no question, so callers move something first.
        Assert.True(editor.IsActive);
        Confirm(play);
        play.Until(() => !editor.IsActive);
        play.Settle();
    }

    private static void Confirm(Play play)
    {
        // Until the question stands a tap would miss its button.
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(FindControl<Button>(SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.TwoButton)!.Control, static button => button.Name == "Confirm")!);
    }

    private static FormationSlot Slot(FormationPopup editor, int num) => FindControl<FormationSlot>(editor.Control, slot => slot.Num == num)!;

    private static Control Button(string icon) => FindControl<Button>(Find<FormationPopup>()!.Control, button => button.Icon == icon)!;

    /// <summary>
    /// The time between Down and Move decides whether the list scrolls or the hero comes along.
    /// Move and Up both land on the target, and the half second after them lets the drop finish.
    /// </summary>
    private static void Drag(Play play, Control from, Control to, float holdSeconds)
    {
        play.Push(PointerAction.Down, from);
        play.Game.Host.RunSeconds(holdSeconds);
        play.Push(PointerAction.Move, to);
        play.Push(PointerAction.Up, to);
        play.Game.Host.RunSeconds(0.5f);
    }
}
