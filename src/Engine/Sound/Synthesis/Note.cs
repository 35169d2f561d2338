namespace Honeymoor.Engine.Sound.Synthesis;

/// <param name="At">Seconds from the start.</param>
/// <param name="To">Where the pitch glides to.</param>
/// <param name="Length">In seconds.</param>
/// <param name="Pan">From -1, left, to 1, right.</param>
internal readonly record struct Note(float At, string Instrument, float Pitch, float To, float Length, float Level, float Pan = 0f);
