using System.Collections;

namespace Engine;

/// <summary>A list to look at, as it stands now. Walking it allocates nothing; when something joins, leaves or moves in it meanwhile, the next step is an error that says so.</summary>
public readonly struct Listing<T> : IReadOnlyList<T>
{
    static readonly List<T> Empty = [];
    readonly List<T>? list;

    internal Listing(List<T> list) => this.list = list;

    public int Count => list?.Count ?? 0;
    public T this[int index] => (list ?? Empty)[index];

    public Enumerator GetEnumerator() => new(list ?? Empty);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => ((IEnumerable<T>)(list ?? Empty)).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => (list ?? Empty).GetEnumerator();

    public struct Enumerator
    {
        List<T>.Enumerator steps;

        internal Enumerator(List<T> list) => steps = list.GetEnumerator();

        public readonly T Current => steps.Current;

        public bool MoveNext() => steps.MoveNext();
    }
}
