/*
 * Builds an object of a given type by reflection and fills its public instance fields with fixed
 * values, skipping those marked as not serialized. Make calls itself for fields and array
 * elements, with a depth that counts down.
 */
namespace Tests.LocalServers;

/// <summary>Records with something in every field.</summary>
static class Sample
{
    /// <summary>
    /// Four levels of records and arrays are made, and null below them, which ends types that
    /// contain themselves.
    /// </summary>
    const int Depth = 4;

    public static object Of(Type type) => Make(type, Depth)!;

    static object? Make(Type type, int depth)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return "あ&1=[2]";
        if (type == typeof(DateTime))
            return new DateTime(2026, 12, 23, 4, 5, 6, DateTimeKind.Local);
        // Values come sorted, so an enum with several of them doesn't get 0.
        if (type.IsEnum)
            return Enum.GetValues(type).GetValue(Enum.GetValues(type).Length - 1);
        if (type.IsPrimitive)
            return Convert.ChangeType(1, type);
        if (depth == 0)
            return null;
        if (type.IsArray)
        {
            var list = Array.CreateInstance(type.GetElementType()!, 2);
            list.SetValue(Make(type.GetElementType()!, depth - 1), 0);
            list.SetValue(Make(type.GetElementType()!, depth - 1), 1);
            return list;
        }
        var record = Activator.CreateInstance(type);
        foreach (
            var field in type.GetFields()
                .Where(field => !field.IsStatic && !field.IsDefined(typeof(NonSerializedAttribute), false))
        )
            field.SetValue(record, Make(field.FieldType, depth - 1));
        return record;
    }
}
