/*
 * Builds filled chat screens for the ScreenSamples base, which gets Fill from the constructor and
 * one Add call per view. An Add call may bring two steps, one that puts the view on a canvas and
 * one that gives it data and opens it. Fill and Line are public because the crew samples build on
 * the same player and the same kind of lines.
 */
using Honeymoor.Game.Features.Chat;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Chat;

public sealed class ChatSamples : ScreenSamples
{
    public const long Mina = -3;

    public ChatSamples() : base(Fill)
    {
        Add<ChatPopup>(static canvas => canvas.Place(new ChatPopup(isTall: true)), static view => view.OpenPopup());
        Add<ChatPanel>(static canvas =>
        {
            var panel = new ChatPanel(new PopupHub(UIManager.Instance, canvas, static () => { }));
            // The panel is placed through its control, so anchor and margin are set on that, while
            // the panel itself goes back to Add as the view.
            var control = panel.AsControl();
            (control.Anchor, control.Margin) = (Engine.Ui.Anchor.Bottom, new Engine.Ui.Edges(20f));
            canvas.Add(control);
            return panel;
        }, static _ => { });
        Add<ChatBlockPopup>(static view =>
        {
            view.SetData(new ChatDataElement(Line(Mina, "Mina Underhill", "Hello")));
            view.OpenPopup();
        });
        Add<ChatBlockUserListPopup>(static (game, view) =>
        {
            // The second name holds an opening tag that is never closed, so the list also has to
            // cope with markup typed by a player.
            game.Runtime.Services.Get<ChatData>().SetBlockList([new() { KID = Mina, Name = "Mina Underhill", ProfileTID = 3 }, new() { KID = -4, Name = "Theo <b>Teapot", ProfileTID = 5 }]);
            view.OpenPopup();
        });
    }

    /// <summary>Some lines of every kind.</summary>
    public static void Fill()
    {
        // The player comes first, then id 1 as the own id, which is also the KID of Ayla's line
        // below.
        HuntingPlayer.Fill();
        DataManager.Instance.BrevansID = 1;
        var chat = GlobalManager.Instance.Runtime.Services.Get<ChatData>();
        chat.Select(1);
        chat.SetList(
        [
            Line(Mina, "Mina Underhill", "Who took my spoon? It was in the arena an hour ago.", minutes: 70),
            new() { Type = 1, ChatSubType = 2, MetaTID = 101, Value = 1, Name = "Fern Teapot" },
            new() { Type = 1, ChatSubType = 1, Value = 0, Name = "Otis Underhill" },
            new() { Type = 1, MetaType = eDefineMetaType.Hero, MetaTID = 1100601, Name = "Gus Mossback" },
            Line(-4, "Gus Mossback", "", sticker: 104, minutes: 9),
            Line(1, "Ayla", "It walked. I saw it.", minutes: 8),
            Line(-5, "Lotte", "<size=200>I bring soup.", minutes: 2),
        ]);
    }

    /// <summary>
    /// Profile and rank follow from the size of the id: Mina's -3 gives profile 3 and rank 6. The
    /// time counts back from HuntingPlayer.Now, so a larger number of minutes means an older line.
    /// </summary>
    public static ChatDataPacket Line(long kID, string name, string message, long sticker = 0, int minutes = 0, long crew = 0) => new()
    {
        World = 1, KID = kID, Name = name, Message = message, EmoticonTID = sticker, ProfileTID = Math.Abs(kID), Rank = (int)Math.Abs(kID) * 2,
        ChatTime = HuntingPlayer.Now.AddMinutes(-minutes), CrewID = crew,
    };
}
