/*
 * Plays the profile popup of a running game client against its server, with a second player named
 * Pebbin who already holds a name. One test walks through renaming, choosing a picture and a
 * frame, and closing; the other cuts the connection at a chosen message during a rename and looks
 * at what is left after the reconnect. Both open the popup through the field's widget and then
 * read the outcome from the player's data and the state of the form. Steps that need the server
 * wait with Until, and those that need only animation run the host for a fixed time.
 */
using Honeymoor.Game.Features.Profile;

namespace Honeymoor.Play.Tests;

public sealed class ProfileTests
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "profile");

    [Fact]
    public void Players_choose_their_name_face_and_frame()
    {
        // The added item goes with the dot on the rename button: the dot is expected before the
        // change of name and must be gone after it.
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.AddItem, Variable1 = 2702, Variable2 = 1 }), isHunting: true);
        play.EnterField();
        using var other = Guest.Join(play, "Pebbin");
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickProfile();
        play.Game.Host.RunSeconds(0.5f);
        var profile = Find<ProfilePopup>()!;
        Save(play, "profile");

        var rename = FindButton(profile.Control, "Change name")!;
        Assert.True(rename.HasDot);
        play.Tap(rename);
        var form = Find<BrevansCreatePopup>()!;
        // Pebbin is taken by the guest, so the form has to stay open. The same form then takes
        // Ayla and closes, which shows that a refusal doesn't block the next attempt.
        Rename("Pebbin");
        Assert.True(form.IsActive);
        Rename("Ayla");
        play.Until(() => !form.IsActive);
        Assert.Equal(("Ayla", false), (Player.BrevansData.Name, rename.HasDot));

        play.Tap(FindButton(profile.Control, "Change picture")!);
        var faces = Find<ProfileSelectPopup>()!;
        var confirm = FindButton(faces.Control, "OK")!;
        // Nothing differs from the current choice yet, so there is nothing to confirm. The button
        // is tapped only after both picks, and one confirmation must carry both: picture 5 and
        // frame 2.
        Assert.False(confirm.IsEnabled);
        FindControl<TabBar>(faces.Control)!.Selected = 1;
        faces.OnSelectThumbnail(5);
        faces.OnSelectFrame(2);
        play.Game.Host.RunSeconds(0.5f);
        Save(play, "frames");
        play.Tap(confirm);
        play.Until(static () => (Player.BrevansData.TID, Player.BrevansData.FrameTID) == (5, 2));
        profile.ClosePopup();
        play.Game.Host.RunSeconds(0.5f);
        Save(play, "field");

        void Rename(string name)
        {
            FindControl<InputField>(form.Control)!.Text = name;
            form.OnChangeInput();
            form.OnClickConfirm();
            play.Settle();
        }
    }

    /// <param name="answer">Where the connection breaks: the server has agreed, or hasn't heard, or says no.</param>
    [Theory]
    [InlineData("Ayla", nameof(AnsChangeName), true)]
    [InlineData("Ayla", nameof(NtfUpdateBrevan), true)]
    [InlineData("Ayla", nameof(ReqChangeName), false)]
    [InlineData("Pebbin", nameof(AnsNak), false)]
    public void A_new_name_whose_answer_was_lost_closes_the_form_if_it_holds(string name, string answer, bool holds)
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        using var other = Guest.Join(play, "Pebbin");
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickProfile();
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(FindButton(Find<ProfilePopup>()!.Control, "Change name")!);
        var form = Find<BrevansCreatePopup>()!;
        play.Server.Server.Faults.CutAt(answer);
        FindControl<InputField>(form.Control)!.Text = name;
        form.OnChangeInput();
        form.OnClickConfirm();
        // The wait for the reconnect to begin has to come first. Without it the next condition
        // would already hold on the old connection, and the checks would run before the cut.
        play.Until(static () => Client.IsReconnectFlow);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        play.Settle();
        play.Game.Host.RunSeconds(0.5f);
        // Exactly one of the two is true: Ayla held gives (true, false), a name that didn't hold
        // gives (false, true), with the form still open for another try.
        Assert.Equal((holds, !holds), (Player.BrevansData.Name == name, form.IsActive));

        // Opened again, it waits for the next name.
        if (holds) form.OpenPopup();
        play.Game.Host.RunSeconds(0.5f);
        Assert.True(form.IsActive);
    }

    private static void Save(Play play, string name) => play.Game.Host.SavePicture(Path.Combine(Pictures, name + ".png"));
}
