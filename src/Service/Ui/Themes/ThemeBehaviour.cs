/*
 * Carries values of the theme to the objects that use them. At the start InvokeOnGetValue asks the
 * subclass for its value through TryGetValue and passes it to the typed overload, which calls
 * OnGetValue. When the lookup fails, OnGetValue isn't called and the object keeps what it has. The
 * subclasses mostly hold keys and choose the lookup in ThemeSetting. OnGetValue has to be
 * connected before the start, or the first value is lost until InvokeOnGetValue is called again.
 */
using Honeymoor.Engine.Ui;

namespace Korvath.Service;

/// <summary>Looks a value of the theme up when its object starts, and hands it to whatever its template has connected.</summary>
public abstract class ThemeBehaviour : Component
{
    /// <summary>Applies the current value.</summary>
    public abstract void InvokeOnGetValue();

    /// <summary>
    /// A virtual call, so a subclass that overrides InvokeOnGetValue also decides what happens at
    /// the start.
    /// </summary>
    protected override void OnStart() => InvokeOnGetValue();
}

/// <inheritdoc cref="ThemeBehaviour"/>
public abstract class ThemeBehaviour<T> : ThemeBehaviour
{
    /// <summary>Takes the value.</summary>
    public virtual Action<T>? OnGetValue { get; set; }

    public override void InvokeOnGetValue()
    {
        if (TryGetValue(out var value)) InvokeOnGetValue(value!);
    }

    /// <summary>
    /// Subclasses override this to change how a found value is handed over; without a connected
    /// action it does nothing.
    /// </summary>
    public virtual void InvokeOnGetValue(T value) => OnGetValue?.Invoke(value);

    /// <summary>The value, or an empty one.</summary>
    public T? GetValue() => TryGetValue(out var value) ? value : default;

    /// <summary>
    /// Returns false when there is no value. GetValue then gives the default, which for a number
    /// can't be told from a real 0.
    /// </summary>
    protected abstract bool TryGetValue(out T? value);
}

public sealed class ThemeColorBehaviour : ThemeBehaviour<SKColor>
{
    public string Key { get; init; } = "";

    protected override bool TryGetValue(out SKColor value)
    {
        if (ThemeSetting.TryGetColor(Key, out value)) return true;
        // Names the object and the key, so that a mistyped key can be found. GetValue comes
        // through here too and logs the same warning.
        Runtime.Log.Warning($"ThemeBehaviour.InvokeOnGetValue : TryGetValue is failed({Object.Name} : {Key})");
        return false;
    }
}

public sealed class ThemeColorBlockBehaviour : ThemeBehaviour<ColorBlock>
{
    public string NormalColorKey { get; init; } = "";

    public string HighlightedColorKey { get; init; } = "";

    public string SelectedColorKey { get; init; } = "";

    public string PressedColorKey { get; init; } = "";

    public string DisabledColorKey { get; init; } = "";

    /// <summary>
    /// Calls OnGetValue twice for each lookup, so whatever is connected has to bear being applied
    /// again.
    /// </summary>
    public override void InvokeOnGetValue(ColorBlock value)
    {
        // The first colours show at once; only later ones fade in.
        base.InvokeOnGetValue(value with { FadeDuration = 0f });
        // Puts the block's own fade duration back, which the first call had set to 0.
        base.InvokeOnGetValue(value);
    }

    /// <summary>
    /// All five keys are strings, so a swapped pair would compile and colour the wrong state.
    /// </summary>
    protected override bool TryGetValue(out ColorBlock value) =>
        ThemeSetting.TryGetColorBlock(NormalColorKey, HighlightedColorKey, SelectedColorKey, PressedColorKey, DisabledColorKey, out value);
}

public sealed class ThemeFloatBehaviour : ThemeBehaviour<float>
{
    public string Key { get; init; } = "";

    protected override bool TryGetValue(out float value) => ThemeSetting.TryGetFloat(Key, out value);
}

public sealed class ThemeIntBehaviour : ThemeBehaviour<int>
{
    public string Key { get; init; } = "";

    protected override bool TryGetValue(out int value) => ThemeSetting.TryGetInt(Key, out value);
}

public sealed class ThemeRectBehaviour : ThemeBehaviour<FloatRect>
{
    public string XKey { get; init; } = "";

    public string YKey { get; init; } = "";

    public string WidthKey { get; init; } = "";

    public string HeightKey { get; init; } = "";

    protected override bool TryGetValue(out FloatRect value) => ThemeSetting.TryGetRect(XKey, YKey, WidthKey, HeightKey, out value);
}

public sealed class ThemeRectOffsetBehaviour : ThemeBehaviour<EdgeOffsets>
{
    public string LeftKey { get; init; } = "";

    public string RightKey { get; init; } = "";

    public string TopKey { get; init; } = "";

    public string BottomKey { get; init; } = "";

    /// <summary>
    /// The order is left, right, top, bottom, as in EdgeOffsets.
    /// </summary>
    protected override bool TryGetValue(out EdgeOffsets? value) => ThemeSetting.TryGetRectOffset(LeftKey, RightKey, TopKey, BottomKey, out value);
}

public sealed class ThemeSpriteBehaviour : ThemeBehaviour<ISprite>
{
    public string Key { get; init; } = "";

    protected override bool TryGetValue(out ISprite? value) => ThemeSetting.TryGetSprite(Key, out value);
}

/// <summary>Applies something for developers alone.</summary>
public sealed class ThemeEditorBehaviour : ThemeBehaviour<ThemeEditorBehaviour>
{
    /// <summary>
    /// The check guards only this overload, which the start uses; GetValue and the typed overload
    /// work for everyone.
    /// </summary>
    public override void InvokeOnGetValue()
    {
        if (ServiceHost.Current.Settings.IsDeveloper) base.InvokeOnGetValue();
    }

    /// <summary>
    /// Reads nothing from the theme: it always succeeds and hands the component itself to
    /// OnGetValue, which can reach its object that way.
    /// </summary>
    protected override bool TryGetValue(out ThemeEditorBehaviour? value)
    {
        value = this;
        return true;
    }
}
