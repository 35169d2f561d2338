namespace Honeymoor.Engine;

/// <summary>An option of the command line is unknown, or its value can't be used. The program ends with a word about it.</summary>
public sealed class OptionException(string message) : Exception(message);
