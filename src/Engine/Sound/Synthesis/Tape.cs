using System.Runtime.InteropServices;

namespace Honeymoor.Engine.Sound.Synthesis;

/// <summary>
/// Samples of one side while a sound is recorded. Those of a piece are many and soon over; as arrays they would lie about for
/// hours, because the game makes too little garbage for anybody to come and collect it.
/// </summary>
internal sealed unsafe class Tape(int length) : IDisposable
{
    private float* _samples = (float*)NativeMemory.AllocZeroed((nuint)length, sizeof(float));

    ~Tape() => Free();

    public Span<float> Samples => new(_samples, length);

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    private void Free()
    {
        NativeMemory.Free(_samples);
        _samples = null;
    }
}
