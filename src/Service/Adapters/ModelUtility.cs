namespace Korvath.Service.Core.Utility;

/// <summary>Items by number, for records that hold a list.</summary>
public interface IGetArrayData<out T>
{
    int Length { get; }

    T this[int index] { get; }
}

/// <summary>Makes arrays of their own from what others hold.</summary>
public static class ModelUtility
{
    public static T[] CreateArray<T>(T[]? getArrayData) => getArrayData is null ? [] : [.. getArrayData];

    public static T[] CreateArray<T>(IGetArrayData<T> getArrayData) => CreateArray(getArrayData.Length, index => getArrayData[index]);

    /// <exception cref="InvalidCastException">An item is none of the second kind.</exception>
    public static TTo[] CreateArray<TFrom, TTo>(TFrom[]? getArrayData) =>
        getArrayData is null ? [] : Array.ConvertAll(getArrayData, item => (TTo)(object?)item!);

    public static T[] CreateArray<T>(int count, Func<int, T> getMethod)
    {
        var made = new T[count];
        for (var i = 0; i < count; i++) made[i] = getMethod(i);
        return made;
    }
}
