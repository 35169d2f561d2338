namespace Honeymoor.Game.Field.Popups;

public sealed partial class CartoonEventPopup
{
    private const int Panels = 4;
    private const float PanelWidth = 480f;
    private const float Gap = 36f;

    private readonly Image[] _cartoonImages = new Image[Panels];
    private readonly DisplayUISkeleton[] _cartoonEffectsAnims = new DisplayUISkeleton[Panels];
    private readonly Control[] _panels = new Control[Panels];

    protected override Control CreateLayout()
    {
        for (var i = 0; i < Panels; i++)
        {
            _cartoonImages[i] = new Image { Width = PanelWidth };
            _cartoonEffectsAnims[i] = new DisplayUISkeleton { TakesInput = false };
            _panels[i] = new Control("Panel") { Children = [_cartoonImages[i], _cartoonEffectsAnims[i]] };
        }
        return new Control
        {
            Children =
            [
                new Plate("page.plain"),
                new TapArea(OnClickClose),
                new SafeArea
                {
                    Children = [new Grid
                    {
                        Columns = 2, Width = 2f * PanelWidth + Gap, ColumnGap = Gap, RowGap = Gap, Anchor = Anchor.Center, Children = [.. _panels],
                    }],
                },
            ],
        };
    }
}
