namespace Korvath.Service.Core.Utility;

/// <summary>
/// One call of a traced method, from its beginning to the end of the block that holds it. It costs a question while nothing
/// is recorded.
/// </summary>
internal readonly struct TracedCall : IDisposable
{
    private readonly SequenceDiagramMethod? _method;

    private TracedCall(SequenceDiagramMethod method) => _method = method;

    public static TracedCall Begin(string typeName, string methodName)
    {
        if (!SequenceDiagram.IsDrawing) return default;
        // Most are called by what a page or a server tells, of which the call stack knows nothing.
        var method = SequenceDiagram.CreateMethod(typeName, methodName, ignoreCallStack: true);
        SequenceDiagram.BeginMethod(method);
        SequenceDiagram.DrawBeginMethod(method);
        return new TracedCall(method);
    }

    /// <summary>Tests what has to be so for the call to go on. A recording draws what would happen else, and goes on in any case.</summary>
    /// <returns>Whether the call has to end here.</returns>
    public bool Fails(bool isGood, string test, string? answer = null)
    {
        if (!SequenceDiagram.IsFalse(isGood)) return false;
        if (_method is null) return SequenceDiagram.Return();
        SequenceDiagram.SetDrawLevel(_method, LogLevel.Warning);
        using (SequenceDiagram.DrawGroup(_method))
        {
            SequenceDiagram.DrawBeginSingleGroup(_method, test);
            SequenceDiagram.DrawEndMethod(_method, answer, isLast: false, isSuccess: false);
        }
        return SequenceDiagram.Return();
    }

    /// <summary>Holds the steps that follow together until it is disposed.</summary>
    public SequenceDiagramDisposable? Group(string name)
    {
        if (_method is null) return null;
        SequenceDiagram.SetDrawLevel(_method, LogLevel.Log);
        SequenceDiagram.DrawBeginGroup(_method, name);
        return SequenceDiagram.DrawGroup(_method);
    }

    /// <summary>Answers the caller.</summary>
    /// <param name="isLast">Nothing more will come.</param>
    public void Answer(string answer, bool isLast = true, bool isSuccess = true) => SequenceDiagram.DrawEndMethod(_method, answer, isLast: isLast, isSuccess: isSuccess);

    public void Dispose() => SequenceDiagram.EndMethodInternal(_method);
}
