using System.Reflection;

namespace Engine;

/// <summary>How types are written in the signature of a member.</summary>
static class PhoneSignature
{
    static readonly Dictionary<Type, string> Signs = new()
    {
        [typeof(bool)] = "Z",
        [typeof(byte)] = "B",
        [typeof(sbyte)] = "B",
        [typeof(char)] = "C",
        [typeof(short)] = "S",
        [typeof(int)] = "I",
        [typeof(long)] = "J",
        [typeof(float)] = "F",
        [typeof(double)] = "D",
        [typeof(void)] = "V",
        [typeof(string)] = "Ljava/lang/String;",
        [typeof(PhoneClass)] = "Ljava/lang/Class;",
        [typeof(PhoneObject)] = "Ljava/lang/Object;",
        [typeof(PhoneRunnable)] = "Ljava/lang/Runnable;",
    };

    public static string Of(ReadOnlySpan<Type> parameters, Type result)
    {
        var signs = "";
        foreach (var parameter in parameters)
            signs += Of(parameter);
        return $"({signs}){Of(result)}";
    }

    public static string Of(Type type)
    {
        if (Signs.TryGetValue(type, out var sign))
            return sign;
        if (type.IsSZArray && Signs.TryGetValue(type.GetElementType()!, out var item))
            return "[" + item;
        throw new ArgumentException($"{type} has no signature on the phone");
    }

    /// <summary>The signature of a method of a class written here, whose objects are of any type.</summary>
    public static string Of(MethodInfo method) =>
        Of(
            [.. method.GetParameters().Select(parameter => OnPhone(parameter.ParameterType))],
            OnPhone(method.ReturnType)
        );

    /// <summary>Every object of the phone is written as the same kind.</summary>
    public static Type OnPhone(Type type) =>
        Signs.ContainsKey(type) ? type
        : type.IsSZArray ? OnPhone(type.GetElementType()!).MakeArrayType()
        : typeof(PhoneObject);
}
