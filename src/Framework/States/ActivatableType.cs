namespace Honeymoor.Framework;

/// <summary>Names for the states between which a screen switches its objects.</summary>
[Flags]
public enum ActivatableType : byte
{
    None = 0,
    Type1 = 1,
    Type2 = 2,
    Type3 = 4,
    Type4 = 8,
    Type5 = 16,
    Type6 = 32,
    Type7 = 64,
    Type8 = 128,
}

/// <summary>An object that is shown in certain states. One without a type fits all of them.</summary>
public sealed record ActivatableObject(ActivatableType Type, SceneObject Object, ITextHolder? Text = null)
{
    public bool Fits(ActivatableType mask) => (Type & ~mask) == 0;

    public void SetActive(bool active) => Object.SetActive(active);

    public void SetText(string tid) => SetTextString(Texts.Find(tid));

    public void SetTextString(string text) => Text?.Text = text;
}
