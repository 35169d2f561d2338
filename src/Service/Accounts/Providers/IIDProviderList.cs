namespace Korvath.Service;

/// <summary>The service's own list of ways to sign in, for developers. Each list is used once.</summary>
public interface IIDProviderList
{
    int GetItemCount();

    int GetSelectedIndex();

    void SetSelectedIndex(int index);

    /// <summary>Takes the marked provider and closes.</summary>
    void Select();

    void Close();
}

public interface IIDProviderListBuilder
{
    IIDProviderListBuilder SetTitle(string? title);

    IIDProviderListBuilder SetMessage(string? message);

    /// <param name="onClick">Hears which provider was chosen; none when the player cancelled.</param>
    IIDProviderListBuilder SetItems(IIDProvider[] items, ResultDelegate<IIDProviderList, IIDProvider?>? onClick);

    /// <summary>Whether there is a button to cancel.</summary>
    IIDProviderListBuilder SetActiveButtons(bool activeButtons);

    /// <returns>The list; none when it can't be made.</returns>
    IIDProviderList? Show();
}
