using Shared.StaticData;

namespace Honeymoor.Framework;

/// <summary>What all pools of world objects can do, whatever they hold.</summary>
public interface IResourcePool
{
    /// <summary>Characters may stay in the world when everything else is taken back.</summary>
    bool HoldsCharacters => false;

    void SetViewPause(bool pause);

    void ReturnViewResources();

    void ClearData();
}

/// <summary>An object of the world that is used again and again.</summary>
public interface IPooledView
{
    /// <summary>Forgets everything of its last use.</summary>
    void ResetData();

    /// <summary>Takes the design row that it shows.</summary>
    void SetTable(StaticInfoBase table);

    void SetPause(bool pause);
}
