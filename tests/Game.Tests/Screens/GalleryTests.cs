/*
 * Lays out labels, buttons, counters, slots and images on one page, saves a picture of it and
 * fails on any layout fault or logged error. The test prepares tables and a player first, then
 * loads GalleryScene by its registered name. CreateLayout arranges the controls kept in the
 * scene's fields, and Fill later gives those same controls their data, so the fields are what ties
 * the two steps together.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Game.Tests.Screens;

/// <summary>The small parts that screens are made from, side by side as a player sees them.</summary>
public sealed class GalleryTests
{
    [Fact]
    public void Small_parts_stand_well_together()
    {
        using var game = new TestGame().WithTables();
        var player = new TestPlayer { BattlePower = 1_234_567 };
        // These amounts decide how the two prices in Fill turn out: 1,200 rubies cover 900, while
        // 350,000 gold falls short of 1,250,000.
        player.Goods[eDefineGoods.Gold] = 350_000;
        player.Goods[eDefineGoods.Ruby] = 1_200;
        // The player has to be registered before the scene loads, because the layout creates
        // counters and costs that show its goods.
        game.Runtime.Services.Add<IPlayerState>(player);
        BaseScene.Register<GalleryScene>(game.Runtime, "Gallery");
        GlobalManager.Instance.LoadScene("Gallery");
        game.Host.Run(2);

        // The scene is looked up only after the frames above, when loading has put it below the
        // root canvas.
        var scene = UIManager.Instance.RootCanvas!.GetComponentInChildren<GalleryScene>()!;
        scene.Fill();
        // Time passes between filling and looking, so that the picture and the check see the parts
        // with their data and not in their first frame.
        game.Host.RunSeconds(0.7f);
        game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "Gallery.png"));

        // Layout faults and errors of the host are joined into one sequence, so a failure shows
        // both kinds together.
        Assert.Empty(ScreenCheck.FindFaults(game).Concat(game.Host.Errors));
    }

    private sealed class GalleryScene : BaseScene
    {
        private readonly CostText _enough = new(eDefineGoods.Ruby);
        private readonly CostText _tooMuch = new(eDefineGoods.Gold);
        private readonly Label _timer = new();
        private readonly HeroGradeView _grade = new();
        private readonly CoolTimeObject _coolTime = new();
        private readonly Button _buy = new("Buy", ButtonKind.Go);
        private readonly Slot _slot = new() { Tier = 4, Icon = "potion", Count = "x3" };
        private readonly Image _view = new() { Width = 320f };
        private readonly Image _portrait = new() { Width = 140f };
        /// <summary>
        /// Disabled from the start and left so by Fill, to have that look in the picture beside the
        /// enabled buttons.
        /// </summary>
        private readonly Button _onOff = new("Off", ButtonKind.Primary) { IsEnabled = false };
        private readonly Tooltip _tooltip = new()
        {
            Content =
            [
                new Label("Star beam") { Color = "butter" },
                new Label("Deals 320% of attack to the first enemy.") { Kind = TextKind.Body, Fit = Engine.Drawing.Lettering.TextFit.Wrap },
            ],
        };

        /// <summary>
        /// Call it once the layout exists: it relies on the timer component that CreateLayout
        /// attaches, and the tooltip points at a slot that must have its place by then.
        /// </summary>
        public void Fill()
        {
            _enough.SetCost(900);
            // The button joins the toggles first, so it is already there when SetCost compares the
            // price with the player's gold.
            _tooMuch.Toggles.Add(new OnOffObject { Button = _buy });
            _tooMuch.SetCost(1_250_000);
            _timer.GetComponent<TimerText>()!.SetTimeSpan(TimeSpan.FromSeconds(59));
            _grade.SetGrade(1, 3);
            _coolTime.SetCoolTime(TimeSpan.FromSeconds(8), 12f);
            UIAssetHelper.LoadImageFromPath(_view, "views/moonpond");
            UIAssetHelper.LoadImageFromPath(_portrait, "portraits/bram");
            _tooltip.PointAt(_slot);
            ToastMessage.ShowText("Gold is not enough");
        }

        protected override Control CreateLayout()
        {
            // Fill fetches this component from the label with GetComponent and would meet null
            // without it.
            _timer.AddComponent(new TimerText());
            _slot.Add(_coolTime);
            return new Control
            {
                Children =
                [
                    new Page("Gallery")
                    {
                        Counters =
                        [
                            new IconGoods(eDefineGoods.Gold).AsControl(),
                            new IconGoods(eDefineGoods.Ruby) { OnClick = () => { } }.AsControl(),
                        ],
                        Content =
                        [
                            new Control { Height = 130f },
                            new TabBar { Children = [Tab("UI_Common_1"), Tab("UI_Common_2"), Tab("System_Exit_Cancel", "bag")] },
                            Heading("System_PopupTitle_1"),
                            new Row { Gap = 30f, ChildAnchor = Anchor.Center, Children = [_enough.AsControl(), _tooMuch.AsControl(), _buy] },
                            new Row { Gap = 30f, ChildAnchor = Anchor.Center, Children = [new BattlePower().AsControl(), _timer, _grade] },
                            new Row { Gap = 30f, ChildAnchor = Anchor.Center, Children = [_slot, _onOff, _view, _portrait] },
                        ],
                    },
                    _tooltip,
                ],
            };
        }
    }
}
