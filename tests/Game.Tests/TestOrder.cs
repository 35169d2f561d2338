using Xunit.Sdk;
using Xunit.v3;

// The managers of the game are found through static slots, so only one game runs at a time.
[assembly: Parallelization(Mode = ParallelMode.None)]
