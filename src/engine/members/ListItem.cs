/*
 * Reads and writes one place of an IList, for path steps such as "[3]". Growth is the hard part: a
 * List grows in place, while an array has to be replaced. With therefore returns the list to keep,
 * and its caller must store that.
 */
using System.Collections;

namespace Engine;

/// <summary>The item of a list or array at a place, which makes the list longer when it is written beyond its end.</summary>
internal sealed class ListItem : Member
{
    readonly int index;

    ListItem(Type item, int index)
        : base(item) => this.index = index;

    /// <summary>
    /// Strips the brackets, so "[12]" gives 12; without a number in them there is no member.
    /// </summary>
    public static ListItem? Of(Type list, string name) =>
        Carried.ItemOf(list) is { } item && int.TryParse(name.AsSpan(1, name.Length - 2), out var index)
            ? new ListItem(item, index)
            : null;

    public override object? Read(object owner) => owner is IList list && index < list.Count ? list[index] : null;

    public override void Write(object owner, object? value)
    {
        // A longer array would be a new object that nobody here can store, so this throws.
        if (With(owner, value) != owner)
            throw new InvalidOperationException($"the array has only {((IList)owner).Count} places");
    }

    internal override object With(object owner, object? value)
    {
        var list = (IList)owner;
        if (index < list.Count)
        {
            list[index] = value;
            return list;
        }
        if (list is Array array)
        {
            var longer = Array.CreateInstance(Type, index + 1);
            array.CopyTo(longer, 0);
            longer.SetValue(value, index);
            return longer;
        }
        // Fills the gap first: one item and index 3 add two blanks, then the value as the fourth.
        while (list.Count < index)
            list.Add(Type.IsValueType ? Activator.CreateInstance(Type) : null);
        list.Add(value);
        return list;
    }
}
