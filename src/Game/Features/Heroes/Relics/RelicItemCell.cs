/*
 * Turns one relic into a list row and its taps into requests. SetData stores the relic, and
 * Refresh derives from its level and kind which buttons and counts appear. A tap or a hold ends in
 * TryLevelUp, which asks LevelUpOf whether the relic can rise and passes the request to the owning
 * RelicPopup through Ask. During a hold OnFrame repeats this until the button is let go, the relic
 * can't rise or the cell is disabled.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Surfaces;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>
/// A relic with what it does, and what can be done with it: raise it by a tap or step by step while the button is held, sell
/// the copies of one at its top, keep an ancient one from a reset, or have it kept as soon as it comes.
/// </summary>
public sealed partial class RelicItemCell : ListCell, IDataCell<RelicData>
{
    private const string SuccessSoundTID = "10007";
    private const string FailedSoundTID = "10008";
    private const float TryLevelUpInterval = 0.5f;

    private readonly RelicPopup _screen;
    /// <summary>
    /// True only while a hold is repeating; a plain tap calls TryLevelUp without setting it.
    /// </summary>
    private bool _isTryLevelUp;
    private float _tryLevelUpTick;

    public RelicItemCell(RelicPopup screen)
    {
        _screen = screen;
        _count = new Control { Height = 32f, Children = [_countGauge, _countText] };
        CreateLayout().AddComponent(this);
    }

    public RelicData? Data { get; private set; }

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    public void SetData(RelicData data)
    {
        Data = data;
        // The cell may have shown another relic before, whose hold and effect must not go on under
        // the new one.
        _isTryLevelUp = false;
        _successEffect.Stop();
        Refresh();
    }

    public void PlayLevelUpSuccessEffect()
    {
        _icon.Jump();
        _successEffect.Play();
        SoundManager.Instance.PlayUISound(SuccessSoundTID);
        Refresh();
    }

    public void PlayLevelUpFailedEffect()
    {
        _icon.Shake();
        SoundManager.Instance.PlayUISound(FailedSoundTID);
        Refresh();
    }

    public override void Refresh()
    {
        if (Data is null) return;
        ShowRelic(Data);
        var normal = Data as NormalRelicData;
        var ancient = Data as AncientRelicData;
        // A level of 0 means that the relic isn't owned yet.
        var (isOwned, isTop) = (Data.Level > 0, Data.Level >= MaxLevelOf(Data));
        // A button that sleeps for a moment loses the finger that holds it.
        _levelUpButton.SetActive(isOwned && !isTop);
        _sellButton.SetActive(isTop && normal is not null);
        _maxLevel.SetActive(isTop && ancient is not null);
        _count.SetActive(isOwned && normal is not null);
        _fixButton.SetActive(isOwned && ancient is not null);
        _reserveButton.SetActive(ancient is not null);
        if (normal is not null) ShowCopies(normal, isTop);
        else ShowPrice(ancient!);
        // Must follow ShowCopies or ShowPrice, since they set the button state that is read here.
        // The row stands out only when a level-up is offered and not disabled.
        _ground.Surface = _levelUpButton is { ActiveSelf: true, ShownState: null } ? "well.now" : "well.row";
    }

    /// <summary>While the button is held a request goes out at each interval, but only after the answer to the one before it.</summary>
    protected override void OnFrame()
    {
        if (!_isTryLevelUp) return;
        if (!_levelUpButton.IsDown)
        {
            _isTryLevelUp = false;
            return;
        }
        // The time doesn't run on while the relic is locked, so the rest of the interval still has
        // to pass afterwards.
        if (Data is null || Data.IsLock) return;
        _tryLevelUpTick += Clock.Delta;
        if (_tryLevelUpTick <= TryLevelUpInterval) return;
        _tryLevelUpTick = 0f;
        // Ends the repetition by itself once the goods, the copies or the levels run out.
        _isTryLevelUp = TryLevelUp();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _isTryLevelUp = false;
    }

    /// <summary>
    /// Without its table the limit is 0, which lets LevelUpOf find no request for either kind.
    /// </summary>
    private static int MaxLevelOf(RelicData relic) => (int)((relic is NormalRelicData normal
        ? TableManager.Instance.Group<ReinforceRelicDataGroup>()?.GetMaxLevel(normal.Tier)
        : TableManager.Instance.Group<ReinforceAncientRelicDataGroup>()?.GetMaxLevel()) ?? 0);

    /// <summary>How many levels a level-up of an ancient relic adds; near the top only what is left.</summary>
    private int StepsOf(AncientRelicData relic) => relic.Level == 0 ? 0 : Math.Min(_screen.AncientLevelStep, MaxLevelOf(relic) - relic.Level);

    /// <summary>
    /// The sum for all steps at once: at level 95 of 100 with a step of 10, five steps are left and
    /// the price covers 95 to 100.
    /// </summary>
    private static List<TableReinforceAncientRelic.AncientRelicCostElement> PriceOf(AncientRelicData relic, int steps) =>
        TableManager.Instance.Group<ReinforceAncientRelicDataGroup>()?.GetAncientRelicTotalCost(relic.Level, relic.Level + steps) ?? [];

    /// <summary>
    /// An empty price counts as payable, so LevelUpOf checks first that there are steps to take.
    /// </summary>
    private static bool CanPay(AncientRelicData relic, int steps) => PriceOf(relic, steps).TrueForAll(CanPay);

    private static bool CanPay(TableReinforceAncientRelic.AncientRelicCostElement cost) => Player.BrevansData.GetGoods(cost.GoodsType) >= cost.GoodsValue;

    /// <summary>The request that would raise a relic now; none when it can't rise.</summary>
    private Func<bool>? LevelUpOf(RelicData relic) => relic switch
    {
        NormalRelicData normal when normal.IsUpgradable() && normal.Level < MaxLevelOf(normal) => () => Client.ReqRelicLevelUp(normal.TID, isTryAll: false),
        AncientRelicData ancient when StepsOf(ancient) is > 0 and var steps && CanPay(ancient, steps) =>
            () => Client.ReqAncientRelicLevelUp(ancient.TID, steps),
        _ => null,
    };

    private void OnHeld()
    {
        // Starts the interval anew, so the next try comes a full interval after this one.
        _tryLevelUpTick = 0f;
        _isTryLevelUp = TryLevelUp();
    }

    /// <returns>Whether the relic can rise.</returns>
    private bool TryLevelUp()
    {
        // The request below works on this local, so it stays with the relic that was tapped even
        // if the cell gets other data meanwhile.
        if (Data is not { } relic) return false;
        if (LevelUpOf(relic) is null)
        {
            // With steps left, an ancient relic can only have failed on its price, so the player
            // is told what is short. One not owned or at its top has no steps and stays silent.
            if (relic is AncientRelicData { Level: > 0 } ancient && StepsOf(ancient) is > 0 and var steps) TellWhatIsMissing(PriceOf(ancient, steps));
            return false;
        }
        // What it costs may have changed by the time when it can be asked for.
        _screen.Ask(relic, () => LevelUpOf(relic)?.Invoke() == true);
        // Says that a request was handed over, not that it worked; a hold therefore goes on after
        // a failed try.
        return true;
    }

    /// <summary>
    /// Names only the first goods that fall short, in the order of the price list.
    /// </summary>
    private static void TellWhatIsMissing(List<TableReinforceAncientRelic.AncientRelicCostElement> price) =>
        ToastMessage.Show(price.Find(static cost => !CanPay(cost))?.GoodsType == eDefineGoods.AncientClues ? "UI_AncientRelic_4" : "UI_AncientRelic_3");

    private void OnClickDecomposition()
    {
        if (Data is NormalRelicData { Stack: > 0 } relic) _screen.Ask(relic, () => Client.ReqRelicSell(relic.TID));
    }

    private void OnClickAncientLockItem()
    {
        // The new state is read from the relic when the request runs, not at the tap.
        if (Data is AncientRelicData { Level: > 0 } relic) _screen.Ask(relic, () => Client.ReqAncientRelicFix(relic.TID, !relic.IsFix));
    }

    private void OnClickAncientReserveLockItem()
    {
        if (Data is null || Player.BrevansSaveData is not { } save) return;
        // Changes the save data directly and sends no request through the screen. It works for a
        // relic not owned yet, and only switching it on shows a message.
        save.ToggleAncientRelicReserveLock(Data.TID);
        if (save.HasAncientRelicReserveLock(Data.TID)) ToastMessage.Show("UI_AncientRelic_17", isDone: true);
        Refresh();
    }

    private void ShowCopies(NormalRelicData relic, bool isTop)
    {
        var cost = relic.ReinforceTable?.RelicCost ?? 0;
        // At the top only the number of copies is left to tell; below it 3 copies of 12 read as
        // 3/12, and the color of the 3 shows whether they suffice.
        _countText.Text = isTop ? relic.Stack.ToString(CultureInfo.InvariantCulture)
            : $"<color=#{(relic.Stack < cost ? "c16565" : "e9c892")}>{relic.Stack}</color>/{cost}";
        // The comparison comes first, so a cost of 0 fills the gauge and is never divided by; 3 of
        // 12 gives 0.25.
        _countGauge.Value = isTop || relic.Stack >= cost ? 1f : (float)relic.Stack / cost;
        _countGauge.Kind = relic.Stack >= cost ? "hero" : "exp";
        _sellButton.Text = Texts.Find("UI_Relic_Sell");
        _sellButton.ShownState = relic.Stack > 0 ? null : SurfaceState.Disabled;
        _levelUpButton.Icon = _otherGoods.Icon = "";
        _levelUpButton.Text = Texts.Find("UI_Relic_LevelUp");
        // The rate is in tenths of a percent: 355 shows as 35.5%.
        _levelUpButton.Under = string.Create(
            Texts.Culture, $"{Texts.Find("UI_RelicCell_Text_1")}: {(relic.ReinforceTable?.SuccessRate ?? 0) * 0.1:0.#}%");
        _levelUpButton.ShownState = relic.Stack >= cost ? null : SurfaceState.Disabled;
    }

    private void ShowPrice(AncientRelicData relic)
    {
        SetMark(_fixButton, relic.IsFix, relic.IsFix ? "lock" : "unlock");
        SetMark(_reserveButton, Player.BrevansSaveData?.HasAncientRelicReserveLock(relic.TID) == true, "lock-next");
        // Not owned or at its top, the relic has 0 steps, but then Refresh has hidden the button
        // that carries this price.
        var price = PriceOf(relic, StepsOf(relic));
        _levelUpButton.Icon = price.Count > 0 ? IconGoods.IconOf(price[0].GoodsType) : "";
        // The button has room for two icons, while the text below joins the amounts of all the
        // goods in the same order.
        _otherGoods.Icon = price.Count > 1 ? IconGoods.IconOf(price[1].GoodsType) : "";
        _levelUpButton.Text = Texts.Find("UI_Relic_LevelUp");
        _levelUpButton.Under = string.Join(" + ", price.Select(static cost => cost.GoodsValue.ToString("N0", Texts.Culture)));
        _levelUpButton.ShownState = price.TrueForAll(CanPay) ? null : SurfaceState.Disabled;
    }

    private static void SetMark(RoundButton button, bool isOn, string icon) =>
        (button.Kind, button.Icon) = (isOn ? ButtonKind.Primary : ButtonKind.Violet, icon);
}
