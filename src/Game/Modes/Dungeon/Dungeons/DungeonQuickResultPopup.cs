using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>What the quickly beaten owner of a dungeon has left.</summary>
public sealed class DungeonQuickResultPopup : CommonRewardPopup;
