namespace Honeymoor.Framework;

/// <summary>Shows something that depends on the language.</summary>
public interface ILocaleListener
{
    void ReloadText();
}
