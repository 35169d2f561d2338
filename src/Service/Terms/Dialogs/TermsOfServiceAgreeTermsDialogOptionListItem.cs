/*
 * Forms one row of the terms list and keeps the player's tick in its toggle, with no copy
 * elsewhere. Taps on the box or the title arrive at the same toggle, whose Clicked is passed on as
 * the row's event; setting IsOn from code stays silent.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service.Internal;

/// <summary>One of the terms, with its box and the way to its page. A tap on the title ticks it, too.</summary>
public sealed class TermsOfServiceAgreeTermsDialogOptionListItem : Control
{
    private readonly Toggle _toggle = new() { IsCheckBox = true, Anchor = Anchor.Center };

    public TermsOfServiceAgreeTermsDialogOptionListItem(TermsOfServiceShowDialogItem item) : base("Item")
    {
        Data = item.Data;
        // Uses the silent setter, so an answer given beforehand shows up without an event.
        IsOn = item.Agree;
        _toggle.Clicked += () => OnClickToggleEvent?.Invoke(this);
        Label title = new() { Fit = TextFit.Wrap, Anchor = Anchor.Middle };
        LocalizationText text = new() { UseTextAlignment = true };
        title.AddComponent(text);
        Row row = new() { Gap = 26f, Children = [_toggle, new Control("Title") { Grow = 1f, Children = [title, new TapArea(_toggle.Click)] }] };
        // A term without content gets no button, so its row never raises OnClickDetailEvent.
        if (Data.ContentExists)
            row.Add(new RoundButton("next") { Name = "Detail", Width = 76f, Anchor = Anchor.Center, OnClick = () => OnClickDetailEvent?.Invoke(this) });
        Add(new Plate("well.row") { Padding = new Edges(26f, 14f, 18f, 14f), Children = [row] });
        text.SetText(Describe());
    }

    public event Action<TermsOfServiceAgreeTermsDialogOptionListItem>? OnClickToggleEvent;

    public event Action<TermsOfServiceAgreeTermsDialogOptionListItem>? OnClickDetailEvent;

    public TermsListItemData Data { get; }

    public bool IsOn
    {
        get => _toggle.IsOn;
        set => _toggle.SetSilently(value);
    }

    /// <summary>
    /// Only a term that uses agreement gets a suffix: "Title (text of tos.popup.7)" if required,
    /// with tos.popup.8 if not. Others show the bare title.
    /// </summary>
    private string? Describe() =>
        Data.UseAgree ? $"{Data.Title} ({ServiceFactory.GetService().GetLocalization().GetLocalizedString(Data.Required ? "tos.popup.7" : "tos.popup.8")})" : Data.Title;
}
