namespace Korvath.Service.Core.Utility;

/// <summary>A step that starts nothing: its owner adds the step's callback to an event, and the event ends the wait.</summary>
public abstract class AbstractCallbackToYieldInstruction : WaitStep, IValueWithName
{
    private volatile bool _done;

    protected AbstractCallbackToYieldInstruction() : this("") { }

    protected AbstractCallbackToYieldInstruction(string? name) => Name = name ?? "";

    public override bool KeepWaiting => !_done;

    public virtual string Name { get; }

    public virtual bool Done => _done;

    protected void SetDone() => _done = true;
}

/// <summary>Ends with its first callback.</summary>
public class CallbackToYieldInstruction : AbstractCallbackToYieldInstruction
{
    public virtual void Callback() => SetDone();
}

/// <summary>Ends with its first callback, or with the first that brings the value it was made for.</summary>
public class CallbackToYieldInstruction<TResult> : AbstractCallbackToYieldInstruction, IResultYieldInstruction<TResult>, IValueWithName<TResult>
{
    private readonly bool _checkOrigin;
    private readonly TResult _origin = default!;

    public CallbackToYieldInstruction() { }

    public CallbackToYieldInstruction(string name) : base(name) { }

    public CallbackToYieldInstruction(TResult origin) : this("", origin) { }

    public CallbackToYieldInstruction(string name, TResult origin) : base(name) => (_checkOrigin, _origin) = (true, origin);

    public virtual TResult Result { get; private set; } = default!;

    public virtual void Callback(TResult result)
    {
        if (_checkOrigin && !_origin!.Equals(result)) return;
        Result = result;
        SetDone();
    }
}

/// <inheritdoc cref="CallbackToYieldInstruction{TResult}"/>
public class CallbackToYieldInstruction<TResult, TResponse> : AbstractCallbackToYieldInstruction, IResultYieldInstruction<TResult, TResponse>
{
    private readonly bool _checkOrigin;
    private readonly TResult _origin = default!;

    public CallbackToYieldInstruction() { }

    public CallbackToYieldInstruction(string name) : base(name) { }

    public CallbackToYieldInstruction(TResult origin) : this("", origin) { }

    public CallbackToYieldInstruction(string name, TResult origin) : base(name) => (_checkOrigin, _origin) = (true, origin);

    public virtual TResponse Response { get; private set; } = default!;

    public virtual TResult Result { get; private set; } = default!;

    public virtual void Callback(TResult result, TResponse response)
    {
        if (_checkOrigin && !_origin!.Equals(result)) return;
        Result = result;
        Response = response;
        SetDone();
    }
}

/// <summary>Ends with its first callback, whatever it brings.</summary>
public class CallbackToYieldInstruction<TResult, TResponse, TExtra> : AbstractCallbackToYieldInstruction, IResultYieldInstruction<TResult, TResponse, TExtra>
{
    public CallbackToYieldInstruction() { }

    public CallbackToYieldInstruction(string name) : base(name) { }

    public virtual TExtra Extra { get; private set; } = default!;

    public virtual TResponse Response { get; private set; } = default!;

    public virtual TResult Result { get; private set; } = default!;

    public virtual void Callback(TResult result, TResponse response, TExtra extra)
    {
        Result = result;
        Response = response;
        Extra = extra;
        SetDone();
    }
}
