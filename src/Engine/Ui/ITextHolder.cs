namespace Honeymoor.Engine.Ui;

/// <summary>A control with a text that can be set: labels, buttons, tabs, headings.</summary>
public interface ITextHolder
{
    string Text { get; set; }

    /// <summary>Whether an ellipsis stands for a part of the text, for want of room.</summary>
    bool IsCut { get; }
}
