/*
 * Translates results of the terms and COPPA questions into small enums a game can switch on, and
 * shows the toast that confirms an answer. Success is tested first, then the one code that means
 * cancelling, and whatever is left counts as Error.
 */
namespace Korvath.Service
{
    public enum TermsOfServiceShowResultErrorType
    {
        Success = 0,
        Canceled = 1,
        Error = 2,
    }

    public enum TermsOfServiceShowCoppaResultErrorType
    {
        Success = 0,
        ParentCanceled = 1,
        Error = 2,
    }

    /// <summary>What an end of the terms means for a game.</summary>
    public static class TermsOfServiceUtility
    {
        internal const int UserCanceled = 30017114;
        internal const int ParentCanceled = 30047608;

        /// <summary>A closed question is settled for now, whatever its result says.</summary>
        public static TermsOfServiceShowResultErrorType GetShowResultErrorType(IResult result, UIViewState uiViewState) =>
            uiViewState == UIViewState.CLOSED || result.IsSuccess ? TermsOfServiceShowResultErrorType.Success
            : result.TotalCode == UserCanceled ? TermsOfServiceShowResultErrorType.Canceled
            : TermsOfServiceShowResultErrorType.Error;

        /// <summary>
        /// Takes no view state, so only the result counts: a failed one with code 30047608 gives
        /// ParentCanceled, any other failure Error, even if the dialog was closed.
        /// </summary>
        public static TermsOfServiceShowCoppaResultErrorType GetShowCoppaResultErrorType(IResult result) =>
            result.IsSuccess ? TermsOfServiceShowCoppaResultErrorType.Success
            : result.TotalCode == ParentCanceled ? TermsOfServiceShowCoppaResultErrorType.ParentCanceled
            : TermsOfServiceShowCoppaResultErrorType.Error;
    }
}

namespace Korvath.Service.Internal
{
    internal static class TermsOfServiceInternalUtility
    {
        /// <summary>Confirms an answer, where the term wants that.</summary>
        public static bool ShowToast(IService service, TermsListItemData data, bool agree)
        {
            // GetNotice picks the text by the answer, so agreeing may show a toast while refusing
            // shows none. A null or empty text returns false.
            if (!data.UseNotice || data.GetNotice(agree) is not { Length: > 0 } message) return false;
            service.GetCommonUi().CreateToastBuilder()
                .SetUseRtl(service.GetLocalization().GetLocalizationLanguage().Rtl).SetMessage(message).SetDuration(ToastDuration.Long).Show();
            return true;
        }
    }
}
