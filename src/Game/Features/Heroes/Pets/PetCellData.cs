namespace Honeymoor.Game.Features.Heroes.Pets;

/// <summary>A pet of the game in the lists: the player's own as soon as there is one.</summary>
public sealed class PetCellData(long tID) : ICellData
{
    private readonly PetData _unowned = new(tID);

    public PetData Data => DataManager.Instance.PetDictionary.GetValueOrDefault(_unowned.TID, _unowned);

    public bool IsOwned => DataManager.Instance.PetDictionary.ContainsKey(_unowned.TID);
}
