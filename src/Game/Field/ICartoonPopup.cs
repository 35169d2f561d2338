namespace Honeymoor.Game.Field;

/// <summary>Shows the story in pictures that some maps begin with.</summary>
public interface ICartoonPopup
{
    /// <summary>Playing, or waiting for the player to close it.</summary>
    bool IsShown { get; }

    void Play(TableCartoonEvent cartoon);
}
