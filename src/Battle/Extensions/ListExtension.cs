namespace Shared.Extensions;

public static class ListExtension
{
    public static int AddSorted<T>(this List<T> list, T value) => list.AddSorted(value, Comparer<T>.Default);

    /// <summary>
    /// Inserts into a sorted list and answers the index. An equal value goes after an equal last element, else
    /// before an equal first one, else before whichever equal element a bisection meets.
    /// </summary>
    public static int AddSorted<T>(this List<T> list, T value, IComparer<T> comparer)
    {
        if (list.Count == 0 || comparer.Compare(list[^1], value) <= 0)
        {
            list.Add(value);
            return list.Count - 1;
        }
        var index = comparer.Compare(list[0], value) >= 0 ? 0 : Bisect(list, value, comparer);
        list.Insert(index, value);
        return index;
    }

    /// <summary>Adds a value to what its key has already; a new key goes last.</summary>
    public static void Accrue<TKey>(this List<(TKey Key, float Value)> sums, TKey key, float value)
    {
        var known = sums.FindIndex(sum => EqualityComparer<TKey>.Default.Equals(sum.Key, key));
        if (known < 0) sums.Add((key, value));
        else sums[known] = (key, sums[known].Value + value);
    }

    /// <summary>The index of an equal element, or else of the first greater one. Which of several equal elements
    /// it meets follows from the middle, low + (high - low) / 2, and must stay so.</summary>
    public static int Bisect<T>(this List<T> list, T value, IComparer<T> comparer)
    {
        var low = 0;
        var high = list.Count - 1;
        while (low <= high)
        {
            var middle = low + (high - low) / 2;
            var order = comparer.Compare(list[middle], value);
            if (order == 0) return middle;
            if (order < 0) low = middle + 1;
            else high = middle - 1;
        }
        return low;
    }
}
