namespace Honeymoor.Engine;

/// <summary>Something that a routine can wait for with <see cref="Wait.For(IWaitStep)"/>.</summary>
public interface IWaitStep
{
    bool KeepWaiting { get; }
}
