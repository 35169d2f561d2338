namespace Honeymoor.Framework;

/// <summary>The two looks of something that is on or off; each part may be absent.</summary>
public sealed class OnOffObject
{
    public SceneObject? OnObject { get; init; }

    public SceneObject? OffObject { get; init; }

    /// <summary>Coloured by the state.</summary>
    public Label? Text { get; init; }

    public Tint? OnTextColor { get; init; }

    public Tint? OffTextColor { get; init; }

    /// <summary>Can be pressed only when on.</summary>
    public Pressable? Button { get; init; }

    public bool IsOn { get; private set; }

    public void SetActive(bool on)
    {
        IsOn = on;
        OnObject?.SetActive(on);
        OffObject?.SetActive(!on);
        Button?.IsEnabled = on;
        Text?.Color = on ? OnTextColor : OffTextColor;
    }

    /// <summary>Writes the same text on everything that can show one.</summary>
    public void SetText(string text)
    {
        foreach (var part in (object?[])[Text, OnObject, OffObject, Button])
        {
            if (part is ITextHolder holder) holder.Text = text;
        }
    }
}
