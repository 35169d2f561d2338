/*
 * Builds the grid of buttons that Build places under "Pages": one signs a developer's account in,
 * the others each open a web page and leave its outcome in _result, which OnFrame then shows.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service;

// Opens the publisher's pages without a game around them.
public sealed partial class ServicePage
{
    private const int OfferPlace = 5;

    private Grid Pages() => new("Pages")
    {
        Columns = 3, ColumnGap = 18f, RowGap = 18f,
        Children =
        [
            new Button("Sign in", ButtonKind.Go) { OnClick = static () => ((IPlayerSetter)Service.GetPlayer()).SetAccount("Developer", "", "", "developer", 0, null) },
            Opener("News", static web => web.CreateNotice(Internal.Notice.LOCATION_IN_GAME)),
            Opener("Offer", static web => web.CreatePromotion(OfferPlace)),
            Opener("Guide", static web => web.CreateGameGuide()),
            Opener("Support", static web => web.CreateCustomerSupport()),
            Opener("Forum", static web => web.CreateForumOfficial()),
        ],
    };

    /// <summary>
    /// The web view is fetched at the click, not when the grid is built. The callback only writes
    /// _result; the changed text makes OnFrame fill the rows again.
    /// </summary>
    private Button Opener(string name, Func<IWebView, IWebViewContents> create) => new(name)
    {
        OnClick = () => create(Service.GetWebView()).Show((result, _, state) => _result = $"{name}: {state}, {result.TotalCode}: {result.Message}"),
    };
}
