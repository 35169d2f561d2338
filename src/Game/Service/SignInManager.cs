using Korvath.Service;
using Korvath.Service.Core.Utility;

namespace Honeymoor.Game.Service;

/// <summary>
/// Signs the player in with the publisher, step by step: each step asks the service one thing and chooses the next one from the
/// answer. Where the player has to decide, it rests until a screen goes on. Each kind of steps has its own file.
/// </summary>
public sealed partial class SignInManager : PersistentManager<SignInManager>
{
    private Routine? _chain;
    private (EAuthStep Step, IResult? Result)? _next;

    public enum EAuthStep
    {
        SERVICE_INITIALIZE = 0,
        CHANNELMANAGER_AUTOSIGNIN = 1,
        IDPROVIDERLISTBUILDER_SHOW = 2,
        IDPROVIDER_SIGNIN = 3,
        IDPROVIDER_FINALIZE = 4,
        CHANNELMANAGER_FETCH = 5,
        CHANNELMANAGER_LINK = 6,
        TERMSOFSERVICE_SHOW = 7,
        TERMSOFSERVICE_SHOWINDIVIDUAL = 8,
        CHANNELMANAGER_SIGNUP = 9,
        CHANNELMANAGER_SIGNIN = 10,
        AUTH_GETWITHDRAWSTATUS = 11,
        AUTH_REQUESTWITHDRAW_CANCEL = 12,
        AUTH_REQUESTWITHDRAW_REGISTER = 13,
        AUTH_CHECKIDENTITYVERIFICATION = 14,
        AUTH_REQUESTIDENTITYVERIFICATION = 15,
        TERMSOFSERVICE_SHOWCOPPA = 16,
        SUCCESS = 17,
        FAILED = 18,
        EMAILAUTH_MANAGEACCOUNT = 19,
        AUTO_SIGN_IN_EMAIL = 20,
        GET_WITHDRAW_STATUS = 21,
        TERMSOFSERVICE_SHOW_FETCH_FAIL = 22,
    }

    /// <summary>Signs in next, when the player has chosen somebody else than a guest.</summary>
    public IIDProvider? CurrentIDProvider { get; private set; }

    /// <summary>The channel of the present attempt.</summary>
    public int ChannelCode { get; private set; } = IDProviderConstants.GUEST_CHANNEL_CODE;

    /// <summary>The player has closed the choice of channels.</summary>
    public bool AuthCanceled { get; private set; }

    /// <summary>The account is to be deleted, and its owner hasn't said yet whether they want it back.</summary>
    public bool WithdrawPending { get; private set; }

    /// <summary>Somebody plays: another channel is added to their account and doesn't open one of its own.</summary>
    public bool ChannelLinking { get; set; }

    /// <summary>The player has proved to own the e-mail account, and may change it.</summary>
    public bool EmailManageEnabled { get; set; }

    /// <summary>The step that was begun last.</summary>
    public EAuthStep AuthStep { get; private set; } = EAuthStep.FAILED;

    /// <summary>Why the last attempt failed that did.</summary>
    public IResult? FailedResult { get; private set; }

    private static IService Service => ServiceFactory.GetService();

    private static ZED5Manager Bridge => ZED5Manager.Instance;

    private bool IsResting => AuthStep is EAuthStep.IDPROVIDERLISTBUILDER_SHOW or EAuthStep.SUCCESS or EAuthStep.FAILED;

    /// <summary>Begins with a step, in place of whatever was under way.</summary>
    public void RunAuthStep(EAuthStep step, IResult? result = null)
    {
        Stop();
        _chain = StartRoutine(RunAuthStepAsync(step, result));
    }

    /// <summary>A step and all that follow from it, until the player has to decide or nothing is left to do.</summary>
    public IEnumerator<Wait> RunAuthStepAsync(EAuthStep step, IResult? result = null)
    {
        for (_next = (step, result); _next is { } next;)
        {
            _next = null;
            Bridge.LogResult($"SignInManager::RunAuthStepAsync: {next.Step}", next.Result);
            AuthStep = next.Step;
            if (next.Step == EAuthStep.FAILED) Fail(next.Result);
            else if (StepsOf(next.Step) is { } steps) yield return Wait.For(steps);
        }
    }

    /// <summary>Forgets what was under way.</summary>
    public void Stop()
    {
        _chain?.Stop();
        _chain = null;
        WithdrawPending = false;
    }

    /// <summary>A step is under way, and not for the player to take.</summary>
    public bool IsWorking => _chain is { IsDone: false };

    public void AutoSignIn() => RunAuthStep(EAuthStep.CHANNELMANAGER_AUTOSIGNIN);

    /// <summary>The player has chosen a channel. Nothing happens while another one is being tried.</summary>
    public void SignIn(int channelCode)
    {
        if (!IsResting) return;
        ChannelCode = channelCode;
        RunAuthStep(EAuthStep.IDPROVIDER_SIGNIN);
    }

    /// <summary>The player has chosen a channel that has a provider.</summary>
    public void SetCurrentIDProvider<T>() where T : class, IIDProvider
    {
        if (!IsResting)
        {
            Bridge.LogResult($"SignInManager::SetCurrentIDProvider: {AuthStep}");
            return;
        }
        CurrentIDProvider = Service.GetIDProvider<T>();
        if (CurrentIDProvider is { } provider) SignIn(provider.ChannelCode);
    }

    public void SetAuthCanceled(bool canceled)
    {
        AuthCanceled = canceled;
        GameEvents.AuthCanceled.Raise(canceled);
    }

    /// <summary>Whether a channel would be added to the player who is signed in.</summary>
    public bool IsChannelLinking() => ChannelLinking && Service.GetPlayer().Exists();

    private static ResultDelegateToYieldInstruction<IResult> Ask(Action<ResultDelegate<IResult>> operation) => new(operation);

    /// <summary>What follows on the present step.</summary>
    private void GoOn(EAuthStep step, IResult? result = null) => _next = (step, result);

    private IEnumerator<Wait>? StepsOf(EAuthStep step) => step switch
    {
        EAuthStep.SERVICE_INITIALIZE => ServiceInitialize(),
        EAuthStep.CHANNELMANAGER_AUTOSIGNIN => ChannelManagerAutoSignIn(),
        EAuthStep.IDPROVIDERLISTBUILDER_SHOW => ShowChannelList(),
        EAuthStep.IDPROVIDER_SIGNIN => IDProviderSignIn(),
        EAuthStep.IDPROVIDER_FINALIZE => IDProviderFinalize(),
        EAuthStep.CHANNELMANAGER_FETCH => ChannelManagerFetch(),
        EAuthStep.CHANNELMANAGER_LINK => ChannelManagerLink(),
        EAuthStep.TERMSOFSERVICE_SHOW => TermsOfServiceShow(EAuthStep.AUTH_CHECKIDENTITYVERIFICATION),
        EAuthStep.TERMSOFSERVICE_SHOW_FETCH_FAIL => TermsOfServiceShow(EAuthStep.TERMSOFSERVICE_SHOWINDIVIDUAL),
        EAuthStep.TERMSOFSERVICE_SHOWINDIVIDUAL => TermsOfServiceShowIndividual(),
        EAuthStep.CHANNELMANAGER_SIGNUP => ChannelManagerSignUp(),
        EAuthStep.CHANNELMANAGER_SIGNIN => ChannelManagerSignIn(),
        // The same with questions of the service's own.
        EAuthStep.AUTH_GETWITHDRAWSTATUS => GetWithdrawStatus(AskWhetherToKeep),
        EAuthStep.AUTH_REQUESTWITHDRAW_CANCEL => AuthRequestWithdrawCancel(),
        EAuthStep.AUTH_REQUESTWITHDRAW_REGISTER => AuthRequestWithdrawRegister(),
        EAuthStep.AUTH_CHECKIDENTITYVERIFICATION => AuthCheckIdentityVerification(),
        EAuthStep.AUTH_REQUESTIDENTITYVERIFICATION => AuthRequestIdentityVerification(),
        EAuthStep.TERMSOFSERVICE_SHOWCOPPA => TermsOfServiceShowCoppa(),
        EAuthStep.EMAILAUTH_MANAGEACCOUNT => EmailAuthManageAccount(),
        EAuthStep.AUTO_SIGN_IN_EMAIL => AutoSignInEmail(),
        EAuthStep.GET_WITHDRAW_STATUS => GetWithdrawStatus(),
        _ => null,
    };

    private static IEnumerator<Wait> ShowChannelList()
    {
        GameEvents.AccountChannelPopup.Raise(true);
        yield break;
    }
}
