/*
 * Carries the player's pets and the requests to level, upgrade, equip, convert and restore them.
 * Full pets travel as PetDataPacket, while most answers give just the ids and the values that
 * matter.
 */
namespace Common;

public sealed partial class PetDataPacket : IMessage
{
    public long TID { get; set; }
    public long Level { get; set; }
    public int Grade { get; set; }
    public long Stack { get; set; }
}

public sealed partial class ReqPets : IMessage;

public sealed partial class AnsPets : IMessage
{
    public List<PetDataPacket> Pets { get; set; } = [];
}

public sealed partial class NtfUpdatePet : IMessage
{
    public List<PetDataPacket> Pets { get; set; } = [];
}

public sealed class ReqPetLevelUp : TIDPacket;

public sealed partial class AnsPetLevelUp : IMessage
{
    public long TID { get; set; }
    public long Level { get; set; }
}

public sealed class ReqPetUpgrade : TIDListPacket;

public sealed partial class AnsPetUpgrade : IMessage
{
    /// <summary>
    /// Grade is a short here but an int in PetDataPacket, so copying from there needs a cast.
    /// </summary>
    public List<(long TID, short Grade)> Results { get; set; } = [];
}

public sealed partial class ReqPetEquip : IMessage
{
    public long TID { get; set; }
    public bool isEquip { get; set; }
}

/// <summary>
/// Adds nothing to TIDPacket, so isEquip isn't repeated and the client has to know what it asked
/// for.
/// </summary>
public sealed class AnsPetEquip : TIDPacket;

public sealed class ReqPetConversion : TIDListPacket;

public sealed partial class AnsPetConversion : IMessage
{
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed class ReqPetRestoration : TIDPacket;

public sealed class AnsPetRestoration : TIDPacket;
