using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;

namespace Korvath.Service.Core.Utility;

/// <summary>A version of two to four numbers with an optional label, such as 1.2.0-beta. A version with a label comes before the one without.</summary>
public sealed partial class SemanticVersion : IComparable, IComparable<SemanticVersion>, IEquatable<SemanticVersion>
{
    private const RegexOptions Options = RegexOptions.IgnoreCase | RegexOptions.CultureInvariant;

    private readonly string _originalString;
    private string? _normalizedVersionString;

    /// <exception cref="ArgumentException">The text is no version.</exception>
    public SemanticVersion(string version) : this(Parse(version)) => _originalString = version;

    public SemanticVersion(SemanticVersion other) : this(other.Version, other.SpecialVersion, other._originalString) { }

    public SemanticVersion(int major, int minor, int build, int revision) : this(new Version(major, minor, build, revision)) { }

    public SemanticVersion(Version version) : this(version, "") { }

    public SemanticVersion(int major, int minor, int build, string specialVersion) : this(new Version(major, minor, build), specialVersion) { }

    public SemanticVersion(Version version, string? specialVersion) : this(version, specialVersion, null) { }

    public SemanticVersion(Version version, string? specialVersion, string? originalString)
    {
        ArgumentNullException.ThrowIfNull(version);
        Version = new Version(version.Major, version.Minor, Math.Max(0, version.Build), Math.Max(0, version.Revision));
        SpecialVersion = specialVersion ?? "";
        _originalString = !string.IsNullOrEmpty(originalString) ? originalString : SpecialVersion == "" ? $"{version}" : $"{version}-{SpecialVersion}";
    }

    public Version Version { get; }

    /// <summary>The label, empty without one.</summary>
    public string SpecialVersion { get; }

    /// <exception cref="ArgumentException">The text is no version.</exception>
    public static SemanticVersion Parse(string? version) =>
        TryParse(version, out var parsed) ? parsed : throw new ArgumentException($"\"{version}\" is no version.", nameof(version));

    /// <summary>Takes two to four numbers, with blanks around their points.</summary>
    public static bool TryParse(string? version, [NotNullWhen(true)] out SemanticVersion? value) => TryParse(version, Loose, out value);

    /// <summary>Takes exactly three numbers, without blanks.</summary>
    public static bool TryParseStrict(string? version, [NotNullWhen(true)] out SemanticVersion? value) => TryParse(version, Strict, out value);

    public static SemanticVersion? ParseOptionalVersion(string? version) => TryParse(version, out var parsed) ? parsed : null;

    public int CompareTo(object? obj) => obj switch
    {
        null => 1,
        SemanticVersion other => CompareTo(other),
        _ => throw new ArgumentException("Only versions can be compared.", nameof(obj)),
    };

    public int CompareTo(SemanticVersion? other)
    {
        if (other is null) return 1;
        var order = Version.CompareTo(other.Version);
        if (order != 0) return order;
        if (SpecialVersion == "" || other.SpecialVersion == "") return (SpecialVersion == "").CompareTo(other.SpecialVersion == "");
        return StringComparer.OrdinalIgnoreCase.Compare(SpecialVersion, other.SpecialVersion);
    }

    public bool Equals(SemanticVersion? other) =>
        other is not null && Version == other.Version && SpecialVersion.Equals(other.SpecialVersion, StringComparison.OrdinalIgnoreCase);

    public override bool Equals(object? obj) => Equals(obj as SemanticVersion);

    public override int GetHashCode() => unchecked(Version.GetHashCode() * 4567 + StringComparer.OrdinalIgnoreCase.GetHashCode(SpecialVersion));

    public override string ToString() => _originalString;

    /// <summary>Three numbers, the fourth only above 0, and the label.</summary>
    public string ToNormalizedString() => _normalizedVersionString ??=
        Version.ToString(Version.Revision > 0 ? 4 : 3) + (SpecialVersion == "" ? "" : $"-{SpecialVersion}");

    /// <summary>The four numbers as they were written.</summary>
    public string[] GetOriginalVersionComponents()
    {
        var written = _originalString.Split('-')[0].Split('.');
        return [.. written, .. Enumerable.Repeat("0", Math.Max(0, 4 - written.Length))];
    }

    public static bool operator ==(SemanticVersion? left, SemanticVersion? right) => left is null ? right is null : left.Equals(right);

    public static bool operator !=(SemanticVersion? left, SemanticVersion? right) => !(left == right);

    public static bool operator <(SemanticVersion left, SemanticVersion? right)
    {
        ArgumentNullException.ThrowIfNull(left);
        return left.CompareTo(right) < 0;
    }

    public static bool operator >(SemanticVersion left, SemanticVersion right)
    {
        ArgumentNullException.ThrowIfNull(left);
        ArgumentNullException.ThrowIfNull(right);
        return left.CompareTo(right) > 0;
    }

    public static bool operator <=(SemanticVersion left, SemanticVersion right) => left == right || left < right;

    public static bool operator >=(SemanticVersion left, SemanticVersion right) => left == right || left > right;

    private static bool TryParse(string? text, Regex grammar, [NotNullWhen(true)] out SemanticVersion? value)
    {
        value = null;
        if (string.IsNullOrEmpty(text)) return false;
        var match = grammar.Match(text.Trim());
        if (!match.Success || !Version.TryParse(Blanks.Replace(match.Groups["version"].Value, ""), out var version)) return false;
        value = new SemanticVersion(version, match.Groups["label"].Value, text.Replace(" ", "", StringComparison.Ordinal));
        return true;
    }

    [GeneratedRegex(@"^(?<version>[0-9]+(\s*\.\s*[0-9]+){0,3})(-(?<label>[a-z][0-9a-z-]*))?\z", Options)]
    private static partial Regex Loose { get; }

    [GeneratedRegex(@"^(?<version>[0-9]+(\.[0-9]+){2})(-(?<label>[a-z][0-9a-z-]*))?\z", Options)]
    private static partial Regex Strict { get; }

    [GeneratedRegex(@"\s")]
    private static partial Regex Blanks { get; }
}
