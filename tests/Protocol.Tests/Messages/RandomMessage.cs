/*
 * Fills messages by reflection for tests that send them and compare the result. The public Fill
 * passes the message to the private one, which walks its public properties and asks Make for a
 * value of the property's type. Make calls itself through MakeTuple and MakeCollection for their
 * elements, and goes back to Fill for nested objects. All choices come from one seeded generator,
 * so a seed gives the same values again if the calls are the same.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Honeymoor.Protocol.Tests.Messages;

/// <summary>Fills every travelling member of a message with values that its place on the wire can hold.</summary>
/// <param name="numbers">What whole numbers of 16 bits and more are chosen from, where they fit; by default they can be anything.</param>
internal sealed class RandomMessage(int seed, IReadOnlyList<long>? numbers = null)
{
    /// <summary>
    /// The empty text and letters of one, two, three and four bytes in UTF-8, so counting letters
    /// instead of bytes would fail.
    /// </summary>
    private static readonly string[] Texts = ["", "Linde", "Königin Ödön", "여왕", "ผึ้ง", "🐝"];

    private readonly Random random = new(seed);

    public IMessage Fill(IMessage message)
    {
        Fill((object)message);
        return message;
    }

    private object Fill(object target)
    {
        foreach (var property in target.GetType().GetProperties())
        {
            // The value would not reach the other side, and the comparison would fail.
            if (property.GetCustomAttribute<NotSentAttribute>() is not null) continue;
            // Such a long travels as 32 bits, so its value has to fit an int.
            var isNarrow = property.GetCustomAttribute<AsAttribute<int>>() != null;
            // Without a setter the object already there is filled in place; other read-only
            // properties are left alone.
            if (property.SetMethod is not null) property.SetValue(target, Make(property.PropertyType, isNarrow));
            else if (property.GetValue(target) is IRecord record) Fill(record);
        }
        return target;
    }

    private object Make(Type type, bool isNarrow = false)
    {
        // The order of these checks matters. The type code of an enum is that of its underlying
        // number, which could give undeclared values, and tuples are generic too, so they would be
        // taken for collections.
        if (type.IsEnum) return Enum.GetValues(type).GetValue(random.Next(Enum.GetValues(type).Length))!;
        if (type.IsAssignableTo(typeof(ITuple))) return MakeTuple(type);
        if (type.IsGenericType) return MakeCollection(type);
        // The arms for numbers come first, or the general ones would win. Clamping turns 40000
        // into 32767 for a short. Guid and TimeSpan have no type code of their own and are
        // compared by type.
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Int16 when numbers is not null => (short)Math.Clamp(Choose(), short.MinValue, short.MaxValue),
            TypeCode.Int32 when numbers is not null => (int)Math.Clamp(Choose(), int.MinValue, int.MaxValue),
            TypeCode.Int64 when numbers is not null => isNarrow ? Math.Clamp(Choose(), int.MinValue, int.MaxValue) : Choose(),
            TypeCode.Boolean => random.Next(2) == 1,
            TypeCode.Byte => (byte)random.Next(256),
            TypeCode.Int16 => (short)random.Next(short.MinValue, short.MaxValue + 1),
            TypeCode.Int32 => random.Next(int.MinValue, int.MaxValue),
            TypeCode.Int64 when isNarrow => (long)random.Next(int.MinValue, int.MaxValue),
            TypeCode.Int64 => random.NextInt64(long.MinValue, long.MaxValue),
            TypeCode.Single => random.NextSingle(),
            TypeCode.Double => random.NextDouble(),
            TypeCode.DateTime => new DateTime(random.NextInt64(DateTime.MaxValue.Ticks)),
            TypeCode.String => Texts[random.Next(Texts.Length)],
            _ when type == typeof(Guid) => new Guid(random.Next(), 1, 2, [3, 4, 5, 6, 7, 8, 9, 10]),
            _ when type == typeof(TimeSpan) => new TimeSpan(random.NextInt64()),
            _ => Fill(Activator.CreateInstance(type)!),
        };
    }

    /// <summary>
    /// Called only where numbers is not null; the list must not be empty.
    /// </summary>
    private long Choose() => numbers![random.Next(numbers.Count)];

    private object MakeTuple(Type type) =>
        Activator.CreateInstance(type, type.GetGenericArguments().Select(element => Make(element)).ToArray())!;

    private object MakeCollection(Type type)
    {
        var collection = Activator.CreateInstance(type)!;
        var elements = type.GetGenericArguments();
        for (var left = random.Next(4); left > 0; left--)
        {
            // Between 0 and 3 rounds. A repeated key overwrites its entry where Add would throw,
            // so a map may end up smaller.
            if (collection is IDictionary map) map[Make(elements[0])] = Make(elements[1]);
            else type.GetMethod("Add")!.Invoke(collection, [Make(elements[0])]);
        }
        return collection;
    }
}
