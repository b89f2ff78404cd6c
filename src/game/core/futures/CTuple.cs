/*
 * Small holders for one to five values, used for instance as the result of `Future.Combine`. The
 * static class lets the compiler infer the type arguments, and each holder copies its constructor
 * arguments into readonly fields. As the holders are classes without their own `Equals`, two
 * tuples with the same items are unequal unless they are the same object.
 */
namespace Quorix;

/// <summary>Tuples that are shared by reference.</summary>
public static class CTuple
{
    public static CTuple<T1> Create<T1>(T1 item1) => new(item1);

    /// <summary>
    /// `Create(3, "a")` gives a `CTuple&lt;int, string&gt;`; a plain `new CTuple` would need the
    /// types spelled out.
    /// </summary>
    public static CTuple<T1, T2> Create<T1, T2>(T1 item1, T2 item2) => new(item1, item2);

    public static CTuple<T1, T2, T3> Create<T1, T2, T3>(T1 item1, T2 item2, T3 item3) => new(item1, item2, item3);

    public static CTuple<T1, T2, T3, T4> Create<T1, T2, T3, T4>(T1 item1, T2 item2, T3 item3, T4 item4) =>
        new(item1, item2, item3, item4);

    public static CTuple<T1, T2, T3, T4, T5> Create<T1, T2, T3, T4, T5>(
        T1 item1,
        T2 item2,
        T3 item3,
        T4 item4,
        T5 item5
    ) => new(item1, item2, item3, item4, item5);
}

public sealed class CTuple<T1>(T1 first)
{
    /// <summary>
    /// Readonly fixes the field only: an item that is itself mutable can still change for everyone
    /// who holds the tuple.
    /// </summary>
    public readonly T1 Item1 = first;
    /// <summary>
    /// Reads the same field as `Item1`, so the two spellings can't differ.
    /// </summary>
    public T1 item1 => Item1;
}

public sealed class CTuple<T1, T2>(T1 first, T2 second)
{
    public readonly T1 Item1 = first;
    public readonly T2 Item2 = second;
    public T1 item1 => Item1;
    public T2 item2 => Item2;
}

public sealed class CTuple<T1, T2, T3>(T1 first, T2 second, T3 third)
{
    public readonly T1 Item1 = first;
    public readonly T2 Item2 = second;
    public readonly T3 Item3 = third;
    public T1 item1 => Item1;
    public T2 item2 => Item2;
    public T3 item3 => Item3;
}

public sealed class CTuple<T1, T2, T3, T4>(T1 first, T2 second, T3 third, T4 fourth)
{
    public readonly T1 Item1 = first;
    public readonly T2 Item2 = second;
    public readonly T3 Item3 = third;
    public readonly T4 Item4 = fourth;
    public T1 item1 => Item1;
    public T2 item2 => Item2;
    public T3 item3 => Item3;
    public T4 item4 => Item4;
}

public sealed class CTuple<T1, T2, T3, T4, T5>(T1 first, T2 second, T3 third, T4 fourth, T5 fifth)
{
    public readonly T1 Item1 = first;
    public readonly T2 Item2 = second;
    public readonly T3 Item3 = third;
    public readonly T4 Item4 = fourth;
    public readonly T5 Item5 = fifth;
    public T1 item1 => Item1;
    public T2 item2 => Item2;
    public T3 item3 => Item3;
    public T4 item4 => Item4;
    public T5 item5 => Item5;
}
