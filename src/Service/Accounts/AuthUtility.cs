namespace Korvath.Service;

public enum AuthGetWithdrawStatusResultErrorType
{
    Success = 0,
    PendingWithdraw = 1,
    DoneWithdraw = 2,
    Error = 3,
}

public enum AuthGetIdentityVerificationResultErrorType
{
    Success = 0,
    NotVerified = 1,
    Error = 2,
}

/// <summary>What an answer of the account module means for a game.</summary>
public static class AuthUtility
{
    public static AuthGetWithdrawStatusResultErrorType GetGetWithdrawStatusResultErrorType(IResult result, GetWithdrawStatusResponseData response) =>
        !result.IsSuccess ? AuthGetWithdrawStatusResultErrorType.Error : response.PlayerStatus switch
        {
            WithdrawStatus.Done => AuthGetWithdrawStatusResultErrorType.DoneWithdraw,
            WithdrawStatus.Pending => AuthGetWithdrawStatusResultErrorType.PendingWithdraw,
            _ => AuthGetWithdrawStatusResultErrorType.Success,
        };

    public static AuthGetIdentityVerificationResultErrorType GetGetIdentityVerificationResultErrorType(IResult result) =>
        result.IsSuccess ? AuthGetIdentityVerificationResultErrorType.Success : AuthGetIdentityVerificationResultErrorType.Error;
}
