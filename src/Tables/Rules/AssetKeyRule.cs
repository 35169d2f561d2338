namespace Shared.StaticData.Rules;

/// <summary>An asset key leads to an asset and never out of the folder of assets.</summary>
public sealed class AssetKeyRule : ColumnRule<AssetKeyAttribute>
{
    protected override string? Judge(Cell cell, AssetKeyAttribute attribute, ContentScope content)
    {
        if (cell.Value is not string { Length: > 0 } key) return null;
        if (key.StartsWith('/') || key.Contains('\\') || key.Contains(':') || key.Split('/').Contains(".."))
            return $"\"{key}\" leaves the folder of assets";
        return content.HasAsset(key) ? null : $"there is no asset \"{key}\"";
    }
}
