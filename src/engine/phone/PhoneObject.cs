using System.Reflection;

namespace Engine;

/// <summary>Holds an object of the phone until it is disposed; doing that twice is harmless.</summary>
public class PhoneObject : IDisposable
{
    nint rawObject;
    nint rawClass;

    /// <summary>A new one, by the constructor that fits the arguments.</summary>
    public PhoneObject(string className, params object?[] arguments)
    {
        var type = TypeNamed(className).Type;
        var given = Given(arguments);
        var constructor = type.GetConstructors().FirstOrDefault(one => PhoneType.Takes(one, given))
            ?? throw new MissingMethodException($"{className} has no constructor for these arguments");
        Hold(Unwrapped(() => constructor.Invoke(given)));
    }

    /// <summary>Takes over a reference.</summary>
    public PhoneObject(nint reference)
    {
        Hold(PhoneReferences.Get(reference) ?? throw new ArgumentNullException(nameof(reference)));
        PhoneReferences.Delete(reference);
    }

    private protected PhoneObject(PhoneType type) => rawObject = rawClass = PhoneReferences.Add(type);

    // Borrowed: good while this handle lives.
    public nint RawObject => rawObject;
    public nint RawClass => rawClass;

    /// <summary>Dotted. Arrays are "java.lang.Object".</summary>
    public string ClassName => Class.Name;

    PhoneType Class => (PhoneType)PhoneReferences.Get(rawClass)!;

    /// <summary>For a single call; code that calls often keeps the method's id. What the method throws comes out of this call.</summary>
    public T Call<T>(string method, params object?[] arguments)
    {
        var given = Given(arguments);
        var found = Class.Method(method, given, isStatic: this is PhoneClass);
        return To<T>(Unwrapped(() => found.Invoke(PhoneReferences.Get(rawObject), given)));
    }

    public void Call(string method, params object?[] arguments) => Call<object?>(method, arguments);

    /// <summary>Reads a field; that of a class is a static one.</summary>
    public T Get<T>(string field)
    {
        var id = Phone.GetFieldId(rawClass, field, typeof(T), this is PhoneClass);
        if (id == 0)
            throw new MissingFieldException($"{ClassName} has no field {field} of {typeof(T).Name}");
        var value = Phone.GetField(rawObject, id);
        PhoneReferences.Delete(id);
        if (typeof(T).IsPrimitive)
            return (T)value.As(typeof(T))!;
        var read = PhoneReferences.Get(value.Reference);
        PhoneReferences.Delete(value.Reference);
        return To<T>(read);
    }

    public void Set<T>(string field, T value)
    {
        var id = Phone.GetFieldId(rawClass, field, typeof(T), this is PhoneClass);
        if (id == 0)
            throw new MissingFieldException($"{ClassName} has no field {field} of {typeof(T).Name}");
        Phone.SetField(rawObject, id, PhoneValue.Of(Given([value])[0]));
        PhoneReferences.Delete(id);
    }

    public void Dispose()
    {
        PhoneReferences.Delete(rawObject);
        PhoneReferences.Delete(rawClass);
        rawObject = rawClass = 0;
        GC.SuppressFinalize(this);
    }

    ~PhoneObject() => Dispose();

    internal static PhoneType TypeNamed(string className) =>
        PhoneType.Find(className) ?? throw new TypeLoadException($"the phone has no class {className}");

    void Hold(object thing)
    {
        rawObject = PhoneReferences.Add(thing);
        rawClass = PhoneReferences.Add(PhoneType.Of(thing));
    }

    static object?[] Given(object?[] arguments) =>
        [
            .. arguments.Select(argument =>
                argument is PhoneObject handle ? PhoneReferences.Get(handle.rawObject) : argument
            ),
        ];

    internal static T To<T>(object? result) =>
        typeof(T) == typeof(PhoneObject)
            ? (T)(object?)(result is null ? null : new PhoneObject(PhoneReferences.Add(result)))!
            : (T)result!;

    static object Unwrapped(Func<object?> call)
    {
        try
        {
            return call()!;
        }
        catch (TargetInvocationException error)
        {
            throw new PhoneException(error.InnerException!);
        }
    }
}

/// <summary>Holds a class, for its static members.</summary>
public sealed class PhoneClass(string className) : PhoneObject(TypeNamed(className));
