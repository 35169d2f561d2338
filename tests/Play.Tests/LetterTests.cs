/*
 * Plays the mailbox against a real server: letters are put in by admin commands, claimed through
 * the popup's buttons or methods, and judged by the rubies held and the state of each letter. Two
 * tests cut the connection, one at the request and one at the answer, because the outcome must
 * differ: an unheard request leaves the letter unclaimed, while a lost answer must still end in a
 * claimed one. Balances are read before a claim and compared afterwards, so they don't depend on
 * what the player starts with.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Letters;

namespace Honeymoor.Play.Tests;

public sealed class LetterTests
{
    /// <summary>Fifty rubies, which the arena gives once for each league.</summary>
    private const long Package = 247484988;

    /// <summary>Rubies that everybody finds in the box.</summary>
    private const long Welcome = 100;

    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "letters");

    [Fact]
    public void Presents_are_claimed_once_and_their_letters_can_be_read_again()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.AddMail, Variable1 = 2, Variable2 = Package }), isHunting: true);
        play.EnterField();
        Assert.True(Player.HasNewMail);
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickMail();
        play.Settle();
        play.Game.Host.RunSeconds(1f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "list.png"));
        var box = Find<MailPopup>()!;
        var presents = box.MailList.Where(static mail => mail.PackageTID == Package && mail.AdvRewardGroupID == 0).ToList();
        // Variable1 asked for two letters with this package. One is claimed by itself below, the
        // other along with the rest.
        Assert.Equal(2, presents.Count);

        box.SetMail(presents[0]);
        play.Settle();
        play.Game.Host.RunSeconds(0.6f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "letter.png"));
        // Read before the first claim, since both the single gift and the final total are measured
        // from here.
        var before = Held();
        play.Tap(FindButton(box.Control, "Claim")!);
        play.Settle();
        var gift = Held() - before;
        Assert.True(gift > 0);
        // The popup with the reward has to go before the steps that follow use the box again.
        Find<CommonRewardPopup>()!.ClosePopup();
        play.Game.Host.RunSeconds(0.6f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "claimed.png"));
        box.OnClickReturn();
        play.Game.Host.RunSeconds(0.3f);
        play.Tap(FindButton(box.Control, "Claim all")!);
        play.Settle();
        play.Settle();
        // The first present, the second one and the welcome rubies have each been paid exactly
        // once. With a gift of 50 that is 50 * 2 + 100, so 200 above the start.
        Assert.Equal(before + gift * 2 + Welcome, Held());
        Find<CommonRewardPopup>()?.ClosePopup();
        play.Game.Host.RunSeconds(1f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "emptied.png"));

        // The server has none left, this device still has them to read.
        Do(() => play.Server.Restart());
        // Emptied by hand, so that letters shown later can't come from what this list held before
        // the restart.
        Player.MailDataList.Clear();
        play.Until(static () => Client.IsReconnectFlow);
        // Waiting for the reconnect to begin comes first. Idleness alone might be met before the
        // game has noticed that the server went away.
        play.Until(static () => Client.IsIdle);
        box.ClosePopup();
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickMail();
        play.Settle();
        // Claimed letters come back marked as such, so they can be read but not claimed anew. The
        // same popup object is read after closing and reopening.
        Assert.All(box.MailList.Where(static mail => mail.AdvRewardGroupID == 0), static mail => Assert.Equal(MailStateType.Reward, mail.State));
        // The two presents and the welcome letter make three. Letters with an AdvRewardGroupID may
        // add to that.
        Assert.True(box.MailList.Count >= 3);
    }

    [Fact]
    public void A_letter_whose_request_was_lost_stays_though_another_was_refused_before()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.AddMail, Variable1 = 1, Variable2 = Package }), isHunting: true);
        play.EnterField();
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickMail();
        play.Settle();
        var box = Find<MailPopup>()!;
        var present = box.MailList.First(static mail => mail.PackageTID == Package && mail.AdvRewardGroupID == 0);
        box.SetMail(present);
        play.Settle();

        // Stands for an earlier refusal. The code is still set when the next request gets lost,
        // and must not be taken for the answer to it.
        Client.ErrorCode = eErrorCode.IlligalMailID;
        play.Server.Server.Faults.CutAt(nameof(ReqRewardMail));
        box.OnClickReward();
        play.Until(static () => Client.IsReconnectFlow);
        play.Until(static () => Client.IsIdle);
        play.Game.Host.Run(2);
        // The letter must still be listed and not be marked as claimed, so that the player can try
        // again.
        Assert.Contains(box.MailList, mail => mail.ID == present.ID && mail.State != MailStateType.Reward);
    }

    [Fact]
    public void Presents_whose_answer_was_lost_are_claimed_as_soon_as_the_player_is_back()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.AddMail, Variable1 = 2, Variable2 = Package }), isHunting: true);
        play.EnterField();
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickMail();
        play.Settle();
        play.Game.Host.RunSeconds(0.3f);
        var box = Find<MailPopup>()!;
        // The letters are copied because the list itself is empty after the claim. Without the
        // copy there would be nothing to compare at the end.
        var (letters, before) = (Player.MailDataList.ToList(), Held());

        // The cut comes at the answer, so the claim has reached the server and only the game
        // doesn't know of it.
        play.Server.Server.Faults.CutAt(nameof(AnsRewardMail));
        play.Touch(FindButton(box.Control, "Claim all")!);
        play.Until(static () => !Client.IsInPlay);
        // Nobody taps again after the cut: the list has to empty by itself once the connection is
        // back.
        play.Until(static () => Player.MailDataList.Count == 0);
        Assert.True(Held() > before);
        play.Game.Host.RunSeconds(0.6f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "lost.png"));
        Assert.All(letters, letter => Assert.Contains(box.MailList, mail => mail.ID == letter.ID && mail.State == MailStateType.Reward));
        // With everything claimed, the button has nothing left to do.
        Assert.False(FindButton(box.Control, "Claim all")!.IsEnabled);
    }

    [Fact]
    public void Letters_without_a_present_are_claimed_along_and_show_no_reward()
    {
        using var play = Begin(static async server =>
        {
            await using var player = await server.Join("Lumo");
            // The welcome brings something.
            await player.Ask<AnsRewardMail>(new ReqRewardAllMail());
            // The welcome letter is claimed before, so just these two remain. Variable2 is left at
            // 0, which gives them no package, as the test checks below.
            await player.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AddMail, Variable1 = 2 });
            return "Lumo";
        }, isHunting: true);
        play.EnterField();
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickMail();
        play.Settle();
        play.Game.Host.RunSeconds(0.3f);
        var box = Find<MailPopup>()!;
        Assert.Equal(2, Player.MailDataList.Count);
        Assert.All(Player.MailDataList, static mail => Assert.Equal(0, mail.PackageTID));

        play.Tap(FindButton(box.Control, "Claim all")!);
        play.Until(static () => Player.MailDataList.Count == 0);
        play.Settle();
        play.Game.Host.RunSeconds(0.6f);
        // Letters without a package bring nothing, so no reward popup may appear, yet both must
        // change to the claimed state.
        Assert.Null(Find<CommonRewardPopup>());
        Assert.Equal(2, box.MailList.Count(static mail => mail.State == MailStateType.Reward));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_letter_that_comes_while_the_box_is_open_lies_in_it(bool isAsleep)
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
        hud.OnClickMail();
        play.Settle();
        var box = Find<MailPopup>()!;
        // Makes sure that the single letter found later is the one sent here.
        Assert.DoesNotContain(box.MailList, static mail => mail.PackageTID == Package);

        // With the hud switched off, the letter arrives while its object is inactive. The box has
        // to show it all the same once the hud is on again.
        if (isAsleep) hud.Object.SetActive(false);
        Assert.True(Client.Send(new ReqAdminCommand { Type = eAdminCommandType.AddMail, Variable1 = 1, Variable2 = Package }));
        play.Settle();
        if (isAsleep) hud.Object.SetActive(true);
        play.Settle();
        play.Game.Host.RunSeconds(0.3f);
        Assert.Single(box.MailList, static mail => mail.PackageTID == Package);
        var before = Held();
        play.Tap(FindButton(box.Control, "Claim all")!);
        play.Until(() => Held() > before);
        // Claiming the letter must also put out the sign for new mail.
        Assert.False(Player.HasNewMail);
    }

    private static long Held() => Player.BrevansData.GetGoods(eDefineGoods.Ruby);
}
