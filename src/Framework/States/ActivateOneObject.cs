/*
 * Switches a fixed array of objects on and off, either one at a time by index or type, or together
 * for a mask.
 */
namespace Honeymoor.Framework;

/// <summary>Shows one of several objects.</summary>
public sealed class ActivateOneObject(params ActivatableObject[] objects)
{
    public ActivatableObject? Current => CurrentIndex < 0 ? null : objects[CurrentIndex];

    public int CurrentIndex { get; private set; } = -1;

    public int Count => objects.Length;

    /// <summary>Shows the first object that fits the type; none when no object does.</summary>
    public void SetActive(ActivatableType type) => Show(Array.FindIndex(objects, entry => entry.Fits(type)));

    public void SetActive(int index)
    {
        // An index out of range leaves the shown object as it is, whereas a type that nothing fits
        // hides it, since FindIndex then gives -1.
        if (index >= 0 && index < Count) Show(index);
    }

    public void Clear()
    {
        foreach (var entry in objects) entry.SetActive(false);
        CurrentIndex = -1;
    }

    public void SetText(string tid) => SetTextString(Texts.Find(tid));

    public void SetTextString(string text)
    {
        foreach (var entry in objects) entry.SetTextString(text);
    }

    /// <summary>
    /// Switches off only the object that CurrentIndex remembers, so objects that start out visible
    /// need Clear first.
    /// </summary>
    private void Show(int index)
    {
        if (index == CurrentIndex) return;
        Current?.SetActive(false);
        CurrentIndex = index;
        Current?.SetActive(true);
    }
}

/// <summary>Shows all objects that fit a set of types.</summary>
public sealed class ActivateMultipleObject(params ActivatableObject[] objects)
{
    public ActivatableType Current { get; private set; }

    public void SetActive(ActivatableType mask)
    {
        Current = mask;
        // With Type1 | Type3 the mask is 5: an object of Type1 shows, one of Type1 | Type2
        // doesn't, as 3 & ~5 leaves 2.
        foreach (var entry in objects) entry.SetActive(entry.Fits(mask));
    }

    public void Clear()
    {
        Current = ActivatableType.None;
        // Hides objects without a type too, which SetActive with None would show.
        foreach (var entry in objects) entry.SetActive(false);
    }
}
