using System.Globalization;

namespace Honeymoor.Framework;

/// <summary>
/// A large amount as a mantissa and a power of 1000. Exact up to 100 million, beyond that to at least six digits; made
/// for showing amounts in three digits and a unit.
/// </summary>
public readonly struct BigInteger : IComparable<BigInteger>, IEquatable<BigInteger>, ISpanFormattable
{
    private const long Maximum = 100_000_000;
    private const long Base = 1000;

    /// <summary>Operands further apart than this many powers don't show in each other's digits.</summary>
    private const int MaxPowerDeviation = 2;

    private const int MostLetters = 16;

    private static readonly string[] Units = ["", "K", "M", "G", "T"];

    public static readonly BigInteger Zero = new(0);
    public static readonly BigInteger One = new(1);

    public BigInteger(long number, int power = 0)
    {
        while (Math.Abs(number) > Maximum || power < 0)
        {
            number /= Base;
            power++;
        }
        while (power >= 1 && Math.Abs(number) < Maximum / Base)
        {
            // Nothing times 1000 is still nothing, so its power falls to 0 as well.
            number *= Base;
            power--;
        }
        (Number, Power) = (number, power);
    }

    public long Number { get; }

    public int Power { get; }

    public static implicit operator BigInteger(long value) => new(value);

    public static implicit operator BigInteger((long Number, int Power) value) => new(value.Number, value.Power);

    public static BigInteger operator +(BigInteger a, BigInteger b)
    {
        var (large, small) = a.Power >= b.Power ? (a, b) : (b, a);
        var apart = large.Power - small.Power;
        // An addition always counts, however small the one is beside the other.
        if (apart > MaxPowerDeviation) return new BigInteger(large.Number + 1, large.Power);
        var number = small.Number;
        for (; apart > 0; apart--) number /= Base;
        return new BigInteger(large.Number + number, large.Power);
    }

    public static BigInteger operator -(BigInteger value) => new(-value.Number, value.Power);

    public static BigInteger operator -(BigInteger a, BigInteger b) => a + -b;

    public static BigInteger operator ++(BigInteger value) => value + One;

    public static BigInteger operator --(BigInteger value) => value - One;

    public static BigInteger operator *(BigInteger a, BigInteger b)
    {
        var product = new BigInteger(a.Number * b.Number);
        return new BigInteger(product.Number, product.Power + a.Power + b.Power);
    }

    public static BigInteger operator *(BigInteger a, float factor) => new((long)(a.Number * factor), a.Power);

    /// <summary>The quotient, cut to a whole number.</summary>
    public static BigInteger operator /(BigInteger a, BigInteger b) => new(a.Number * Base * Base / b.Number, a.Power - b.Power - 2);

    public static bool operator ==(BigInteger a, BigInteger b) => a.Equals(b);

    public static bool operator !=(BigInteger a, BigInteger b) => !a.Equals(b);

    public static bool operator <(BigInteger a, BigInteger b) => a.CompareTo(b) < 0;

    public static bool operator >(BigInteger a, BigInteger b) => a.CompareTo(b) > 0;

    public static bool operator <=(BigInteger a, BigInteger b) => a.CompareTo(b) <= 0;

    public static bool operator >=(BigInteger a, BigInteger b) => a.CompareTo(b) >= 0;

    public static BigInteger Max(BigInteger a, BigInteger b) => a > b ? a : b;

    public static BigInteger Min(BigInteger a, BigInteger b) => a < b ? a : b;

    public static BigInteger Abs(BigInteger value) => value.Number < 0 ? -value : value;

    public int CompareTo(BigInteger other)
    {
        var sign = Math.Sign(Number);
        if (sign != Math.Sign(other.Number)) return sign.CompareTo(Math.Sign(other.Number));
        // Of two debts the one with the larger power is the smaller value.
        return Power != other.Power ? Power.CompareTo(other.Power) * sign : Number.CompareTo(other.Number);
    }

    public bool Equals(BigInteger other) => Number == other.Number && Power == other.Power;

    public override bool Equals(object? obj) => obj is BigInteger other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(Number, Power);

    /// <summary>Up to 999 in full; above that three digits, cut and not rounded, and a unit: 12.3M.</summary>
    public override string ToString()
    {
        Span<char> letters = stackalloc char[MostLetters];
        TryFormat(letters, out var count, default, null);
        return letters[..count].ToString();
    }

    public string ToString(string? format, IFormatProvider? formatProvider) => ToString();

    public bool TryFormat(Span<char> destination, out int charsWritten, ReadOnlySpan<char> format, IFormatProvider? provider)
    {
        Span<char> digits = stackalloc char[MostLetters];
        Math.Abs(Number).TryFormat(digits, out var count, default, CultureInfo.InvariantCulture);
        var sign = Number < 0 ? "-" : "";
        if (count <= 3) return destination.TryWrite($"{sign}{digits[..count]}", out charsWritten);
        var thousands = (count - 1) / 3;
        var whole = count - thousands * 3;
        return destination.TryWrite($"{sign}{digits[..whole]}{(whole == 3 ? "" : ".")}{digits[whole..3]}{UnitOf(Power + thousands)}", out charsWritten);
    }

    /// <summary>K, M, G, T, then pairs of letters that begin with AB.</summary>
    private static string UnitOf(int power)
    {
        if (power < Units.Length) return Units[power];
        var pair = power - (Units.Length - 1);
        return $"{(char)('A' + pair / 26)}{(char)('A' + pair % 26)}";
    }
}
