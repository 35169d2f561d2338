/*
 * Remembers the player's answers in memory only: one array for terms answered together, and one
 * list for terms answered singly. Setting an answer replaces the earlier one, and both Initialize
 * and Reset empty the two stores.
 */
namespace Korvath.Service.Internal;

/// <inheritdoc cref="ITermsOfServiceLocalStorage"/>
public sealed class TermsOfServiceLocalStorage : ITermsOfServiceLocalStorage, IInitialize, IReset
{
    private readonly List<AgreementListItemData> _individual = [];
    private AgreementListItemData[] _multiple = [];

    public bool TryGetAgreements(out AgreementListItemData[] agreements)
    {
        // True even for an empty array, so a caller must look at the length to learn whether there
        // are agreements.
        agreements = _multiple;
        return true;
    }

    public bool TryGetIndividualAgreements(string? termsCode, out AgreementListItemData agreement)
    {
        var place = Find(termsCode);
        agreement = place < 0 ? default : _individual[place];
        return place >= 0;
    }

    public void SetAgreements(AgreementListItemData[] agreements) => _multiple = agreements;

    public void SetIndividualAgreements(AgreementListItemData agreement)
    {
        // Find gives -1 for an unknown code, and replacing in place keeps one entry per Type.
        if (Find(agreement.Type) is >= 0 and var place) _individual[place] = agreement;
        else _individual.Add(agreement);
    }

    public void Clear()
    {
        _multiple = [];
        _individual.Clear();
    }

    public void Initialize() => Clear();

    public void Reset() => Clear();

    private int Find(string? termsCode) => _individual.FindIndex(agreement => agreement.Type == termsCode);
}
