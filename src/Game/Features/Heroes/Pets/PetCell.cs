namespace Honeymoor.Game.Features.Heroes.Pets;

/// <summary>The card of a pet over the copies that the player has of it.</summary>
public sealed class PetCell : Control
{
    private readonly HeroCard _card = new();
    private readonly Gauge _countGauge = new("exp") { Height = 30f };

    public PetCell(Action<PetCellData> clicked) : base("Pet")
    {
        _card.Clicked += () =>
        {
            if (Data is not null) clicked(Data);
        };
        Add(new Column { Gap = 6f, Children = [_card, _countGauge] });
    }

    public PetCellData? Data { get; private set; }

    /// <param name="data">None hides the cell.</param>
    public void SetData(PetCellData? data)
    {
        Data = data;
        SetActive(data is not null);
        Refresh();
    }

    public void Refresh()
    {
        if (Data?.Data is not { } pet) return;
        _card.Show(pet);
        _card.IsInTeam = pet.IsEquipped;
        _card.HasDot = pet.IsGradeUpEnabled();
        _countGauge.SetActive(Data.IsOwned);
        ShowCount(pet, pet.GradeTable?.PetCostGrade ?? 0);
    }

    /// <summary>At the top grade there is nothing left to collect for.</summary>
    private void ShowCount(PetData pet, long cost)
    {
        _countGauge.Text = cost == 0 ? $"{pet.Count}" : $"{pet.Count}/{cost}";
        _countGauge.Value = cost == 0 ? 1f : (float)pet.Count / cost;
    }
}
