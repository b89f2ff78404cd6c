using System.Reflection;

namespace Engine;

/// <summary>Which values are nothing but numbers: vectors, colours, boxes.</summary>
internal static class Numbers
{
    /// <summary>1 for what a single number can set, 0 for what isn't made of numbers.</summary>
    public static int CountIn(Type type)
    {
        if (type == typeof(float) || type == typeof(int) || type == typeof(bool))
            return 1;
        if (!type.IsValueType || type.IsPrimitive || type.IsEnum || type.IsGenericType)
            return 0;
        var count = 0;
        foreach (var field in FieldsOf(type))
        {
            if (field.FieldType != typeof(float) && CountIn(field.FieldType) < 2)
                return 0;
            count += CountIn(field.FieldType);
        }
        return count;
    }

    /// <summary>The fields in the order in which they lie.</summary>
    public static FieldInfo[] FieldsOf(Type type) =>
        type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
}
