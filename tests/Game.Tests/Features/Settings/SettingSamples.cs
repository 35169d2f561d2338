/*
 * Lists the screens of options, help and notices as samples, each with the steps that bring it
 * into the state to be shown. The base class gets the filling of the player, and each sample then
 * opens its popup and sets what is special to it. Hang supplies notices to the samples that need
 * some.
 */
using Honeymoor.Game.Features.Settings.Help;
using Honeymoor.Game.Features.Settings.News;
using Honeymoor.Game.Features.Settings.Options;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Settings;

public sealed class SettingSamples : ScreenSamples
{
    public SettingSamples() : base(static () => HuntingPlayer.Fill())
    {
        Add<OptionPopup>(static view =>
        {
            // The popup is opened before a view is chosen in it.
            view.OpenPopup();
            view.SetView(0);
        });
        Add<OptionPopup>("Account", static view =>
        {
            // Every way in is offered.
            DataManager.Instance.CDNConfig = new CDNConfig();
            view.OpenPopup();
        });
        Add<HelpPopup>(static view =>
        {
            view.OpenPopup();
            view.SetData(1031);
        });
        Add<NoticePopup>(static view =>
        {
            Hang(10, 11, 12);
            view.OpenPopup();
        });
        Add<NoticePopup>("Nothing new", static view => view.OpenPopup());
        Add("Open note", static canvas => canvas.Place<NoticePopup>(), static (game, view) =>
        {
            Hang(10, 11, 12);
            view.OpenPopup();
            // Two frames let the popup make its cells, since the next line looks up the first of
            // them.
            game.Host.Run(2);
            view.OnClickCell(DataManager.Instance.NoticeDataList[0], view.Control.Below().OfType<NoticeCell>().First());
        });
    }

    /// <summary>Puts notices on the board, one a day, and gives their ids.</summary>
    public static List<Guid> Hang(params ReadOnlySpan<long> rows)
    {
        List<NoticeDataPacket> notices = [];
        foreach (var row in rows)
        {
            // The row sets both dates: 10 is created ten days after Now and runs out after
            // seventy, so a higher row is a newer notice.
            notices.Add(new NoticeDataPacket
            {
                ID = Guid.NewGuid(), TID = row, CreateTime = HuntingPlayer.Now.AddDays(row), LimitTime = HuntingPlayer.Now.AddDays(row + 60),
            });
        }
        DataManager.Instance.AddNoticeList(notices, areAll: true);
        // The ids come in the order of the given rows.
        return notices.ConvertAll(static notice => notice.ID);
    }
}
