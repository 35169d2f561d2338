namespace Korvath.Service;

public interface IIsSuccess
{
    bool IsSuccess { get; }
}

public interface ITotalCode
{
    /// <summary>0 for a success, else the kind of failure, the module and the place in it.</summary>
    int TotalCode { get; }

    /// <summary>The kind of failure: one of <see cref="Service.ErrorType"/>.</summary>
    int ErrorType { get; }
}

/// <summary>What a server, or an operation within, said itself.</summary>
public interface IDetailResult
{
    int DetailCode { get; }

    string? DetailRawData { get; }
}

public interface IToJsonString
{
    string ToJsonString(bool prettyPrint);
}

/// <summary>The outcome of an operation of the SDK.</summary>
public interface IResult : ITotalCode, IIsSuccess, IDetailResult, IToJsonString
{
    string? Message { get; }

    bool ContainsDetail { get; }
}
