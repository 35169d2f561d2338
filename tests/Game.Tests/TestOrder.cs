using System.Runtime.CompilerServices;
using Xunit.Sdk;
using Xunit.v3;

// Each test plays on a thread of its own, and a game belongs to its thread.
[assembly: Parallelization(Mode = ParallelMode.All)]

namespace Honeymoor.Game.Tests;

internal static class TestOrder
{
    /// <summary>Tests wait for work in the background while they turn the clock; it must not wait for them.</summary>
    [ModuleInitializer]
    internal static void AddThreads() => ThreadPool.SetMinThreads(64, 64);
}
