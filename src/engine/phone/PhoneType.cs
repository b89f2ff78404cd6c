/*
 * Ties the name of a class on the phone to a C# type and finds that type's members by reflection.
 * Register and Find share one concurrent table, and Of goes the other way, from an object to its
 * entry. Method and Field match a member by name, by static or instance and by its signature or
 * type, and give null when nothing fits. The overload that takes arguments matches by their
 * runtime types instead and throws.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>A class of the phone and the C# class that stands behind it.</summary>
sealed class PhoneType(string name, Type type)
{
    const BindingFlags Members =
        BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy;
    static readonly ConcurrentDictionary<string, PhoneType> ByName = new()
    {
        ["java.lang.Throwable"] = new("java.lang.Throwable", typeof(PhoneThrowable)),
    };

    public string Name => name;
    public Type Type => type;

    public static void Register(string name, Type type) => ByName[name] = new PhoneType(name, type);

    public static PhoneType? Find(string name) => ByName.GetValueOrDefault(name);

    /// <summary>Arrays, and classes that nobody registered, are plain objects.</summary>
    public static PhoneType Of(object thing) =>
        ByName.Values.FirstOrDefault(one => one.Type == thing.GetType())
        ?? new PhoneType("java.lang.Object", thing.GetType());

    public PhoneMethod? Method(string method, string signature, bool isStatic) =>
        type.GetMethods(Members)
            .FirstOrDefault(one =>
                one.IsStatic == isStatic && IsCalled(one, method) && PhoneSignature.Of(one) == signature
            )
            is { } found
            ? new PhoneMethod(found)
            : null;

    /// <summary>Finds whichever method of this name takes the arguments, for a single call.</summary>
    public MethodInfo Method(string method, object?[] arguments, bool isStatic) =>
        type.GetMethods(Members)
            .FirstOrDefault(one => one.IsStatic == isStatic && IsCalled(one, method) && Takes(one, arguments))
        ?? throw new MissingMethodException(
            $"{name} has no method {method} for ({string.Join(", ", arguments.Select(argument => argument?.GetType().Name ?? "null"))})"
        );

    /// <summary>
    /// The type asked for must be in the form that PhoneSignature.OnPhone gives: a field of a class
    /// without a sign matches only PhoneObject.
    /// </summary>
    public PhoneField? Field(string field, Type of, bool isStatic)
    {
        var found = type.GetMembers(Members)
            .FirstOrDefault(one => one is FieldInfo or PropertyInfo && IsCalled(one, field));
        return
            found is null
            || PhoneField.IsStatic(found) != isStatic
            || PhoneSignature.OnPhone(PhoneField.TypeOf(found)) != of
            ? null
            : new PhoneField(found);
    }

    /// <summary>
    /// Only the case of the first letter is ignored: "run" finds Run, but "runall" doesn't find
    /// RunAll. The name must not be empty.
    /// </summary>
    static bool IsCalled(MemberInfo member, string phoneName) =>
        char.ToUpperInvariant(phoneName[0]) == char.ToUpperInvariant(member.Name[0])
        && member.Name.AsSpan(1).SequenceEqual(phoneName.AsSpan(1));

    /// <summary>
    /// Nothing is converted: a boxed int doesn't fit a long parameter. Null fits reference types
    /// only, so even an int? parameter refuses it.
    /// </summary>
    public static bool Takes(MethodBase method, object?[] arguments)
    {
        var parameters = method.GetParameters();
        return parameters.Length == arguments.Length
            && parameters
                .Zip(arguments)
                .All(pair =>
                    pair.Second is null
                        ? !pair.First.ParameterType.IsValueType
                        : pair.First.ParameterType.IsInstanceOfType(pair.Second)
                );
    }
}
