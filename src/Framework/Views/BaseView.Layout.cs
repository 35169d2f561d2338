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

    /// <summary>A line of a list of settings: what it is about, and the control that sets it.</summary>
    protected Plate Setting(string tid, Control control, string icon = "")
    {
        var text = Text(tid);
        text.Grow = 1f;
        control.Anchor = Anchor.Center;
        Control[] parts = icon.Length > 0 ? [new Image(icon) { Width = 52f, Height = 52f }, text, control] : [text, control];
        var row = new Row { Gap = 18f, ChildAnchor = Anchor.Middle, Children = parts };
        return new Plate("well.row") { Padding = new Edges(22f, 5f), LeastHeight = 86f, ChildAnchor = Anchor.Middle, Children = [row] };
    }

    /// <summary>Says in an empty input what belongs there.</summary>
    protected InputField Hinted(string tid, InputField input)
    {
        Localized(tid, new InputHint(input));
        return input;
    }

    /// <summary>Shows the text of an id on any control, now and after each change of the language.</summary>
    protected T Localized<T>(string tid, T control) where T : ITextHolder
    {
        _localTexts.Add(new LocalTextData(tid, control));
        return control;
    }

    private sealed class InputHint(InputField input) : ITextHolder
    {
        public string Text
        {
            get => input.Hint;
            set => input.Hint = value;
        }

        public bool IsCut => false;
    }
}
