using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Framework;

/// <summary>What layouts are written with. Texts are given by their id and follow the language by themselves.</summary>
public abstract partial class BaseView
{
    /// <summary>Whether the view sleeps until somebody opens it.</summary>
    protected internal virtual bool StartsAsleep => false;

    /// <summary>The controls of the view. Called once, before the view is on any screen: here nothing can be measured yet.</summary>
    protected virtual Control? CreateLayout() => null;

    /// <summary>What <see cref="CreateLayout"/> has made.</summary>
    private protected Control? Layout { get; private set; }

    internal void Build()
    {
        Layout = CreateLayout();
        if (Layout is not null) Object.Add(Layout);
    }

    protected Label Text(string tid, TextKind kind = TextKind.Label, TextAlign align = TextAlign.Left, Tint? color = null)
    {
        var label = new Label { Kind = kind, Align = align, Color = color };
        return Localized(tid, label);
    }

    /// <summary>A text to read, of any length.</summary>
    protected Label Paragraph(string tid = "", TextAlign align = TextAlign.Center)
    {
        var label = new Label { Kind = TextKind.Body, Align = align, Fit = TextFit.Wrap, Size = 32f };
        return tid.Length == 0 ? label : Localized(tid, label);
    }

    protected Button Button(string tid, Action clicked, ButtonKind kind = ButtonKind.Info, string icon = "") =>
        Localized(tid, new Button(kind: kind) { Icon = icon, OnClick = clicked });

    protected Tab Tab(string tid, string icon = "") => Localized(tid, new Tab(icon: icon));

    protected Heading Heading(string tid) => Localized(tid, new Heading(""));

    /// <summary>Shows the text of an id on any control, now and after each change of the language.</summary>
    protected T Localized<T>(string tid, T control) where T : ITextHolder
    {
        _localTexts.Add(new LocalTextData(tid, control));
        return control;
    }
}
