using System.Collections;

namespace Generators.LiveData;

/// <summary>Compares by its elements, so that the compiler recognizes what hasn't changed since the previous build.</summary>
sealed class ValueList<T>(IEnumerable<T> items) : IReadOnlyList<T>, IEquatable<ValueList<T>>
{
    readonly T[] items = items.ToArray();

    public int Count => items.Length;
    public T this[int index] => items[index];

    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)items).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();

    public bool Equals(ValueList<T>? other) => other is not null && items.SequenceEqual(other.items);

    public override bool Equals(object? other) => Equals(other as ValueList<T>);

    public override int GetHashCode() => items.Length;
}
