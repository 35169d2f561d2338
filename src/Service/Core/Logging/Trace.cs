namespace Korvath.Service;

/// <summary>The trace lines of one operation. They cost nothing but a question while the log switch is off.</summary>
internal readonly record struct Trace(string TypeName, string MethodName)
{
    /// <summary>For lines whose text takes work.</summary>
    public bool IsOn => DebugLog.UseLog;

    public void Log(string tag, object? value = null) => DebugLog.Log(TypeName, MethodName, tag, value);

    public void Warn(string tag, object? value = null) => DebugLog.LogWarning(TypeName, MethodName, tag, value);

    /// <summary>A tested value; one that fails the test is a warning.</summary>
    public bool Test(string tag, bool isGood, object? value)
    {
        if (isGood) Log(tag, value);
        else Warn(tag, value);
        return isGood;
    }

    /// <summary>The end of an operation that couldn't begin; the outcome says why.</summary>
    public IResult Refuse(IResult result)
    {
        Warn("IsPossible", false);
        return Return(result);
    }

    /// <summary>The end of the operation; hands the outcome on.</summary>
    public IResult Return(IResult result)
    {
        Test("Return.Result", result.IsSuccess, result);
        return result;
    }
}
