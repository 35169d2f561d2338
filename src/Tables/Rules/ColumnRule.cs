using System.Reflection;

namespace Shared.StaticData.Rules;

/// <summary>A rule for every column that carries an attribute.</summary>
public abstract class ColumnRule<TAttribute> : IContentRule where TAttribute : Attribute
{
    private readonly Dictionary<PropertyInfo, TAttribute?> _attributes = [];

    public IEnumerable<ContentFault> Check(ContentScope content)
    {
        foreach (var cell in content.Cells())
        {
            if (!_attributes.TryGetValue(cell.Column, out var attribute))
                _attributes.Add(cell.Column, attribute = cell.Column.GetCustomAttribute<TAttribute>());
            if (attribute is not null && Judge(cell, attribute, content) is { } reason) yield return cell.Fault(reason);
        }
    }

    /// <summary>What is wrong with a value; null for nothing.</summary>
    protected abstract string? Judge(Cell cell, TAttribute attribute, ContentScope content);
}
