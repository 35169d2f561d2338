/*
 * Lists the states in which the title's views are shown as samples, each with an action that
 * prepares the view; the panel's second state carries a name.
 */
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Title;

namespace Honeymoor.Game.Tests.Title;

public sealed class TitleSamples : ScreenSamples
{
    public TitleSamples()
    {
        Add<TitlePanel>(static view => view.ShowStart());
        Add<TitlePanel>("Loading", static view => view.ShowProgress("System_Title_09", 0.42f));
        Add<AccountDeleteCancelPopup>(static view => view.SetData(isAnswered: true, status: 1, "2026-12-30 18:00"));
    }
}
