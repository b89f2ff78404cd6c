/*
 * Serializes records, reads them back and compares the two as text, for the current and the old
 * set. One test takes each record filled and fresh from its constructor; the other puts derived
 * records into fields declared with a base type. Both end in AssertComesBack, and LiveDataTypes
 * supplies the samples and the text.
 */
namespace Tests.Game.Live.Serialization;

public class LiveDataRoundTripTests
{
    [Theory, MemberData(nameof(LiveDataTypes.Both), MemberType = typeof(LiveDataTypes))]
    internal void EveryRecordComesBackFullAndEmpty(LiveDataTypes set)
    {
        foreach (var type in set.Records)
        {
            AssertComesBack(set, set.Filled(type));
            AssertComesBack(set, Activator.CreateInstance(type)!);
        }
    }

    [Theory, MemberData(nameof(LiveDataTypes.Both), MemberType = typeof(LiveDataTypes))]
    internal void EveryRecordComesBackFromAFieldOfItsBase(LiveDataTypes set)
    {
        foreach (var owner in set.Records)
        foreach (var (_, field) in LiveDataTypes.Fields(owner))
        {
            // The type that the field holds: that of an array's or list's elements, otherwise the
            // field's own. Enumerations and types without an id are skipped below.
            var element = field.FieldType.GetElementType()
                ?? field.FieldType.GenericTypeArguments.FirstOrDefault()
                ?? field.FieldType;
            if (!set.ById.ContainsValue(element) || !element.IsClass)
                continue;
            foreach (var type in set.Records.Where(element.IsAssignableFrom))
            {
                var inner = set.Filled(type);
                var record = Activator.CreateInstance(owner)!;
                // In an array or list the record is followed by a null, which has to come back in
                // its place as well.
                field.SetValue(record, element == field.FieldType ? inner : Few(field.FieldType, element, inner, null));
                AssertComesBack(set, record);
            }
        }
    }

    /// <summary>
    /// The array must have the exact element type, because it is either the field's value itself or
    /// what the list's constructor copies from.
    /// </summary>
    static object Few(Type type, Type element, params object?[] values)
    {
        var items = Array.CreateInstance(element, values.Length);
        values.CopyTo(items, 0);
        return type.IsArray ? items : Activator.CreateInstance(type, items)!;
    }

    static void AssertComesBack(LiveDataTypes set, object record)
    {
        var back = set.Deserialize(set.Serialize(record));
        // The text names the type of each record, so one that came back as its base class would be
        // noticed.
        Assert.Equal(LiveDataTypes.Text(record), LiveDataTypes.Text(back));
    }
}
