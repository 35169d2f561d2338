namespace Honeymoor.Game.Framework;

/// <summary>The hub of the interface: what all screens share.</summary>
public sealed partial class UIManager : PersistentManager<UIManager>;
