/*
 * Serves two cases with one dialog: a learnt trait, which is only shown, and a locked mastery,
 * which comes with an offer to buy a level. SetData picks the case by filling one of two fields
 * and clearing the other, and SetText draws from them. OnClickConfirm then either just confirms or
 * checks level and price before it sends the request.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Traits;
using Honeymoor.Game.Hud;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Masteries;

/// <summary>Shows a trait that was just learnt; or a mastery whose level isn't bought yet, and offers the next level.</summary>
public sealed class MasteryUnlockPopup : RequestPopup
{
    private readonly Image _iconImage = new() { Height = 150f };
    private readonly Label _titleText = new() { Kind = TextKind.Head, Align = TextAlign.Center };
    private readonly Label _descriptionText = new() { Color = "gain", Size = 34f, Align = TextAlign.Center, Fit = TextFit.Wrap };
    private readonly Label _offerText = new() { Kind = TextKind.Body, Size = 30f, Align = TextAlign.Center, Fit = TextFit.Wrap };
    private readonly CostText _price = new();
    /// <summary>
    /// Kept so that the layout and ShowOffer work on the same control.
    /// </summary>
    private readonly Control _priceControl;
    private TableTraitMastery? _trait;
    private TableMastery? _mastery;

    public MasteryUnlockPopup()
    {
        _priceControl = _price.AsControl();
    }

    private static MasteryDataGroup? Levels => TableManager.Instance.Group<MasteryDataGroup>();

    /// <summary>The level that can be bought now; none when the player has them all.</summary>
    private static int? NextLevel => Levels?.FindNextLevel(DataManager.Instance.BrevansData.MasteryLevel);

    public void SetData(long traitTID)
    {
        (_trait, _mastery) = (TableManager.Instance.Get<TableTraitMastery>(traitTID), null);
        SetText();
    }

    /// <summary>
    /// Clearing the trait matters, as SetText looks at it first and would show it in place of the
    /// mastery. The labels exist from construction, so this may run before the popup opens.
    /// </summary>
    public void SetData(TableMastery mastery)
    {
        (_trait, _mastery) = (null, mastery);
        SetText();
    }

    /// <summary>
    /// The text keys are chosen before the base call so that it finds those of the current case.
    /// </summary>
    public override void SetText()
    {
        (nameTID, confirmTID) = _mastery is null ? ("UI_Trait_Learnt", "UI_Common_1") : ("UI_Mastery_Locked", "UI_Mastery_Buy");
        base.SetText();
        if (_trait is { } trait)
            Show(trait.IconLink, trait.MasteryTitleTID, TraitSteps.Describe(trait.Type, trait.LinkID, trait.Value, trait.MasteryDescriptionTID));
        else if (_mastery is { } row)
            Show(row.IconLink, row.MasteryTitleTID, TraitSteps.Describe(row.Type, row.LinkID, row.Value, row.MasteryDescriptionTID));
        // The offer is for the next level to buy, which need not be that of the tapped mastery: a
        // mastery further up still brings the offer for the level that comes first.
        ShowOffer(_mastery is null ? null : NextLevel);
    }

    /// <summary>
    /// The next level is read again at the tap. With a trait, or with no level left to buy, the
    /// button only confirms.
    /// </summary>
    public override void OnClickConfirm()
    {
        if (_mastery is null || NextLevel is not { } level)
        {
            base.OnClickConfirm();
            return;
        }
        // A level 10 offer needs a player's Level of at least 10; below that a message names the
        // level and the popup stays open, as it does when the price can't be paid.
        if (DataManager.Instance.BrevansData.Level < level)
        {
            ToastMessage.ShowText(Texts.Format("UI_Mastery_NeedsLevel", level));
            return;
        }
        if (!_price.CanPress)
        {
            ToastMessage.Show("UI_Common_Warning_Message_2");
            return;
        }
        CloseWith(client => client.ReqUnLimitMastery(level));
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content = [_iconImage, _titleText, _descriptionText, _offerText, _priceControl], Buttons = [ConfirmButton()],
    });

    private void Show(string? icon, string? titleTID, string description)
    {
        _iconImage.Icon = Path.GetFileName(icon ?? "");
        _titleText.Text = Texts.Find(titleTID ?? "");
        _descriptionText.Text = description;
    }

    private void ShowOffer(int? level)
    {
        _offerText.SetActive(level is not null);
        _priceControl.SetActive(level is not null);
        if (level is not { } next) return;
        _offerText.Text = Texts.Format("UI_Mastery_NextLevel", next, next);
        // Levels can't be null here, because a level to offer was itself found through it.
        _price.SetCost(Levels!.GetPrice(next));
    }
}
