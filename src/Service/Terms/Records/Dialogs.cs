namespace Korvath.Service;

/// <summary>One of the terms and whether it is ticked.</summary>
public readonly record struct TermsOfServiceShowDialogItem(TermsListItemData Data, bool Agree);

/// <summary>What a dialog asks for, in the server's order.</summary>
public readonly record struct TermsOfServiceShowDialogRequest(TermsOfServiceShowDialogItem[] Items)
{
    /// <summary>Ticks what the player has agreed to before.</summary>
    public TermsOfServiceShowDialogRequest(TermsListItemData[]? terms, AgreementListItemData[]? agreements)
        : this(Array.ConvertAll(terms ?? [], term =>
            new TermsOfServiceShowDialogItem(term, Array.Find(agreements ?? [], agreement => agreement.Type == term.TermsCode).Agree))) { }
}

/// <param name="IsSuccess">False when the player didn't want to answer.</param>
public readonly record struct TermsOfServiceShowDialogResponse(bool IsSuccess, TermsOfServiceShowDialogItem[]? Items);

/// <summary>How a player has left the terms.</summary>
/// <param name="AppliedServer">The server keeps the answers; else they wait for the player to have an account.</param>
public readonly record struct TermsOfServiceShowCloseResponse(AgreementListItemData[]? Data, bool AppliedServer);

public readonly record struct TermsOfServiceShowIndividualDialogRequest(TermsOfServiceShowDialogItem Item);

/// <inheritdoc cref="TermsOfServiceShowDialogResponse"/>
public readonly record struct TermsOfServiceShowIndividualDialogResponse(bool IsSuccess, TermsOfServiceShowDialogItem Item);

/// <inheritdoc cref="TermsOfServiceShowCloseResponse"/>
public readonly record struct TermsOfServiceShowIndividualCloseResponse(AgreementListItemData Data, bool AppliedServer);

/// <summary>A dialog of the game's own. It calls the first listener once it can be seen, and the second one with the answer.</summary>
public delegate void TermsOfServiceShowDialogMethod(
    TermsOfServiceShowDialogRequest request, ResultDelegate onOpenListener, ResultDelegate<TermsOfServiceShowDialogResponse> onCloseListener);

/// <inheritdoc cref="TermsOfServiceShowDialogMethod"/>
public delegate void TermsOfServiceShowIndividualDialogMethod(
    TermsOfServiceShowIndividualDialogRequest request, ResultDelegate onOpenListener,
    ResultDelegate<TermsOfServiceShowIndividualDialogResponse> onCloseListener);
