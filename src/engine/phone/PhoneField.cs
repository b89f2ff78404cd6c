/*
 * Reads and writes one field or property by reflection, turning values from and into `PhoneValue`;
 * the static helpers work on a bare `MemberInfo` and plain objects.
 */
using System.Reflection;

namespace Engine;

/// <summary>A value of a class of the phone: a field or a property here.</summary>
sealed class PhoneField(MemberInfo member)
{
    public PhoneValue Get(object? target) => PhoneValue.Of(Read(member, target));

    public void Set(object? target, PhoneValue value)
    {
        var given = value.As(TypeOf(member));
        if (member is FieldInfo field)
            field.SetValue(Owner(member, target), given);
        else
            ((PropertyInfo)member).SetValue(Owner(member, target), given);
    }

    public static object? Read(MemberInfo member, object? target) =>
        member is FieldInfo field
            ? field.GetValue(Owner(member, target))
            : ((PropertyInfo)member).GetValue(Owner(member, target));

    public static Type TypeOf(MemberInfo member) =>
        member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    /// <summary>
    /// A property is judged by its getter, so it must have one even if it is only set.
    /// </summary>
    public static bool IsStatic(MemberInfo member) =>
        member is FieldInfo field ? field.IsStatic : ((PropertyInfo)member).GetMethod!.IsStatic;

    /// <summary>
    /// For a static member the target may be the class itself, as `PhoneClass` passes it, so it is
    /// dropped here.
    /// </summary>
    static object? Owner(MemberInfo member, object? target) => IsStatic(member) ? null : target;
}
