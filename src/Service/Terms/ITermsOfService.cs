namespace Korvath.Service;

/// <summary>
/// What the player agrees to. Each question ends once, with <see cref="UIViewState.CLOSED"/> when it is settled for now or
/// with <see cref="UIViewState.FAILED"/>.
/// </summary>
public interface ITermsOfService
{
    /// <summary>Asks for what the player hasn't answered yet.</summary>
    /// <param name="onOpenListener">Hears that the dialog is open; and of a failure, also after that.</param>
    void Show(ResultDelegate<IResult>? onOpenListener, ResultDelegate<IResult, TermsOfServiceShowCloseResponse>? onCloseListener);

    /// <inheritdoc cref="Show(ResultDelegate{IResult}?, ResultDelegate{IResult, TermsOfServiceShowCloseResponse}?)"/>
    void Show(ResultDelegate<IResult, TermsOfServiceShowCloseResponse, UIViewState>? listener);

    /// <summary>Asks for one of the terms, on its own page.</summary>
    /// <inheritdoc cref="Show(ResultDelegate{IResult}?, ResultDelegate{IResult, TermsOfServiceShowCloseResponse}?)"/>
    void ShowIndividual(
        string? termsCode, ResultDelegate<IResult>? onOpenListener, ResultDelegate<IResult, TermsOfServiceShowIndividualCloseResponse>? onCloseListener);

    /// <summary>Asks for one of the terms, on its own page.</summary>
    void ShowIndividual(string? termsCode, ResultDelegate<IResult, TermsOfServiceShowIndividualCloseResponse, UIViewState>? listener);

    /// <summary>Hands the server what was answered before there was an account.</summary>
    void PostAgreementMultiple(ResultDelegate<IResult>? listener);

    /// <inheritdoc cref="PostAgreementMultiple"/>
    void PostAgreement(string? termsCode, ResultDelegate<IResult>? listener);

    /// <summary>Asks children's parents, where the law wants it.</summary>
    void ShowCoppa(ResultDelegate<IResult, UIViewState>? listener);

    /// <summary>False without a player.</summary>
    bool TryGetCoppaStatus(out CoppaStatus coppaStatus);

    ITermsOfServiceExtension GetExtension();
}

public interface ITermsOfServiceExtension
{
    ITermsOfServiceServer GetServer();
    ITermsOfServiceLocalStorage GetLocalStorage();

    /// <summary>Asks for the birthday.</summary>
    void ShowCoppaAge(bool isCoppaCountry, bool isAgeGateCountry, ResultDelegate<IResult, UIViewState>? listener);

    /// <summary>Shows the page for the player's parents.</summary>
    /// <param name="coppaAge">From which age on nobody needs them.</param>
    /// <param name="isFromAgeView">The listener knows already that a dialog is open.</param>
    void ShowCoppaEmail(int coppaAge, bool isFromAgeView, ResultDelegate<IResult, UIViewState>? listener);

    /// <summary>Says that the player's parents don't want them to play.</summary>
    void ShowCoppaParentCancel(ResultDelegate<IResult, UIViewState>? listener);

    /// <summary>Puts a dialog of the game in place of the service's; none takes it away.</summary>
    void OverrideShowDialogMethod(TermsOfServiceShowDialogMethod? method);

    /// <inheritdoc cref="OverrideShowDialogMethod"/>
    void OverrideShowIndividualDialogMethod(TermsOfServiceShowIndividualDialogMethod? method);
}

/// <summary>What was answered since the game began. It waits here until there is an account to keep it with.</summary>
public interface ITermsOfServiceLocalStorage
{
    bool TryGetAgreements(out AgreementListItemData[] agreements);
    bool TryGetIndividualAgreements(string? termsCode, out AgreementListItemData agreement);
    void SetAgreements(AgreementListItemData[] agreements);
    void SetIndividualAgreements(AgreementListItemData agreement);
    void Clear();
}

/// <summary>Asks the servers that keep terms, agreements and the ages of children. Each call is answered once.</summary>
public interface ITermsOfServiceServer
{
    void GetTerms(TermsOfServiceServerGetTermsRequestBody request, ResultDelegate<IResult, TermsOfServiceServerGetTermsResponse>? listener);
    void GetIndividualTerms(
        TermsOfServiceServerGetIndividualTermsRequestBody request, ResultDelegate<IResult, TermsOfServiceServerGetIndividualTermsResponse>? listener);
    void GetAgreements(TermsOfServiceServerGetAgreementsRequestBody request, ResultDelegate<IResult, TermsOfServiceServerGetAgreementsResponse>? listener);
    void GetIndividualAgreements(
        TermsOfServiceServerGetIndividualAgreementsRequestBody request,
        ResultDelegate<IResult, TermsOfServiceServerGetIndividualAgreementsResponse>? listener);
    void PostAgreements(TermsOfServiceServerPostAgreementsRequestBody request, ResultDelegate<IResult, TermsOfServiceServerPostAgreementsResponse>? listener);
    void PostIndividualAgreements(
        TermsOfServiceServerPostIndividualAgreementsRequestBody request,
        ResultDelegate<IResult, TermsOfServiceServerPostIndividualAgreementsResponse>? listener);

    /// <summary>Of the player.</summary>
    void RequestCoppaStatus(ResultDelegate<IResult, TermsOfServiceServerRequestCoppaStatusResponse>? listener);
    void RequestCoppaStatus(
        TermsOfServiceServerRequestCoppaStatusRequestBody request, ResultDelegate<IResult, TermsOfServiceServerRequestCoppaStatusResponse>? listener);

    /// <inheritdoc cref="RequestCoppaStatus(ResultDelegate{IResult, TermsOfServiceServerRequestCoppaStatusResponse}?)"/>
    void RegisterCoppaStatus(CoppaStatus status, ResultDelegate<IResult, TermsOfServiceServerRegisterCoppaStatusResponse>? listener);
    void RegisterCoppaStatus(
        TermsOfServiceServerRegisterCoppaStatusRequestBody request, ResultDelegate<IResult, TermsOfServiceServerRegisterCoppaStatusResponse>? listener);
}
