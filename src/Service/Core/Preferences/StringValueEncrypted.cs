namespace Korvath.Service;

/// <summary>A text setting that opens an account: it lies encrypted in the machine's protected store, at any length.</summary>
public sealed class StringValueEncrypted(string preferenceKey, bool useDefaultStringEmpty)
    : StringValue(preferenceKey, useDefaultStringEmpty, ServiceHost.Current.Secrets.Values)
{
    public override string? Get() => base.Get() is { Length: > 0 } value ? value : GetDefaultValue();

    public override bool Set(string? value) => string.IsNullOrEmpty(value) ? SetDefault() : base.Set(value);
}
