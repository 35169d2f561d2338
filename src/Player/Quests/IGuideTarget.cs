namespace Honeymoor.Game.Player;

/// <summary>A mark on an element of the interface that a guide quest points to.</summary>
public interface IGuideTarget
{
    /// <summary>Says what the element shows, such as a hero or an item.</summary>
    void SetValueTID(long tID);

    /// <summary>Whether the present quest waits for just this element.</summary>
    bool IsValueTID(eDefineConditionType conditionType);

    /// <summary>The player has used the element.</summary>
    void UpdateQuest();
}
