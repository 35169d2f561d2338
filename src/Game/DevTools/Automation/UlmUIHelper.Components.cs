/*
 * Finds live objects by the types of their components and reads members by reflection, so a
 * program outside can ask about things that have no query of their own. Types travel as text:
 * NameOf writes the full name and the assembly, and FindType turns that back into a loaded type.
 * The searches by position, marker, name and value all end in FindCustom, which walks Live(),
 * matches the components, reads the wanted member through Read and then checks the area. Marker
 * and name are compared only afterwards, on what FindCustom has found.
 */
using System.Globalization;
using System.Reflection;

namespace Honeymoor.Game.DevTools.Automation;

// Objects by the types of their components, and what is to be read in those.
public sealed partial class UlmUIHelper
{
    /// <summary>
    /// Comes back as plain text where JSON is otherwise returned, so a caller has to tell the two
    /// apart.
    /// </summary>
    private const string NotFound = "component not found";
    /// <summary>
    /// DeclaredOnly confines each look to one type, and Lineage supplies the base types. Without it
    /// an inherited public member would be listed again for each level below the one that declares
    /// it.
    /// </summary>
    private const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// A type counts once however many objects carry it, and components on inactive objects are
    /// missing because Live() leaves those out.
    /// </summary>
    public IReadOnlyList<string> GetAllComponentTypes() =>
        [.. Live().SelectMany(UlmUIObject.ComponentsOf).Select(static component => NameOf(component.GetType())).Distinct().Order(StringComparer.InvariantCulture)];

    /// <summary>Names all members of a type, private ones too.</summary>
    public string GetComponentInfo(string typeName)
    {
        if (FindType(typeName) is not { } type) return NotFound;
        // Properties that can only be set are left out. An overridden one shows up once for each
        // type in the line that declares it.
        var properties = Lineage(type).SelectMany(static type => type.GetProperties(All)).Where(static property => property.CanRead)
            .Select(static property => new { property.Name, Type = property.PropertyType.Name });
        // Private fields count, so the hidden fields behind auto-properties are listed beside the
        // properties themselves.
        var fields = Lineage(type).SelectMany(static type => type.GetFields(All)).Select(static field => new { field.Name, Type = field.FieldType.Name });
        // Overloads stay separate entries, told apart by their parameters, and property accessors
        // such as get_Name are among them.
        var methods = Lineage(type).SelectMany(static type => type.GetMethods(All)).Select(static method => new
        {
            method.Name,
            Parameters = method.GetParameters().Select(static parameter => new { Name = parameter.Name ?? "", Type = parameter.ParameterType.Name }).ToArray(),
        });
        // Concat works only because both anonymous types have the same member names, types and
        // order; changing one of them means changing the other.
        return JsonHelper.ToJson(new { Properties = properties.Concat(fields).ToArray(), Methods = methods.ToArray() });
    }

    /// <param name="types">Each with the name of a member whose value is wanted, too.</param>
    public List<UlmCustomUIObject> GetCustomObjectListByPosition(IReadOnlyList<string?[]?>? types, double[]? area) =>
        FindCustom(types?.Where(static entry => entry is [not null, ..]).Select(static entry => (entry![0]!, entry.ElementAtOrDefault(1) ?? "", (string?)null)), area);

    /// <summary>
    /// An empty marker must find nothing: objects without a marker carry "", so comparing with it
    /// would return all of those.
    /// </summary>
    public List<UlmCustomUIObject> GetCustomObjectListByMarker(IReadOnlyList<string?[]?>? types, string? marker, double[]? area) =>
        string.IsNullOrEmpty(marker) ? [] : GetCustomObjectListByPosition(types, area).FindAll(found => found.Marker == marker);

    /// <summary>
    /// The whole name has to match, in the same case. The area still applies, since the search by
    /// position runs first.
    /// </summary>
    public List<UlmCustomUIObject> GetCustomObjectListByName(IReadOnlyList<string?[]?>? types, string? name, double[]? area) =>
        string.IsNullOrEmpty(name) ? [] : GetCustomObjectListByPosition(types, area).FindAll(found => found.Name == name);

    /// <param name="types">Each with the name of a member and the value that it must have.</param>
    public List<UlmCustomUIObject> GetCustomObjectListByValue(IReadOnlyList<string?[]?>? types, double[]? area) =>
        FindCustom(types?.Where(static entry => entry is [not null, { Length: > 0 }, not null]).Select(static entry => (entry![0]!, entry[1]!, entry[2])), area);

    /// <summary>The form in which types are named and found again.</summary>
    private static string NameOf(Type type) => $"{type.FullName}, {type.Assembly.GetName().Name}";

    /// <summary>Only what the game has loaded anyway can be asked about.</summary>
    private static Type? FindType(string name) => name.LastIndexOf(", ", StringComparison.Ordinal) is >= 0 and var comma
        ? Array.Find(AppDomain.CurrentDomain.GetAssemblies(), assembly => assembly.GetName().Name == name[(comma + 2)..])?.GetType(name[..comma])
        : null;

    /// <summary>A type and those that it is derived from, whose private members it doesn't name itself.</summary>
    private static IEnumerable<Type> Lineage(Type type)
    {
        // Starts with the type itself and climbs to object. Read relies on this order to take the
        // declaration nearest to the component's own type.
        for (var at = type; at is not null; at = at.BaseType) yield return at;
    }

    /// <summary>
    /// An object is found when at least one wanted type fits; types that don't fit are merely
    /// missing from its Clazz. An empty Member asks for the type alone, and a null Value accepts
    /// whatever the member holds.
    /// </summary>
    private List<UlmCustomUIObject> FindCustom(IEnumerable<(string Type, string Member, string? Value)>? wanted, double[]? area)
    {
        // Keeps the order of the request, which is then the order of the names in each answer.
        var types = new OrderedDictionary<Type, (string Member, string? Value)>();
        foreach (var (name, member, value) in wanted ?? [])
        {
            // A name that leads to no loaded type is passed over, and the search goes on with the
            // others.
            if (FindType(name) is { } type) types.Add(type, (member, value));
        }
        List<UlmCustomUIObject> found = [];
        // The area is required here: null or any length but four gives an empty list.
        if (types.Count == 0 || area is not { Length: 4 }) return found;
        foreach (var target in Live())
        {
            var properties = new Dictionary<string, Dictionary<string, string>>();
            List<string> names = [];
            foreach (var (type, (member, value)) in types)
            {
                if (UlmUIObject.ComponentsOf(target).FirstOrDefault(type.IsInstanceOfType) is not { } component || component.GetType() != type) continue;
                var read = member.Length == 0 ? null : Read(component, member);
                // Values are compared as culture-independent text, so a float of 1.5 fits "1.5"
                // and a true bool fits "True". A member that couldn't be read is null and fits no
                // wanted value.
                if (value is not null && read != value) continue;
                names.Add(NameOf(type));
                // Without a value the type is still named in Clazz but has no entry in Properties.
                if (read is not null) properties[NameOf(type)] = new Dictionary<string, string> { [member] = read };
            }
            if (names.Count == 0) continue;
            // Measured only once a component has fitted. Objects that aren't controls get four
            // zeros from Measure, and their position is worked out from those.
            var rect = Measure(target);
            var position = UIPositionHelper.GetUIScreenPosition(rect);
            if (!UIPositionHelper.Holds(area, position)) continue;
            found.Add(new UlmCustomUIObject(names, target.Name, position, rect, UlmUIObject.MarkerOf(target)) { Properties = properties, InstanceId = UlmUIObject.IdOf(target) });
        }
        return found;
    }

    /// <returns>None when there is no such member, or nothing in it.</returns>
    private string? Read(object component, string member)
    {
        try
        {
            var type = component.GetType();
            // Fields go before properties, even when the property is declared nearer to the
            // component's type. Names are case-sensitive.
            var value = Lineage(type).Select(type => type.GetField(member, All)).FirstOrDefault(static field => field is not null) is { } field
                ? field.GetValue(component)
                : Lineage(type).Select(type => type.GetProperty(member, All)).FirstOrDefault(static property => property is not null)?.GetValue(component);
            // Convert.ToString makes "" of null as well, so the cast tells them apart: an empty
            // string stays "", while null stays null.
            return Convert.ToString(value, CultureInfo.InvariantCulture) is { Length: > 0 } text ? text : value as string;
        }
        catch (Exception error)
        {
            // A getter may throw anything. It is logged and counts as no value, so that one bad
            // member doesn't end the whole search.
            runtime.Log.Info($"{error.Message}\n{error.StackTrace}");
            return null;
        }
    }
}
