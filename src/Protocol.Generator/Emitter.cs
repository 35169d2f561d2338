/*
 * Builds the C# text that loads and saves a record's members. Save and Load cut the members into
 * runs: neighbours of fixed width become one Reserve or Take of their summed size with accesses at
 * offsets, and any other value gets statements of its own. SaveInPlace and LoadInPlace write only
 * the accesses, for code that already holds the room. The loading half must mirror the saving half
 * in order, sizes and form of count, or the generated code reads other bytes than it wrote.
 */
using System.Text;

namespace Honeymoor.Protocol.Generator;

/// <summary>
/// Writes the statements that load and save members. Neighbours of fixed width share one check of the room.
/// </summary>
internal sealed class Emitter
{
    private readonly StringBuilder _text = new();
    private int _depth;
    /// <summary>
    /// Counts up for the emitter's whole life and is shared by all stems, so locals in nested
    /// blocks can't clash: at1, then item2.
    /// </summary>
    private int _names;

    public override string ToString() => _text.ToString();

    public void Line(string line = "")
    {
        // Only a line that is exactly one brace moves the depth. The closing one steps back before
        // it is written and the opening one steps in after, so both stand level with their
        // heading; "];" changes nothing.
        if (line == "}") _depth--;
        if (line.Length > 0) _text.Append(' ', _depth * 4).Append(line);
        _text.Append('\n');
        if (line == "{") _depth++;
    }

    public void Save(List<Member> members) => SaveAll(members.Select(m => (m.Type, m.Name)));

    /// <summary>
    /// Needs members of fixed width only, as Parser.Measure establishes. The name "at" is the
    /// parameter of the generated SaveAt.
    /// </summary>
    public void SaveInPlace(List<Member> members) =>
        PutAll(members.Select(m => (m.Type, m.Name)).ToList(), "at");

    public void Load(List<Member> members)
    {
        // An int, a string and two shorts make three runs: Take(4), ReadText and Take(4).
        foreach (var run in Runs(members, m => m.Type))
        {
            if (run[0].Type.IsFixed) LoadInPlace(run, Take(run.Sum(m => m.Type.Minimum)));
            else LoadMember(run[0]);
        }
    }

    public void LoadInPlace(List<Member> members, string at = "at")
    {
        var offset = 0;
        foreach (var member in members)
        {
            // A record is loaded into the object that the property already holds, so it needs no
            // setter; a scalar is assigned.
            Line(member.Type is RecordType
                ? $"{member.Name}.LoadAt(ref {Step(at, offset)});"
                : $"{member.Name} = {Get((ScalarType)member.Type, at, offset)};");
            offset += member.Type.Minimum;
        }
    }

    private static string Step(string at, int offset) =>
        offset == 0 ? at : $"global::System.Runtime.CompilerServices.Unsafe.Add(ref {at}, {offset})";

    /// <summary>
    /// The last arm builds the method's name from the enum member, so Conversion.Bool calls
    /// Wire.GetBool; renaming a member changes the generated call.
    /// </summary>
    private static string Get(ScalarType type, string at, int offset) => type.Conversion switch
    {
        Conversion.Cast => $"({type.Type})Wire.Get<{type.Wire}>(ref {at}, {offset})",
        Conversion.None => $"Wire.Get<{type.Wire}>(ref {at}, {offset})",
        _ => $"Wire.Get{type.Conversion}(ref {at}, {offset})",
    };

    // Each run is either a row of neighbours of fixed width or a single value without.
    private static IEnumerable<List<T>> Runs<T>(IEnumerable<T> values, Func<T, WireType> type)
    {
        var run = new List<T>();
        foreach (var value in values)
        {
            // Looking at the first value is enough, since a value without fixed width is never
            // joined by another.
            if (run.Count > 0 && !(type(value).IsFixed && type(run[0]).IsFixed))
            {
                yield return run;
                run = [];
            }
            run.Add(value);
        }
        if (run.Count > 0) yield return run;
    }

    /// <summary>
    /// Names follow the nesting: a pair whose second element is a pair gives Item1, Item2.Item1 and
    /// Item2.Item2. LoadValue passes an empty name because it uses only the types.
    /// </summary>
    private static IEnumerable<(WireType Type, string Value)> Flatten(WireType type, string value) =>
        type is TupleType tuple
            ? tuple.Elements.SelectMany((e, i) => Flatten(e, $"{value}.Item{i + 1}"))
            : [(type, value)];

    private string Name(string stem) => stem + ++_names;

    private string Take(int size)
    {
        var at = Name("at");
        Line($"ref byte {at} = ref reader.Take({size});");
        return at;
    }

    private void SaveAll(IEnumerable<(WireType Type, string Value)> values)
    {
        // Flattening comes before the cut into runs, so that a tuple's fixed elements can share a
        // Reserve with their neighbours.
        foreach (var run in Runs(values.SelectMany(v => Flatten(v.Type, v.Value)), v => v.Type))
        {
            if (run[0].Type.IsFixed)
            {
                var at = Name("at");
                Line($"ref byte {at} = ref writer.Reserve({run.Sum(v => v.Type.Minimum)});");
                PutAll(run, at);
            }
            else
            {
                SaveOne(run[0].Type, run[0].Value);
            }
        }
    }

    /// <summary>
    /// Tuples must be flattened before they get here. A cast is written out because the wire type
    /// sets how many bytes are put; the others let the value's own type choose.
    /// </summary>
    private void PutAll(List<(WireType Type, string Value)> values, string at)
    {
        var offset = 0;
        foreach (var (type, value) in values)
        {
            if (type is RecordType) Line($"{value}.SaveAt(ref {Step(at, offset)});");
            else if (type is ScalarType { Conversion: Conversion.Cast } scalar)
                Line($"Wire.Put(ref {at}, {offset}, ({scalar.Wire}){value});");
            else Line($"Wire.Put(ref {at}, {offset}, {value});");
            offset += type.Minimum;
        }
    }

    private void SaveOne(WireType type, string value)
    {
        switch (type)
        {
            case TextType:
                Line($"writer.WriteText({value});");
                break;
            case RecordType:
                Line($"{value}.Save(writer);");
                break;
            case ListType list:
                SaveList(list, value);
                break;
            case MapType map:
                var entry = Name("entry");
                Line($"writer.WriteCount({value}.Count);");
                Line($"foreach (var {entry} in {value})");
                Line("{");
                // Key and value go in together, so an int key with a long value takes one
                // Reserve(12) per entry.
                SaveAll([(map.Key, entry + ".Key"), (map.Value, entry + ".Value")]);
                Line("}");
                break;
        }
    }

    private void SaveList(ListType list, string value)
    {
        var items = Name("items");
        var item = Name("item");
        // AsSpan gives an empty span for a null list, which is thus saved with a count of 0.
        Line($"var {items} = global::System.Runtime.InteropServices.CollectionsMarshal.AsSpan({value});");
        Line(list.IsWide ? $"writer.WriteInt32({items}.Length);" : $"writer.WriteCount({items}.Length);");
        var at = Name("at");
        var size = list.Element.Minimum;
        // Room for the whole list is reserved once: 10 elements of 12 bytes take 120. On overflow
        // the checked product throws instead of reserving too little.
        if (list.Element.IsFixed) Line($"ref byte {at} = ref writer.Reserve(checked({items}.Length * {size}));");
        Line($"foreach (ref var {item} in {items})");
        Line("{");
        if (list.Element.IsFixed)
        {
            PutAll(Flatten(list.Element, item).ToList(), at);
            // Moves the ref on by one element, so the offsets inside the loop start from 0 each
            // turn.
            Line($"{at} = ref {Step(at, size)};");
        }
        else
        {
            SaveAll([(list.Element, item)]);
        }
        Line("}");
    }

    private void LoadMember(Member member)
    {
        switch (member.Type)
        {
            case TextType:
                Line($"{member.Name} = reader.ReadText();");
                break;
            case RecordType:
                Line($"{member.Name}.Load(reader);");
                break;
            default:
                Fill(member.Type, member.Name);
                break;
        }
    }

    private void Fill(WireType type, string target)
    {
        if (type is MapType map)
        {
            var left = Name("left");
            // ReadCount is told the fewest bytes an entry can take, 12 for an int key and a long
            // value.
            Line($"for (int {left} = reader.ReadCount({map.Key.Minimum + map.Value.Minimum}); {left} > 0; {left}--)");
            Line("{");
            // LoadValue writes statements as it runs, so the key must be asked for before the
            // value to match the saved order.
            var key = LoadValue(map.Key);
            // The value's statements land above this line, because the string is completed before
            // Line appends it.
            Line($"Wire.Add({target}, {key}, {LoadValue(map.Value)});");
            Line("}");
            return;
        }
        var list = (ListType)type;
        var count = Name("count");
        var item = Name("item");
        var at = Name("at");
        var size = list.Element.Minimum;
        Line($"int {count} = reader.Read{(list.IsWide ? "Wide" : "")}Count({size});");
        if (list.Element.IsFixed) Line($"ref byte {at} = ref reader.Take({count} * {size});");
        Line($"foreach (ref var {item} in Wire.Extend({target}, {count}))");
        Line("{");
        if (list.Element.IsFixed)
        {
            var offset = 0;
            Line($"{item} = {GetValue(list.Element, at, ref offset)};");
            Line($"{at} = ref {Step(at, size)};");
        }
        else
        {
            Line($"{item} = {LoadValue(list.Element)};");
        }
        Line("}");
    }

    /// <summary>Writes what must happen to read a value and returns the expression that then holds it.</summary>
    private string LoadValue(WireType type)
    {
        // Leaves are queued in wire order, and Compose puts them back into the tuple's shape. For
        // (int, string, short) this writes Take(4), ReadText and Take(2), and returns an
        // expression over at1, value2 and at3.
        var values = new Queue<string>();
        foreach (var run in Runs(Flatten(type, "").Select(v => v.Type), t => t))
        {
            if (run[0].IsFixed)
            {
                var at = Take(run.Sum(t => t.Minimum));
                var offset = 0;
                foreach (var leaf in run) values.Enqueue(GetValue(leaf, at, ref offset));
                continue;
            }
            var value = Name("value");
            values.Enqueue(value);
            Line(run[0] is TextType ? $"var {value} = reader.ReadText();" : $"var {value} = new {run[0].Type}();");
            if (run[0] is RecordType) Line($"{value}.Load(reader);");
            else if (run[0] is not TextType) Fill(run[0], value);
        }
        return Compose(type, values);
    }

    /// <summary>
    /// The offset is passed by ref so that nested tuples continue where the last element ended. A
    /// record needs statements of its own, which are written before the caller uses the returned
    /// name.
    /// </summary>
    private string GetValue(WireType type, string at, ref int offset)
    {
        if (type is TupleType tuple)
        {
            var elements = new List<string>();
            foreach (var element in tuple.Elements) elements.Add(GetValue(element, at, ref offset));
            return $"({string.Join(", ", elements)})";
        }
        var start = offset;
        offset += type.Minimum;
        if (type is not RecordType) return Get((ScalarType)type, at, start);
        var value = Name("value");
        Line($"var {value} = new {type.Type}();");
        Line($"{value}.LoadAt(ref {Step(at, start)});");
        return value;
    }

    /// <summary>
    /// Join walks the elements from left to right, the same order in which Flatten listed them, so
    /// each Dequeue meets its own leaf.
    /// </summary>
    private static string Compose(WireType type, Queue<string> values) =>
        type is TupleType tuple
            ? $"({string.Join(", ", tuple.Elements.Select(e => Compose(e, values)))})"
            : values.Dequeue();
}
