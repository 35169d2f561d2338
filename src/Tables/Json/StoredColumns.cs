using System.Reflection;
using System.Text.Json.Serialization;

namespace Shared.StaticData;

/// <summary>The members of a row or record that its text holds: those that anybody may set.</summary>
internal static class StoredColumns
{
    public static IEnumerable<PropertyInfo> Of(Type record) => record.GetProperties().Where(property =>
        property.GetSetMethod() is not null && !property.IsDefined(typeof(JsonIgnoreAttribute)));
}
