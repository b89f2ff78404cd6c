namespace Quorix.GetCustomAttributesSafe;

/// <summary>Reads a type's attributes. One that can't be read counts as having none.</summary>
public static class TypeExtensions
{
    static readonly object[] EmptyObjects = [];

    public static object[] GetCustomAttributesSafe(this Type type, bool inherit)
    {
        try
        {
            return type.GetCustomAttributes(inherit);
        }
        catch (Exception)
        {
            return EmptyObjects;
        }
    }

    public static object[] GetCustomAttributesSafe(this Type type, Type attrType, bool inherit) =>
        type.IsDefined(attrType, inherit) ? type.GetCustomAttributes(attrType, inherit) : EmptyObjects;
}
